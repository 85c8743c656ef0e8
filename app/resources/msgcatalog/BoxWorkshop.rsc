# Commands of the View menu that no add-on brings yet.
CommandHeader.NormalViewHeader = False
CommandHeader.Lighting = False
CommandHeader.DepthEffect = False
CommandHeader.Magnifier = False
