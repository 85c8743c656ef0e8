BoxMaterials.PaintWood.Icon.Normal = folder-brown
BoxMaterials.PaintSteel.Icon.Normal = folder-grey
BoxMaterials.PaintWood.LongHelpId = Boxes.Style
BoxMaterials.PaintSteel.LongHelpId = Boxes.Style
