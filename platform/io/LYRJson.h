#pragma once

#include <memory>

#include "LYRBase.h"

// A value; copies are cheap. Reading never fails: a missing key, and anything below it, is an empty value.
class LYRJson {
 public:
  static LYRJson Parse(const LYRUnicodeString& text);  // an empty object when the text is no JSON object
  bool Has(const char* key) const;
  LYRJson operator[](const char* key) const;
  int Size() const;                        // of an array, else 0
  LYRJson operator[](int position) const;  // from 1
  LYRUnicodeString GetText() const;        // "" when the value is no text
  bool GetFlag() const;                    // false when the value is no flag
  double GetNumber() const;                // 0 when the value is no number

 private:
  struct Value;
  std::shared_ptr<const Value> _value;
};

bool LYRIsValidJson(const LYRUnicodeString& text);            // object or array at the top
LYRUnicodeString LYRQuoteJson(const LYRUnicodeString& text);  // with its quotes; safe in a page's script too
