#pragma once

#include <memory>

#include "LYRBase.h"

// A value; copies are cheap. Reading never fails: a missing key, and anything below it, is an empty value.
class LYRJson {
 public:
  static LYRJson Parse(const LYRUnicodeString& text);  // text that is not JSON, or no object at the top: an empty object
  bool Has(const char* key) const;
  LYRJson operator[](const char* key) const;
  int Size() const;                        // of an array, else 0
  LYRJson operator[](int position) const;  // from 1
  LYRUnicodeString GetText() const;        // "", false, 0 for a value of another kind
  bool GetFlag() const;
  double GetNumber() const;

 private:
  struct Value;
  std::shared_ptr<const Value> _value;
};

bool LYRIsValidJson(const LYRUnicodeString& text);            // object or array at the top
LYRUnicodeString LYRQuoteJson(const LYRUnicodeString& text);  // with its quotes; safe in a page's script too
