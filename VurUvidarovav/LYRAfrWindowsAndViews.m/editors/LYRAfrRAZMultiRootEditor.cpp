/*
 * Edits a set of root objects instead of a single document. Each root is declared and removed
 * through this class, which keeps it in _roots and tells listeners by an event. They hear of a new
 * root once it is in and of a departing one while it is still in, so _roots holds it at both
 * events. Close lets go of the roots after the base class has closed.
 */
#include "LYRAfrRAZMultiRootEditor.h"

#include "LYRNotifier.h"

LYR_DEFINE_CLASS(LYRAfrRAZMultiRootEditor, LYRFrmEditor)
LYR_DEFINE_CLASS(LYRAfrRAZMultiRootEditorNotification, LYRNotification)
LYR_DEFINE_EVENT(LYRAfrRAZMultiRootEditor, AFTER_ROOT_ADDED)
LYR_DEFINE_EVENT(LYRAfrRAZMultiRootEditor, BEFORE_ROOT_REMOVED)

namespace {

class LYRAfrRAZEditorNLSInfo : public LYRIOmbLifeCycleOwnerNLSInfo {
  LYR_CLASS(LYRAfrRAZEditorNLSInfo)
 public:
  HRESULT GetOwner(LYRUnicodeString& owner) override {
    owner = "an editor";
    return S_OK;
  }
  HRESULT GetAdvice(LYRUnicodeString& advice) override {
    advice = "Close all editors.";
    return S_OK;
  }
};
LYR_DEFINE_CLASS(LYRAfrRAZEditorNLSInfo, LYRIOmbLifeCycleOwnerNLSInfo)

}  // namespace

LYRAfrRAZMultiRootEditor::LYRAfrRAZMultiRootEditor()
    : LYRFrmEditor(static_cast<LYRDocument*>(nullptr)), _roots(LYRNew<LYRAfrRAZEditorNLSInfo>().Get()) {}

void LYRAfrRAZMultiRootEditor::DeclareRootToEditor(LYRBaseUnknown* root) {
  _roots.InsertRoot(root);
  Announce(AFTER_ROOT_ADDED(), LYRNew<LYRAfrRAZMultiRootEditorNotification>(root).Get());
}

void LYRAfrRAZMultiRootEditor::RemoveRoot(LYRBaseUnknown* root) {
  // Holds a reference until the method returns, for _roots.RemoveRoot may give up the last other
  // one while root is still in use.
  const LYRBaseUnknown_var alive = root;
  Announce(BEFORE_ROOT_REMOVED(), LYRNew<LYRAfrRAZMultiRootEditorNotification>(root).Get());
  BeginRemoveRoot(root);
  _roots.RemoveRoot(root);
}

int LYRAfrRAZMultiRootEditor::Close() {
  const LYRNotifierTransaction transaction;
  const int result = LYRFrmEditor::Close();
  _roots.RemoveAll();
  return result;
}
