#pragma once

class LYR3DViewer;
class LYRBaseUnknown;

struct LYRAfrRAZBarData {  // written by the top bar, read by everybody; all null or 0 while there is no top bar
  static LYR3DViewer* _pRAZBarViewer;
  static unsigned char _TopBarActivated;
  static LYRBaseUnknown *_pWndGroupAppMode, *_pWndGroupPropMode;  // the two panels: properties "WidgetsPanelVisibility", "Count"
};
