#pragma once
#include "LYRBase.h"
#include "LYRBoxedValue.h"

// The result of reading a text as a value.
struct LYRSYPFactoryResult {
  LYRBaseUnknown_var value;
  int errorCode = 0;  // 0: success; 3: a word without '='; 8: no such value of the enumeration; 1: other errors
  LYRUnicodeString message;
};

// Takes "a=b c=d" apart, here with the separator " ". A word without '=' adds a name only: the lists differ in length then.
void ParseAttributeString(const LYRUnicodeString& text, const LYRUnicodeString& separator, LYRListValLYRUnicodeString& names,
                          LYRListValLYRUnicodeString& values);

// Each type of value has two functions: the factory makes a value from a text, the serializer makes the text from a value. Types
// are "int", "float", "bool", "LYRString", "LYRUnicodeString" and those that LYRSYPValueType registers, such as "enum--A::B".
// Enumerations and bool are boxed as int.
typedef LYRSYPFactoryResult (*LYRSYPValueFactory)(const LYRUnicodeString& text);
typedef HRESULT (*LYRSYPValueSerializer)(const LYRBaseUnknown_var& value, LYRUnicodeString& text);
struct LYRSYPValueType {  // registers the type; made by LYRSYP_ENUMFACTORY and LYRSYP_VALUEFACTORY
  LYRSYPValueType(const char* type, LYRSYPValueFactory factory, LYRSYPValueSerializer serializer);
};
LYRSYPFactoryResult LYRSYPFromText(const LYRString& type, const LYRUnicodeString& text);
HRESULT LYRSYPToText(const LYRString& type, const LYRBaseUnknown_var& value, LYRUnicodeString& text);
LYRSYPFactoryResult LYRSYPEnumFromText(const char* name, const char* const* values, int count, const LYRUnicodeString& text);
HRESULT LYRSYPEnumToText(const char* const* values, int count, const LYRBaseUnknown_var& value, LYRUnicodeString& text);

// LYRSYP_ENUMFACTORY(A, B, names...) names the values of the enumeration A::B from 0 upwards.
#define LYRSYP_ENUMFACTORY(A, B, ...)                                                                       \
  static const char* const LYRSYP##A##__##B##Names[] = {__VA_ARGS__};                                       \
  const char* const* LYRSYP##A##__##B##EnumValues(int& count) {                                             \
    count = int(sizeof(LYRSYP##A##__##B##Names) / sizeof(const char*));                                     \
    return LYRSYP##A##__##B##Names;                                                                         \
  }                                                                                                         \
  LYRSYPFactoryResult LYRSYP##A##__##B##Factory(const LYRUnicodeString& text) {                             \
    int count = 0;                                                                                          \
    const char* const* values = LYRSYP##A##__##B##EnumValues(count);                                        \
    return LYRSYPEnumFromText(#A "::" #B, values, count, text);                                             \
  }                                                                                                         \
  HRESULT LYRSYP##A##__##B##Serializer(const LYRBaseUnknown_var& value, LYRUnicodeString& text) {           \
    int count = 0;                                                                                          \
    const char* const* values = LYRSYP##A##__##B##EnumValues(count);                                        \
    return LYRSYPEnumToText(values, count, value, text);                                                    \
  }                                                                                                         \
  static const LYRSYPValueType LYRSYP##A##__##B##ValueType("enum--" #A "::" #B, &LYRSYP##A##__##B##Factory, \
                                                           &LYRSYP##A##__##B##Serializer);

// LYRSYP_VALUEFACTORY(T) registers the type T. Its owner writes the functions LYRSYP...Factory and LYRSYP...Serializer, with the
// name of the type between.
#define LYRSYP_VALUEFACTORY(T)                                                            \
  LYRSYPFactoryResult LYRSYP##T##Factory(const LYRUnicodeString& text);                   \
  HRESULT LYRSYP##T##Serializer(const LYRBaseUnknown_var& value, LYRUnicodeString& text); \
  static const LYRSYPValueType LYRSYP##T##ValueType(#T, &LYRSYP##T##Factory, &LYRSYP##T##Serializer);
