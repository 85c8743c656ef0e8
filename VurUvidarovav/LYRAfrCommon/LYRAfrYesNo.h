#pragma once

#include "LYREnvironment.h"
#include "LYRString.h"

// Yes and no as resource catalogs write them. Any other text, or none, leaves the question open.
inline bool LYRAfrIsOff(const LYRString& value) { return value == "False" || value == "FALSE"; }
inline bool LYRAfrIsOn(const LYRString& value) { return value == "True" || value == "TRUE"; }

// Workbenches also take these words in lower case. Other texts name an environment variable; callers decide what it means.
enum class LYRAfrAnswer { Absent, Yes, No, VariableSet, VariableUnset };
inline LYRAfrAnswer LYRAfrReadAnswer(const LYRString& value) {
  if (value.IsEmpty()) return LYRAfrAnswer::Absent;
  if (LYRAfrIsOn(value) || value == "true") return LYRAfrAnswer::Yes;
  if (LYRAfrIsOff(value) || value == "false") return LYRAfrAnswer::No;
  return LYRGetEnv(value.CastToCharPtr()) ? LYRAfrAnswer::VariableSet : LYRAfrAnswer::VariableUnset;
}
