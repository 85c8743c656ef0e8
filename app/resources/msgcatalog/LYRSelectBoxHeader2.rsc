LYRSelectBoxHeader2.SelectHeader.Icon.Normal = edit-select
