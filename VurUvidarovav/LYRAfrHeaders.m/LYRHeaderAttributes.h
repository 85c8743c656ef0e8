#pragma once
#include "LYRBase.h"

// The record of a command that the user has made. LYRAfrUserCommands makes and stores it. Each record owns the next one.
// GetIconName, GetAccelerator and GetUserAlias answer only what code has set in this session. For what the user has chosen, ask
// the header.
class LYRHeaderAttributes : public LYRBaseUnknown {
  LYR_CLASS(LYRHeaderAttributes)
 public:
  LYRHeaderAttributes() = default;
  LYRHeaderAttributes(const LYRString& id, const LYRString& loadName, const LYRString& className, const LYRString& argument,
                      const LYRUnicodeString& category, const LYRUnicodeString& title)
      : _id(id), _loadName(loadName), _className(className), _argument(argument), _category(category), _title(title) {}

  const LYRString& GetID() const { return _id; }
  const LYRString& GetLoadName() const { return _loadName; }  // name of the library or, if GetClassNameW is empty, of the class
  const LYRString& GetClassNameW() const { return _className; }
  const LYRString& GetArgument() const { return _argument; }
  const LYRString& GetSource() const { return _source; }  // ID of the command that it is a copy of; older records have none
  void SetSource(const LYRString& id) { _source = id; }
  const LYRUnicodeString& GetCategory2() const { return _category; }
  const LYRString& GetIconName() const { return _icon; }
  void SetIconName(const LYRString& icon) { _icon = icon; }
  const LYRUnicodeString& GetAccelerator() const { return _accelerator; }
  void SetAccelerator(const LYRUnicodeString& keys) { _accelerator = keys; }
  const LYRUnicodeString& GetTitle() const { return _title; }
  void SetTitle(const LYRUnicodeString& title) { _title = title; }
  const LYRUnicodeString& GetUserAlias() const { return _userAlias; }
  void SetUserAlias(const LYRUnicodeString& alias) { _userAlias = alias; }

  LYRHeaderAttributes* GetNext() const { return _next.Get(); }
  void SetNext(LYRHeaderAttributes* next) {  // takes over the caller's reference; does not release the former next one
    _next.Detach();
    _next = LYRHandle<LYRHeaderAttributes>::Adopt(next);
  }
  LYRHeaderAttributes* Find(const LYRString& id);  // in the chain from here on, or null

 private:
  LYRString _id, _loadName, _className, _argument, _source, _icon;
  LYRUnicodeString _accelerator, _category, _title, _userAlias;
  LYRHandle<LYRHeaderAttributes> _next;
};
