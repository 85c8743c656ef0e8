# It opens the same panel as CustomizeViewMode.
CommandHeader.CustomizeViewParameters = False
# Commands of the View menu that no add-on brings yet.
CommandHeader.MultiViewWizard = False
CommandHeader.VisuSpeed = False
# All documents stand in one area, which "Tile" divides.
CommandHeader.NewHorizontalTabGroup = False
CommandHeader.NewVerticalTabGroup = False
CommandHeader.MoveIntoNewTab = False
# One flies and walks by Modify, which ends by itself. Nothing leads into a style that would stay.
CommandHeader.Examine = False
CommandHeader.MoreSpeed = False
CommandHeader.LessSpeed = False
# There are no commands that lie over a view.
CommandHeader.FScreenForDesign = False
# One command brings the tree; what else it could show in a window is not there.
CommandHeader.CompassDisplay = False
CommandHeader.CompassReset = False
CommandHeader.Navig2DOverview = False
CommandHeader.Overview3D = False
CommandHeader.SubTreeDisplay = False
CommandHeader.NormalDisplay = False
CommandHeader.ViewpointSnap = False
CommandHeader.MultiViewpoint = False
CommandHeader.GeometryDisplay = False
CommandHeader.MiniMapDisplay = False
Panel.ObjectProperties.DefaultVisibility = TRUE
BoxWorkshop.BoxList.Icon.Normal = edit-find
BoxWorkshop.BoxProperties.LongHelpId = Boxes.Change
