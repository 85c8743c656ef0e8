/*
 * Builds byte texts from C strings, counted bytes and character texts, the last by way of UTF-8.
 */
#include "LYRString.h"

#include "LYRUnicodeString.h"

LYRString::LYRString(const char* text) {
  if (text) _text = text;
}

LYRString::LYRString(const char* bytes, size_t count) { _text.assign(bytes, count); }

LYRString::LYRString(const LYRUnicodeString& text) : LYRString(text.ConvertToChar()) {}
