/*
 * Implements the base of the command headers, which tie an ID to the library and class of a
 * command, its argument, its texts and its availability. The letter, fetched by ID, holds texts,
 * icons and shortcut; the definition holds library, class and visibility; clones share both. A new
 * header passes through Init, which makes the definition, fetches the letter and then enters the
 * header in the letter and in the current table, where it may take the place of older headers with
 * the same ID. Changes of availability are announced to subscribers, and the destructor undoes the
 * registrations.
 */
#include "LYRCommandHeader.h"

#include <algorithm>
#include <cstring>

#include "l_LYRApplicationFrame.h"
#include "l_LYRCmdHeader.h"
#include "l_LYRCommandHeader.h"
#include "l_LYRCommandHeaderList.h"
#include "LYRActiveObject.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrFlags.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRByUser.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRep.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeaderList.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYREAfrCommandHeaderResources.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRHeaderAttributes.h"
#include "LYRHeaderIdleWork.h"
#include "LYRRuntimeHeader.h"
#include "LYRSYPMembers.h"
#include "LYRTextArgument.h"

LYR_DEFINE_CLASS(LYRCommandHeader, LYREventSubscriber)
LYR_CREATOR(LYRCommandHeader)
LYR_ADAPTER(LYRIHelp, LYRCommandHeader)
LYR_DEFINE_EVENT(LYRCommandHeader, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, Activate, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, Deactivate, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, Cancel, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, Delete, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, CommandStarted, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, CommandFailed, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, BecomeAvailableEvent, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, BecomeUnavailableEvent, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, CheckedEvt, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, BehaviorChanged, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, SetIconEvent, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, HeaderDeleted, Generic)
LYR_DEFINE_EVENT(LYRCommandHeader, SetTitleEvent)
LYR_DEFINE_EVENT(LYRCommandHeader, SetAcceleratorEvent)
LYR_DEFINE_EVENT(LYRCommandHeader, SetUserAliasEvent)
LYR_DEFINE_EVENT(LYRCommandHeader, LYRFRM_COMMAND_ACTIVATED)
LYRSYP_ENUMFACTORY(LYRCommandHeader, LYRAfrHeaderBehavior, "LYRAfrHeaderStandard", "LYRAfrHeaderCheck")
LYR_MEMBERS(LYRCommandHeader, LYRBaseUnknown) {
  Creator();
  Property(
      "ID", [](LYRCommandHeader& h) { return LYRString(h.GetID()); }, &LYRCommandHeader::SetID);
  Property("SharedLibraryName", &LYRCommandHeader::GetSharedLibraryName, &LYRCommandHeader::SetSharedLibraryName);
  Property("ClassName", &LYRCommandHeader::GetClassName, &LYRCommandHeader::SetClassName);
  // A pointer to a member function carries no default argument, so a lambda makes the call without
  // a level.
  Property(
      "ResourceFile", [](LYRCommandHeader& h) { return h.GetResourceFile(); }, &LYRCommandHeader::SetResourceFile);
  Property("AvailabilityMode", &LYRCommandHeader::GetAvailabilityMode, &LYRCommandHeader::SetAvailabilityMode);
  Property("HdrWeight", &LYRCommandHeader::GetHdrWeight, &LYRCommandHeader::SetHdrWeight);
  Property("Available", &LYRCommandHeader::GetAvailable, &LYRCommandHeader::SetAvailable);
  Property("Visibility", &LYRCommandHeader::GetVisibility, &LYRCommandHeader::SetVisibility);
  Property("CtxComponentVisibility", &LYRCommandHeader::GetCtxComponentVisibility, &LYRCommandHeader::SetCtxComponentVisibility);
  Property("Behavior", &LYRCommandHeader::GetBehavior, &LYRCommandHeader::SetBehavior);
  Item();
}

namespace {
typedef LYRAfrAvailabilityMode Mode;

// Where a new header may run. Bits that name no mode are set.
constexpr unsigned kInitialAvailability =
    ~unsigned(Mode::Editability | Mode::ReviewMode | Mode::CoReviewLeader | Mode::CoReviewObserver | Mode::AsyncTask |
              Mode::RAZTimeMachine | Mode::Debug | Mode::Play | Mode::RQMCentral | Mode::UWP | Mode::NRE | Mode::SimExp |
              Mode::ImportPreview | Mode::ProductExplore);
// The lowest 22 bits, the ones that IsAvailable compares with the workshop's status. Higher bits
// matter only in its test for a value with all bits set.
constexpr unsigned kAllModes = 0x3FFFFF;

// NoLetter is read for a header without an ID, and NoDefinition for one that has not been told yet what it starts.
l_LYRCommandHeader& NoLetter() {
  // Allocated once and not deleted, so it can still be read by headers that are destroyed while
  // the program ends.
  static l_LYRCommandHeader* const none = new l_LYRCommandHeader("<null letter>", 0);
  return *none;
}
const l_LYRCmdHeader& NoDefinition() {
  static l_LYRCmdHeader* const none = new l_LYRCmdHeader;
  // With these zeros GetRepeatability, GetVisibility and GetCtxComponentVisibility answer 0 for a
  // header without a definition.
  none->repeatability = none->visibility = none->ctxComponentVisibility = 0;
  return *none;
}

constexpr int kExcluded = -9999;  // use count of a header that is never listed among the most used

// These commands of the frame moved to another library; add-ons still name the old one.
LYRString LibraryOf(const LYRString& library, const LYRString& className) {
  if (library != "VORNAApplicationFrame") return library;
  for (const char* moved : {"LYRCafCmdViewSelector", "LYRFsCmdViewAngleManip", "LYRNormalViewCmd"}) {
    if (className == moved) return "LYRVisCommandsUI";
  }
  return library;
}

// Prints only if the variable TRACK_HEADER equals this ID exactly. The format must contain a
// single %s, which the ID fills.
void Track(const char* id, const char* format) {
  const char* tracked = LYRGetEnv("TRACK_HEADER");
  if (tracked && !strcmp(tracked, id)) printf(format, id);
}
}  // namespace

// Construction

LYRCommandHeader::LYRCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument,
                                   LYRFrmState state)
    : _argument(argument), _commandKind(1), _available(state != 0) {
  // The initializer list has set _available already, which matters: MakeDefinition copies it into
  // the definition, and clones take their state from there.
  Init(id, library, className);
  // This has to follow Init, which resets the modes to kInitialAvailability and would wipe out the
  // state.
  SetAvailability(Mode::Normal, state);
}

// The text is copied into the header and _argument points to that copy, so the caller's string may
// go. The copy constructor has to redirect this pointer.
LYRCommandHeader::LYRCommandHeader(const LYRString& id, const LYRString& name, const LYRString& argument, LYRFrmState state)
    : _stringArgument(argument), _argument(&_stringArgument), _commandKind(1), _available(state != 0) {
  Init(id, name, "");
  SetAvailability(Mode::Normal, state);
}

LYRCommandHeader::LYRCommandHeader(const LYRString& id, const LYRString& name, LYRFrmState state)
    : _commandKind(1), _available(state != 0) {
  Init(id, name, "");
  SetAvailability(Mode::Normal, state);
}

// The ID also serves as the library name here, and _commandKind keeps its initial value, unlike in
// the constructors above.
LYRCommandHeader::LYRCommandHeader(const LYRString& id, LYRFrmState state) : _available(state != 0) {
  Init(id, id, "");
  SetAvailability(Mode::Normal, state);
}

// A template sets availability modes before Initialize, which resets them; InitHeaderInList then applies them again. So all that
// the template leaves out stays as it is here: like in other headers, but with ProductExplore on.
LYRCommandHeader::LYRCommandHeader() : _framework(LYR_FRAMEWORK), _availability(kInitialAvailability | Mode::ProductExplore) {}

// Definition and letter are shared with the source, so a later SetClassName or SetTitle on one
// header shows in the other too, while _args and the extension resources are copied. Locks, use
// count and reps are not taken over.
LYRCommandHeader::LYRCommandHeader(const LYRCommandHeader& source)
    : LYREventSubscriber(source),
      _recordAsLastCommand(source._recordAsLastCommand),
      _definition(source._definition),
      _letter(source._letter),
      _onlyOpensList(source._onlyOpensList),
      _stringArgument(source._stringArgument),
      _argument(source._argument),
      _resourceFile(source._resourceFile),
      _framework(source.GetFW()),
      _origin(source._origin),
      _originWorkbench(source._originWorkbench),
      _radioGroup(source._radioGroup),
      _repEnabler(source._repEnabler),
      _commandKind(source._commandKind),
      _authorizationLevel(source._authorizationLevel),
      _weight(source._weight),
      _behavior(source._behavior) {
  if (source._args) _args = LYRNew<LYRAfrCommandHeaderArgs>(*source._args.Get());
  if (source._hasResources) CopyResources(source);
  // The state comes from the definition, which SetAvailable writes, and not from the source's
  // present Normal bit. A source that was switched off by BecomeUnavailable alone therefore gives
  // a clone that is switched on, if the definition says so.
  if (_definition) _available = _definition->state;
  // A pointer to the source's own string would dangle once the source is gone, so it is moved to
  // the copy's string. Pointers to other data are taken over as they are.
  if (source._argument == &source._stringArgument) _argument = &_stringArgument;
  if (source._argument == &source._charArgument) SetCharArgument(source._charArgument);
  // A lock belongs to the header that was locked.
  _availability = (source._availability & ~unsigned(Mode::Normal)) | Mode::CommandSet;
  if (_available) _availability |= Mode::Normal;
  if (_behavior == LYRAfrHeaderCheck) _commandState = source._commandState;
  // Entering comes last, since it makes the header visible to the letter and the table, which
  // should find all fields set. Without a letter the clone is in no table.
  if (_letter) Enter(true);
}

void LYRCommandHeader::CopyResources(const LYRCommandHeader& source) {
  typedef LYREAfrCommandHeaderResources Resources;
  const auto* others = Resources::GetExtensionHeaderResources(const_cast<LYRCommandHeader*>(&source));
  Resources::GetExtensionHeaderResources(this)->Copy(others);
}

LYRCommandHeader* LYRCommandHeader::Clone() { return new LYRCommandHeader(*this); }

void LYRCommandHeader::Initialize(const LYRString& id, const LYRString& library, const LYRString& className) {
  if (!className.IsEmpty()) _commandKind = 1;
  // The reference is taken before Init puts the header into the table, whose destructor releases
  // one for each header if it owns them.
  AddRef();
  Init(id, library, className);
}

void LYRCommandHeader::Initialize(const LYRString& id, const LYRString& clsid) {
  _commandKind = 2;
  AddRef();
  Init(id, "", "");
  // Init makes the definition if there is none, so the pointer is set here. What runs inside Enter
  // does not see the clsid yet.
  _definition->clsid = clsid;
}

void LYRCommandHeader::Init(const LYRString& id, const LYRString& library, const LYRString& className) {
  Track(id.CastToCharPtr(), "[%s] header construction\n");
  _availability = kInitialAvailability;
  // A definition that an earlier setter such as SetClassName has made stays, and library and
  // className are then ignored. The properties of a template can thus be set before Initialize.
  if (!_definition) {
    MakeDefinition().library = LibraryOf(library, className);
    _definition->className = className;
  }
  SetID(id);
  Enter(false);
}

void LYRCommandHeader::SetID(const LYRString& id) {
  // The first ID stays for good: the letter decides under which key the table files the header, so
  // a later change would make it impossible to find there.
  if (_letter) return;
  _letter = l_LYRCommandHeaderList::GetLetter(id);
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // Origin and workbench are filled only while empty, so values set earlier survive. Without a
  // frame the origin is "default" and the workbench stays empty.
  if (_origin.IsEmpty()) _origin = frame ? frame->GetAccessUnderConstruction() : "default";
  if (_originWorkbench.IsEmpty() && frame) _originWorkbench = frame->GetWorkbenchUnderConstruction();
  LYRString alias;
  if (SUCCEEDED(l_LYRCommandHeaderList::Get()->UpdateTable(_origin, id, alias))) _letter->SetAlias(alias);
}

// A clone shares the letter of its source, with the texts and the shortcut, so nothing is read for it.
void LYRCommandHeader::Enter(bool clone) {
  if (!LYRInFactThereIsNoCurrentEditor) _editor = LYRFrmEditor::GetCurrentEditor();
  _letter->AddHeader(this, clone);
  // The letter has to be set by now, because its hash key is the key in the table.
  EnterTable(clone);
  if (!clone) LYRHeaderIdleWork::ReadAccelerator(_letter.Get());
  LogicalBirth();
  LYRCommandHeaderVisibilityGuard::OnHeaderDeclared(this);
}

// Decides which header of an ID counts. The older ones are collected before Subscribe, so that
// this one is not among them. If the first of them has a command and the same class and library,
// the new header is handed over as a mere copy; otherwise the new one replaces all the older ones,
// as when a real declaration follows an empty header. Clones skip the comparison and just join the
// table.
void LYRCommandHeader::EnterTable(bool clone) {
  LYRCommandHeaderList* table = LYRCommandHeaderList::GetCurrentList();
  std::vector<LYRCommandHeader*> others;  // made for this ID before
  if (!clone) others = table->GetHeadersOf(_letter->GetID());
  table->Subscribe(this);
  if (others.empty()) return;
  LYRCommandHeader& first = *others.front();
  if (!first.OnlyKeepsPlace() && first.GetClass() == GetClass() && first.GetName() == GetName()) {
    LYRHeaderIdleWork::DropCopy(this);
  } else {
    for (LYRCommandHeader* other : others) other->ReplaceBy(this);
  }
}

// True: it is the empty header that a menu entry gets while nobody has declared its command. A derived class can do without a
// command, and is no empty header.
bool LYRCommandHeader::OnlyKeepsPlace() {
  return GetMetaObject() == LYRCommandHeader::MetaObject() && !HasCommand() && !HasCatalog();
}

// The buttons and menu items that show this header start the newer one from now on.
void LYRCommandHeader::ReplaceBy(LYRCommandHeader* newer) {
  // The reps are found among the subscribers to the HeaderDeleted event. The argument false asks
  // for an existing manager only, so a header without subscribers has nothing to hand over.
  if (LYRCallbackManager* manager = GetCallbackManager(false)) {
    for (LYRBaseUnknown* client : manager->GetClients(HeaderDeleted())) {
      LYRCmdStarterRep* rep = LYRSysDynamicCast<LYRCmdStarterRep>(client);
      if (!rep) continue;
      rep->SetHeader(newer);
      if (auto* starter = LYRSysDynamicCast<LYRCmdStarter>(rep->GetAccess())) starter->SetHeaderBis(newer);
      newer->AddRep();
    }
  }
  if (newer->NbRep()) LYRHeaderIdleWork::Show(newer);
  if (!_running.empty()) newer->Announce(GetSharedDeleteEvt());  // its command goes on, but the buttons are not pressed any more
  // Leaving the table comes before Release, because a running command or a handle may keep this
  // header alive, and lookups must not find it any more.
  _table->Unsubscribe(this);
  Release();
}

void LYRCommandHeader::ShowAgain() {
  const LYRHandle<LYRCommandHeader> self(this);
  // The letter is told first, so that subscribers who read the title or icon on the events below
  // do not get the former ones.
  _letter->ResourceFileChanged();
  Announce(SetTitleEvent());
  Announce(GetSharedSetIconEventEvt());
}

bool LYRCommandHeader::IsSpareCopy() {
  // The header is spare only if it sits in a table and nothing uses it: no rep, no running
  // command, no second reference and no subscriber. On top of that, the first header found for the
  // ID must be another one with the same class and library, so a lookup still gives an equal
  // header after this one is gone.
  if (!_table || _repCount || !_running.empty() || GetRefCount() > 1 || GetCallbackManager(false)) return false;
  LYRCommandHeader* oldest = _table->GetHeaderFromKey(GetID(), _letter->GetHashKey());
  return oldest != this && oldest->GetClass() == GetClass() && oldest->GetName() == GetName();
}

LYRCommandHeader::~LYRCommandHeader() {
  LYRCommandHeaderVisibilityGuard::OnHeaderDeleted(this);
  // ID and subscribers are served while the letter and the table are still attached. Later GetID
  // would no longer have a registered header behind it.
  Track(GetID(), "%s header destruction\n");
  if (GetCallbackManager(false)) Announce(GetSharedHeaderDeletedEvt());
  if (_table) _table->Unsubscribe(this);
  if (_letter) _letter->RemoveHeader(this);
  CloseStatistics();
}

// Identity

const l_LYRCommandHeader& LYRCommandHeader::Letter() const { return _letter ? *_letter.Get() : NoLetter(); }
// Getters can go through here without a test for null. Setters test _letter themselves, because a
// write to NoLetter would show in all headers without an ID.
l_LYRCommandHeader& LYRCommandHeader::Letter() { return _letter ? *_letter.Get() : NoLetter(); }
const l_LYRCmdHeader& LYRCommandHeader::Definition() const { return _definition ? *_definition : NoDefinition(); }

l_LYRCmdHeader& LYRCommandHeader::MakeDefinition() {
  // Setters that must take effect call this, while getters use Definition, which creates nothing.
  // The new definition starts with the header's present state, so that later clones agree with it.
  if (!_definition) {
    _definition = std::make_shared<l_LYRCmdHeader>();
    _definition->state = _available;
  }
  return *_definition;
}

const char* LYRCommandHeader::GetID() const { return Letter().GetID().CastToCharPtr(); }
// Null without a letter, whereas GetID then reads the ID of NoLetter.
const char* LYRCommandHeader::GetAlias() const { return _letter ? _letter->GetAlias().CastToCharPtr() : nullptr; }
l_LYRCommandHeader* LYRCommandHeader::GetLetterObject() const { return _letter.Get(); }
LYRFrmEditor* LYRCommandHeader::GetEditor() const { return _editor.Get(); }
const char* LYRCommandHeader::GetFW() const { return _framework.IsEmpty() ? nullptr : _framework.CastToCharPtr(); }
LYRString LYRCommandHeader::GetResourceFile(int) { return _resourceFile.IsEmpty() ? "LYRCommandHeader" : _resourceFile; }

void LYRCommandHeader::SetResourceFile(const LYRString& catalog) {
  _resourceFile = catalog;
  if (_letter) _letter->ResourceFileChanged();
}

void LYRCommandHeader::IncrementUseCount() {
  // A negative count is treated as 0 first: -1 becomes 1 and 4 becomes 5. kExcluded is left alone,
  // so the exclusion cannot be undone by counting.
  if (_useCount != kExcluded) _useCount = std::max(_useCount, 0) + 1;
}
void LYRCommandHeader::ExcludeOfMostUsed() { _useCount = kExcluded; }

// The command's class and arguments

const LYRString& LYRCommandHeader::GetClass() { return Definition().className; }
const LYRString& LYRCommandHeader::GetName() { return Definition().library; }
const LYRString& LYRCommandHeader::GetClsidName() { return Definition().clsid; }
// Has no effect before a definition exists, unlike SetSharedLibraryName, which makes one.
void LYRCommandHeader::SetName(const LYRString& library) {
  if (_definition) _definition->library = library;
}
void LYRCommandHeader::SetClassName(const LYRString& name) { MakeDefinition().className = name; }
void LYRCommandHeader::SetSharedLibraryName(const LYRString& name) { MakeDefinition().library = name; }
int LYRCommandHeader::GetRepeatability() const { return Definition().repeatability; }
void LYRCommandHeader::SetRepeatability(int repeatability) {
  if (_definition) _definition->repeatability = repeatability;
}

LYRHandle<LYRAfrCommandHeaderArgs> LYRCommandHeader::GetArgs() {
  // Created on first request, so a set _args may still hold no arguments. TakesText therefore asks
  // for the count.
  if (!_args) _args = LYRNew<LYRAfrCommandHeaderArgs>();
  return _args;
}

void LYRCommandHeader::SetCharArgument(const LYRString& text) {
  // The header keeps its own copy and points _argument to it, which replaces any argument given
  // earlier.
  _charArgument = text;
  _argument = &_charArgument;
}

bool LYRCommandHeader::TakesText() {
  // A text of the header's own can be exchanged for another and does not stand in the way. Any
  // other pointer, or at least one entry in _args, rules a text out; after that the class and
  // library of the command decide.
  const bool getsOther = GetPtrArgument() && !GetTextForCommand();
  if (getsOther || (_args && _args->GetArgsCount())) return false;
  return !LYRTextArgument(GetClass(), GetName(), "text").IsRefused();
}

// The argument is an untyped pointer, so its address is the only proof that it is a string: it
// must be one of the two that this header owns. Other pointers give null, even if they lead to a
// string, as _text of LYRCenterGraphHeader does.
const LYRString* LYRCommandHeader::GetTextForCommand() const {
  const void* argument = GetPtrArgument();
  const bool isText = argument == &_stringArgument || argument == &_charArgument;
  return isText ? static_cast<const LYRString*>(argument) : nullptr;
}

// Texts, icons and shortcut

const LYRUnicodeString& LYRCommandHeader::GetTitle() { return Letter().GetTitle(); }
// The record of a command that the user has made: it also keeps the texts that the program gives the command. Null: this is no
// such command, or the user is changing it himself, which the settings keep.
static LYRHeaderAttributes* RecordOf(LYRCommandHeader& header) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRHeaderAttributes* records = frame && !LYRByUser ? frame->GetUserHeaders() : nullptr;
  return records && header.IsAKindOf(LYRRuntimeHeader::ClassName()) ? records->Find(header.GetID()) : nullptr;
}

void LYRCommandHeader::SetTitle(const LYRUnicodeString& title) {
  // The record keeps the title with the user's command, and the letter makes it current for the
  // headers that share it.
  if (LYRHeaderAttributes* record = RecordOf(*this)) record->SetTitle(title);
  if (_letter) _letter->SetTitle(title);
}
const LYRUnicodeString& LYRCommandHeader::GetDefaultTitle() const { return Letter().GetDefaultTitle(); }
const LYRUnicodeString& LYRCommandHeader::GetUserAlias() { return Letter().GetUserAlias(); }
void LYRCommandHeader::SetUserAlias(const LYRUnicodeString& alias) {
  if (LYRHeaderAttributes* record = RecordOf(*this)) record->SetUserAlias(alias);
  if (_letter) _letter->SetUserAlias(alias);
}
const LYRUnicodeString& LYRCommandHeader::GetDefaultUserAlias() const { return Letter().GetDefaultUserAlias(); }
const LYRUnicodeString& LYRCommandHeader::GetAccelerator() { return Letter().GetAccelerator(); }
void LYRCommandHeader::SetAccelerator(const LYRUnicodeString& keys) {
  if (LYRHeaderAttributes* record = RecordOf(*this)) record->SetAccelerator(keys);
  if (_letter && (keys.IsEmpty() || GetVisibility())) _letter->SetAccelerator(keys);
}
const LYRUnicodeString& LYRCommandHeader::GetDefaultAccelerator() const { return Letter().GetDefaultAccelerator(); }
LYRString LYRCommandHeader::GetIconName(int state) { return Letter().GetIconName(state); }
void LYRCommandHeader::SetIconName(const LYRString& name, int state) {
  // The record has a single icon name, which belongs to state 0. Names for other states go to the
  // letter alone.
  LYRHeaderAttributes* record = state ? nullptr : RecordOf(*this);
  if (record) record->SetIconName(name);
  if (_letter) _letter->SetIconName(name, state);
}
LYRString LYRCommandHeader::GetDefaultIconName(int state) const { return Letter().GetDefaultIconName(state); }

const LYRString& LYRCommandHeader::GetHelpRsc() { return Letter().GetHelpRsc(); }
void LYRCommandHeader::SetHelpRsc(const LYRString& catalog) {
  if (_letter) _letter->SetHelpRsc(catalog);
}
const LYRUnicodeString& LYRCommandHeader::GetHelp() { return Letter().GetHelp(); }
void LYRCommandHeader::SetHelp(const LYRUnicodeString& text) {
  if (_letter) _letter->SetHelp(text);
}
const LYRUnicodeString& LYRCommandHeader::GetShortHelp() { return Letter().GetShortHelp(); }
void LYRCommandHeader::SetShortHelp(const LYRUnicodeString& text) {
  if (_letter) _letter->SetShortHelp(text);
}
const LYRUnicodeString& LYRCommandHeader::GetDialogLongHelp() { return Letter().GetDialogLongHelp(); }
void LYRCommandHeader::SetDialogLongHelp(const LYRUnicodeString& text) {
  if (_letter) _letter->SetDialogLongHelp(text);
}
const LYRUnicodeString& LYRCommandHeader::GetContextualHelp() { return Letter().GetContextualHelp(); }
void LYRCommandHeader::SetContextualHelp(const LYRUnicodeString& id) {
  if (_letter) _letter->SetContextualHelp(id);
}
LYRString LYRCommandHeader::GetContextualDocModule() { return _contextualDocModule; }
void LYRCommandHeader::SetContextualDocModule(const LYRString& module) { _contextualDocModule = module; }

const LYRString& LYRCommandHeader::GetShortHelpIconName() { return Letter().GetShortHelpIconName(); }
void LYRCommandHeader::SetShortHelpIconName(const LYRString& name) {
  if (_letter) _letter->SetShortHelpIconName(name);
}
unsigned LYRCommandHeader::GetShortHelpIconWidth() const { return Letter().shortHelpImageSize.width; }
unsigned LYRCommandHeader::GetShortHelpIconHeight() const { return Letter().shortHelpImageSize.height; }
void LYRCommandHeader::SetShortHelpIconDimension(unsigned width, unsigned height) {
  if (_letter) _letter->shortHelpImageSize.Set(width, height);
}
const LYRString& LYRCommandHeader::GetLongHelpIconName() { return Letter().GetLongHelpIconName(); }
void LYRCommandHeader::SetLongHelpIconName(const LYRString& name) {
  if (_letter) _letter->SetLongHelpIconName(name);
}
unsigned LYRCommandHeader::GetLongHelpIconWidth() const { return Letter().longHelpImageSize.width; }
unsigned LYRCommandHeader::GetLongHelpIconHeight() const { return Letter().longHelpImageSize.height; }
void LYRCommandHeader::SetLongHelpIconDimension(unsigned width, unsigned height) {
  if (_letter) _letter->longHelpImageSize.Set(width, height);
}
const LYRUnicodeString& LYRCommandHeader::GetCategory2() { return Letter().GetCategory(); }
void LYRCommandHeader::SetCategory2(const LYRUnicodeString& category) {
  if (_letter) _letter->SetCategory(category);
}
const LYRString& LYRCommandHeader::GetOptionPage() { return Letter().GetOptionPage(); }
int LYRCommandHeader::GetResourceValue(const LYRString& key, LYRString& value) {
  // Without a letter the answer is 0 and value stays as the caller left it.
  return _letter ? _letter->GetResourceValue(key, value) : 0;
}
int LYRCommandHeader::GetResourceValue(const LYRString& key, LYRUnicodeString& value) {
  return _letter ? _letter->GetResourceValue(key, value) : 0;
}

// Availability

int LYRCommandHeader::IsAvailable() {
  // With all bits set no mode can be missing, so neither context nor workshop is asked.
  if (_availability == ~0u) return 1;
  // The Normal bit is decisive by itself: no status of a workshop can make up for it. That is why
  // it is taken out of the comparison below.
  if (!(_availability & Mode::Normal)) return 0;
  unsigned status = 0;
  if (const LYRFrmContext* context = LYRFrmContext::GetContext()) {
    LYRCmdWorkshop* workshop = context->GetWorkshop();
    if (!workshop) workshop = LYRCmdWorkshop::GetGlobal();
    // With a context but no workshop at all there is nothing to compare with, and the header
    // counts as available. Without a context the status stays 0, so the header needs all the
    // wanted modes itself.
    if (!workshop) return 1;
    status = workshop->GetAvailabilitiesStatus();
  }
  constexpr unsigned wanted = kAllModes & ~unsigned(Mode::Normal);
  // A bit set in the status excuses the header from having that mode; where it is clear, the
  // header must have it. Shown with four bits: for wanted 0110 and status 0010, a header with 0100
  // gives 0110 and is available, while one with 0001 gives 0010 and is not.
  return ((status | _availability) & wanted) == wanted;
}

// What subscribers hear is the availability as a whole, not the changed bit: switching one mode on
// still announces the unavailable event while another required mode is missing. The event also
// goes out if the bit had this value before.
void LYRCommandHeader::SetAvailability(unsigned bit, LYRFrmState state) {
  // This applies to a call with LargeScale alone. A combination of bits is taken as it is.
  if (bit == Mode::LargeScale) bit |= Mode::ExtraLargeScale;
  _availability = state ? _availability | bit : _availability & ~bit;
  if (GetCallbackManager(false)) {  // without subscribers the slow call of IsAvailable is not needed
    Announce(IsAvailable() ? GetSharedBecomeAvailableEventEvt() : GetSharedBecomeUnavailableEventEvt());
  }
}

void LYRCommandHeader::BecomeAvailable() { SetAvailability(Mode::Normal, 1); }
void LYRCommandHeader::BecomeUnavailable() { SetAvailability(Mode::Normal, 0); }
void LYRCommandHeader::BecomeAlwaysAvailable() {
  const LYRHandle<LYRCommandHeader> self(this);  // a subscriber may end this header
  // The modes are set one at a time, so subscribers can hear nine announcements, and the first
  // ones may still say unavailable. Modes outside this list, such as Debug, Play and CommandSet,
  // keep their value.
  for (unsigned mode : {Mode::Normal, Mode::Editability, Mode::Offline, Mode::ReviewMode, Mode::CoReviewLeader, Mode::UWP,
                        Mode::NRE, Mode::SimExp, Mode::ImportPreview}) {
    SetAvailability(mode, 1);
  }
}

void LYRCommandHeader::SetAvailable(int available) {
  const LYRHandle<LYRCommandHeader> self(this);
  _available = available;
  SetAvailability(Mode::Normal, available != 0);
  // The definition is written as well, since clones made later read their state there. Clones that
  // exist already share the definition, but their own Normal bit does not change.
  MakeDefinition().state = available;
}

// The status runs the other way round from the mode: 0 sets Editability, and another value clears
// it. GetApplicativeAvailability turns it back.
void LYRCommandHeader::SetApplicativeAvailability(int status) { SetAvailability(Mode::Editability, status == 0); }
int LYRCommandHeader::GetApplicativeAvailability() const { return !GetAvailability(Mode::Editability); }
LYRAfrAvailabilityMode LYRCommandHeader::GetAvailabilityMode() const { return LYRAfrAvailabilityMode(_availability); }
void LYRCommandHeader::SetAvailabilityMode(const LYRAfrAvailabilityMode& mode) {
  const LYRHandle<LYRCommandHeader> self(this);
  mode.ApplyAvailabilities(this);
}

// Locks without a reason share one entry, so a single unlock lifts them however often they were
// set.
void LYRCommandHeader::SetLockUnavailable(unsigned char lock) { SetLockUnavailable(LYRString(), lock); }

void LYRCommandHeader::SetLockUnavailable(const LYRString& reason, unsigned char lock) {
  // Erasing first keeps each reason in the list at most once. After locks for A and B, unlocking A
  // leaves CommandSet off because B remains, and unlocking B sets it again.
  std::erase(_locks, reason);
  if (lock) _locks.push_back(reason);
  SetAvailability(Mode::CommandSet, _locks.empty());
}

int LYRCommandHeader::GetVisibility() { return Definition().visibility; }
int LYRCommandHeader::GetCtxComponentVisibility() { return Definition().ctxComponentVisibility; }
void LYRCommandHeader::SetCtxComponentVisibility(int visibility) { MakeDefinition().ctxComponentVisibility = visibility; }
void LYRCommandHeader::SetVisibility(int visibility) {
  MakeDefinition().visibility = visibility;
  if (!visibility) SetAccelerator("LYRAfrNull");
}

// Lookup

LYRCommandHeader* LYRCommandHeader::GetHeaderFromList(const LYRString& id, unsigned char load) {
  // An empty ID gives null without touching the table. A load other than 0 permits the table to
  // load workbenches if the header is not declared.
  return id.IsEmpty() ? nullptr : LYRCommandHeaderList::GetCurrentList()->GetHeader(id, load);
}
LYRCommandHeader* LYRCommandHeader::GetHeaderFromList(int position) {
  return LYRCommandHeaderList::GetCurrentList()->GetHeader(position);
}
int LYRCommandHeader::GetHeaderCount(unsigned char load) { return LYRCommandHeaderList::GetCurrentList()->GetCount(load); }

LYRCommandHeader* LYRCommandHeader::GetHeaderFromNoCurrentList(const LYRString& id, LYRFrmEditor* editor, unsigned char load) {
  // Without an editor, or for the current one, the current table answers. For another editor it is
  // the table of the workshop of its active object, and null if there is none.
  if (!editor || editor == LYRFrmEditor::GetCurrentEditor()) return GetHeaderFromList(id, load);
  LYRCommandHeaderList* table = editor->GetHeaderList(editor->InternalGetActiveObject()->GetWorkshop());
  return table ? table->GetHeader(id, load) : nullptr;
}
