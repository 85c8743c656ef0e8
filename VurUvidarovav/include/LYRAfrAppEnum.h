#pragma once

struct LYRAfrAppEnum {
  enum Quadrant { West, North, East, South, None };  // of the compass; None: it does not show the app
  // Native enters a workbench, Web and Widget open a page, Command and Role start the command of the app's name.
  enum Type { Native, Web, Command, Widget, Role };
  // Each quadrant has two lists of apps. In West, MYA is the list "Design" and LMA the list "More about Design".
  enum TypeSection { MYA, LMA };
  // Who described the app. Names of the platform's documents begin with the number: "2-mine.xml" holds Development apps. The
  // compass puts all Internal apps into one role, all Development apps into another.
  enum Origin : int { Platform, Internal, Development, Frame };
};
