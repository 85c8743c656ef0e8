// Commands that need an open document. They judge when they are made or cloned: the workshop switch clones them for each editor.
#pragma once

#include "LYRCommandHeader.h"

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

class LYRCommandHeaderForSave : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandHeaderForSave, LYRCommandHeader)
 public:
  LYRCommandHeaderForSave(const LYRString& id, const LYRString& library, const LYRString& className, void* argument);
  virtual void CheckAvailability();
  static void CheckSaveAs();  // when a container takes or leaves the current document

 protected:
  LYRCommandHeaderForSave(const LYRCommandHeaderForSave& source);
};

// Available while the UI-active object takes inserted ones.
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
