LYRCenterGraphHeader.CenterGraph.Icon.Normal = view-list-tree
LYRCenterGraphHeader.LYRCafCenterGraphOnCSOHdr.Icon.Normal = view-list-tree
