#pragma once

// True while the program does what the user chose: new titles, icons and shortcuts of commands go into his settings, and
// LYRPalette::SavePreferences stores whether a toolbar shows. Set it with LYRScopedValue.
inline bool LYRByUser = false;
