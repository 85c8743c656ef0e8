LYRVisViewSelctorCmd.VisViewRotation.Icon.Normal = object-rotate-right
