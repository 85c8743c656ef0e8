#pragma once
#include "LYRAfrLevels.h"

// The functions LYRAfrIs... say whether a part of the new look is on. When LYRAfrGetLook answers 0, none is; 1: all are; 2: all
// but LYRAfrIsMenuRemovalOn. Each part has an environment variable that overrules the look: LYRAfrToolLine=1 turns ToolLine on,
// any other value turns it off.
// ToolLine: toolbars of workshops and workbenches show in the action bar. GlobalWksSignature: so do those of the frame.
// ToolbarsBox: the panels App Mode and Object Properties. Q3Signature: the compass offers the workbenches, as apps.
inline bool LYRAfrIsToolLineOn() { return LYRAfrSwitchLevel("LYRAfrToolLine") > 0; }
inline bool LYRAfrIsGlobalWksSignatureOn() { return LYRAfrSwitchLevel("LYRAfrGlobalWksSignature") > 0; }
inline bool LYRAfrIsToolbarsBoxOn() { return LYRAfrSwitchLevel("LYRAfrToolbarsBox") > 0; }
inline bool LYRAfrIsQ3SignatureOn() { return LYRAfrSwitchLevel("LYRAfrQ3Signature") > 0; }
inline bool LYRAfrIsMenuRemovalOn() { return LYRAfrSwitchLevel("LYRAfrMenuRemoval") > 0; }
// 1: the container "AfrActionBarCtn" holds the whole action bar. That is so in the new look, unless the environment variable
// ACTIONBAR_V2_ROLLBACK is set.
int IsActionBarProtoOneRootCtnActivated();
