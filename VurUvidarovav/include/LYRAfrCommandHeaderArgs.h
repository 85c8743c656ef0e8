// The named arguments that a header gives to its command. Set them before the command starts: header->GetArgs()->Set(id, value).
#pragma once

#include <vector>

#include "LYRBase.h"

class LYRAfrCommandHeaderArg : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrCommandHeaderArg)
 public:
  enum ArgumentMode { In, Out, InOut };  // Out: a result. LYRAfrCommandSequence says how to set it

  LYRAfrCommandHeaderArg() = default;
  LYRAfrCommandHeaderArg(const LYRString& id, const LYRBaseUnknown_var& value, ArgumentMode mode)
      : _id(id), _value(value), _mode(mode) {}

  const LYRString& GetID() const { return _id; }
  ArgumentMode GetMode() const { return _mode; }
  LYRBaseUnknown_var GetValue() const { return _value; }
  HRESULT SetValue(const LYRBaseUnknown_var& value);  // E_INVALIDARG: it holds a value of another class

 private:
  LYRString _id;
  LYRBaseUnknown_var _value;
  ArgumentMode _mode = In;
};

class LYRAfrCommandHeaderArgsIterator;

// In order of insertion. An ID keeps the mode and the class of value that it began with.
class LYRAfrCommandHeaderArgs : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrCommandHeaderArgs)
 public:
  LYRAfrCommandHeaderArgs() = default;
  LYRAfrCommandHeaderArgs(const LYRAfrCommandHeaderArgs& other);  // copies each argument
  LYRAfrCommandHeaderArgs& operator=(const LYRAfrCommandHeaderArgs& other);

  // E_FAIL: the ID has another mode, or a value of another class; nothing changes.
  HRESULT Set(const LYRString& id, const LYRBaseUnknown_var& value,
              LYRAfrCommandHeaderArg::ArgumentMode mode = LYRAfrCommandHeaderArg::In);
  HRESULT Remove(const LYRString& id);  // E_FAIL: there is no such argument
  void RemoveAll();
  int GetArgsCount() const { return int(_arguments.size()); }
  LYRAfrCommandHeaderArg* Find(const LYRString& id) const;  // or null
  LYRHandle<LYRAfrCommandHeaderArgsIterator> CreateIterator();

 private:
  friend class LYRAfrCommandHeaderArgsIterator;
  std::vector<LYRHandle<LYRAfrCommandHeaderArg>> _arguments;
};

// Walks through LYRAfrCommandHeaderArgs. Begin with First. While you walk, change and remove arguments only by Set and Remove of
// the iterator. After any other change, begin with First again: the other functions may answer E_ACCESSDENIED or null.
class LYRAfrCommandHeaderArgsIterator : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrCommandHeaderArgsIterator)
 public:
  HRESULT First(LYRAfrCommandHeaderArg& argument);  // a copy. E_FAIL: the set is empty
  HRESULT Next(LYRAfrCommandHeaderArg& argument);   // a copy. E_FAIL: the current argument is the last one
  HRESULT Current(LYRAfrCommandHeaderArg& argument);
  LYRAfrCommandHeaderArg* First();  // the argument itself, or null
  LYRAfrCommandHeaderArg* Next();
  LYRAfrCommandHeaderArg* Current();
  HRESULT Set(const LYRBaseUnknown_var& value);  // of the current argument
  HRESULT Remove();                              // the current argument; the next one takes its place

 private:
  friend class LYRAfrCommandHeaderArgs;
  explicit LYRAfrCommandHeaderArgsIterator(LYRAfrCommandHeaderArgs* set) : _set(set) {}
  bool IsUsable() const;
  void Visit(int position);

  LYRWeak<LYRAfrCommandHeaderArgs> _set;
  int _position = 0;                // from 1
  LYRAfrCommandHeaderArg _visited;  // a copy, to see whether the set has changed
};

LYRAfrCommandHeaderArgs& LYRAfrGetArguments();  // of the command that is being created; empty at any other time
HRESULT LYRAfrConvertValueToString(const LYRBaseUnknown_var& value, LYRUnicodeString& text);  // E_FAIL: no Unicode string
