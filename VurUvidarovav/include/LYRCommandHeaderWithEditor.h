// Headers of commands that need an open document. Their constructors set the availability. If you override CheckEditor or
// CheckAvailability, call it in all constructors, the copy constructor too: documents get copies of headers.
#pragma once

#include "LYRCommandHeader.h"

// Available while a document is open.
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

// Available while a document is open. But the header "FileSaveAs" is unavailable in an embedded document, which has no file.
class LYRCommandHeaderForSave : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandHeaderForSave, LYRCommandHeader)
 public:
  LYRCommandHeaderForSave(const LYRString& id, const LYRString& library, const LYRString& className, void* argument);
  virtual void CheckAvailability();
  static void CheckSaveAs();  // called when an embedded document stays open on its own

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
