#pragma once

// True while the program does what the user chose: texts, icons and shortcuts of commands and the visibility of toolbars that
// change meanwhile go into his settings. Set it with LYRScopedValue, and only around that.
inline bool LYRByUser = false;
