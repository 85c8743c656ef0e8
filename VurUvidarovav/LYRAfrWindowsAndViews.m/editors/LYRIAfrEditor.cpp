/*
 * Offers LYRFrmEditor to other code through the interface LYRIAfrEditor. An extension object
 * forwards the calls to the editor it is attached to and keeps no state of its own.
 */
#include "LYRIAfrEditor.h"

#include "LYRFrmEditor.h"

namespace {

class LYRAfrEditorImpl : public LYRIAfrEditor {
  LYR_CLASS(LYRAfrEditorImpl)
 public:
  LYRBaseUnknown* GetEditedContents() override { return Editor()->GetEditedContents(); }
  LYRCSO* GetCSO() override { return Editor()->GetCSO(); }
  LYRHSO* GetHSO() override { return Editor()->GetHSO(); }
  LYRPSO* GetPSO() override { return Editor()->GetPSO(); }
  LYRISO* GetISO() override { return Editor()->GetISO(); }
  LYRISO* GetFurtiveISO() override { return Editor()->GetFurtiveISO(); }
  LYRCommandSelector* GetCommandSelector() override { return Editor()->GetCommandSelector(); }
  void UnsetRepeatedCommand() override { Editor()->UnsetRepeatedCommand(); }
  HRESULT SetActivePath(LYRPathElement* path, unsigned char edition) override { return Editor()->SetActivePath(path, edition); }
  const LYRPathElement& GetUIActivePath() override { return Editor()->GetUIActiveObject(); }
  LYRBaseUnknown* GetCompass(int level) override { return Editor()->GetCompass(level); }
  int GetWindowCount() override { return Editor()->GetWindowCount(); }

 private:
  // The cast relies on the registration below, which attaches this extension to LYRFrmEditor.
  LYRFrmEditor* Editor() { return static_cast<LYRFrmEditor*>(GetImpl()); }
};
LYR_DEFINE_EXTENSION(LYRAfrEditorImpl, LYRIAfrEditor, "LYRFrmEditor")
LYR_ADAPTER(LYRIAfrEditor, LYRAfrEditorImpl)

}  // namespace

LYRIAfrEditor* LYRAfrEditor::GetCurrentEditor() {
  // Detach gives up the reference of the temporary handle, so the interface outlives it and the
  // caller has to release it.
  return LYRIAfrEditor_var(static_cast<LYRBaseUnknown*>(LYRFrmEditor::GetCurrentEditor())).Detach();
}

// Fails for every document and leaves the editor argument unchanged, so callers must check the
// result.
HRESULT LYRAfrGetEditorFromDocument(LYRDocument*, LYRFrmEditor*&) { return E_FAIL; }
