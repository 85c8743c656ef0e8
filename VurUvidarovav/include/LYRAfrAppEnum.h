#pragma once

struct LYRAfrAppEnum {
  enum Quadrant { West, North, East, South, None };  // of the compass; None: it has no place there
  // Native enters a workbench, Web and Widget open a page, Command and Role start the command of the app's name.
  enum Type { Native, Web, Command, Widget, Role };
  enum TypeSection { MYA, LMA };  // the list of the quadrant where it shows: MYA apps, LMA "more about"
  // Where the app was described: the list "2-mine.xml" is of Development. The platform may send other numbers, too: they mean the
  // same as Frame.
  enum Origin : int { Platform, Internal, Development, Frame };
};
