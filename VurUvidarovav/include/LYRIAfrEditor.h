#pragma once

#include "LYRBase.h"

class LYRCommandSelector;
class LYRCSO;
class LYRDocument;
class LYRFrmEditor;
class LYRHSO;
class LYRISO;
class LYRPathElement;
class LYRPSO;

// Some functions of LYRFrmEditor, which explains them, for libraries that do not want to know that class.
class LYRIAfrEditor : public LYRBaseUnknown {
 public:
  virtual LYRBaseUnknown* GetEditedContents() = 0;  // the caller releases it
  virtual LYRCSO* GetCSO() = 0;
  virtual LYRHSO* GetHSO() = 0;
  virtual LYRPSO* GetPSO() = 0;
  virtual LYRISO* GetISO() = 0;
  virtual LYRISO* GetFurtiveISO() = 0;
  virtual LYRCommandSelector* GetCommandSelector() = 0;
  virtual void UnsetRepeatedCommand() = 0;
  virtual HRESULT SetActivePath(LYRPathElement* path, unsigned char edition) = 0;
  virtual const LYRPathElement& GetUIActivePath() = 0;  // LYRFrmEditor::GetUIActiveObject
  virtual LYRBaseUnknown* GetCompass(int level) = 0;
  virtual int GetWindowCount() = 0;
};
LYR_INTERFACE(LYRIAfrEditor)

struct LYRAfrEditor {
  static LYRIAfrEditor* GetCurrentEditor();  // the caller releases it; null when no editor is current
};

// Always E_FAIL: look through LYRFrmContext::GetActiveEditorList instead.
HRESULT LYRAfrGetEditorFromDocument(LYRDocument* document, LYRFrmEditor*& editor);
