/*
 * Keeps a submenu header in step with the selection: whether the object can be entered or edited,
 * which entries it brings, and whether it can open in a new window. Selection, workbench and
 * UI-active changes lead to CheckCSO, which examines one element or several, rebuilds the chain of
 * entries and sets the availability. While a contextual menu shows, this state is frozen;
 * destroying the menu catches up. StartCommand runs the command and checks the selection again
 * when it fails or when the command is deleted.
 */
#include "LYRFrmActivateHeader.h"

#include <algorithm>
#include <cstring>

#include "LYRActiveObject.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrFlags.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCatalogs.h"
#include "LYRCmdContainer.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCommand.h"
#include "LYRCSO.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmActivateRep.h"
#include "LYRFrmLayout.h"
#include "LYRFrmObjectEditor.h"
#include "LYRIAlias.h"
#include "LYRScopedValue.h"
#include "LYRVisualizationRepository.h"

LYR_DEFINE_CLASS(LYRFrmActivateHeader, LYRCommandHeaderWithCSO)

namespace {

constexpr int kMostExamined = 500;

LYRUnicodeString Text(const char* key) { return LYRMsgCatalog::BuildMessage(LYRFrmActivateHeader::ClassName(), key); }

// The deepest object of a path that can be entered or edited, or that brings entries of its own under a name.
LYRBaseUnknown* FindTarget(const LYRPathElement& path) {
  // Paths count from 1, and the search runs from the leaf to the root, so the object nearest to
  // what was picked wins.
  for (int i = path.GetSize(); i > 0; --i) {
    LYRBaseUnknown* const object = path[i];
    if (LYRIUIActivate_var(object) || LYRIEdit_var(object)) return object;
    if (LYRIContextualSubMenu_var(object) && LYRIAlias_var(object)) return object;
  }
  return nullptr;
}

// The entries that the object brings for the current workbench, else those that it always brings; null: none.
LYRIContextualSubMenu_var FindSubMenu(LYRBaseUnknown* object, IID& answered) {
  LYRIContextualSubMenu_var menu;
  // The caller gets back the interface that was asked for last, to find in the path the object
  // that answers to it.
  answered = LYRAfrGetInterfaceOfWorkbench(IID_LYRIContextualSubMenu);
  if (SUCCEEDED(object->QueryInterface(answered, menu.Out()))) return menu;
  answered = IID_LYRIContextualSubMenu;
  return object;
}

LYRHandle<LYRPathElement> PathDownTo(const LYRBaseUnknown* last, const LYRPathElement& path) {
  if (!last) return nullptr;
  auto part = LYRNew<LYRPathElement>();
  // The object must be on the path, since reaching it is the only end of this loop. For
  // Root/Part/Pad/Face and Pad, the result is Root/Part/Pad.
  for (int i = 1; part->GetLeaf() != last; ++i) part->AddChildElement(path[i]);
  return part;
}

// The test for the add-on and the new entry must use the same id, hence one place for the choice.
const char* GetOpenInNewWindowId() { return LYRAfrUILevelManager::IsPhase2UILevelOn() ? "RAZOpenInNewWnd" : "OpenInNewWnd"; }

// Chains of entries

LYRCmdStarter* FindStarter(LYRCmdAccess* first, const LYRString* commandOrAny) {
  for (LYRCmdAccess* entry = first; entry; entry = entry->GetNext()) {
    auto* starter = LYRSysDynamicCast<LYRCmdStarter>(entry);
    if (starter && (!commandOrAny || starter->GetCommand() == *commandOrAny)) return starter;
  }
  return nullptr;
}

// Copies of the entries that all chains have; null when there is a menu among them.
LYRHandle<LYRCmdAccess> CommonPart(const std::vector<LYRCmdAccess*>& chains) {
  LYRHandle<LYRCmdAccess> common;
  LYRCmdAccess* last = nullptr;
  for (LYRCmdAccess* chain : chains) {
    for (LYRCmdAccess* entry = chain; entry; entry = entry->GetNext()) {
      if (LYRSysDynamicCast<LYRCmdContainer>(entry)) return nullptr;
      const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(entry);
      const LYRString command = starter ? starter->GetCommand() : LYRString();
      // A command is copied once, and only if each chain that has starters at all contains it;
      // chains without starters do not count. Other entries come from the first chain only, and
      // never at the head. From "A, separator, B, C" and "C, A" comes "A, separator, C".
      const bool wanted =
          starter
              ? !FindStarter(common.Get(), &command) &&
                    std::all_of(chains.begin(), chains.end(),
                                [&](LYRCmdAccess* other) { return !FindStarter(other, nullptr) || FindStarter(other, &command); })
              : common && chain == chains.front();
      if (!wanted) continue;
      LYRCmdAccess* const copy = entry->Clone(1);
      if (last) last->SetNext(copy);
      // The handle owns only the first copy; the later ones hang on it through SetNext.
      if (!last) common = LYRHandle<LYRCmdAccess>::Adopt(copy);
      last = copy;
    }
  }
  return common;
}

// Removes the end of the chain, from a separator on, when no entry behind it can show.
void CutEnd(LYRHandle<LYRCmdAccess>& chain) {
  LYRCmdAccess *before = nullptr, *beforeCut = nullptr, *cut = nullptr;
  for (LYRCmdAccess* entry = chain.Get(); entry; before = entry, entry = entry->GetNext()) {
    const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(entry);
    if (LYRSysDynamicCast<LYRCmdSeparator>(entry)) {
      // The cut stays at the first separator of the invisible tail. In "A, separator, B,
      // separator" with no header for B, it is the first separator, and only A remains.
      if (cut) continue;
      cut = entry;
      beforeCut = before;
    } else if (!starter || starter->GetHeader(0)) {
      // A starter with a header, or an entry that is neither starter nor separator, can show, so
      // what comes before it must stay.
      cut = nullptr;
    }
  }
  if (!cut) return;
  // With a separator at the head there is nothing to keep, and dropping the handle releases the
  // whole chain.
  if (!beforeCut) {
    chain = nullptr;
    return;
  }
  beforeCut->SetNext(nullptr);
  // The link just cut held the reference to this entry, so it has to be released by hand.
  cut->Release();
}

}  // namespace

LYRFrmActivateHeader::LYRFrmActivateHeader(const LYRString& id)
    : LYRMenuOnlyHeader(id, "LYRVurUvidarovav", "LYRFrmActivateCommand", nullptr, 1) {
  Prepare();
}
// Only the base is copied from the source. The copy loads its own titles, registers its own
// callbacks and works out its state from the selection.
LYRFrmActivateHeader::LYRFrmActivateHeader(const LYRFrmActivateHeader& source) : LYRMenuOnlyHeader(source) { Prepare(); }

void LYRFrmActivateHeader::Prepare() {
  _editTitle = Text("LYRFrmActivateHeader.Edit.Title");
  _definitionTitle = Text("LYRFrmActivateHeader.Definition.Title");
  _severalTitle = Text("LYRFrmActivateHeader.MultiSel.Title");
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  for (const LYRCallbackEvent event :
       {LYRCallbackEvent(LYRWorkbenchChanged::ClassName()), LYRFrmEditor::UIACTIVEOBJECT_CHANGED()}) {
    AddCallback(this, layout, event, &LYRFrmActivateHeader::SituationChanged);
  }
  LYRFrmActivateHeader::CheckCSO(GetSelection());
}

void LYRFrmActivateHeader::SituationChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // Each header hears the events of the whole layout, but follows only those that occur while its
  // own editor is current.
  if (GetEditor() && GetEditor() == LYRFrmEditor::GetCurrentEditor()) CheckCSO(GetSelection());
}

// What the selection offers

void LYRFrmActivateHeader::CheckCSO(LYRCSO* selectionOrNull) {
  // Changing the entries under an open contextual menu is avoided here; DestroyCtxMenuRep calls
  // again once the menu is gone.
  if (_contextualRep) return;
  // Has to be reset before the checks, because CheckSeveral only ever turns it on.
  _opensInNewWindow = false;
  const int count = selectionOrNull ? selectionOrNull->GetSize() : 0;
  const bool usable = count > 1 ? CheckSeveral(*selectionOrNull) : CheckElement(count ? selectionOrNull->GetElement(1) : nullptr);
  static LYRTrace trace("CTXMENU", "Contextual menu traces");
  trace.Print("LYRFrmActivateHeader: %d selected, %s\n", count, usable ? "can be edited" : "nothing to edit");
  if (usable) {
    BecomeAvailable();  // also when it is already: the menus show another object now
  } else {
    SetSelectionFits(false);
  }
}

bool LYRFrmActivateHeader::CheckElement(LYRBaseUnknown* element) {
  const auto* path = LYRSysDynamicCast<LYRPathElement>(element);
  if (!path) return SetCurrentProperties(element, nullptr);
  // Set before SetCurrentProperties, which reads it both to build the entries and to decide on its
  // answer.
  _opensInNewWindow = CanOpenInNewWindow(*path);
  LYRBaseUnknown* const target = FindTarget(*path);
  if (target && SetCurrentProperties(target, path)) return true;
  // Forgets the object, but the rebuilt chain still gets the new-window entry if that is possible,
  // and this alone makes the header available.
  SetCurrentProperties(nullptr, nullptr);
  return _opensInNewWindow;
}

bool LYRFrmActivateHeader::CheckSeveral(const LYRCSO& selection) {
  SetCurrentProperties(nullptr, nullptr);
  // The limit is the larger of the two: with a maximum move of 200, up to 500 objects are
  // examined; with 800, up to 800. Beyond that the header offers nothing.
  if (selection.GetSize() > std::max(kMostExamined, LYRGetMaxSelectionMove())) return false;
  const bool allHaveMenus = CollectSubMenus(selection);
  // A failed collection leaves the menus found so far, which do not speak for the whole selection.
  if (!allHaveMenus) _subMenus.clear();
  UpdateClientAccess();
  return allHaveMenus || _opensInNewWindow;
}

// False as soon as one of the objects brings no entries.
bool LYRFrmActivateHeader::CollectSubMenus(const LYRCSO& selection) {
  const auto classOf = [](const LYRIContextualSubMenu_var& menu) { return menu->GetImpl()->IsA(); };
  const char* shared = nullptr;
  _mixed = false;
  for (int i = 1; i <= selection.GetSize(); ++i) {
    const auto* path = LYRSysDynamicCast<LYRPathElement>(selection.GetElement(i));
    if (!path) return false;
    _opensInNewWindow = _opensInNewWindow || CanOpenInNewWindow(*path);
    LYRBaseUnknown* const target = FindTarget(*path);
    IID answered;
    const LYRIContextualSubMenu_var menu = target ? FindSubMenu(target, answered) : nullptr;
    if (!menu) return false;
    const char* const name = classOf(menu);
    if (i <= 2) shared = name;  // with two objects, the entries of the first one count for both
    // From the third object on, names are compared with that of the second. Classes A, A, B turn
    // this on at the third object; A, B alone leave it off, and the entries of A are shown.
    _mixed = _mixed || strcmp(name, shared);
    // One menu per class is enough, so a hundred objects of one class give a single chain.
    const bool known = std::any_of(_subMenus.begin(), _subMenus.end(),
                                   [&](const LYRIContextualSubMenu_var& other) { return !strcmp(classOf(other), name); });
    if (!known) _subMenus.push_back(menu);
  }
  return true;
}

bool LYRFrmActivateHeader::SetCurrentProperties(LYRBaseUnknown* objectOrNull, const LYRPathElement* pathOrNull) {
  IID wanted{};
  _subMenus.clear();
  _mixed = false;
  if (objectOrNull) {
    if (const LYRIContextualSubMenu_var menu = FindSubMenu(objectOrNull, wanted)) _subMenus.push_back(menu);
  }
  // Comes before the tests below, since entries of the object alone can make it usable.
  UpdateClientAccess();
  _path = nullptr;
  _activable = false;
  _actionName = objectOrNull ? "<no_action>" : "<undefined>";
  if (!objectOrNull) return false;

  // Entering goes before editing: an object that offers both gets the edit title and a path that
  // ends at its LYRIUIActivate.
  if (LYRIUIActivate_var(objectOrNull)) {
    _actionName = _editTitle;
    wanted = IID_LYRIUIActivate;
    _activable = true;
  } else if (LYRIEdit_var(objectOrNull)) {
    _actionName = _definitionTitle;
    wanted = IID_LYRIEdit;
    _activable = true;
  }
  // The path is cut at the object that answers the wanted interface, so that its leaf is the one
  // the submenu is named after. An element without a path leaves this null.
  const LYRHandle<LYRPathElement> path = pathOrNull ? PathDownTo(pathOrNull->FindElement(wanted), *pathOrNull) : nullptr;
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (path && editor && editor->GetUIActiveObject().GetLeaf() == path->GetLeaf()) _activable = false;  // it is active already
  // The path is still null on this return, so the title will not name an object with nothing to
  // offer.
  if (!_activable && !_opensInNewWindow && !_clientAccess) return false;
  _path = path;
  return true;
}

LYRCmdAccess* LYRFrmActivateHeader::GetTopClientAccess() const { return _clientAccess.Get(); }

void LYRFrmActivateHeader::UpdateClientAccess() {
  const LYRScopedValue<unsigned char> building(LYRFrmCtxMenu, 1);
  std::vector<LYRCmdAccess*> chains;
  for (const LYRIContextualSubMenu_var& menu : _subMenus) chains.push_back(menu->GetContextualSubMenu());
  // One object without a chain means that no common part can be formed.
  const bool complete = !chains.empty() && std::find(chains.begin(), chains.end(), nullptr) == chains.end();
  _clientAccess = nullptr;
  if (complete && _mixed) {
    _clientAccess = CommonPart(chains);
  } else if (!chains.empty() && chains.front()) {
    // Works on a copy, because the tail is cut and an entry may be put in front below, which must
    // not alter the chain of the object.
    _clientAccess = LYRHandle<LYRCmdAccess>::Adopt(chains.front()->Clone(0));
  }
  CutEnd(_clientAccess);

  if (!_opensInNewWindow) return;
  // Entries that already contain OpenPointedDoc get no second one for opening the document.
  for (LYRCmdAccess* entry = _clientAccess.Get(); entry; entry = entry->GetNext()) {
    if (entry->GetName() == "OpenPointedDoc") return;
  }
  auto* open = new LYRCmdStarter(GetOpenInNewWindowId(), LYRCmdAccess::Code);
  // Detach hands the reference of the old chain over to the new first entry. With no chain, the
  // new entry stands alone.
  open->SetNext(_clientAccess.Detach());
  _clientAccess = LYRHandle<LYRCmdAccess>::Adopt(open);
}

// True when an add-on brings the command, and an object of the path allows it or belongs to another document.
bool LYRFrmActivateHeader::CanOpenInNewWindow(const LYRPathElement& path) const {
  if (!LYRAfrIsBrought(GetOpenInNewWindowId())) return false;
  if (const LYRIAfrOpenInNewWindow_var opens = path.Search<LYRIAfrOpenInNewWindow>()) {
    const HRESULT answer = opens->CanOpen(LYRHandle<LYRPathElement>(path.Clone()).Get());
    // E_FAIL leaves the decision to the document comparison below; S_OK allows the command and any
    // other answer refuses it.
    if (answer != E_FAIL) return answer == S_OK;
  }
  auto* editor = GetEditor() ? LYRSysDynamicCast<LYRFrmObjectEditor>(GetEditor()) : nullptr;
  const LYRDocument* shown = editor ? LYRSysDynamicCast<LYRDocument>(editor->GetEditedObject()) : nullptr;
  // When the editor does not edit a document, the document of the path's root stands in for the
  // one shown.
  if (const LYRILinkableObject_var top = shown ? nullptr : path[1]) shown = top->GetDocument();
  const auto isOther = [shown](const LYRDocument* document) { return document && document != shown; };
  const LYRILinkableObject_var linked = path.Search<LYRILinkableObject>();
  if (linked && isOther(linked->GetDocument())) return true;
  const LYRIReferenceDocument_var reference = path.Search<LYRIReferenceDocument>();
  return reference && isOther(reference->GetReferenceDocument());
}

LYRUnicodeString LYRFrmActivateHeader::GetHeaderTitle() const {
  if (!_path) return _severalTitle;
  LYRUnicodeString name;
  const LYRIAlias_var alias = _path->GetLeaf();
  // Without a usable alias, the class name in angle brackets serves: an object of class Pad gives
  // "<Pad>".
  if (!alias || FAILED(alias->GetAlias(name))) name = LYRString("<") + _path->GetLeaf()->IsA() + ">";
  return LYRMsgCatalog::BuildMessage(ClassName(), "LYRFrmActivateHeader.SubMenu.Title", &name, 1, name + " ???");
}

// Menus

LYRCmdRep* LYRFrmActivateHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRFrmActivateRep(starter, parent, this, LYRCmdAccess::MenuRep);
}

LYRCmdRep* LYRFrmActivateHeader::CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = new LYRFrmActivateRep(starter, parent, this, LYRCmdAccess::ContextMenuRep);
  // From here on CheckCSO returns at once, so that the header matches the menu on screen.
  _contextualRep = rep;
  return rep;
}

// The command that the user chose in the contextual menu may have changed the selection.
void LYRFrmActivateHeader::DestroyCtxMenuRep(LYRCmdStarter* starter) {
  // Must be cleared before the call of CheckCSO, which would otherwise do nothing.
  _contextualRep = nullptr;
  EndRep(starter);
  CheckCSO(GetSelection());
}

// Start

LYRCommand* LYRFrmActivateHeader::StartCommand() {
  const LYRHandle<LYRFrmActivateHeader> self(this);  // entering the object may change the workshop, and with it the headers
  if (!IsAvailable()) {
    Announce(GetSharedCommandFailedEvt());
    return nullptr;
  }
  // Keeps the header from offering to enter the object again while the command runs; the checks on
  // failure and on deletion work the value out anew.
  if (_actionName == _editTitle) _activable = false;  // the object is being entered
  LYRCommand* command = ExecuteCommand();
  if (!command) {
    CheckCSO(GetSelection());
    return nullptr;
  }
  Announce(GetSharedCommandStartedEvt());
  AddCallback(this, command, LYRCommand::Delete(), &LYRFrmActivateHeader::DeleteCB);
  return nullptr;
}

// Perhaps the object was not entered after all.
void LYRFrmActivateHeader::DeleteCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // Brings the state up to date before the deletion is announced, so that listeners find the
  // current one.
  CheckCSO(GetSelection());
  Announce(GetSharedDeleteEvt());
}
