LYRFrmCheckHeader.TreeDisplay.Icon.Normal = view-list-tree
LYRFrmCheckHeader.TreeDisplay.Accelerator = F3
LYRFrmCheckHeader.CompassDisplay.Icon.Normal = compass
