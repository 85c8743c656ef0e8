LYRSelectBoxHeader.SelectHeader.Icon.Normal = edit-select
LYRSelectBoxHeader.SelectHeader.LongHelpId = Boxes.Change
