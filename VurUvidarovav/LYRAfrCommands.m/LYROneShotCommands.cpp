// Small commands. All but LYRRecordInfoCmd do everything in the constructor.
#include <algorithm>

#include "l_LYRApplicationFrame.h"
#include "LYR3DViewer.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrDisplay.h"
#include "LYRAfrLogoCtxMenu.h"
#include "LYRAfrPanel.h"
#include "LYRAfrPathComponent.h"
#include "LYRAfrRAZBarData.h"
#include "LYRApplicationDocument.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommandHeader.h"
#include "LYRCSO.h"
#include "LYRDlgDialog.h"
#include "LYRDlgEditor.h"
#include "LYRDlgToolBar.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRICAfrComponent.h"
#include "LYRJson.h"
#include "LYRPathElement.h"
#include "LYRShell.h"
#include "LYRTrapSelectionHeaders.h"

namespace {

// The value of the first named argument, if its name is `id` and its type fits; else `value`.
template <class T>
T GetFirstArgument(const char* id, T value) {
  const LYRHandle<LYRAfrCommandHeaderArgsIterator> arguments = LYRAfrGetArguments().CreateIterator();
  const LYRAfrCommandHeaderArg* first = arguments->First();
  if (first && first->GetID() == id) LYR_CHECK(SUCCEEDED(LYRUnbox(first->GetValue(), value)));
  return value;
}

template <class T>
T GetArgument(const char* id, T value) {
  if (const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find(id)) LYRUnbox(argument->GetValue(), value);
  return value;
}

// False: the argument has another type. Without such an argument, `value` stays as it is.
template <class T>
bool ReadArgument(const char* id, T& value) {
  const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find(id);
  return !argument || SUCCEEDED(LYRUnbox(argument->GetValue(), value));
}

class LYRFrmUndefCmd : public LYRCommand {  // runs a view command of the current window, by its name
  LYR_CLASS(LYRFrmUndefCmd)
 public:
  explicit LYRFrmUndefCmd(LYRString* name) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const bool isNamed = name && !name->IsEmpty();
    if (LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow())
      window->ExecuteCommand(isNamed ? *name : LYRCommandHeader::GetCurrentArgument());
  }
};
LYR_DEFINE_CLASS(LYRFrmUndefCmd, LYRCommand)
LYR_CREATOR(LYRFrmUndefCmd, LYRString*)

class LYRSelActObjCmd : public LYRCommand {  // selects the object that is being edited
  LYR_CLASS(LYRSelActObjCmd)
 public:
  LYRSelActObjCmd() : LYRCommand(nullptr, "SelectActiveObject") {
    RequestDelayedDestruction();
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    LYRBaseUnknown* active = editor ? editor->GetUIActiveObject().GetLeaf() : nullptr;
    if (active && editor->GetCSO()) editor->GetCSO()->AddElement(LYRNew<LYRPathElement>(active).Get(), 1);
  }
};
LYR_DEFINE_CLASS(LYRSelActObjCmd, LYRCommand)
LYR_CREATOR(LYRSelActObjCmd)

class LYRAfrGraphViewpointCmd : public LYRCommand {  // shows the tree of the current window without the model, or both again
  LYR_CLASS(LYRAfrGraphViewpointCmd)
 public:
  LYRAfrGraphViewpointCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    const int on = GetFirstArgument("LYRAfrCheckState", -1);
    const LYRIAfrGraphViewpoint_var window = LYRFrmLayout::FindCurrentWindow();
    if (window && on == 1) window->On();
    if (window && on == 0) window->Off();
  }
};
LYR_DEFINE_CLASS(LYRAfrGraphViewpointCmd, LYRCommand)
LYR_CREATOR(LYRAfrGraphViewpointCmd)

class LYRAfrDialogDisplayCmd : public LYRCommand {  // shows or hides what its header is linked to
  LYR_CLASS(LYRAfrDialogDisplayCmd)
 public:
  LYRAfrDialogDisplayCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    const bool show = GetArgument("LYRAfrCheckState", 0) != 0;
    const bool isComponent = GetArgument("LinkedElementType", LYRString()) == "CAfr";
    const LYRString component = isComponent ? GetArgument("CafrLinkedElementName", LYRString()) : LYRString();
    if (const LYRAfrPanel* panel = LYRAfrPanel::Find(component)) {  // with its box, which the header is linked to
      panel->Show(show);
      return;
    }
    if (!component.IsEmpty()) LYRAfrDisplay::ShowComponent(component, show);
    const auto* header = LYRSysDynamicCast<LYRAfrDialogDisplayCheckHeader>(
        LYRCommandHeader::GetHeaderFromList(GetArgument("HeaderID", LYRString()), 0));
    if (!header) return;
    const LYRBaseUnknown_var part = header->GetLinkedElement();
    LYRAfrDisplay::Show(part.Get(), show);
  }
};
LYR_DEFINE_CLASS(LYRAfrDialogDisplayCmd, LYRCommand)
LYR_CREATOR(LYRAfrDialogDisplayCmd)

class LYRAfrActionPadCommand : public LYRCommand {  // makes the action pad if need be, and tells it what to do
  LYR_CLASS(LYRAfrActionPadCommand)
 public:
  LYRAfrActionPadCommand() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    constexpr char kPad[] = "AfrActionPad";
    const bool isNew = !LYRCAfrComponentServices::LYRCAfrGetComponent(kPad);
    const LYRAfrPathComponent place("CAfrTemplates.xml", kPad, kPad, "LYRCAfrActionPadController", "NoAutoDeletion");
    const LYRICAfrComponent_var pad = place.GetCAfrComponent();
    if (!pad) return;
    bool isVolatile = false;
    const char* const event = ChooseEvent(isVolatile);
    if (isNew && !isVolatile) LYRCAfrComponentServices::SendAction(pad->GetImpl(0), "FinalizeView");
    LYRCAfrComponentServices::SendAction(pad->GetImpl(0), event);
  }

 private:
  static const char* ChooseEvent(bool& isVolatile) {  // the last argument that names an event counts
    const char* event = "Show";
    const LYRHandle<LYRAfrCommandHeaderArgsIterator> arguments = LYRAfrGetArguments().CreateIterator();
    for (auto* argument = arguments->First(); argument; argument = arguments->Next()) {
      int value = 0;
      const bool isNumber = SUCCEEDED(LYRUnbox(argument->GetValue(), value));
      if (argument->GetID() == "PinMode") event = "Pin";
      if (argument->GetID() == "LYRAfrCheckState" && isNumber) event = value ? "Show" : "Hide";
      if (argument->GetID() != "VolatileMode" || !isNumber) continue;
      event = value == 1 ? "ShowVolatile" : "Hide";
      isVolatile = true;
    }
    return event;
  }
};
LYR_DEFINE_CLASS(LYRAfrActionPadCommand, LYRCommand)
LYR_CREATOR(LYRAfrActionPadCommand)

class LYRAfrViewModeCAfrListCmd : public LYRCommand {  // sets the view mode of lists: "OneList|OtherList/Details"
  LYR_CLASS(LYRAfrViewModeCAfrListCmd)
 public:
  explicit LYRAfrViewModeCAfrListCmd(LYRUnicodeString* listsAndMode) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRUnicodeString text = listsAndMode ? *listsAndMode : GetFirstArgument("CAfrComponent", LYRUnicodeString());
    const int slash = text.SearchSubString("/");
    const LYRUnicodeString lists = slash > 0 ? text.SubString(0, slash) : text;
    const int mode = GetMode(slash > 0 ? text.SubString(slash + 1) : "");
    for (const LYRUnicodeString& name : LYRGetMembers(lists, "|"))
      if (const LYRICAfrList_var list = LYRCAfrComponentServices::LYRCAfrGetComponent(name)) list->SetViewMode(mode);
  }

 private:
  static int GetMode(const LYRUnicodeString& word) {
    constexpr struct {
      const char* word;
      int mode;
    } kModes[] = {{"List", 8}, {"Tiles", 9}, {"Medium", 10}, {"Details", 11}};
    for (const auto& known : kModes)
      if (word == known.word) return known.mode;
    return 7;
  }
};
LYR_DEFINE_CLASS(LYRAfrViewModeCAfrListCmd, LYRCommand)
LYR_CREATOR(LYRAfrViewModeCAfrListCmd, LYRUnicodeString*)

class LYRAfrGenericCefCtxCmd : public LYRCommand {  // tells a web page what was chosen in the menu that it asked for
  LYR_CLASS(LYRAfrGenericCefCtxCmd)
 public:
  LYRAfrGenericCefCtxCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    LYRUnicodeString header, menu, item, page;
    int checked = 0;
    if (!ReadArgument("HeaderID", header) || !ReadArgument("MenuID", menu) || !ReadArgument("CmdID", item) ||
        !ReadArgument("CefComponentName", page) || !ReadArgument("LYRAfrCheckState", checked))
      return;
    if (!header.IsEmpty())
      SetName(LYRString(header) + "WebCmd");
    else if (LYRAfrGetArguments().Find("HeaderID"))
      return;
    const LYRICAfrUrlViewer_var viewer = LYRCAfrComponentServices::LYRCAfrGetComponent(page);
    if (!viewer) return;
    LYRUnicodeString state;
    if (LYRAfrGetArguments().Find("LYRAfrCheckState")) state = checked ? ", \"checked\" : true" : ", \"checked\" : false";
    const LYRUnicodeString menuId = LYRUnicodeString("{ \"menuId\" : ") + LYRQuoteJson(menu);
    viewer->RunScript("");
    viewer->RunScript(LYRUnicodeString("var d  = ") + menuId + ", \"id\" : " + LYRQuoteJson(item) + state +
                      "} ;d  = JSON.stringify(d);require(['QV/CefCommunication/CefCommunication'], "
                      "function () { window.CefCallback('commandFacet',d);});");
    viewer->RunScript(LYRUnicodeString("var c  = ") + menuId + "} ;c  = JSON.stringify(c);window.CefCallback('exitMenu',c);");
  }
};
LYR_DEFINE_CLASS(LYRAfrGenericCefCtxCmd, LYRCommand)
LYR_CREATOR(LYRAfrGenericCefCtxCmd)

class LYRTrapSelectionCmd : public LYRCommand {  // switches a way to draw selection traps on or off
  LYR_CLASS(LYRTrapSelectionCmd)
 public:
  LYRTrapSelectionCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    int on = 0;
    LYRString mode;
    LYRTrapSelectionManagerHeader* manager = LYRTrapSelectionManagerHeader::Get();
    if (!manager || !ReadArgument("LYRAfrCheckState", on) || !ReadArgument("HeaderID", mode)) return;
    if (on)
      manager->SetTrapChecked(mode);
    else
      manager->SetTrapUnchecked(mode);
  }
};
LYR_DEFINE_CLASS(LYRTrapSelectionCmd, LYRCommand)
LYR_CREATOR(LYRTrapSelectionCmd)

class LYRTrapOnGeometryCmd : public LYRCommand {  // lets selection traps begin above an object, or forbids it
  LYR_CLASS(LYRTrapOnGeometryCmd)
 public:
  LYRTrapOnGeometryCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    int on = 0;
    LYRTrapSelectionManagerHeader* manager = LYRTrapSelectionManagerHeader::Get();
    if (!manager || !ReadArgument("LYRAfrCheckState", on)) return;
    if (on) {
      manager->StartTrapOnGeometry();
    } else {
      manager->SetRepeatTrapOnGeometry(0);
      manager->StopTrapOnGeometry();
    }
  }
};
LYR_DEFINE_CLASS(LYRTrapOnGeometryCmd, LYRCommand)
LYR_CREATOR(LYRTrapOnGeometryCmd)

class LYRRecordInfoCmd : public LYRCommand {  // shows how a run of the test driver was started
  LYR_CLASS(LYRRecordInfoCmd)
 public:
  LYRRecordInfoCmd() : LYRCommand(nullptr, ClassName(), LYRCommandBackground) {
    const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
    if (!frame || !frame->GetMainWindow()) return;
    auto* box = new LYRDlgDialog(frame->GetMainWindow(), "RecordInfo", LYRDlgClose);
    _box = box;
    box->SetFather(this);
    box->AddResourcePath(ClassName(), "RecordInfo");
    auto* text = new LYRDlgEditor(box, "RecordInfoEditor", LYRDlgLines | LYRDlgReadOnly);
    for (const char* variable : {"KMR_PWV_TMP", "KMR_INIT_UUID", "KMR_PWV_UUID"}) {
      const char* value = LYRGetEnv(variable);
      text->SetLine(LYRUnicodeString(variable) + " : " + (value ? value : ""));
    }
    text->SetVisibleTextWidth(40);
    text->SetVisibleTextHeight(3);
    box->Attach4Sides(text);
    AddAnalyseNotificationCB(box, LYRDlgDialog::GetDiaCLOSENotification(), &LYRRecordInfoCmd::OnClose);
    AddAnalyseNotificationCB(box, LYRDlgWindow::GetWindCloseNotification(), &LYRRecordInfoCmd::OnClose);
    box->SetVisibility(LYRDlgShown);
  }
  int LogicalDeath() override {
    if (_box) _box.Get()->RequestDelayedDestruction();
    _box = nullptr;
    return LYRCommand::LogicalDeath();
  }

 private:
  void OnClose(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  LYRWeak<LYRDlgDialog> _box;
};
LYR_DEFINE_CLASS(LYRRecordInfoCmd, LYRCommand)
LYR_BOX_CREATOR(LYRRecordInfoCmd)

class LYRAfrLauncherURLCmd : public LYRCommand {  // opens a page in the user's browser
  LYR_CLASS(LYRAfrLauncherURLCmd)
 public:
  explicit LYRAfrLauncherURLCmd(LYRString* address) : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    LYRString scheme = address ? address->SubString(0, std::max(0, address->SearchSubString("://"))) : LYRString();
    scheme.ToLower();
    if (scheme == "http" || scheme == "https") LYRShellOpen(*address);
  }
};
LYR_DEFINE_CLASS(LYRAfrLauncherURLCmd, LYRCommand)
LYR_CREATOR(LYRAfrLauncherURLCmd, LYRString*)

class LYRAfrPanelioCmd : public LYRCommand {  // does nothing: only other applications have these panels
  LYR_CLASS(LYRAfrPanelioCmd)
 public:
  LYRAfrPanelioCmd() : LYRCommand(nullptr) { RequestDelayedDestruction(); }
};
LYR_DEFINE_CLASS(LYRAfrPanelioCmd, LYRCommand)
LYR_CREATOR(LYRAfrPanelioCmd)

// Opens a menu over `parent`, which keeps its own contextual menu.
template <class Menu>
void PopUp(LYRDialog* parent, int y = 0, bool above = false) {
  LYRDlgContextualMenu* own = parent->GetContextualMenu();
  auto* menu = new Menu(parent);
  parent->SetContextualMenu(own);
  menu->EndWithClosing();
  LYRDlgOpenContextualMenu(menu, 0, y, above);
}

class MenuBarMenu : public LYRAccessCtxMenu {  // the menu bar, as a menu
 public:
  explicit MenuBarMenu(LYRDialog* parent) : LYRAccessCtxMenu(parent, "MenuBar") {}
  void Fill(LYRCmdContainer& entries) override {
    entries.InsertBefore(l_LYRApplicationFrame::GetFrameMenu()->GetChild()->Clone(0), nullptr);
  }
};

class LYRAfrMenuBarCmd : public LYRCommand {
  LYR_CLASS(LYRAfrMenuBarCmd)
 public:
  LYRAfrMenuBarCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    const LYRViewer* viewer = LYRViewer::GetCurrentViewer();
    const LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
    if ((viewer && viewer->IsFullScreen()) || !menuBar || !menuBar->GetChild()) return;
    // The menu opens at the lower left, above the bar with the button.
    LYRDlgDocument* window = l_LYRApplicationFrame::GetFrame()->GetApplicationDocument();
    if (window) PopUp<MenuBarMenu>(window, window->GetEndOfDocuments(), true);
  }
};
LYR_DEFINE_CLASS(LYRAfrMenuBarCmd, LYRCommand)
LYR_CREATOR(LYRAfrMenuBarCmd)

class LYRAfrRAZBarStartMenuCmd : public LYRCommand {  // opens the menu of the logo, on the top bar when that is shown
  LYR_CLASS(LYRAfrRAZBarStartMenuCmd)
 public:
  LYRAfrRAZBarStartMenuCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    LYRViewer* viewer = LYRAfrRAZBarData::_pRAZBarViewer;
    const auto* toolbar = viewer ? LYRSysDynamicCast<LYRDlgToolBar>(viewer->GetFather()) : nullptr;
    if (!viewer || (toolbar && toolbar->GetVisibility() != LYRDlgShown)) viewer = LYRViewer::GetCurrentViewer();
    if (viewer) PopUp<LYRAfrLogoCtxMenu>(viewer);
  }
};
LYR_DEFINE_CLASS(LYRAfrRAZBarStartMenuCmd, LYRCommand)
LYR_CREATOR(LYRAfrRAZBarStartMenuCmd)

}  // namespace
