// Headers of commands that need a selection. Their constructors take the same arguments as those of LYRCommandHeader.
#pragma once

#include "LYRCommandHeader.h"

class LYRCSO;

// Available while something is selected in the editor that was current when the header was made.
class LYRCommandHeaderWithCSO : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandHeaderWithCSO, LYRCommandHeader)
 public:
  template <class... Rest>
  explicit LYRCommandHeaderWithCSO(const LYRString& id, Rest&&... rest) : LYRCommandHeader(id, std::forward<Rest>(rest)...) {
    FollowSelection();
  }
  LYRCommandHeaderWithCSO() { FollowSelection(); }  // for declarative files, which must not set "Available"

  // Sets the availability; called after each change. If you override CheckCSO, call it in all constructors, the copy constructor
  // too: documents get copies of headers.
  virtual void CheckCSO(LYRCSO* selectionOrNull);

 protected:
  LYRCommandHeaderWithCSO(const LYRCommandHeaderWithCSO& source);
  LYRCSO* GetSelection() const;      // null: there was no editor
  void SetSelectionFits(bool fits);  // for CheckCSO: true makes the header available

 private:
  void FollowSelection();
  void SelectionChanged(LYRCallbackEvent event, void* selection, LYRNotification* n, void* clientData, LYRCallback id);

  LYRHandle<LYRCSO> _selection;
};

// Available while exactly one object is selected.
class LYRCommandHeaderWithCSOSimple : public LYRCommandHeaderWithCSO {
  LYR_HEADER_KIND(LYRCommandHeaderWithCSOSimple, LYRCommandHeader)
 public:
  template <class... Rest>
  explicit LYRCommandHeaderWithCSOSimple(const LYRString& id, Rest&&... rest)
      : LYRCommandHeaderWithCSO(id, std::forward<Rest>(rest)...) {
    LYRCommandHeaderWithCSOSimple::CheckCSO(GetSelection());
  }
  LYRCommandHeaderWithCSOSimple() { LYRCommandHeaderWithCSOSimple::CheckCSO(GetSelection()); }
  void CheckCSO(LYRCSO* selectionOrNull) override;

 protected:
  LYRCommandHeaderWithCSOSimple(const LYRCommandHeaderWithCSOSimple& source);
};
