LYRSelectBoxHeader.SelectHeader.Icon.Normal = edit-select
