# It opens the same panel as CustomizeViewMode.
CommandHeader.CustomizeViewParameters = False
# Commands of the View menu that no add-on brings yet.
CommandHeader.MultiViewWizard = False
CommandHeader.VisuSpeed = False
# All documents stand in one area, which "Tile" divides.
CommandHeader.NewHorizontalTabGroup = False
CommandHeader.NewVerticalTabGroup = False
CommandHeader.MoveIntoNewTab = False
# There are no commands that lie over a view.
CommandHeader.FScreenForDesign = False
# Nor are there the tools of the action bar.
CommandHeader.ActionPadShow = False
CommandHeader.AfrActionBarCustomizationHdr = False
CommandHeader.AfrActionBarIconsLabelHdr = False
CommandHeader.AfrActionBarSectionsLabelHdr = False
CommandHeader.AfrGraphViewpointHdr = False
Panel.ObjectProperties.DefaultVisibility = TRUE
