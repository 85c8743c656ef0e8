/*
 * Keeps named arguments for commands in the order they were first set, each with a value and a
 * mode. An iterator walks such a set by a position that counts from 1, and holds a copy of the
 * argument it visited last. Before using its position it compares that copy with what now stands
 * there, so a change made past the iterator makes it unusable until First is called again.
 */
#include "LYRAfrCommandHeaderArgs.h"

#include <algorithm>

#include "LYRBoxedValue.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrCommandHeaderArg, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRAfrCommandHeaderArgs, LYRBaseUnknown)
LYR_CREATOR(LYRAfrCommandHeaderArgs)
LYR_DEFINE_CLASS(LYRAfrCommandHeaderArgsIterator, LYRBaseUnknown)

LYR_MEMBERS(LYRAfrCommandHeaderArgs, LYRBaseUnknown) {
  Creator();
  Items();
}

HRESULT LYRAfrCommandHeaderArg::SetValue(const LYRBaseUnknown_var& value) {
  // Two values that are both non-null must be of the same type. Null is accepted at any time, and
  // after it a value of another type is too.
  if (_value && value && _value->GetMetaObject() != value->GetMetaObject()) return E_INVALIDARG;
  _value = value;
  return S_OK;
}

LYRAfrCommandHeaderArgs::LYRAfrCommandHeaderArgs(const LYRAfrCommandHeaderArgs& other) : LYRBaseUnknown(other) { *this = other; }

LYRAfrCommandHeaderArgs& LYRAfrCommandHeaderArgs::operator=(const LYRAfrCommandHeaderArgs& other) {
  if (this == &other) return *this;
  RemoveAll();
  // New argument objects, so that a later SetValue in one set does not show in the other.
  for (const auto& argument : other._arguments) _arguments.push_back(LYRNew<LYRAfrCommandHeaderArg>(*argument.Get()));
  return *this;
}

LYRAfrCommandHeaderArg* LYRAfrCommandHeaderArgs::Find(const LYRString& id) const {
  for (const auto& argument : _arguments) {
    if (argument->GetID() == id) return argument.Get();
  }
  return nullptr;
}

HRESULT LYRAfrCommandHeaderArgs::Set(const LYRString& id, const LYRBaseUnknown_var& value,
                                     LYRAfrCommandHeaderArg::ArgumentMode mode) {
  if (LYRAfrCommandHeaderArg* known = Find(id)) {
    // A known ID keeps its mode: a call with another mode fails and leaves the value as it was. A
    // refused value type also comes back as E_FAIL here, not as E_INVALIDARG.
    return known->GetMode() == mode && SUCCEEDED(known->SetValue(value)) ? S_OK : E_FAIL;
  }
  _arguments.push_back(LYRNew<LYRAfrCommandHeaderArg>(id, value, mode));
  return S_OK;
}

HRESULT LYRAfrCommandHeaderArgs::Remove(const LYRString& id) {
  const auto found = std::find_if(_arguments.begin(), _arguments.end(), [&](const auto& a) { return a->GetID() == id; });
  if (found == _arguments.end()) return E_FAIL;
  _arguments.erase(found);
  return S_OK;
}

void LYRAfrCommandHeaderArgs::RemoveAll() {
  while (!_arguments.empty()) _arguments.pop_back();
}

LYRHandle<LYRAfrCommandHeaderArgsIterator> LYRAfrCommandHeaderArgs::CreateIterator() {
  return LYRHandle<LYRAfrCommandHeaderArgsIterator>::Adopt(new LYRAfrCommandHeaderArgsIterator(this));
}

// With A, B, C and position 2, removing A through the set moves C to position 2. Its ID differs
// from the copy of B, so the iterator is no longer usable.
bool LYRAfrCommandHeaderArgsIterator::IsUsable() const {
  const LYRAfrCommandHeaderArgs* set = _set.Get();
  if (!set || _position < 1 || _position > set->GetArgsCount()) return false;
  const LYRAfrCommandHeaderArg& present = *set->_arguments[size_t(_position) - 1].Get();
  return present.GetID() == _visited.GetID() && present.GetValue().Get() == _visited.GetValue().Get() &&
         present.GetMode() == _visited.GetMode();
}

void LYRAfrCommandHeaderArgsIterator::Visit(int position) {
  _position = position;
  _visited = *_set.Get()->_arguments[size_t(position) - 1].Get();
}

LYRAfrCommandHeaderArg* LYRAfrCommandHeaderArgsIterator::First() {
  // Reset first, so that the iterator is unusable if the set turns out to be empty.
  _position = 0;
  if (!_set || !_set.Get()->GetArgsCount()) return nullptr;
  Visit(1);
  return Current();
}

LYRAfrCommandHeaderArg* LYRAfrCommandHeaderArgsIterator::Next() {
  // At the last argument the position stays, and Current still returns that argument.
  if (!IsUsable() || _position == _set.Get()->GetArgsCount()) return nullptr;
  Visit(_position + 1);
  return Current();
}

LYRAfrCommandHeaderArg* LYRAfrCommandHeaderArgsIterator::Current() {
  return IsUsable() ? _set.Get()->_arguments[size_t(_position) - 1].Get() : nullptr;
}

HRESULT LYRAfrCommandHeaderArgsIterator::First(LYRAfrCommandHeaderArg& argument) {
  if (!First()) return E_FAIL;
  argument = _visited;
  return S_OK;
}

HRESULT LYRAfrCommandHeaderArgsIterator::Next(LYRAfrCommandHeaderArg& argument) {
  // E_ACCESSDENIED means that the place in the set is lost, E_FAIL that the end is reached.
  if (!IsUsable()) return E_ACCESSDENIED;
  if (!Next()) return E_FAIL;
  argument = _visited;
  return S_OK;
}

HRESULT LYRAfrCommandHeaderArgsIterator::Current(LYRAfrCommandHeaderArg& argument) {
  if (!IsUsable()) return E_ACCESSDENIED;
  argument = _visited;
  return S_OK;
}

HRESULT LYRAfrCommandHeaderArgsIterator::Set(const LYRBaseUnknown_var& value) {
  LYRAfrCommandHeaderArg* current = Current();
  if (!current) return E_ACCESSDENIED;
  const HRESULT result = current->SetValue(value);
  // Without a fresh copy the iterator's own change would make it unusable.
  _visited = *current;
  return result;
}

HRESULT LYRAfrCommandHeaderArgsIterator::Remove() {
  if (!IsUsable()) return E_ACCESSDENIED;
  auto& arguments = _set.Get()->_arguments;
  arguments.erase(arguments.begin() + _position - 1);
  // The following argument moves up and becomes the current one. Removing B from A, B, C at
  // position 2 leaves the iterator on C, so a loop goes on with Current, as Next would pass C by.
  // After the last argument is removed, the position 0 asks for a new First.
  if (_position <= int(arguments.size())) {
    Visit(_position);
  } else {
    _position = 0;
  }
  return S_OK;
}

LYRAfrCommandHeaderArgs& LYRAfrGetArguments() {
  static LYRAfrCommandHeaderArgs* const arguments = new LYRAfrCommandHeaderArgs;
  return *arguments;
}

HRESULT LYRAfrConvertValueToString(const LYRBaseUnknown_var& value, LYRUnicodeString& text) { return LYRUnbox(value, text); }
