#pragma once

#include "LYRBase.h"

class LYRCommandHeader;
class LYRFrmEditor;

// Stands for an editor in LYRCmdWorkshop::SetEditingContext. Each editor has one: LYRFrmEditor::GetEditingContext.
class LYREditingContext : public LYREventSubscriber {
  LYR_CLASS(LYREditingContext)
 public:
  explicit LYREditingContext(LYRFrmEditor* editorOrNull);
  LYR_EVENT(DestroyEvent)

  LYRFrmEditor* GetEditor() const;
  const LYRString& GetCurrentWorkshop() const;   // always empty
  const LYRString& GetCurrentWorkbench() const;  // always empty
  LYRCommandHeader* GetHeaderFromList(const LYRString&, unsigned char) const { return nullptr; }

 protected:
  ~LYREditingContext() override;

 private:
  LYRWeak<LYRFrmEditor> _editor;
};
