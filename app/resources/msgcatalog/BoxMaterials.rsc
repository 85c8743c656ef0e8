BoxMaterials.PaintWood.Icon.Normal = #b08050
BoxMaterials.PaintSteel.Icon.Normal = #a8b0b8
BoxMaterials.PaintWood.LongHelpId = Boxes.Style
BoxMaterials.PaintSteel.LongHelpId = Boxes.Style
