/*
 * Finds the contextual menu that belongs to one class of editor, in a file named after that class,
 * and loads it on first demand. LYRGetCtxMenuOf prefers this menu to the general one of the
 * editor, and LYRAddCtxMenuOf offers the result on a dialog control.
 */
#include "LYREFrmEditorCtxMenu.h"

#include "LYRAccessCtxMenu.h"
#include "LYRCmdWorkshop.h"
#include "LYRDAfrLoader.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYREFrmEditorCtxMenu, LYRIFrmEditorCtxMenu)

void LYREFrmEditorCtxMenu::SetEditorContextualName(const LYRString& name) {
  _name = name + "_EditorCtxMenu";
  // A menu that is already loaded stays. After a search that found none, the new name gets a
  // search of its own.
  if (!_menu) _looked = false;
}

LYRCmdAccess* LYREFrmEditorCtxMenu::GetEditorContextualMenu() {
  // A failed search is remembered, so the file is not read again at each request.
  if (_looked && !_menu) return nullptr;
  if (_name.IsEmpty()) SetEditorContextualName(GetImpl()->IsA());
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  LYRCmdWorkshop* workshop = context ? context->GetWorkshop() : nullptr;
  const bool workshopChanged = workshop != _workshop.Get();
  if (_looked && !workshopChanged) return _menu.Get();

  const LYRDAfrLoader file(_name, LYRDAfrLoader::BuildPathDAfrV1(_name), "", LYRDAfrLoader::V1);
  _workshop = workshop;
  if (workshopChanged || !_looked) file.LoadCommandHeaders();  // each workshop has its own table of headers
  // The chain is loaded once. After a change of workshop just the headers are loaded again, and
  // the same chain is returned.
  if (!std::exchange(_looked, true)) _menu = LYRHandle<LYRCmdAccess>::Adopt(file.LoadAccessChain());
  return _menu.Get();
}

LYRCmdAccess* LYRGetCtxMenuOf(LYRFrmEditor* editor) {
  const LYRIFrmEditorCtxMenu_var own = static_cast<LYRBaseUnknown*>(editor);
  LYRCmdAccess* first = own ? own->GetEditorContextualMenu() : nullptr;
  LYRCmdContainer* usual = first ? nullptr : editor->GetContextualMenu();
  return usual ? usual->GetChild() : first;
}

namespace {

class EditorMenu : public LYRAccessCtxMenu {
 public:
  EditorMenu(LYRDialog* control, LYRFrmEditor* editor) : LYRAccessCtxMenu(control, "EditorMenu"), _editor(editor) {}

 private:
  void Fill(LYRCmdContainer& entries) override {
    // The entries get a copy, for the chain stays with the editor and serves the next request,
    // too.
    if (LYRCmdAccess* first = _editor ? LYRGetCtxMenuOf(_editor.Get()) : nullptr) entries.InsertBefore(first->Clone(0), nullptr);
  }
  const LYRWeak<LYRFrmEditor> _editor;
};

}  // namespace

void LYRAddCtxMenuOf(LYRFrmEditor* editor, LYRDialog* control) { new EditorMenu(control, editor); }
