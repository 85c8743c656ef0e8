LYRFrmCheckHeader.TreeDisplay.Icon.Normal = view-list-tree
LYRFrmCheckHeader.TreeDisplay.Accelerator = F3
LYRFrmCheckHeader.CompassDisplay.Icon.Normal = compass
LYRFrmCheckHeader.Ground.Icon.Normal = kstars_horizon
LYRFrmCheckHeader.DirectFly.Icon.Normal = network-flightmode-on
LYRFrmCheckHeader.DirectWalk.Icon.Normal = draw-path
