/*
 * Carries out one change of workbench in a workshop. Run first decides whether the change is
 * refused, or concerns a workshop the user is not in; then it leaves the workbench in use, loads
 * and enters the target, exchanges menus and toolbars, and stores the choice. The steps share
 * `_target`, which Load and TakeLoaded may replace by the workbench that the loader holds, and two
 * flags: `_builtNow`, set by Load, forces a redisplay, and `_sameAgain`, set by LeaveFormer, makes
 * Enter do nothing.
 */
#include "LYRWorkbenchSwitch.h"

#include <vector>

#include "l_LYRAfrApp.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrFlags.h"
#include "LYRAfrForeignCode.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRAfrYesNo.h"
#include "LYRApplication.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkbenchLoader.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmContext.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"

static LYRTrace currentTrace("FRMCUR");

LYRWorkbenchSwitch::LYRWorkbenchSwitch(LYRCmdWorkshop& workshop, LYRCmdWorkbench* target)
    : _frame(l_LYRApplicationFrame::GetFrame()), _workshop(&workshop), _target(target), _asked(target) {}

bool LYRWorkbenchSwitch::Run() {
  currentTrace.Print("%s: workbench %s\n", _workshop->GetName().CastToCharPtr(),
                     _target ? _target->GetName().CastToCharPtr() : "");
  if (IsRefused()) return false;
  // Done before the frame is checked and before the case of another workshop, so the request is
  // cleared on those early returns as well.
  ForgetRequest();
  if (!_frame) return false;
  if (IsElsewhere()) {
    _workshop->_currentWorkbench = _target.Get();
    Remember();  // when the user comes there, he gets the workbench that was last remembered
    return true;
  }
  // Both values are settled here, because Load may replace `_target` and Show changes the
  // workshop's current workbench, while the record calls need the state from before.
  const LYRCmdWorkbench* former = _workshop->GetCurrentWorkbench();
  const bool toAnother = former && former != _target.Get();
  if (toAnother) _frame->EndWorkbenchRecord();
  LeaveFormer();
  Load();
  Enter();
  TakeLoaded();
  if (_target) _target->MergeAdminSettings();
  Note();
  if (IsShown()) return true;
  Show();
  Remember();
  if (LYRIAfrCustomize_var customisation = _frame) customisation->Refresh();
  if (toAnother) _frame->StartWorkbenchRecord(_workshop.Get());
  return true;
}

bool LYRWorkbenchSwitch::IsRefused() const {
  // A null target is not refused, for there is no name to check.
  return _target && !LYRAfrWorkbenchPrivateServices::IsAllowedInWorkshop(_target->GetName(), _workshop->GetName());
}

// True: the user is in another workshop. Only when he enters `_workshop`, its workbench is loaded and entered.
bool LYRWorkbenchSwitch::IsElsewhere() const {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  const LYRCmdWorkshop* current = context ? context->GetWorkshop() : nullptr;
  return current && current != _workshop.Get();
}

// The workbench that `SetNextWorkbench` asked for is being entered, so the request is done.
void LYRWorkbenchSwitch::ForgetRequest() const {
  LYRString workshop, workbench;
  LYRWorkbench::GetNextWorkbench(workshop, workbench);
  if (_target && workshop == _workshop->GetName() && workbench == _target->GetName()) LYRWorkbench::ResetNextWorkbench();
}

// True: the target is the workbench `left`, loaded anew, so it is neither left nor entered. False when the target belongs to
// another workshop, and the user has just opened a document there.
bool LYRWorkbenchSwitch::IsSameAgain(const LYRCmdWorkbench& left) const {
  // A target that is the very object `left` gives false, so it is left and entered in the ordinary
  // way. True needs a second object with the same name.
  if (!_target || _target.Get() == &left || _target->GetName() != left.GetName()) return false;
  const LYRString& command = LYRCommandHeader::LastCommandName;
  // After a command such as "OpenFile" the workshops decide. After one without "Open" in its name,
  // or with "AdvSearch", equal workbench names are enough. If either workshop is unknown, the two
  // count as the same.
  if (command.SearchSubString("Open") < 0 || command.SearchSubString("AdvSearch") >= 0) return true;
  const auto workshopOf = [](const LYRCmdWorkbench& workbench) {
    return workbench.GetLoader() ? workbench.GetLoader()->GetWorkshop() : nullptr;
  };
  const LYRCmdWorkshop *from = workshopOf(left), *to = workshopOf(*_target.Get());
  return !from || !to || from->GetName() == to->GetName();
}

void LYRWorkbenchSwitch::LeaveFormer() {
  LYRCmdWorkbench* left = LYRCmdWorkbench::GetCurrent();
  if (!left) return;
  _sameAgain = IsSameAgain(*left);
  if (_sameAgain) return;
  const LYRString name = left->GetName();
  LYRAfrAcceleratorManager::GetAcceleratorManager()->WbRestoresWsAccels(name);
  if (!LYRFrmCustomizeMode) LYRAfrLeave(name);
}

void LYRWorkbenchSwitch::Load() {
  LYRCmdWorkbenchLoader* loader = _target ? _target->GetLoader() : nullptr;
  if (!loader) return;
  // Read before Reload: `_builtNow` becomes true if the loader held no workbench before and holds
  // one after.
  const bool built = loader->GetWorkbench();
  loader->Reload();
  if (loader->GetWorkbench()) {
    _builtNow = !built;
    _target = loader->GetWorkbench();  // which has taken the loader over
  }
  // A statement of its own, so that NoteFileOf runs at each load. Inside the condition below it
  // would be skipped for a workbench that is not from XML, or that was built just now.
  const bool isNewHere = LYRCommandHeaderList::GetCurrentList()->NoteFileOf(_target->GetName(), loader->GetFileDate());
  DropHeaderCopies(loader->IsXmlWorkbench() && (_builtNow || isNewHere));
}

// Whenever the user enters a workbench, Load makes its headers again. The old ones stay, with their state and their running
// commands, and the new ones go. When the file of the workbench has changed since this document got its headers, an old one
// stays only if it is on.
void LYRWorkbenchSwitch::DropHeaderCopies(bool isFileNew) const {
  LYRCommandHeaderList* table = LYRCommandHeaderList::GetCurrentList();
  const auto isOutdated = [&](LYRCommandHeader* header) {
    return isFileNew && header->GetOriginWorkbench() == _target->GetName() && !header->GetCmdState();
  };
  std::vector<LYRCommandHeader*> copies;
  // With headers A and B of one ID, in that order, B is collected, or A if A is outdated. Removal
  // waits for the second loop, so that each copy is judged against the same full list. With three
  // copies, removing one early could change which is first or last, and so which one stays.
  for (LYRCommandHeader* header : table->GetHeaderTable()->GetAll()) {
    const std::vector<LYRCommandHeader*> all = table->GetHeadersOf(header->GetID());
    if (all.size() > 1 && header != (isOutdated(all.front()) ? all.back() : all.front())) copies.push_back(header);
  }
  for (LYRCommandHeader* header : copies) {
    table->Unsubscribe(header);
    header->Release();
  }
}

// Mirrors LeaveFormer in reverse: there the shortcuts go before LYRAfrLeave, here they come after
// LYRAfrEnter.
void LYRWorkbenchSwitch::Enter() const {
  if (!_target || _sameAgain) return;
  const LYRString name = _target->GetName();
  LYRAfrEnter(name);
  LYRAfrAcceleratorManager::GetAcceleratorManager()->WbOverloadsWsAccels(name);
}

// Load has asked the loader too, but before Enter. Asking again picks up a workbench that the
// loader holds only since then; `_builtNow` is not changed by this.
void LYRWorkbenchSwitch::TakeLoaded() {
  const LYRCmdWorkbenchLoader* loader = _target ? _target->GetLoader() : nullptr;
  if (loader && loader->GetWorkbench()) _target = loader->GetWorkbench();
}

void LYRWorkbenchSwitch::Note() const {
  LYRFrmAbendInfo::Get()->SetWorkshop(_workshop->GetName().CastToCharPtr(),
                                      _target ? _target->GetName().CastToCharPtr() : nullptr);
}

// A target built just now is shown even if the workshop already has it as its current workbench.
bool LYRWorkbenchSwitch::IsShown() const { return !_builtNow && _workshop->GetCurrentWorkbench() == _target.Get(); }

void LYRWorkbenchSwitch::Show() {
  // The frame shows another workshop, so no menus or toolbars are exchanged; the workshop just
  // takes the target as its current workbench.
  if (_frame->GetCurrentWorkshop() != _workshop.Get()) {
    _workshop->_currentWorkbench = _target.Get();
    return;
  }
  // ExtractFormer reads the workshop's current workbench, so it must come before
  // `_currentWorkbench` is set. FollowWorkbench is passed the name of the new one, so it must come
  // after.
  _frame->DestroyReps(_workshop.Get(), 0);
  LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
  LYRCmdContainer* signatureBar = _frame->GetSignatureBar();
  ExtractFormer(menuBar, signatureBar);
  _workshop->_currentWorkbench = _target.Get();
  if (_target) InsertTarget(menuBar, signatureBar);
  l_LYRAfrApp::FollowWorkbench(_workshop->GetCurrentWorkbenchName());
  _frame->CreateReps(_workshop.Get());
}

// Asks for the entries of kind Config, the mark that LYRAfrAddins::MakeLocal gives to what an
// add-in brings for a workbench.
void LYRWorkbenchSwitch::ExtractFormer(LYRCmdContainer* menuBar, LYRCmdContainer* signatureBar) {
  LYRCmdWorkbench* former = _workshop->GetCurrentWorkbench();
  if (!former) return;
  if (menuBar) former->ExtractMenus(menuBar, LYRCmdAccess::Config);
  if (signatureBar) former->ExtractMenus(signatureBar, LYRCmdAccess::Config);
  if (LYRAfrIsToolLineOn()) former->ExtractToolbars(_frame, LYRCmdAccess::Config);
}

// Must be called with `_target` set, as Show does; either bar may be null.
void LYRWorkbenchSwitch::InsertTarget(LYRCmdContainer* menuBar, LYRCmdContainer* signatureBar) {
  if (menuBar) _target->InsertMenus(menuBar);
  if (signatureBar) _target->InsertMenus(signatureBar);
  if (!LYRAfrIsToolLineOn()) return;
  _frame->TakeToolbars(*_target.Get());
  LYRAfrAccessServices::ApplyStatePreferencesOnABSections(_target->GetName());
}

static void SaveNow(LYRBaseUnknown* settings, void*) {
  // Unsubscribes itself first, so that one subscription leads to one save. The event, the
  // repository and the function have to match those in SaveWhenIdle.
  LYRApplication::MainApplication()->RemoveSubscribe(2, settings, &SaveNow);
  static_cast<LYRSettingRepository*>(settings)->SaveRepository();
}

// Not at once, so that the user sees the workbench first: a disk may take longer than all menus and toolbars.
static void SaveWhenIdle(LYRSettingRepository* settings) {
  // The values are committed at once and just the saving waits. Without an application there is
  // nothing to subscribe to, so the repository is saved here.
  settings->Commit();
  if (LYRApplication* application = LYRApplication::MainApplication())
    application->Subscribe(2, settings, &SaveNow);
  else
    settings->SaveRepository();
}

// Stops at different depths. A transient workbench, or one whose Preferred resource says no, is
// not remembered at all. For a transient workshop, or with alerts switched off, SetLastWorkbench
// is called but the repository stays as it is.
void LYRWorkbenchSwitch::Remember() {
  const LYRCmdWorkbench* current = _workshop->GetCurrentWorkbench();
  if (!current) return;
  const LYRString& name = current->GetName();
  if (current->GetTransient() || LYRWorkbench::IsTransient(name.CastToCharPtr())) return;
  if (LYRAfrReadAnswer(LYRRscCatalog::BuildResource(name, name + ".Preferred")) == LYRAfrAnswer::No) return;
  _workshop->SetLastWorkbench(name);
  if (LYRWorkbench::IsTransient(_workshop->GetName().CastToCharPtr())) return;
  if (!_frame->GetDisplayAlertsMode()) return;  // a run without a window: no user has chosen anything
  LYRSettingRepository* preferences = LYRSettingRepository::GetRepository("AfrWorkbenches");
  const LYRCmdWorkbench* first = _workshop->GetFirstChoice();
  const LYRString chosen = preferences->Get(_workshop->GetName(), LYRString());
  // Suppose the stored choice is "Extra", which GetWorkbench does not know now, and the workshop
  // comes up with its first choice. Storing that one would lose "Extra", so the entry stays until
  // the user takes a workbench other than the first, or "Extra" is known again.
  if (current == first && !chosen.IsEmpty() && !LYRWorkbench::GetWorkbench(chosen))
    return;  // the user's choice waits for its add-on
  preferences->Keep(_workshop->GetName(), name, first ? first->GetName() : LYRString());
  // Comes before SaveWhenIdle, because it writes to the same repository and its entries belong in
  // the same save.
  RememberForOtherWorkshops(name);
  SaveWhenIdle(preferences);
}

// A workbench that stands in several workshops is remembered in all of them.
void LYRWorkbenchSwitch::RememberForOtherWorkshops(const LYRString& workbench) const {
  constexpr int kPropagates = 2;
  LYRRecord* record = LYRRecord::GetMain();
  // A capture is marked with level 2. The replay of a record with a lower level, say 1, does not
  // propagate, so that it matches what was recorded.
  if (record->IsCapture()) record->SetSoftwareRecordLevel("MultiWsWb", kPropagates);
  if (record->IsReplay() && record->GetSoftwareRecordLevel("MultiWsWb") < kPropagates) return;
  const LYRIAfrMultiWsWbBehaviors_var behaviors = LYRExtensionOf<LYRIAfrMultiWsWbBehaviors>(workbench + "_behaviors");
  // Without such an extension the workbench is propagated; an extension can forbid it.
  if (behaviors && !behaviors->PropagateToOtherWorkshops()) return;
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (context && context->GetTransaction() & (LYRFrmContext::Workshop | LYRFrmContext::Window)) return;
  const LYRWorkbench* descriptor = LYRWorkbench::GetWorkbench(workbench);
  if (!descriptor) return;
  for (const LYRString& name : descriptor->GetListOfWorkshops()) {
    if (name == _workshop->GetName()) continue;
    LYRSettingRepository::GetRepository("AfrWorkbenches")->Keep(name, workbench, LYRString());
    // A workshop in the frame's chain has its own last workbench besides the repository, so it is
    // told as well. Whatever bears the name of a workshop here has to be an LYRCmdWorkshop, since
    // the cast does not check.
    for (LYRCmdAccess* workshop = _frame; workshop; workshop = workshop->GetNext())
      if (workshop->GetName() == name) static_cast<LYRCmdWorkshop*>(workshop)->SetLastWorkbench(workbench);
  }
}
