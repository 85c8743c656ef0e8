# Commands of the View menu that no add-on brings yet.
CommandHeader.Lighting = False
CommandHeader.DepthEffect = False
CommandHeader.Magnifier = False
CommandHeader.CustomizeViewParameters = False
CommandHeader.CustomerViewOption = False
CommandHeader.MultiViewWizard = False
CommandHeader.VisuSpeed = False
# There are no commands that lie over a view.
CommandHeader.FScreenForDesign = False
# Nor are there the tools of the action bar.
CommandHeader.AfrActionBarCustomizationHdr = False
CommandHeader.AfrActionBarIconsLabelHdr = False
CommandHeader.AfrActionBarSectionsLabelHdr = False
CommandHeader.AfrGraphViewpointHdr = False
Panel.ObjectProperties.DefaultVisibility = TRUE
BoxWorkshop.BoxList.Icon.Normal = edit-find
