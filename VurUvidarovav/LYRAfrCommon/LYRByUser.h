#pragma once

// What is set now is the user's own choice, and goes into his settings. Raised with LYRScopedValue, only around what he did.
inline bool LYRByUser = false;
