// Headers of commands that need an open document. They set their availability when they are made or cloned; each editor has
// clones of its own. A class that overrides CheckEditor or CheckAvailability calls its own in its constructors.
#pragma once

#include "LYRCommandHeader.h"

// Available in every document, and not while none is open.
class LYRCommandHeaderWithEditor : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandHeaderWithEditor, LYRCommandHeader)
 public:
  template <class... Rest>
  explicit LYRCommandHeaderWithEditor(const LYRString& id, Rest&&... rest) : LYRCommandHeader(id, std::forward<Rest>(rest)...) {
    LYRCommandHeaderWithEditor::CheckEditor();
  }
  virtual void CheckEditor();

 protected:
  LYRCommandHeaderWithEditor(const LYRCommandHeaderWithEditor& source);
};

// Available in every document, but with the ID "FileSaveAs" not in one that is embedded in a container: that has no file.
class LYRCommandHeaderForSave : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandHeaderForSave, LYRCommandHeader)
 public:
  LYRCommandHeaderForSave(const LYRString& id, const LYRString& library, const LYRString& className, void* argument);
  virtual void CheckAvailability();
  static void CheckSaveAs();  // call it when a container has embedded or left the current document

 protected:
  LYRCommandHeaderForSave(const LYRCommandHeaderForSave& source);
};

// Available while other objects can be inserted into the UI-active object (LYRIOleInsertion).
class LYRCommandHeaderForInsert : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandHeaderForInsert, LYRCommandHeader)
 public:
  LYRCommandHeaderForInsert(const LYRString& id, const LYRString& library, const LYRString& className, void* argument,
                            LYRFrmState state);
  virtual void CheckAvailability();

 protected:
  LYRCommandHeaderForInsert(const LYRCommandHeaderForInsert& source);

 private:
  void FollowActiveObject();
  void ActiveObjectChanged(LYRCallbackEvent event, void* layout, LYRNotification* n, void* clientData, LYRCallback id);
};
