/*
 * Keeps a registry that maps the name of a type to two functions, one from text to boxed value and
 * one back, and fills it with the basic types. LYRSYPFromText and LYRSYPToText look up the name
 * and leave the work to the registered function, so a static LYRSYPValueType elsewhere is enough
 * to add a type. The two enum functions are the common body of what LYRSYP_ENUMFACTORY generates.
 * ParseAttributeString stands apart and does not use the registry.
 */
#include "LYRSYPValues.h"

#include <unordered_map>

namespace {

struct ValueType {
  LYRSYPValueFactory factory;
  LYRSYPValueSerializer serializer;
};
// Made at the first call, so registration works in whatever order the static initialisers run. The
// map is never deleted and so is still there for static destructors.
std::unordered_map<LYRString, ValueType>& ValueTypes() {
  static auto* const types = new std::unordered_map<LYRString, ValueType>;  // static initialisers of any library add to it
  return *types;
}

LYRSYPFactoryResult Refuse(const LYRUnicodeString& text, const char* type) {
  return {{}, 1, LYRUnicodeString("The value '").Append(text).Append("' is invalid for type '").Append(type).Append("'.")};
}

template <class T>
LYRSYPFactoryResult NumberFromText(const LYRUnicodeString& text) {
  T value = 0;
  return text.ConvertToNum(value) ? LYRSYPFactoryResult{LYRBox(value), 0, ""} : Refuse(text, LYRBoxedType<T>::name);
}
template <class T>
HRESULT NumberToText(const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
  T number = 0;
  text = "";
  if (FAILED(LYRUnbox(value, number))) return E_FAIL;
  // Nine significant digits are enough to read the same float back: 0.1f is written as
  // 0.100000001.
  text = std::is_same_v<T, int> ? LYRUnicodeString::BuildFromNum(int(number))
                                : LYRUnicodeString::BuildFromNum(double(number), "%.9g");
  return S_OK;
}
const LYRSYPValueType intType("int", &NumberFromText<int>, &NumberToText<int>);
const LYRSYPValueType floatType("float", &NumberFromText<float>, &NumberToText<float>);

// Flags travel as int.
LYRSYPFactoryResult FlagFromText(const LYRUnicodeString& text) {
  // Four spellings are taken, but the way back has two: "1" is read as 1 and written by FlagToText
  // as "true", as is any other nonzero value.
  const bool on = text == "1" || text == "true";
  return on || text == "0" || text == "false" ? LYRSYPFactoryResult{LYRBox(int(on)), 0, ""} : Refuse(text, "bool");
}
HRESULT FlagToText(const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
  int flag = 0;
  const HRESULT rc = LYRUnbox(value, flag);
  text = FAILED(rc) ? "" : flag ? "true" : "false";
  return rc;
}
const LYRSYPValueType boolType("bool", &FlagFromText, &FlagToText);

// Any text is a valid string, so this factory has no error case.
template <class T>
LYRSYPFactoryResult TextFromText(const LYRUnicodeString& text) {
  return {LYRBox(T(text)), 0, ""};
}
template <class T>
HRESULT TextToText(const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
  T content;
  const HRESULT rc = LYRUnbox(value, content);
  text = LYRUnicodeString(content);
  return rc;
}
const LYRSYPValueType stringType("LYRString", &TextFromText<LYRString>, &TextToText<LYRString>);
const LYRSYPValueType unicodeType("LYRUnicodeString", &TextFromText<LYRUnicodeString>, &TextToText<LYRUnicodeString>);

// The pointer stays valid while more types are added, since an unordered_map does not move its
// elements and nothing here removes one.
const ValueType* FindType(const LYRString& type) {
  const auto found = ValueTypes().find(type);
  return found == ValueTypes().end() ? nullptr : &found->second;
}

}  // namespace

LYRSYPValueType::LYRSYPValueType(const char* type, LYRSYPValueFactory factory, LYRSYPValueSerializer serializer) {
  // emplace keeps the first registration of a name; a later one has no effect. Bit fields rely on
  // this, as LYRSYPMembers registers their type again for each property that has it.
  ValueTypes().emplace(type, ValueType{factory, serializer});
}

LYRSYPFactoryResult LYRSYPFromText(const LYRString& type, const LYRUnicodeString& text) {
  const ValueType* known = FindType(type);
  // An unknown type gives the same error code 1 as a text that a basic type refuses.
  return known ? known->factory(text) : Refuse(text, type.CastToCharPtr());
}

HRESULT LYRSYPToText(const LYRString& type, const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
  const ValueType* known = FindType(type);
  // Cleared first, so that an unknown type does not leave the caller's old text in place.
  text = "";
  return known ? known->serializer(value, text) : E_FAIL;
}

LYRSYPFactoryResult LYRSYPEnumFromText(const char* name, const char* const* values, int count, const LYRUnicodeString& text) {
  // Names are tried before numbers, so a name that looks like a number keeps its own position as
  // value.
  for (int i = 0; i < count; ++i) {
    if (text == values[i]) return {LYRBox(i), 0, ""};
  }
  int number = 0;
  // With three names "2" is accepted and boxed as 2, while "3" and "-1" fall through to the error,
  // which lists the names.
  if (text.ConvertToNum(number) && number >= 0 && number < count) return {LYRBox(number), 0, ""};

  LYRUnicodeString message = "The enum value '";
  message.Append(text).Append("' is invalid for enum '").Append(name).Append("'.\nPossible values :\n");
  for (int i = 0; i < count; ++i) message.Append(" * '").Append(values[i]).Append("'\n");
  message.Append("Either this value doesn't exist anymore, or you forgot to add it to LYRSYP_ENUMFACTORY(..).");
  return {{}, 8, message};
}

HRESULT LYRSYPEnumToText(const char* const* values, int count, const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
  int number = -1;
  text = "";
  // The range test has to come before the array access: with three names only 0 to 2 are valid.
  if (FAILED(LYRUnbox(value, number)) || number < 0 || number >= count) return E_FAIL;
  text = values[number];
  return S_OK;
}

void ParseAttributeString(const LYRUnicodeString& text, const LYRUnicodeString& separator, LYRListValLYRUnicodeString& names,
                          LYRListValLYRUnicodeString& values) {
  names.RemoveAll();
  values.RemoveAll();
  for (const LYRUnicodeString& word : LYRGetMembers(text, separator.ConvertToChar())) {
    const int sign = word.SearchSubString("=");
    names.Append(word.SubString(0, sign));
    // Nothing marks the gap when a word has no sign: "a c=d" gives the names a, c and the single
    // value d, at index 0. Names and values can be paired by index only if both lists have the
    // same size.
    if (sign >= 0) values.Append(word.SubString(sign + 1));
  }
}
