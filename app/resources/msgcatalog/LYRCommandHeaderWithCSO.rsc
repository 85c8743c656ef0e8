LYRCommandHeaderWithCSO.OtherSelections.Icon.Normal = edit-select-original
