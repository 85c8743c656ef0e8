#pragma once

class LYR3DViewer;
class LYRBaseUnknown;

struct LYRAfrRAZBarData {                                         // what the top bar of the new look tells others
  static LYR3DViewer* _pRAZBarViewer;                             // the bar's empty part, with the bar's contextual menu; or null
  static unsigned char _TopBarActivated;                          // 1: the program has the top bar
  static LYRBaseUnknown *_pWndGroupAppMode, *_pWndGroupPropMode;  // for add-ons: the frame does not use them
};
