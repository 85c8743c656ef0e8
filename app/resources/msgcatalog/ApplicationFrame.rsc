Boxes.Icon = draw-cuboid
