LYREditPropertiesHeader.OpenProperty.Icon.Normal = document-properties
LYREditPropertiesHeader.OpenProperty.Accelerator = Alt+Return
