LYRCommandHeaderWithCSOSimple.ReorderChildren.Icon.Normal = view-sort-ascending
