#pragma once

struct LYRAfrAppEnum {
  enum Quadrant { West, North, East, South, None };  // of the compass; None: it does not show the app
  // Native enters a workbench, Web and Widget open a page, Command and Role start the command of the app's name.
  enum Type { Native, Web, Command, Widget, Role };
  enum TypeSection { MYA, LMA };  // list in the quadrant: MYA that of apps, LMA "more about"
  // Who described the app. The names of the platform's documents begin with this number: "2-mine.xml" is Development. Other
  // numbers mean Frame. Internal apps form a role, Development apps another.
  enum Origin : int { Platform, Internal, Development, Frame };
};
