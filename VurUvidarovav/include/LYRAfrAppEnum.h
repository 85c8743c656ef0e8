#pragma once

struct LYRAfrAppEnum {
  enum Quadrant { West, North, East, South, None };  // of the compass; None: it has no place there
  // Native enters a workbench, Web and Widget open a page, Command and Role start the command of the app's name.
  enum Type { Native, Web, Command, Widget, Role };
  enum TypeSection { MYA, LMA };  // the list of the quadrant where it shows: MYA apps, LMA "more about"
  // Where the app was described. The platform's documents have the number in front of their names: "2-mine.xml" is Development.
  // Other numbers mean the same as Frame.
  enum Origin : int { Platform, Internal, Development, Frame };
};
