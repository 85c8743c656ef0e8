#pragma once
#include "LYRCatalogs.h"
#include "LYREnvironment.h"

// What a value of a resource catalog says: yes or no, or the name of an environment variable that decides.
enum class LYRAfrResourceWord { Absent, Yes, No, VariableSet, VariableUnset };

inline LYRAfrResourceWord LYRAfrReadWord(const LYRString& value) {
  if (value.IsEmpty()) return LYRAfrResourceWord::Absent;
  for (const char* yes : {"TRUE", "True", "true"})
    if (value == yes) return LYRAfrResourceWord::Yes;
  for (const char* no : {"FALSE", "False", "false"})
    if (value == no) return LYRAfrResourceWord::No;
  return LYRGetEnv(value.CastToCharPtr()) ? LYRAfrResourceWord::VariableSet : LYRAfrResourceWord::VariableUnset;
}
