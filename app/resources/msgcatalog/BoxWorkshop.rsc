Panel.ObjectProperties.DefaultVisibility = TRUE
BoxWorkshop.BoxList.Icon.Normal = edit-find
BoxWorkshop.BoxProperties.LongHelpId = Boxes.Change
BoxWorkshop.BoxDefinition.LongHelpId = Boxes.Change
