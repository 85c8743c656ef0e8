#pragma once

#include "LYRBase.h"

class LYRCommandHeader;
class LYRFrmEditor;

// Names an editor to workshops: see LYRCmdWorkshop::SetEditingContext. Each editor makes one, which ends with it.
class LYREditingContext : public LYREventSubscriber {
  LYR_CLASS(LYREditingContext)
 public:
  explicit LYREditingContext(LYRFrmEditor* editorOrNull);
  LYR_EVENT(DestroyEvent)

  LYRFrmEditor* GetEditor() const;
  // Always empty, and always null: the context has no workshop, workbench and headers of its own.
  const LYRString& GetCurrentWorkshop() const;
  const LYRString& GetCurrentWorkbench() const;
  LYRCommandHeader* GetHeaderFromList(const LYRString&, unsigned char) const { return nullptr; }

 protected:
  ~LYREditingContext() override;

 private:
  LYRWeak<LYRFrmEditor> _editor;
};
