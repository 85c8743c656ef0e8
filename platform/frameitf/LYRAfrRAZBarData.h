#pragma once

class LYR3DViewer;
class LYRBaseUnknown;

struct LYRAfrRAZBarData {  // what the top bar of the new look tells others
  // Fills the empty part of the bar: a right click there opens the bar's contextual menu. Can be null.
  static LYR3DViewer* _pRAZBarViewer;
  static unsigned char _TopBarActivated;                          // 1: the program has the top bar
  static LYRBaseUnknown *_pWndGroupAppMode, *_pWndGroupPropMode;  // for add-ons: the frame does not use them
};
