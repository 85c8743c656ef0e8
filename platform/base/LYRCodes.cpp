/*
 * Turns the text form of an identifier into its 16 bytes, two hex digits to a byte, in the order
 * of the text.
 */
#include "LYRCodes.h"

#include <charconv>

#include "LYRString.h"

HRESULT ConvertStringToGUID(const LYRString& text, GUID& out) {
  out = {};
  std::string_view rest = text.GetView();
  if (rest.size() == 38 && rest.front() == '{' && rest.back() == '}') rest = rest.substr(1, 36);
  if (rest.size() != 36) return E_INVALIDARG;
  // Filled apart and copied at the end, so malformed text leaves `out` all zero.
  GUID read{};
  uint8_t* byte = read.bytes;
  for (size_t i = 0; i < rest.size();) {
    if (i == 8 || i == 13 || i == 18 || i == 23) {
      if (rest[i++] != '-') return E_INVALIDARG;
      continue;
    }
    const char* pair = rest.data() + i;
    if (std::from_chars(pair, pair + 2, *byte++, 16).ptr != pair + 2) return E_INVALIDARG;
    i += 2;
  }
  out = read;
  return S_OK;
}
