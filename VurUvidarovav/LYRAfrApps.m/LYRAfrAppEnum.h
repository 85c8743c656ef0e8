#pragma once

struct LYRAfrAppEnum {
  enum Quadrant { West, North, East, South, None };  // of the compass; None: it has no place there
  enum Type { Native, Web, Command, Widget, Role };  // what starting it does
  enum TypeSection { MYA, LMA };                     // list of its quadrant: apps, more about
  enum Origin { Frame = 3 };                         // who described it; other codes come with the lists of the platform
};
