#pragma once

// Levels are numbers that decide which user interface appears: "Look" chooses the classic or the new bars, and the others switch
// single features.
// Ask at the place of use and keep no copy: an answer costs one look-up, and a test may change any of them at any time.

int LYRAfrGetLevel(const char* name, int otherwise = 0);  // otherwise: the answer for an unknown name
void LYRAfrSetLevel(const char* name, int value);

// Says whether a feature is on: 0 for off, else the level called `activation`, usually 1. The environment variable `variable`
// turns the feature on ("1") or off (anything else). Unset: it is on in the looks 1 and 2, but LYRAfrMenuRemoval only in look 1.
int LYRAfrSwitchLevel(const char* variable, const char* activation = "LYRAfrKorvaneAuthorizedPWVS");

// True: the feature `name` has at least this level, or is unknown. While a recorded session is replayed, the level noted in the
// record counts; a feature that is not noted there has level 0.
bool IsNewRecordVersion(const char* name, int level = 1);

void LYRResetFrameitf();  // tests: as at the start of the process

inline int GetAfrVersionningRecordLevel(const char* name, int level = 1) { return LYRAfrGetLevel(name, level); }
inline int LYRAfrGetLook() { return LYRAfrGetLevel("Look"); }  // 0 menu bar and classic toolbars, 1 the new bars, 2 both
inline bool LYRAfrImmersiveFrame_IsActive() { return LYRAfrGetLevel("ImmersiveFrame") != 0; }  // document windows stand in tabs
inline bool LYRAfrIsMobileSource() { return LYRAfrGetLevel("MobileSource") != 0; }  // top bar and menus for touch screens
inline bool LYRAfrUniversalSearch_IsActive() { return LYRAfrGetLevel("UniversalSearch") != 0; }
// True: LYRRollAvailability does not let models roll back while an object is stacked (LYRActiveObject::StackObject).
inline bool VORNADR5() { return LYRAfrGetLevel("VORNADR5") != 0; }
