#include "l_LYRCommandHeader.h"

#include <cstring>
#include <set>

#include "l_LYRCommandHeaderList.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrTraces.h"
#include "LYRByUser.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRSYP.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(l_LYRCommandHeader, LYRBaseUnknown)

namespace {
const char* const kNoAccelerator = "LYRAfrNull";

bool ShowsIdAsTitle() {
  const LYRRecord* record = LYRRecord::GetMain();
  return !IsNewRecordVersion("AFR_HEADER_WITHOUT_TITLE") ||
         (LYRGetEnv("KMR_PWV_REF") && !record->IsCapture() && !record->IsReplay());
}

// What the user chose for the ID. A replay falls back to what was recorded with it.
template <class T>
bool ReadUserValue(const char* repository, const char* recorded, const LYRString& id, T& value) {
  for (const char* name : {repository, LYRRecord::GetMain()->IsReplay() ? recorded : nullptr}) {
    if (!name) break;
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository(name);
    if (settings && settings->ReadSetting(id, &value, 1) == 1) return true;
  }
  return false;
}

// Stores what the user chose. The value that the program gives is no choice: it is not stored.
template <class T>
void Choose(LYRChoosable<T>& value, const char* repository, const LYRString& id, const T& chosen) {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository(repository);
  if (!settings) return;
  value.chosen.reset();
  if (chosen != value.given) value.chosen = chosen;
  settings->Keep(id, chosen, value.given);
  settings->SaveRepository();
}

LYRString WithPrefix(LYRString icon, const char* prefix) {
  icon.ReplaceSubString("I_", prefix, 1);
  return icon;
}

unsigned ReadLength(const LYRString& catalog, const LYRString& key, unsigned least, unsigned most) {
  int length = 0;
  LYRMsgCatalog::BuildMessage(catalog, key).ConvertToNum(length);
  return length >= int(least) && length <= int(most) ? unsigned(length) : least;
}
l_LYRCommandHeader::ImageSize ReadImageSize(const LYRString& catalog, const LYRString& image) {
  return {ReadLength(catalog, image + "Width", 150, 300), ReadLength(catalog, image + "Height", 75, 200)};
}

LYRUnicodeString ReadFormatted(const LYRString& catalog, const LYRString& key, const LYRUnicodeString& otherwise = "") {
  LYRUnicodeString text = LYRMsgCatalog::BuildMessage(catalog, key, nullptr, 0, otherwise);
  LYRSYP::FormatNLSResource(text);
  return text;
}
}  // namespace

l_LYRCommandHeader::l_LYRCommandHeader(const LYRString& id, unsigned hash) : _id(id), _hash(hash) {
  if (ShowsIdAsTitle()) _title.given = _help = _shortHelp = id;
}

LYRString l_LYRCommandHeader::GetCurrentWorkshop() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  return context && !context->GetWorkshopName().IsEmpty() ? context->GetWorkshopName() : "Global";
}

void l_LYRCommandHeader::AddHeader(LYRCommandHeader* header, bool clone) {
  const Member member{header, GetCurrentWorkshop()};
  if (_headers.empty()) l_LYRCommandHeaderList::lHeaderUsed(this);
  if (clone) {
    _headers.push_back(member);
    return;
  }
  if (!_headers.empty() && _headers.front().header->GetMetaObject() == LYRCommandHeader::MetaObject()) {
    _headers.insert(_headers.begin(), member);
    _unread = true;
  } else {
    _headers.push_back(member);
  }
  if (!_givenKeys.IsEmpty()) {
    LYRAfrAcceleratorManager::GetAcceleratorManager()->AddAccelerator(member.workshop, _id, _givenKeys);
  }
}

int l_LYRCommandHeader::RemoveHeader(LYRCommandHeader* header) {
  const auto removed = std::erase_if(_headers, [header](const Member& member) { return member.header == header; });
  if (removed && _headers.empty()) l_LYRCommandHeaderList::lHeaderUnused();  // a header that only got an ID was never counted
  return int(_headers.size());
}

void l_LYRCommandHeader::Announce(LYRCallbackEvent event, LYRNotification* n) {
  std::vector<LYRHandle<LYRCommandHeader>> headers;  // a subscriber may end some of them
  for (const Member& member : _headers) headers.push_back(member.header);
  for (const auto& header : headers) header->Announce(event, n);
}

// Resources

std::vector<LYRString> l_LYRCommandHeader::GetResourceFiles() const {
  std::vector<LYRString> files;
  if (_headers.empty()) return files;
  for (int level = 0;; ++level) {
    LYRString file = _headers.front().header->GetResourceFile(level);
    if (file == "LYRCommandHeader" || (!files.empty() && files.back() == file)) return files;
    files.push_back(std::move(file));
  }
}

int l_LYRCommandHeader::GetResourceValue(const LYRString& key, LYRUnicodeString& value) const {
  for (const LYRString& file : GetResourceFiles()) {
    LYRMsgCatalog catalog;
    LYRMsg message;
    if (FAILED(catalog.LoadMsgCatalog(file))) continue;
    if (FAILED(catalog.GetCatalogMsg(file + "." + _id + "." + key, message)) &&
        FAILED(catalog.GetCatalogMsg(file + "." + key, message))) {
      continue;
    }
    value = message.BuildMessage();
    return 0;
  }
  return 1;
}

// A workbench gives itself a shortcut in the same catalog, which its commands must not take.
static bool IsOfWorkbench(const LYRString& file, const LYRString& key) {
  return key == "Accelerator" && LYRWorkbench::GetWorkbench(file);
}

int l_LYRCommandHeader::GetResourceValue(const LYRString& key, LYRString& value) const {
  for (const LYRString& file : GetResourceFiles()) {
    LYRRscCatalog catalog;
    LYRString found;
    if (FAILED(catalog.LoadRscCatalog(file))) continue;
    if (FAILED(catalog.GetResource(file + "." + _id + "." + key, found)) &&
        (FAILED(catalog.GetResource(file + "." + key, found)) || IsOfWorkbench(file, key))) {
      continue;
    }
    value = found;
    return 0;
  }
  return 1;
}

// Tables are copied, and workbenches declare their headers again at each entry: as long as the catalogs are the same, nothing
// is read again.
void l_LYRCommandHeader::Load() {
  if (!_unread || _headers.empty()) return;
  _unread = false;
  std::vector<LYRString> files = GetResourceFiles();
  if (files == _readFrom) return;
  _readFrom = std::move(files);

  LoadChoices();
  if (!_title.byProgram) GetResourceValue("Title", _title.given);
  if (!_userAlias.byProgram) GetResourceValue("UserAlias", _userAlias.given);
  LoadHelp();
  GetResourceValue("OptionPage", _optionPage);
  GetResourceValue("Category", _category);
  LoadIcons();
  LoadAccelerator();
}

void l_LYRCommandHeader::LoadChoices() {
  LYRUnicodeString text;
  if (ReadUserValue("AfrCommandsUserAliases", "FrameUserAliases", _id, text)) _userAlias.chosen = text;
  if (ReadUserValue("AfrCommandsTitles", "Titles", _id, text)) {
    _title.chosen = text;
    if (GetResourceValue("ShortHelp", _shortHelp)) _shortHelp = text;
  }
  LYRString icon;
  if (ReadUserValue("AfrCommandsIcons", "Icons", _id, icon)) {
    _icons[Normal].chosen = icon;
    _icons[Focused].chosen = WithPrefix(icon, "IF_");
    _icons[Pressed].chosen = WithPrefix(icon, "IP_");
  }
}

void l_LYRCommandHeader::LoadHelp() {
  LYRString catalog;
  if (!GetResourceValue("HelpRsc", catalog)) {
    LoadHelpFrom(catalog);
  } else {
    GetResourceValue("Help", _help);
    GetResourceValue("ShortHelp", _shortHelp);
    GetResourceValue("LongHelp", _dialogLongHelp);
    GetResourceValue("LongHelpIconName", _longHelpImage);
    LYRString topic, address;
    GetResourceValue("LongHelpId", topic);
    if (!GetResourceValue("MainHelpURL", address)) topic += ":MHURL:" + address;
    if (!GetResourceValue("EmbedHelpURL", address)) topic += ":EHURL:" + address;
    if (!topic.IsEmpty()) _contextualHelp = topic;
  }
  if (LYRGetEnv("LYRAfrHelpUA")) _shortHelp = DescribeOrigin() + "\n         ----------------------\n" + _shortHelp;
  LYRAfrHelpIdTrace.Print("%s LongHelpId[%s]\n", _id.CastToCharPtr(), _contextualHelp.ConvertToChar());
}

void l_LYRCommandHeader::LoadHelpFrom(const LYRString& catalog) {
  _helpRsc = catalog;
  LYRString topic = _id;
  GetResourceValue("HelpId", topic);

  if (!_title.byProgram) _title.given = ReadFormatted(catalog, topic + ".Title", _title.given);
  _shortHelp = ReadFormatted(catalog, topic + ".ShortHelp");
  _shortHelpImage = LYRString(LYRMsgCatalog::BuildMessage(catalog, topic + ".ShortHelpImage"));
  shortHelpImageSize = ReadImageSize(catalog, topic + ".ShortHelpImage");
  _dialogLongHelp = ReadFormatted(catalog, topic + ".LongHelp");
  _longHelpImage = LYRString(LYRMsgCatalog::BuildMessage(catalog, topic + ".LongHelpImage"));
  longHelpImageSize = ReadImageSize(catalog, topic + ".LongHelpImage");

  const LYRUnicodeString help = LYRAfrBuildLongHelpId(catalog, catalog, topic);
  if (!help.IsEmpty()) _contextualHelp = help;
  if (!_shortHelp.IsEmpty()) _help = _shortHelp;
}

// For writers of help texts: where the command's texts come from, shown before its short help.
LYRUnicodeString l_LYRCommandHeader::DescribeOrigin() const {
  LYRString files, topic;
  for (const LYRString& file : *_readFrom) files += (files.IsEmpty() ? "" : "/") + file;
  GetResourceValue("HelpId", topic);
  const LYRLongHelpId pages = LYRAfrDecodeLongHelpId(_contextualHelp);
  const bool isMigrated = !_helpRsc.IsEmpty();
  const std::pair<const char*, LYRUnicodeString> rows[] = {{"HelpRsc", _helpRsc},
                                                           {"HelpId", isMigrated && topic != _id ? topic : LYRString()},
                                                           {"WebHelp", pages.webHelp},
                                                           {"PanelHelp", pages.panelHelp},
                                                           {"LongHelpId", isMigrated ? LYRUnicodeString() : _contextualHelp}};
  LYRUnicodeString text = (isMigrated ? "ID:" : "!! Not Migrated !!\n  ID: ") + _id + "\n  RscFileName: " + files;
  for (const auto& [what, value] : rows)
    if (!value.IsEmpty()) text += LYRUnicodeString("\n  ") + what + ": " + value;
  return text;
}

void l_LYRCommandHeader::LoadIcons() {
  bool any = false;
  for (const auto& [kind, key] : {std::pair{Normal, "Icon.Normal"}, {Pressed, "Icon.Pressed"}, {Focused, "Icon.Focused"}}) {
    if (!_icons[kind].given.IsEmpty() || _icons[kind].byProgram || GetResourceValue(key, _icons[kind].given)) continue;
    any = true;
  }
  if (any) Announce(LYRCommandHeader::SetIconEvent(), LYRCommandHeader::GetSharedSetIconEventEvt());
}

void l_LYRCommandHeader::LoadAccelerator() {
  if (const LYRUnicodeString* chosen = LYRAfrAcceleratorManager::GetAcceleratorManager()->GetChosen(_id))
    TrackAccelerator(*chosen, "accelerator read from customization");
  LYRString keys;
  GetResourceValue("Accelerator", keys);
  if (_givenKeys.IsEmpty()) {
    _givenKeys = LYRAfrAcceleratorManager::ReadKeys(_id, keys);
    TrackAccelerator(_givenKeys, "accelerator read from resource file");
  }
  BindAccelerator();
}

void l_LYRCommandHeader::BindAccelerator() const {
  LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  for (const Member& member : _headers) manager->AddAccelerator(member.workshop, _id, _givenKeys);
}

void l_LYRCommandHeader::TrackAccelerator(const LYRUnicodeString& keys, const char* how) const {
  const char* tracked = LYRGetEnv("TRACK_HEADER_ACCELERATOR");
  if (!tracked || keys.IsEmpty() || keys != tracked) return;
  printf("%s accelerator set for %s command header, %s.\n", tracked, _id.CastToCharPtr(), how);
}

// Values

const LYRUnicodeString& l_LYRCommandHeader::GetTitle() {
  Load();
  return _title.Get();
}

void l_LYRCommandHeader::SetTitle(const LYRUnicodeString& title) {
  if (LYRByUser) Load();
  const LYRUnicodeString former = _title.Get();
  if (LYRByUser) {
    Choose(_title, "AfrCommandsTitles", _id, title);
  } else {
    _title.byProgram |= title != _title.given;
    _title.given = title;
  }
  if (_title.Get() == former) return;
  LYRUnicodeString shortHelp;
  if (_helpRsc.IsEmpty() && GetResourceValue("ShortHelp", shortHelp)) _shortHelp = _title.Get();
  if (_help == former) _help = _title.Get();
  Announce(LYRCommandHeader::SetTitleEvent());
}

const LYRUnicodeString& l_LYRCommandHeader::GetUserAlias() {
  Load();
  return _userAlias.Get();
}

void l_LYRCommandHeader::SetUserAlias(const LYRUnicodeString& alias) {
  if (LYRByUser) Load();
  const LYRUnicodeString former = _userAlias.Get();
  if (LYRByUser) {
    Choose(_userAlias, "AfrCommandsUserAliases", _id, alias);
  } else {
    _userAlias.byProgram |= alias != _userAlias.given;
    _userAlias.given = alias;
  }
  if (_userAlias.Get() != former) Announce(LYRCommandHeader::SetUserAliasEvent());
}

const LYRUnicodeString& l_LYRCommandHeader::GetAccelerator() {
  static const LYRUnicodeString none;
  Load();
  const LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  if (const LYRUnicodeString* chosen = manager->GetChosen(_id)) {
    const LYRString starts = manager->FindChooser(*chosen);
    return starts.IsEmpty() || starts == _id ? *chosen : none;
  }
  const LYRUnicodeString& given = GetDefaultAccelerator();
  return manager->IsTaken(GetCurrentWorkshop(), _id, given) ? none : given;
}

const LYRUnicodeString& l_LYRCommandHeader::GetDefaultAccelerator() const {
  const LYRUnicodeString* keys = LYRAfrAcceleratorManager::GetAcceleratorManager()->GetFromWorkbench(GetCurrentWorkshop(), _id);
  return keys ? *keys : _givenKeys;
}

void l_LYRCommandHeader::SetAccelerator(const LYRUnicodeString& newKeys) {
  Load();
  TrackAccelerator(_givenKeys, "SetAccelerator called");
  const LYRUnicodeString keys = newKeys == kNoAccelerator ? LYRUnicodeString() : newKeys;
  LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  if (LYRByUser) {
    manager->Choose(_id, keys, GetDefaultAccelerator());
    return l_LYRCommandHeaderList::AnnounceAccelerators();  // others may have lost theirs, or have them again
  }
  const LYRString current = GetCurrentWorkshop();
  for (const Member& member : _headers) manager->RemoveAccelerator(member.workshop, _id);
  manager->RemoveAccelerator(current, _id);
  _givenKeys = keys;
  BindAccelerator();
  manager->AddAccelerator(current, _id, keys);  // in this workshop, the command gets the keys even if a global command has them
  AnnounceAccelerator();
}

void l_LYRCommandHeader::AnnounceAccelerator() { Announce(LYRCommandHeader::SetAcceleratorEvent()); }

l_LYRCommandHeader::IconKind l_LYRCommandHeader::KindOf(int state) { return state & 4 ? Focused : IconKind(state & 3); }

const LYRString& l_LYRCommandHeader::GetIconName(int state) {
  Load();
  return _icons[KindOf(state)].Get();
}

const LYRString& l_LYRCommandHeader::GetDefaultIconName(int state) const {
  return _icons[state & 4 ? Focused : state & 2 ? Pressed : Normal].given;
}

void l_LYRCommandHeader::SetIconName(const LYRString& name, int state) {
  if (LYRByUser) Load();
  const IconKind kind = KindOf(state);
  LYRChoosable<LYRString>& icon = _icons[kind];
  const LYRString former = icon.Get();
  if (!LYRByUser) {
    icon.byProgram |= name != icon.given;
    icon.given = name;
  } else if (kind == Normal) {
    Choose(icon, "AfrCommandsIcons", _id, name);
  } else {
    icon.chosen = name;  // at the next start it follows from the normal one
  }
  if (icon.Get() != former) Announce(LYRCommandHeader::SetIconEvent(), LYRCommandHeader::GetSharedSetIconEventEvt());
}

void l_LYRCommandHeader::ForgetChoices() {
  _title.chosen.reset();
  _userAlias.chosen.reset();
  for (LYRChoosable<LYRString>& icon : _icons) icon.chosen.reset();
  LYRAfrAcceleratorManager::GetAcceleratorManager()->ForgetChoice(_id);
  for (const char* name : {"AfrCommandsTitles", "AfrCommandsUserAliases", "AfrCommandsAccelerators", "AfrCommandsIcons"}) {
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository(name);
    settings->DeleteAttr(_id);
    settings->SaveRepository();
  }
}

void l_LYRCommandHeader::ReleaseHeaders() {
  const std::vector<Member> members = _headers;
  for (const Member& member : members) member.header->Release();
}

void l_LYRCommandHeader::SetShortHelp(const LYRUnicodeString& text) {
  _shortHelp = text;
  Announce(LYRCommandHeader::SetTitleEvent());
}

const LYRUnicodeString& l_LYRCommandHeader::GetHelp() {
  Load();
  return _help;
}
const LYRUnicodeString& l_LYRCommandHeader::GetShortHelp() {
  Load();
  return _shortHelp;
}
const LYRString& l_LYRCommandHeader::GetHelpRsc() {
  Load();
  return _helpRsc;
}
const LYRUnicodeString& l_LYRCommandHeader::GetCategory() {
  Load();
  return _category;
}

// A value that code has set is answered without reading the catalogs.
const LYRUnicodeString& l_LYRCommandHeader::GetDialogLongHelp() {
  if (_dialogLongHelp.IsEmpty()) Load();
  return _dialogLongHelp;
}
const LYRUnicodeString& l_LYRCommandHeader::GetContextualHelp() {
  if (_contextualHelp.IsEmpty()) Load();
  return _contextualHelp;
}
const LYRString& l_LYRCommandHeader::GetShortHelpIconName() {
  if (_shortHelpImage.IsEmpty()) Load();
  return _shortHelpImage;
}
const LYRString& l_LYRCommandHeader::GetLongHelpIconName() {
  if (_longHelpImage.IsEmpty()) Load();
  return _longHelpImage;
}
const LYRString& l_LYRCommandHeader::GetOptionPage() {
  if (_optionPage.IsEmpty()) Load();
  return _optionPage;
}

void l_LYRCommandHeader::ImageSize::Set(unsigned newWidth, unsigned newHeight) {
  if (newWidth >= 150 && newWidth <= 300 && newHeight >= 75 && newHeight <= 200) *this = {newWidth, newHeight};
}
