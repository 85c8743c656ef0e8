#pragma once

#include <vector>

#include "LYRBase.h"

class LYRCommandHeader;

// IDs of headers, in alphabetical order. A set says which commands may still be started while a command, or an object that is
// edited on top of another one, locks the rest.
class LYRStackableCommandSet : public LYRBaseUnknown {
  LYR_CLASS(LYRStackableCommandSet)
 public:
  LYRStackableCommandSet();  // commands that disturb no running command: view, selection traps, undo, help and the like
  explicit LYRStackableCommandSet(const LYRStackableCommandSet* other);  // a copy; null: empty

  unsigned char AddCommand(const char* id);                                         // 0: null, or there already
  unsigned char AddSet(const LYRStackableCommandSet& other);                        // always 1
  unsigned char RemoveCommand(const LYRString& id);                                 // 0: there is none
  unsigned char Contains(const LYRString& id, unsigned* position = nullptr) const;  // position from 0
  bool Allows(const LYRCommandHeader& header) const;                                // by its ID or its alias
  int GetSize() const { return static_cast<int>(_ids.size()); }

  // for (set.FirstCommand(&i); set.NextCommand(id, &i);)
  unsigned char FirstCommand(unsigned* iterator) const;
  unsigned char NextCommand(LYRString& id, unsigned* iterator) const;

 private:
  size_t Find(const char* id) const;
  std::vector<LYRString> _ids;
};

// Names the commands that stay available while LYRCommandSetCmd locks the others. LYRCommandSetCmd asks extensions of "X_init",
// where X is the current workshop, its workbench or one of their add-ins. `topic` is the text passed to LYRCommandSetCmd.
// Add-ins are asked only about topics that the workshop or the workbench knows.
class LYRICommandSet : public LYRBaseUnknown {
 public:
  virtual HRESULT EnumTopics(LYRListValLYRString& topics) = 0;  // not called by the frame
  // With one reference. E_FAIL: the topic is unknown. S_OK and a null set: known, but nothing stays available for it.
  virtual HRESULT GetCommandSet(const LYRString& topic, LYRStackableCommandSet*& set) = 0;
};
LYR_INTERFACE(LYRICommandSet)

class LYRECommandSet : public LYRICommandSet {  // base for extensions: leaves nothing available for any topic
  LYR_CLASS(LYRECommandSet)
 public:
  HRESULT EnumTopics(LYRListValLYRString& topics) override;
  HRESULT GetCommandSet(const LYRString& topic, LYRStackableCommandSet*& set) override;
};

// Names the commands that stay available while LYRAfrAvailableCommandSetCmd locks the others.
// LYRAfrAvailableCommandSetCmd(editor, IID_X, Install) looks for all classes that have the interface X, and asks their extensions
// (LYR_DEFINE_EXTENSION). It does not ask the classes themselves.
class LYRIAfrAvailableCommandSet : public LYRBaseUnknown {
 public:
  virtual HRESULT GetAvailableCommandSet(LYRStackableCommandSet*& set) = 0;  // with one reference
};
LYR_INTERFACE(LYRIAfrAvailableCommandSet)
