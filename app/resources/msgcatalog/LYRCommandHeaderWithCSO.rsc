LYRCommandHeaderWithCSO.OtherSelections.Icon.Normal = object-group
