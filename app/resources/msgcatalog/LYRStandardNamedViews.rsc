LYRStandardNamedViews.IsoView.Icon.Normal = draw-cuboid
LYRStandardNamedViews.FrontView.Icon.Normal = go-up
LYRStandardNamedViews.BackView.Icon.Normal = go-down
LYRStandardNamedViews.LeftView.Icon.Normal = go-first
LYRStandardNamedViews.RightView.Icon.Normal = go-last
LYRStandardNamedViews.TopView.Icon.Normal = go-top
LYRStandardNamedViews.BottomView.Icon.Normal = go-bottom
