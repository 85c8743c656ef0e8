#include "l_LYRCommandHeader.h"

#include <cstring>
#include <set>

#include "l_LYRCommandHeaderList.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrFlags.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrTraces.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRSYP.h"

LYR_DEFINE_CLASS(l_LYRCommandHeader, LYRBaseUnknown)

namespace {
const char* const kNoAccelerator = "LYRAfrNull";  // how "the user wants none" is stored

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

template <class T>
void KeepUserValue(const char* repository, const LYRString& id, const T& value, bool save = true) {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository(repository);
  if (!settings) return;
  settings->Set(id, value);
  if (save) settings->SaveRepository();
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
  if (ShowsIdAsTitle()) _title = defaultTitle = _help = _shortHelp = id;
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
  if (!_accelerator.IsEmpty()) {
    LYRAfrAcceleratorManager::GetAcceleratorManager()->AddAccelerator(member.workshop, _id, _accelerator);
  }
}

int l_LYRCommandHeader::RemoveHeader(LYRCommandHeader* header) {
  const auto removed = std::erase_if(_headers, [header](const Member& member) { return member.header == header; });
  if (removed && _headers.empty()) l_LYRCommandHeaderList::lHeaderUnused();  // one that only got an ID was never counted
  return int(_headers.size());
}

void l_LYRCommandHeader::Announce(LYRCallbackEvent event, LYRNotification* n) {
  std::vector<LYRHandle<LYRCommandHeader>> headers;  // who hears it may end some of them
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

int l_LYRCommandHeader::GetResourceValue(const LYRString& key, LYRString& value) const {
  for (const LYRString& file : GetResourceFiles()) {
    LYRRscCatalog catalog;
    LYRString found;
    if (FAILED(catalog.LoadRscCatalog(file))) continue;
    if (FAILED(catalog.GetResource(file + "." + _id + "." + key, found)) &&
        FAILED(catalog.GetResource(file + "." + key, found))) {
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

  LoadCustomisation();
  if (!(_customised & TitleChanged)) {
    GetResourceValue("Title", _title);
    defaultTitle = _title;
  }
  if (!(_customised & UserAliasChanged)) {
    GetResourceValue("UserAlias", _userAlias);
    defaultUserAlias = _userAlias;
  }
  LoadHelp();
  GetResourceValue("OptionPage", _optionPage);
  GetResourceValue("Category", _category);
  LoadIcons();
  LoadAccelerator();
}

void l_LYRCommandHeader::LoadCustomisation() {
  if (ReadUserValue("AfrCommandsUserAliases", "FrameUserAliases", _id, _userAlias)) _customised |= UserAliasChanged;

  LYRString accelerator;
  if (ReadUserValue("AfrCommandsAccelerators", "Accelerators", _id, accelerator)) {
    _accelerator = accelerator;
    TrackAccelerator(_accelerator, "accelerator read from customization");
  }

  if (ReadUserValue("AfrCommandsTitles", "Titles", _id, _title)) {
    _customised |= TitleChanged;
    GetResourceValue("Title", defaultTitle);
    if (GetResourceValue("ShortHelp", _shortHelp)) _shortHelp = _title;
  }

  LYRString icon;
  if (ReadUserValue("AfrCommandsIcons", "Icons", _id, icon)) {
    _icons[Normal] = icon;
    _icons[Focused] = WithPrefix(icon, "IF_");
    _icons[Pressed] = WithPrefix(icon, "IP_");
    _customised |= IconChanged << Normal | IconChanged << Focused | IconChanged << Pressed;
    GetResourceValue("Icon.Normal", _defaultIcons[Normal]);
    GetResourceValue("Icon.Focused", _defaultIcons[Focused]);
    GetResourceValue("Icon.Pressed", _defaultIcons[Pressed]);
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

  if (!(_customised & TitleChanged)) defaultTitle = _title = ReadFormatted(catalog, topic + ".Title", _title);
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
  LYRString files;
  for (const LYRString& file : *_readFrom) files += (files.IsEmpty() ? "" : "/") + file;
  LYRUnicodeString text = (_helpRsc.IsEmpty() ? "!! Not Migrated !!\n  ID: " : "ID:") + _id + "\n  RscFileName: " + files;
  if (!_helpRsc.IsEmpty()) text += "\n  HelpRsc: " + _helpRsc;
  if (!_contextualHelp.IsEmpty()) text += "\n  LongHelpId: " + _contextualHelp;
  return text;
}

void l_LYRCommandHeader::LoadIcons() {
  bool any = false;
  for (const auto& [kind, key] : {std::pair{Normal, "Icon.Normal"}, {Pressed, "Icon.Pressed"}, {Focused, "Icon.Focused"}}) {
    if (!_icons[kind].IsEmpty() || _customised & IconChanged << kind || GetResourceValue(key, _icons[kind])) continue;
    _defaultIcons[kind] = _icons[kind];
    any = true;
  }
  if (any) Announce(LYRCommandHeader::SetIconEvent(), LYRCommandHeader::GetSharedSetIconEventEvt());
}

void l_LYRCommandHeader::LoadAccelerator() {
  LYRString keys;
  GetResourceValue("Accelerator", keys);
  if (_accelerator.IsEmpty()) {
    _accelerator = keys;
    TrackAccelerator(_accelerator, "accelerator read from resource file");
  }
  defaultAccelerator = keys == kNoAccelerator ? LYRUnicodeString() : LYRUnicodeString(keys);
  if (_accelerator == kNoAccelerator) _accelerator = "";
  if (_accelerator.IsEmpty()) return;
  for (const Member& member : _headers) {
    LYRAfrAcceleratorManager::GetAcceleratorManager()->AddAccelerator(member.workshop, _id, _accelerator);
  }
}

void l_LYRCommandHeader::TrackAccelerator(const LYRUnicodeString& keys, const char* how) const {
  const char* tracked = LYRGetEnv("TRACK_HEADER_ACCELERATOR");
  if (!tracked || keys.IsEmpty() || keys != tracked) return;
  printf("%s accelerator set for %s command header, %s.\n", tracked, _id.CastToCharPtr(), how);
}

// Values

const LYRUnicodeString& l_LYRCommandHeader::GetTitle() {
  if (!(_customised & TitleChanged)) Load();
  return _title;
}

void l_LYRCommandHeader::SetTitle(const LYRUnicodeString& title) {
  if (title == _title) return;
  LYRUnicodeString shortHelp;
  if (GetResourceValue("ShortHelp", shortHelp)) _shortHelp = title;
  if (_help == _title) _help = title;
  _title = title;
  _customised |= TitleChanged;
  Announce(LYRCommandHeader::SetTitleEvent());
  if (LYRFrmCustomizeMode) {
    KeepUserValue("AfrCommandsTitles", _id, title);
  } else {
    defaultTitle = title;
  }
}

const LYRUnicodeString& l_LYRCommandHeader::GetUserAlias() {
  if (!(_customised & UserAliasChanged)) Load();
  return _userAlias;
}

void l_LYRCommandHeader::SetUserAlias(const LYRUnicodeString& alias) {
  if (alias == _userAlias) return;
  _userAlias = alias;
  _customised |= UserAliasChanged;
  Announce(LYRCommandHeader::SetUserAliasEvent());
  if (LYRFrmCustomizeMode) {
    KeepUserValue("AfrCommandsUserAliases", _id, alias);
  } else {
    defaultUserAlias = alias;
  }
}

const LYRUnicodeString& l_LYRCommandHeader::GetAccelerator() {
  Load();
  return _accelerator;
}

void l_LYRCommandHeader::SetAccelerator(const LYRUnicodeString& newKeys, const LYRString& workshop) {
  Load();
  TrackAccelerator(_accelerator, "SetAccelerator called");
  const LYRUnicodeString keys = newKeys == kNoAccelerator ? LYRUnicodeString() : newKeys;
  LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  std::set<LYRString> workshops = {workshop};
  if (LYRFrmCustomizeMode) {  // what the user chooses holds wherever the command is declared
    for (const Member& member : _headers) workshops.insert(member.workshop);
  }
  for (const LYRString& one : workshops) {
    if (!_accelerator.IsEmpty()) manager->RemoveAccelerator(one, _id);
    if (!keys.IsEmpty()) manager->AddAccelerator(one, _id, keys);
  }
  _accelerator = keys;
  if (LYRFrmCustomizeMode) {
    KeepUserValue("AfrCommandsAccelerators", _id, keys.IsEmpty() ? kNoAccelerator : LYRString(keys), false);
  } else {
    defaultAccelerator = keys;
  }
  Announce(LYRCommandHeader::SetAcceleratorEvent());
}

l_LYRCommandHeader::IconKind l_LYRCommandHeader::KindOf(int state) { return state & 4 ? Focused : IconKind(state & 3); }

const LYRString& l_LYRCommandHeader::GetIconName(int state) {
  Load();
  return _icons[KindOf(state)];
}

const LYRString& l_LYRCommandHeader::GetDefaultIconName(int state) const {
  return _defaultIcons[state & 4 ? Focused : state & 2 ? Pressed : Normal];
}

void l_LYRCommandHeader::SetIconName(const LYRString& name, int state) {
  const IconKind kind = KindOf(state);
  if (name == _icons[kind]) return;
  _icons[kind] = name;
  _customised |= IconChanged << kind;
  if (!LYRFrmCustomizeMode) {
    _defaultIcons[kind] = name;
  } else if (kind == Normal) {
    KeepUserValue("AfrCommandsIcons", _id, name);
  }
  Announce(LYRCommandHeader::SetIconEvent(), LYRCommandHeader::GetSharedSetIconEventEvt());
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

// These were perhaps set by code before anything was read; that stays.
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
