# Commands that no add-on brings yet.
CommandAccess.RAZPrint = False
CommandAccess.RAZLightPrint = False
CommandAccess.RazLightCapture = False
CommandAccess.EditPasteSpecial = False
CommandAccess.EditClipboard = False
CommandAccess.EditFind = False
CommandAccess.EditSelectionSets = False
CommandAccess.EditLinks = False
CommandAccess.ViewGraphicsOptimizer = False
CommandAccess.InsertObject = False
CommandAccess.ToolsCalculator = False
CommandAccess.ToolsImage = False
CommandAccess.ToolsUtility = False
CommandAccess.ToolsIdentify = False
CommandAccess.ToolsVisuFilters = False
CommandAccess.ToolsOptions = False
CommandAccess.ToolsStandard = False
CommandAccess.StartQuickStartPage = False
CommandAccess.StandardPrint = False
CommandAccess.StandardLightPrint = False
CommandAccess.LYRPainterStr = False
CommandAccess.LYRGraphicPropertiesWizardStr = False
CommandAccess.WindowCascade = False
CommandHeader.HideShow = False
CommandHeader.VisAmbianceOverloader = False
CommandHeader.VisPerfoWizard = False
# CustomizeViewParameters opens the same panel as CustomizeViewMode.
CommandHeader.CustomizeViewParameters = False
# Commands of the View menu that no add-on brings yet.
CommandHeader.MultiViewWizard = False
CommandHeader.VisuSpeed = False
# There are no groups of tabs: all documents stand in one area, which "Tile" divides.
CommandHeader.NewHorizontalTabGroup = False
CommandHeader.NewVerticalTabGroup = False
CommandHeader.MoveIntoNewTab = False
# Flying and walking start in the menu Modify, and end by themselves. These commands belong to a mode that stays on, and that
# nothing starts.
CommandHeader.Examine = False
CommandHeader.MoreSpeed = False
CommandHeader.LessSpeed = False
# This full screen is for commands that lie over a view. There are none.
CommandHeader.FScreenForDesign = False
# These commands show and hide parts of a window that do not exist. The tree has a command of its own.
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
# The command that Edit > Properties starts in a part.
BoxWorkshop.PropertiesOverloadedHeader = BoxProperties
