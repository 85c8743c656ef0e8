/*
 * Holds an integer, a string and a Unicode string side by side: setting one leaves the others, and
 * each getter fails until its own kind has been set.
 */
#include "LYRExtIAfrCommandHeaderArgument.h"

LYR_DEFINE_CLASS(LYRExtIAfrCommandHeaderArgument, LYRIAfrCommandHeaderArgument)

namespace {
// On E_FAIL the caller's variable keeps its old value, so the result must be checked before it is
// used.
template <class From, class To>
HRESULT Read(const std::optional<From>& from, To& to) {
  if (!from) return E_FAIL;
  to = To(*from);
  return S_OK;
}
}  // namespace

HRESULT LYRExtIAfrCommandHeaderArgument::SetIntegerArgument(int value) {
  _integer = value;
  return S_OK;
}
HRESULT LYRExtIAfrCommandHeaderArgument::GetIntegerArgument(int& value) { return Read(_integer, value); }

HRESULT LYRExtIAfrCommandHeaderArgument::SetStringArgument(const LYRString& value) {
  _string = value;
  return S_OK;
}
HRESULT LYRExtIAfrCommandHeaderArgument::GetStringArgument(LYRString& value) { return Read(_string, value); }

HRESULT LYRExtIAfrCommandHeaderArgument::SetUnicodeStringArgument(const LYRString& value) {
  _unicodeString = value;
  return S_OK;
}
HRESULT LYRExtIAfrCommandHeaderArgument::GetUnicodeStringArgument(LYRString& value) { return Read(_unicodeString, value); }
