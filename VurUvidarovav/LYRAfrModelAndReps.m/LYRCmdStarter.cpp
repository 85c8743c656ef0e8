/*
 * Connects an entry of a bar or menu to the header of its command and shows it through that
 * header. SetCommand stores the id and looks the header up; title and icon come from the header
 * when the starter has none of its own. In menus and classic toolbars the header makes the rep,
 * while GenericRepCreation chooses between a classic button, a framed control and a view. Headers
 * count their reps, so each AddRep needs its ReleaseRep when the rep ends.
 */
#include "LYRCmdStarter.h"

#include "LYRAfrBottomToolbar.h"
#include "LYRAfrFlags.h"
#include "LYRAfrForbiddenHeaders.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrLevels.h"
#include "LYRAfrModelView.h"
#include "LYRAfrUnderConstruction.h"
#include "LYRAfrViewFactories.h"
#include "LYRCmdStarterRep.h"
#include "LYRCmdStarterViewRep.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDeclarUIParser.h"
#include "LYRDialog.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRHeaderIdleWork.h"
#include "LYRIFrmEditorCtxMenu.h"
#include "LYRSelectionHeaders.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCmdStarter, LYRCmdAccess)
LYR_CREATOR(LYRCmdStarter)
LYR_DEFINE_EVENT(LYRCmdStarter, SetCommandEvent)
LYR_DEFINE_EVENT(LYRCmdStarter, SetSelectEvent)
LYR_DEFINE_EVENT(LYRCmdStarter, PreselectedItemEvent)
LYR_DEFINE_EVENT(LYRCmdStarter, MouseHoveringEvent)
LYR_DEFINE_EVENT(LYRCmdStarter, Action)
LYR_DEFINE_CLASS(LYRCmdStarterCtxMenu, LYRCmdStarter)
LYR_DEFINE_CLASS(LYRCmdWorkButtonStarter, LYRCmdStarter)
LYR_CREATOR(LYRCmdWorkButtonStarter)

LYR_MEMBERS(LYRCmdStarter, LYRCmdAccess) {
  Creator();
  // The lambda is needed because SetCommand has a second parameter, whose default a member pointer
  // would not supply.
  Property("Command", &LYRCmdStarter::GetCommand, [](LYRCmdStarter& s, const LYRString& id) { s.SetCommand(id); });
  Property("CAfrPathComponent", &LYRCmdStarter::GetCAfrPathComponent, &LYRCmdStarter::SetCAfrPathComponent);
  Property("PreselectedItemState", &LYRCmdStarter::GetPreselectedItemState, &LYRCmdStarter::SetPreselectedItemState);
  Event("Action", &LYRCmdStarter::Action);
  Event("MouseHoveringEvent", &LYRCmdStarter::MouseHoveringEvent);
}
LYR_MEMBERS(LYRCmdWorkButtonStarter, LYRCmdStarter) { Creator(); }

LYRCmdStarter::LYRCmdStarter(Persistence persistence) : LYRCmdAccess(persistence) { _type = "Starter"; }
LYRCmdStarter::LYRCmdStarter(const LYRString& name, Persistence persistence) : LYRCmdAccess(name, persistence) {
  _type = "Starter";
}
// The command is left out here on purpose of order: Clone sets it afterwards, and SetCommand
// returns at once for an id that is already stored, so the copy would get no header lookup.
LYRCmdStarter::LYRCmdStarter(LYRCmdStarter& source)
    : LYRCmdAccess(source),
      _headerOrigin(source._headerOrigin),
      _pathComponent(source._pathComponent),
      _displayedWithCustomization(source._displayedWithCustomization) {
  _type = "Starter";
}
LYRCmdStarter::~LYRCmdStarter() = default;

// True: the entry is the user's own, or stands in a toolbar that he has changed.
static bool IsOfUser(const LYRCmdAccess* access) {
  while (access && access->GetPersistence() != LYRCmdAccess::User) access = access->GetParent();
  // Null, after the walk has passed the topmost parent, becomes false.
  return access;
}

LYRCmdAccess* LYRCmdStarter::Clone(int onlyThis) {
  auto* copy = new LYRCmdStarter(*this);
  if (IsOfUser(this))
    copy->SetStoredCommand(_command);  // the command may belong to a workshop or workbench that loads later
  else
    copy->SetCommand(_command, Copied);
  if (!onlyThis) CopySiblingsTo(copy);
  return copy;
}

// The command

// An entry whose command nobody declared shows all the same, unless it is kept away on purpose or its header is still to come.
static bool IsEmptyHeaderWanted(const LYRString& id) {
  return LYRCmdWorkshop::GetGlobal() && LYRAfrReadGlobalHeaderStandardConfig() &&
         !LYRAfrForbiddenHeaders::Current().Contains(id) && !LYRDeclarUIParser::IsLoading() && !LYRAfrIsInsertingToolbars();
}

// An empty or unchanged id does nothing, so a command cannot be cleared this way. Changing "A" to
// "B" drops the starter's own title and icon and announces command, title and icon; with
// KeepDisplay or Copied both stay and just the command is announced.
void LYRCmdStarter::SetCommand(const LYRString& headerId, int mode) {
  if (headerId.IsEmpty() || headerId == _command) return;
  _command = headerId;
  const bool resetDisplay = mode != KeepDisplay && mode != Copied;
  if (resetDisplay) {
    UnsetTitle(0, 0);
    UnsetIconName(0, 0);
  }
  // GetHeader reads _command, so the new id must be stored before this call. A copy looks the
  // header up without asking for it to be loaded.
  LYRCommandHeader* header = GetHeader(mode != Copied);
  if (!header && IsEmptyHeaderWanted(headerId)) {
    if (LYRGetEnv("AFRTRACES_LYRCommandHeaderVisibilityGuard"))
      printf("[AFR][LYRCommandHeader] DummyCommandHeader: %s\n", headerId.CastToCharPtr());
    if (LYRAfrUnderConstruction::Current().access != "Global" || mode == Copied)
      LYRHeaderIdleWork::ReportIfUnknown(headerId, GetName());
    header = new LYRCommandHeader(headerId, 1);  // the current table keeps it
  }
  // Without a header the former origin stays.
  if (header) _headerOrigin = header->GetOrigin();
  Announce(SetCommandEvent());
  if (!resetDisplay) return;
  Announce(SetTitleEvent());
  Announce(SetIconEvent());
}

const LYRString& LYRCmdStarter::GetCommand() const { return _command.IsEmpty() ? GetName() : _command; }

// A user's entry with a command of its own searches the current list and then the workbench.
// Others use the general lookup, with the name standing in for a command that is not set.
LYRCommandHeader* LYRCmdStarter::GetHeader(unsigned char load) const {
  if (HasCommand() && GetPersistence() == User) return FindUsersHeader(_command, load);
  return LYRCommandHeader::GetHeaderFromList(GetCommand(), load);
}

LYRCommandHeader* LYRCmdStarter::FindUsersHeader(const LYRString& headerId, unsigned char load) {
  LYRCommandHeader* header = LYRCommandHeaderList::GetCurrentList()->_GetHeader(headerId, load);
  return header ? header : LYRAfrBottomToolbar::FindHeaderOfWorkbench(headerId);
}

LYRCommandHeader* LYRCmdStarter::GetHeaderBis() const { return _header.Get(); }
void LYRCmdStarter::SetHeaderBis(LYRCommandHeader* header) {
  if (_header.Get() != header) _header = header;
}

void LYRCmdStarter::SetCAfrPathComponent(const LYRAfrPathComponent& path) {
  LYRSYP::Change(this, _pathComponent, path, "CAfrPathComponent");
}

void LYRCmdStarter::SetPreselectedItemState(unsigned char state) {
  // Setting the same state again sends no event and no change notice.
  if (state == _preselected) return;
  _preselected = state;
  LYRSYP::Bubble(this, PreselectedItemEvent());
  LYRSYP::Modified(this, "PreselectedItemState");
}

static bool IsWorkbenchCurrent() {
  LYRFrmContext* context = LYRFrmContext::GetContext();
  return context && context->GetWorkbench();
}

// The stored flag matters just while a workbench is current; without one the answer is yes.
int LYRCmdStarter::IsDisplayedWithCustomization() const { return _displayedWithCustomization || !IsWorkbenchCurrent(); }

// The starter's own title wins over the header's. Load is 0, so asking for a title does not
// request that the header be loaded; GetIconName follows the same rule.
const LYRUnicodeString& LYRCmdStarter::GetTitle() {
  LYRCommandHeader* header = HasTitle() ? nullptr : GetHeader(0);
  return header ? header->GetTitle() : LYRCmdAccess::GetTitle();
}

LYRString LYRCmdStarter::GetIconName() {
  const LYRString icon = LYRCmdAccess::GetIconName();
  LYRCommandHeader* header = icon.IsEmpty() ? GetHeader(0) : nullptr;
  return header ? header->GetIconName() : icon;
}

// Representations: the header makes and ends them

LYRCmdRep* LYRCmdStarter::CreateHeaderRep(LYRDialog* parent, LYRAfrAccessRepTypeDef kind) {
  LYRCommandHeader* header = GetHeader(1);
  // A header that cannot make reps is treated like a missing one: the starter ends with neither
  // header nor rep.
  if (header && !header->CanCreateRep()) header = nullptr;
  SetHeaderBis(header);
  LYRCmdRep* rep = nullptr;
  if (header) {
    // Counted before the header makes the rep. If none comes, the count is given back and the
    // header forgotten, so a failed attempt leaves the count as it was; after a success
    // DestroyHeaderRep gives it back.
    header->AddRep();
    rep = header->RepCreation(this, parent, kind);
    if (!rep) {  // it does not show in this kind of place
      header->ReleaseRep();
      SetHeaderBis(nullptr);
    }
  }
  SetRep(rep);
  return rep;
}

void LYRCmdStarter::DestroyHeaderRep(LYRAfrAccessRepTypeDef kind) {
  // The local handle holds the header while its rep is deleted and its count released.
  if (const LYRHandle<LYRCommandHeader> header = GetHeaderBis()) {
    header->RepDeletion(this, kind);
    header->ReleaseRep();
  }
  EndRep();  // the header may have ended before, with its document
}

LYRCmdRep* LYRCmdStarter::CreateToolbarRep(LYRDialog* parent) {
  return LYRAfrRepCreationAllowed ? CreateHeaderRep(parent, ToolbarRep) : nullptr;
}

LYRCmdRep* LYRCmdStarter::CreateMenuRep(LYRDialog* parent) {
  return LYRAfrRepCreationAllowed ? CreateHeaderRep(parent, MenuRep) : nullptr;
}

LYRCmdRep* LYRCmdStarter::CreateCtxMenuRep(LYRDialog* parent) {
  if (LYRIFrmEditorCtxMenu_var menu = LYRFrmEditor::GetCurrentEditor()) {
    // Just the answer 1 lets the command in. The editor is not asked about a starter without a
    // header.
    if (GetHeader(1) && menu->AllowCommandHeaderInCtxMenu(GetCommand()) != 1) {
      SetRep(nullptr);
      return nullptr;
    }
  }
  return CreateHeaderRep(parent, ContextMenuRep);
}

void LYRCmdStarter::DestroyMenuRep() { DestroyHeaderRep(MenuRep); }
void LYRCmdStarter::DestroyCtxMenuRep() { DestroyHeaderRep(ContextMenuRep); }

void LYRCmdStarter::DestroyToolbarRep() {
  LYRCmdRep* rep = GetRep();
  // GenericRepCreation calls this each time, also before there is a rep. Going on would release a
  // header for a rep that does not exist.
  if (!rep) return;
  if (rep->ContextCanChange() != 1) return DestroyHeaderRep(ToolbarRep);
  // A button passes from one header to the next when the context changes: it is counted on the one that it shows.
  auto* button = LYRSysDynamicCast<LYRCmdStarterRep>(rep);
  if (const LYRHandle<LYRCommandHeader> header = button ? button->GetHeader() : nullptr) {
    header->UnsetDragDropModeForCommand(rep);
    header->ReleaseRep();
  }
  EndRep();
}

// Ends the former rep first, then tries the forms in order: a classic button if there is a panel
// for it, the header's own control in a frame, and last a view. A starter that is switched off or
// not displayed gets none of them.
LYRCommand* LYRCmdStarter::GenericRepCreation(LYRCommand* parentView) {
  DestroyToolbarRep();
  if (!IsDisplayedWithCustomization() || IsSwitchedOff()) return nullptr;
  LYRCommandHeader* header = GetHeader(1);
  // Just a header that refuses reps stops here; a missing one goes on to the choices below.
  if (header && !header->CanCreateRep()) return nullptr;
  auto* above = LYRSysDynamicCast<LYRAfrModelView>(parentView);
  LYRDialog* panel = GetPanel(parentView);
  LYRDialog* inside = above ? above->GetPanel() : nullptr;
  if (!panel && LYRShowsIconBox(header)) panel = inside;  // the new look takes the classic icon box, too
  if (panel) {
    LYRCmdRep* button = CreateToolbarRep(panel);
    return button ? button->GetDialog() : nullptr;
  }
  const bool isOwnView = !LYRAfrRepresentationTypesManager::IsOfFrame(this) && !GetRepresentationType().IsEmpty();  // an add-on's
  // A representation type set by an add-on takes precedence over the header's own control.
  if (inside && !isOwnView && header && header->HasOwnControl()) return CreateControl(inside);
  // With this switch on, the view is counted on its header like a button, and a starter without a
  // header gets no view.
  if (IsNewRecordVersion("AFR_useAddRepCanRep")) {
    SetHeaderBis(header);
    if (!header) return nullptr;
    header->AddRep();
  }
  return CreateView(parentView, header);
}

// For a header whose control an add-on makes: it is the same in all bars.
LYRCommand* LYRCmdStarter::CreateControl(LYRDialog* parent) {
  auto* place = new LYRDlgFrame(parent, GetCustomerName());
  place->SetDefaultOrientation(LYRDlgBesideEachOther);
  LYRCmdRep* rep = CreateToolbarRep(place);
  // The qualified call runs the base version even if the rep's class overrides it. From here on
  // GetDialog returns the frame, which is how GenericRepDeletion finds it.
  if (rep) rep->LYRCmdRep::SetDialog(place);
  return place;
}

LYRCommand* LYRCmdStarter::CreateView(LYRCommand* parentView, LYRCommandHeader* headerOrNull) {
  auto* rep = new LYRCmdStarterViewRep(this, parentView, headerOrNull);
  SetRep(rep);
  return rep->CreateStarterView(parentView);
}

void LYRCmdStarter::GenericRepDeletion() {
  if (auto* rep = LYRSysDynamicCast<LYRCmdStarterViewRep>(GetRep())) rep->DeleteStarterView();
  // Taken before DestroyToolbarRep, which ends the rep that knows the dialog. The reference is
  // weak, so it is null below if the dialog went with the rep.
  const LYRWeak<LYRDialog> place = GetRep() ? GetRep()->GetDialog() : nullptr;
  DestroyToolbarRep();
  LYRDialogProtected::Deletion(place.Get());  // the frame that CreateControl made; a button has gone by now
}

// For variable v and command "Undo" the line written is SetAccessCommand(v,"Undo"); a starter
// without a command of its own leaves it out.
void LYRCmdStarter::SaveAsSource(FILE* file, LYRString& variable, int /*noNext*/) {
  WriteNewAccess(file, variable, "LYRCmdStarter");
  LYRCmdAccess::SaveAsSource(file, variable, 0);
  if (HasCommand()) fprintf(file, "SetAccessCommand(%s,\"%s\");\n", variable.CastToCharPtr(), _command.CastToCharPtr());
  fputs("\n", file);
}

LYRCmdStarterCtxMenu::LYRCmdStarterCtxMenu(const LYRString& name) : LYRCmdStarter(name, Code) {}

LYRCmdWorkButtonStarter::LYRCmdWorkButtonStarter() : LYRCmdStarter(Code) {}

// Goes straight to a view, without the panel, control and switched-off checks of the base class.
// The header comes from the frame's list, and without that list the view is made with none.
LYRCommand* LYRCmdWorkButtonStarter::GenericRepCreation(LYRCommand* parentView) {
  DestroyToolbarRep();
  if (!IsDisplayedWithCustomization()) return nullptr;
  return CreateView(parentView, LYRFrmHeaderList ? LYRFrmHeaderList->GetHeader(GetCommand(), 1) : nullptr);
}
