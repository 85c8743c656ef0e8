#pragma once

struct LYRAfrAppEnum {
  enum Quadrant { West, North, East, South, None };  // of the compass; None: it has no place there
  enum Type { Native, Web, Command, Widget, Role };  // what starting it does: a workbench, a page, a command
  enum TypeSection { MYA, LMA };                     // list of its quadrant: apps, more about
  // Which list described it. The platform may send other codes, too: they mean the same as Frame.
  enum Origin : int { Platform, Internal, Development, Frame };
};
