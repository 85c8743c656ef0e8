// The action pad: a small box with the commands that the user has chosen for it.
#include <algorithm>
#include <vector>

#include "l_LYRApplicationFrame.h"
#include "LYRActionPad.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrNotifications.h"
#include "LYRApplication.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCreation.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRMergeLists.h"
#include "LYRSettingRepository.h"
#include "LYRSYP.h"

namespace {

constexpr char kCommands[] = "AfrActionPad.AfrActionPadCommands", kKey[] = "Commands";
LYRSettingRepository* Kept() { return LYRSettingRepository::GetRepository("AfrActionPad"); }
LYRICAfrComponent_var Pad() { return LYRCAfrComponentServices::LYRCAfrGetComponent("AfrActionPad"); }

typedef std::vector<LYRString> Ids;

Ids GetChosen() {
  const LYRListValLYRUnicodeString members = LYRGetMembers(Kept()->Get(kKey, LYRUnicodeString()), ";");
  return Ids(members.begin(), members.end());
}

template <class Change>
Ids Keep(Change change) {
  const auto write = [](const Ids& ids) {
    LYRUnicodeString text;
    for (const LYRString& id : ids) text.Append(text.IsEmpty() ? "" : ";").Append(id);
    Kept()->Set(kKey, text);
  };
  return Kept()->KeepAll({kKey}, &GetChosen, write, change);
}

void Fill() {
  const LYRICAfrComponent_var toolbar = LYRCAfrComponentServices::LYRCAfrGetComponent(kCommands);
  if (!toolbar) return;
  toolbar->RemoveAll();
  for (const LYRString& id : GetChosen()) {
    // The command may be one of a workbench that is not loaded yet. An unknown one stays in the settings.
    if (!LYRCmdStarter::FindUsersHeader(id, 1)) continue;
    const LYRHandle<LYRCmdStarter> starter = toolbar->AddElement("LYRCmdStarter", "AfrActionPad" + id);
    if (starter) starter->SetCommand(id);
  }
  const LYRHandle<LYRAfrModelBase> choose = toolbar->AddElement("LYRAfrListItem", "ChooseCommands");
  choose->SetEventId("ChooseCommands");
  for (const auto& [property, key] : {std::pair("Display", "ActionPadChoose.Title"), {"Tooltip", "ActionPadChoose.ShortHelp"}})
    LYRSYP::Set(choose.Get(), property, LYRMsgCatalog::BuildMessage("LYRDnDCustomize", key));
}

// Selects the commands of the pad in the list of commands, so that the user need not begin anew. Answers their IDs.
Ids SelectChosen() {
  constexpr char kList[] = "LYRCAfrCommandListInDialog.LYRCAfrCommandList";
  const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(kList);
  auto* list = component ? LYRSysDynamicCast<LYRCAfrList>(component->GetImpl(0)) : nullptr;
  Ids ids;
  if (!list) return ids;
  const Ids chosen = GetChosen();
  LYRListValLYRBaseUnknown_var selected;
  for (int i = 0; i < list->GetCount(); ++i) {
    const LYRHandle<LYRAfrListItem> row = list->GetAt(i);
    LYRString id;
    if (!row || FAILED(LYRSYP::Get(row->GetData(), "HeaderId", id)) || !std::ranges::count(chosen, id)) continue;
    selected.Append(row);
    ids.push_back(id);
  }
  list->SetSelectedElements(selected);
  return ids;
}

}  // namespace

void LYRForgetInActionPad(const LYRString& id) {
  const Ids former = GetChosen();
  if (Keep([&id](Ids& ids) { std::erase(ids, id); }) != former) Fill();
}

class LYRCAfrActionPadController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRCAfrActionPadController)
 public:
  LYRCAfrActionPadController() {
    // The buttons belong to the headers of one document and workbench.
    AddCallback(this, l_LYRApplicationFrame::GetFrame(), LYRAfrAccessChangedNotification::ClassName(),
                &LYRCAfrActionPadController::ContextCB);
    for (const LYRCallbackEvent event : {LYRFrmWindow::WINDOW_ACTIVATED(), LYRFrmEditor::LYRFRM_CURRENT_COMMAND_END()})
      AddCallback(this, LYRFrmLayout::GetCurrentLayout(), event, &LYRCAfrActionPadController::ContextCB);
  }

  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override {
    if (!argument) return E_FAIL;
    const LYRString& event = argument->GetEventID();
    if (event == "Show" || event == "ShowVolatile") {
      _volatile = event == "ShowVolatile";
      Show(true);
    } else if (event == "Hide") {
      Show(false);
    } else if (event == "Pin") {
      _volatile = false;
    } else if (event == "PanelClosed") {
      if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("ActionPadShow", 0)) header->SetSwitchedOn(false);
    } else if (event == "ChooseCommands") {
      ChooseCommands();
    }
    return S_OK;
  }

 private:
  void Show(bool show) {
    const LYRICAfrComponent_var pad = Pad();
    if (!pad) return;
    if (show) Fill();
    pad->SetVisibility(show);
    pad->SetViewParent(nullptr);
    FollowSoon();
  }

  // Not at once: the header switches its mark with every start, after its command has run.
  void FollowSoon() { LYRWhenIdle<&LYRCAfrActionPadController::Follow>(this); }

  void Follow() {
    const LYRICAfrComponent_var pad = Pad();
    const bool shown = pad && pad->GetVisibility();
    if (shown) Fill();
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("ActionPadShow", 0)) header->SetSwitchedOn(shown);
  }

  void ContextCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
    const LYRICAfrComponent_var pad = Pad();
    if (!pad || !pad->GetVisibility()) return;
    if (event == LYRFrmEditor::LYRFRM_CURRENT_COMMAND_END()) {
      if (_volatile) Show(false);
    } else {
      FollowSoon();
    }
  }

  void ChooseCommands() {
    LYRCommandHeader* list = LYRCommandHeader::GetHeaderFromList("CAfrCommandList", 1);
    AddCallback(this, list ? list->StartCommand() : nullptr, LYRAfrListOfStringNotification::ClassName(),
                &LYRCAfrActionPadController::ChosenCB);
    _selected = SelectChosen();
  }

  // Commands of the pad that the list did not offer keep their places.
  void ChosenCB(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
    const auto& strings = static_cast<LYRAfrListOfStringNotification*>(notification)->strings;
    const Ids chosen(strings.begin(), strings.end());
    Keep([&](Ids& ids) { ids = LYRMergeLists(chosen, _selected, ids); });
    _selected = chosen;
    Fill();
  }

  Ids _selected;           // in the list of commands, as far as the pad knows
  bool _volatile = false;  // true: the pad hides when the next command has ended
};
LYR_DEFINE_CLASS(LYRCAfrActionPadController, LYRAdapterCAfrComponentController)
LYR_CREATOR(LYRCAfrActionPadController)
