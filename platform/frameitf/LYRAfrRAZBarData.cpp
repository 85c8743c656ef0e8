/*
 * Starting values of the shared bar data, the same that LYRResetFrameitf restores.
 */
#include "LYRAfrRAZBarData.h"

LYR3DViewer* LYRAfrRAZBarData::_pRAZBarViewer = nullptr;
unsigned char LYRAfrRAZBarData::_TopBarActivated = 0;
LYRBaseUnknown* LYRAfrRAZBarData::_pWndGroupAppMode = nullptr;
LYRBaseUnknown* LYRAfrRAZBarData::_pWndGroupPropMode = nullptr;
