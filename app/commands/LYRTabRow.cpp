// The window manager of the immersive frame, where no other one is installed: a row of tabs above the documents, one for each.
#include <algorithm>
#include <vector>

#include "LYRAfrLevels.h"
#include "LYRDlgButtons.h"
#include "LYRDlgToolBar.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmWindow.h"
#include "LYRIAfrWindowManager.h"

namespace {

// Events of the layout add, rename and remove tabs; a click goes the other way and activates an
// editor. The checked button is not kept as state: ShowCurrent works it out from the current
// editor each time.
class LYRTabRow : public LYRDlgToolBar {
  LYR_CLASS(LYRTabRow)
 public:
  explicit LYRTabRow(LYRFrmLayout* layout) : LYRDlgToolBar(LYRFrmLayout::applicationWindow, ClassName(), LYRDlgTop) {
    SetDockMode(1);
    AddCallback(this, layout, LYRFrmWindow::WINDOW_CREATED(), &LYRTabRow::OnCreated);
    AddCallback(this, layout, LYRAfrFrameLayoutServices::WINDOW_NAME_CHANGED(), &LYRTabRow::OnNamed);
    AddCallback(this, layout, LYRFrmEditor::EDITOR_ACTIVATED(), &LYRTabRow::OnEditorChanged);
    AddCallback(this, layout, LYRFrmEditor::EDITOR_DEACTIVATED(), &LYRTabRow::OnEditorChanged);
    AddCallback(this, layout, LYRFrmEditor::EDITOR_CLOSE_ENDED(), &LYRTabRow::OnClosed);
    // There is nothing to show yet. OnCreated shows the row with its first tab, and OnClosed hides
    // it after the last.
    SetVisibility(LYRDlgHidden);
  }

 private:
  // The editor is the key: all windows of one editor share a tab. OnCreated lets no null editor
  // in.
  struct Tab {
    LYRFrmEditor* editor;
    LYRDlgCheckButton* button;
  };
  // Answers _tabs.end() for an editor without a tab, and so for null too; OnNamed relies on this
  // for windows that have no editor.
  std::vector<Tab>::iterator Find(const LYRFrmEditor* editor) {
    return std::find_if(_tabs.begin(), _tabs.end(), [editor](const Tab& tab) { return tab.editor == editor; });
  }

  // Called while the window is being made: the layout activates it later.
  void OnCreated(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback) {
    auto* window = static_cast<LYRFrmWindow*>(sender);
    LYRFrmEditor* editor = window->GetEditor();
    if (!editor) return;
    // A further window of a known editor gets no second button. It only joins the context of that
    // editor below.
    if (Find(editor) == _tabs.end()) {
      auto* button = new LYRDlgCheckButton(this, editor->GetName(), LYRDlgWithText);
      button->SetTitle(window->GetBaseName());
      // The editor travels as client data, so that OnClick knows its tab without a search.
      AddAnalyseNotificationCB(button, LYRDlgCheckButton::GetChkBModifyNotification(), &LYRTabRow::OnClick, editor);
      _tabs.push_back({editor, button});
      // Made once for each editor, and before AddWindowToContext below, which puts the window into
      // it.
      LYRFrmContext::GetContext()->AddContext(editor);
      SetVisibility(LYRDlgShown);
    }
    LYRFrmContext::GetContext()->AddWindowToContext(window, editor);
  }

  // With several windows on one editor, the one that was renamed last gives the tab its title.
  void OnNamed(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback) {
    const auto* window = static_cast<LYRFrmWindow*>(sender);
    const auto tab = Find(window->GetEditor());
    if (tab != _tabs.end()) tab->button->SetTitle(window->GetBaseName());
  }

  // Here the sender is the editor itself, not a window as in OnCreated and OnNamed.
  void OnClosed(LYRCallbackEvent, void* editor, LYRNotification*, void*, LYRCallback) {
    const auto tab = Find(static_cast<LYRFrmEditor*>(editor));
    if (tab == _tabs.end()) return;
    // A copy, because erase ends the element that the iterator points to, and the context is
    // removed after that.
    LYRFrmEditor* const closed = tab->editor;
    // The button goes later, but its tab leaves the list now, so ShowCurrent does not touch a
    // button that is about to end.
    tab->button->RequestDelayedDestruction();
    _tabs.erase(tab);
    LYRFrmContext::GetContext()->RemoveContext(closed);
    if (_tabs.empty()) SetVisibility(LYRDlgHidden);
  }

  void OnClick(LYRCommand*, LYRNotification*, void* editor) {
    static_cast<LYRFrmEditor*>(editor)->ActivateByWindow();
    ShowCurrent();  // a click on the current tab has released its button
  }

  void OnEditorChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ShowCurrent(); }
  // Sets every button, not just the two that change. If no editor is current, or the current one
  // has no tab, all of them are released.
  void ShowCurrent() {
    const LYRFrmEditor* current = LYRFrmEditor::GetCurrentEditor();
    for (const Tab& tab : _tabs) tab.button->SetState(tab.editor == current ? LYRDlgCheckOn : LYRDlgCheckOff);
  }

  // In the order in which the editors got their first window; no editor stands here twice.
  std::vector<Tab> _tabs;
};
LYR_DEFINE_CLASS(LYRTabRow, LYRDlgToolBar)

class LYRTabRowManager : public LYRIAfrWindowManager {
  LYR_CLASS(LYRTabRowManager)
 public:
  static void Install() {
    // A manager that is already there stays, so calling this again changes nothing.
    if (LYRAfrImmersiveFrame_IsActive() && !GetInstance()) SetInstance(new LYRTabRowManager);  // until the program ends
  }

  void InitImmersiveLayout() override {
    LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
    // While the row lives, a further call makes no second one. Without a current layout nothing is
    // made, and a later call can still do it.
    if (layout && !_row) _row = new LYRTabRow(layout);
  }
  int SetsWindowOfTab() override { return 1; }  // LYRTabRow::OnClick does
  int KeepsEditorOfEmptyTab() override { return 1; }

  // There are no pages to place anything on.
  LYRBaseUnknown* GetTopBarViewParent() override { return nullptr; }
  void PlaceContainerView(LYRFrmWindow*, const LYRBaseUnknown_var&) override {}
  void SetMainWindowVisibility(int, const LYRDlgRect&) override {}
  void ContextTabActivated(LYRBaseUnknown*) override {}
  void MoveWindowTo(LYRFrmWindow*, LYRFrmWindow*, LYRAfrSnapAlignment) override {}
  void MoveIntoNewTab(LYRFrmWindow*) override {}
  void SetDashboardPageMaximizedState(LYRFrmWindow*, unsigned char) override {}
  // Without pages every window counts as maximized, whichever is asked about.
  void GetDashboardPageMaximizedState(LYRFrmWindow*, unsigned char& maximized) override { maximized = 1; }
  void DisableDashboardPageCreation() override {}
  void EnableDashboardPageCreation() override {}
  HRESULT StreamDashboard(LYRListPtrLYRFrmWindow*, LYRUnicodeString&) override { return E_NOTIMPL; }
  HRESULT RestoreDashboard(const LYRListPtrLYRFrmWindow&, const LYRUnicodeString&) override { return E_NOTIMPL; }
  void ExitBegins() override {}

 private:
  LYRWeak<LYRTabRow> _row;
};
LYR_DEFINE_CLASS(LYRTabRowManager, LYRIAfrWindowManager)

class LYRTabRowStart : public LYRIInitialize {
  LYR_CLASS(LYRTabRowStart)
 public:
  // Succeeds even where Install had nothing to do, as in a frame that is not immersive.
  HRESULT Initialize() override {
    LYRTabRowManager::Install();
    return S_OK;
  }
};
LYR_DEFINE_CLASS(LYRTabRowStart, LYRIInitialize)
LYR_CREATOR(LYRTabRowStart)
LYR_ADAPTER(LYRIInitialize, LYRTabRowStart)

}  // namespace
