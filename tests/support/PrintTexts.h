// Lets GoogleTest show the texts that differ.
#pragma once

#include <ostream>

#include "LYRUnicodeString.h"

inline void PrintTo(const LYRString& text, std::ostream* out) { *out << '"' << text.CastToCharPtr() << '"'; }
inline void PrintTo(const LYRUnicodeString& text, std::ostream* out) { *out << '"' << text.ConvertToChar() << '"'; }
