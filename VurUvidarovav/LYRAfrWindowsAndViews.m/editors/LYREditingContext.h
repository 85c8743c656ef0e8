#pragma once

#include "LYRBase.h"

class LYRCommandHeader;
class LYRFrmEditor;

// Stands for an editor where only a context of edition is wanted. Workshops remember it until it goes.
class LYREditingContext : public LYREventSubscriber {
  LYR_CLASS(LYREditingContext)
 public:
  explicit LYREditingContext(LYRFrmEditor* editorOrNull);
  LYR_EVENT(DestroyEvent)

  LYRFrmEditor* GetEditor() const;
  // It has no workshop, workbench and headers of its own: these answer nothing.
  const LYRString& GetCurrentWorkshop() const;
  const LYRString& GetCurrentWorkbench() const;
  LYRCommandHeader* GetHeaderFromList(const LYRString&, unsigned char) const { return nullptr; }

 protected:
  ~LYREditingContext() override;

 private:
  LYRWeak<LYRFrmEditor> _editor;
};
