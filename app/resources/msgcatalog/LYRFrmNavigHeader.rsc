LYRFrmNavigHeader.CompassReset.Icon.Normal = view-refresh
