LYRSelectArrowHeader.Select.Icon.Normal = edit-select
LYRSelectArrowHeader.SelectRotate.Icon.Normal = edit-select
