LYRSelectBoxHeader2.SelectHeader.Icon.Normal = edit-select
LYRSelectBoxHeader2.SelectHeader.LongHelpId = Boxes.Change
