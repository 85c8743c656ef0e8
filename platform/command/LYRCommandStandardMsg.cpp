/*
 * Ties each derived message class to its code, so that a receiver can switch on GetCode without
 * testing the class.
 */
#include "LYRCommandStandardMsg.h"

LYR_DEFINE_CLASS(LYRCommandStandardMsg, LYRNotification)
LYR_DEFINE_CLASS(LYRNotifyActivate, LYRCommandStandardMsg)
LYR_DEFINE_CLASS(LYRNotifyDesactivate, LYRCommandStandardMsg)
LYR_DEFINE_CLASS(LYRNotifyCancel, LYRCommandStandardMsg)
LYR_DEFINE_CLASS(LYRNotifyAnalyse, LYRCommandStandardMsg)

LYRCommandStandardMsg::LYRCommandStandardMsg(int code) : LYRNotification(-1), _code(code) {}
// No argument, so class and code cannot disagree; messages such as LYRCommandEnded have no class
// here and pass their code to the base.
LYRNotifyActivate::LYRNotifyActivate() : LYRCommandStandardMsg(LYRNotifyActivateCode) {}
LYRNotifyDesactivate::LYRNotifyDesactivate() : LYRCommandStandardMsg(LYRNotifyDesactivateCode) {}
LYRNotifyCancel::LYRNotifyCancel() : LYRCommandStandardMsg(LYRNotifyCancelCode) {}
LYRNotifyAnalyse::LYRNotifyAnalyse() : LYRCommandStandardMsg(LYRNotifyAnalyseCode) {}
