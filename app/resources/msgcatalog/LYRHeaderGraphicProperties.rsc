LYRHeaderGraphicProperties.LYRChangeColorHdr.Icon.Normal = fill-color
