#pragma once
#include "LYRAfrLevels.h"

// Parts of the new look. All are off when LYRAfrGetLook answers 0, LYRAfrIsMenuRemovalOn also when it answers 2. The
// environment variable in a function overrides this: "1" is on.
// ToolLine: toolbars of workshops and workbenches show in the action bar. GlobalWksSignature: so do those of the frame.
// ToolbarsBox: the panels App Mode and Object Properties. Q3Signature: the compass offers the workbenches, as apps.
inline bool LYRAfrIsToolLineOn() { return LYRAfrSwitchLevel("LYRAfrToolLine") > 0; }
inline bool LYRAfrIsGlobalWksSignatureOn() { return LYRAfrSwitchLevel("LYRAfrGlobalWksSignature") > 0; }
inline bool LYRAfrIsToolbarsBoxOn() { return LYRAfrSwitchLevel("LYRAfrToolbarsBox") > 0; }
inline bool LYRAfrIsQ3SignatureOn() { return LYRAfrSwitchLevel("LYRAfrQ3Signature") > 0; }
inline bool LYRAfrIsMenuRemovalOn() { return LYRAfrSwitchLevel("LYRAfrMenuRemoval") > 0; }
// 1: the whole action bar hangs below the container "AfrActionBarCtn". Needs the environment variable ACTIONBAR_V2.
int IsActionBarProtoOneRootCtnActivated();
