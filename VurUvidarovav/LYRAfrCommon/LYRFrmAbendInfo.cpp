/*
 * Keeps a text about the latest commands ready for a crash report. SetCommand adds an entry,
 * UpdateCurrentCommand ties the newest entry to the command object, and UpdateCommandState later
 * finds it by that address. Each change makes the whole text again and registers this object anew.
 * An entry copies the document and workshop that are current at its start, so later changes of
 * these show only in later entries.
 */
#include "LYRFrmAbendInfo.h"

#include <algorithm>

#include "GetNLSMessage.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRIAlias.h"
#include "LYRPathElement.h"

namespace {

constexpr char kCatalog[] = "LYRFrmAbendInfo";
constexpr size_t kCommandsKept = 10;

LYRUnicodeString Describe(const LYRPathElement& path) {
  LYRUnicodeString text;
  for (int i = 1; i <= path.GetSize(); ++i) text += LYRAliasOf(path[i]) + "/";
  return text;
}

LYRUnicodeString DescribeSelection() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const LYRCSO* selection = editor ? editor->GetCSO() : nullptr;
  // Without an editor or a selection nothing is added. Several objects are only counted; a single
  // one is described if it is a path.
  const int count = selection ? selection->GetSize() : 0;
  if (!count) return {};
  LYRUnicodeString text = GetNLSMessage(kCatalog, "Selection");
  if (count > 1) {
    text.Append(count);
    text += GetNLSMessage(kCatalog, "Objects");
  } else if (const auto* path = LYRSysDynamicCast<LYRPathElement>(selection->GetElement(1))) {
    text += Describe(*path);
  }
  return text;
}

}  // namespace

// Registers the object before there is a text; until then Dump answers null.
LYRFrmAbendInfo::LYRFrmAbendInfo() { SetAbendInfo(this); }

LYRFrmAbendInfo* LYRFrmAbendInfo::Get() {
  static auto* info = new LYRFrmAbendInfo;  // never destroyed: the process may fail until its very end
  return info;
}

const char* LYRFrmAbendInfo::Dump() { return _text ? _text->CastToCharPtr() : nullptr; }

void LYRFrmAbendInfo::SetCommand(const LYRUnicodeString& name, const LYRString& id, const LYRString& className,
                                 const LYRString& library) {
  // Makes room first, so the queue never holds more than ten entries.
  if (_entries.size() == kCommandsKept) _entries.pop_front();
  LYRUnicodeString title = name;
  if (!id.IsEmpty()) title += "(ID=" + LYRUnicodeString(id) + ")";
  // The address is null until the command exists. Without a class name the state stays empty, and
  // UpdateText leaves it out.
  _entries.push_back({nullptr, title + DescribeSelection(), className, library, className.IsEmpty() ? "" : "CREATION_FAILED",
                      _document, _workshop});
  UpdateText();
}

void LYRFrmAbendInfo::SetEntering(const char* key, const LYRPathElement& path) {
  SetCommand(GetNLSMessage(kCatalog, key) + Describe(path), "", "", "");
}

// Call it before anything else is noted: it changes the newest entry, whichever that is.
void LYRFrmAbendInfo::UpdateCurrentCommand(void* command) {
  if (_entries.empty()) return;
  _entries.back().command = command;
  _entries.back().state = "ON";
  UpdateText();
}

void LYRFrmAbendInfo::UpdateCommandState(void* command, const LYRString& state) {
  // Searches from the latest: a new command often gets the address of one that has ended.
  const auto entry = std::find_if(_entries.rbegin(), _entries.rend(), [&](const Entry& e) { return e.command == command; });
  // The command may have left the queue already; its change of state is then ignored.
  if (entry == _entries.rend()) return;
  entry->state = state;
  UpdateText();
}

void LYRFrmAbendInfo::SetDocument(const LYRUnicodeString& name) {
  _document = name;
  UpdateText();
}

void LYRFrmAbendInfo::SetWorkshop(const char* workshop, const char* workbench) {
  const LYRString workshopName = workshop, workbenchName = workbench;
  // The title comes from the catalog of the workbench, or of the workshop if there is none.
  // Workshop "A" with workbench "B" gives "A/", the title under "B.Title", and "(ID=B)".
  const LYRString& titled = workbenchName.IsEmpty() ? workshopName : workbenchName;
  _workshop = LYRUnicodeString(workshopName) + "/" + GetNLSMessage(titled, titled + ".Title") + "(ID=" + workbenchName + ")";
  UpdateText();
}

// A crash can come at any moment, so the text that it writes is replaced, never changed in place.
void LYRFrmAbendInfo::UpdateText() {
  LYRString text;
  int number = 0;
  for (const Entry& entry : _entries) {
    ++number;
    // Each value carries the number of its entry: the name of the third one, Pad, becomes
    // "?cmdName[3]=Pad".
    const auto add = [&](const char* label, const LYRString& value) { (text += label).Append(number) += "]=" + value; };
    add("?currentDoc[", LYRString(entry.document));
    add("?currentWs/Wb[", LYRString(entry.workshop));
    add("?cmdName[", LYRString(entry.name));
    if (!entry.className.IsEmpty()) add("?cmdClass[", entry.className);
    if (!entry.library.IsEmpty()) add("?cmdModul[", entry.library);
    if (!entry.state.IsEmpty()) add("?cmdState[", entry.state);
  }
  auto next = std::make_unique<const LYRString>(text);
  // After the swap `next` owns the old text, which therefore lives until the function ends, past
  // the new registration.
  _text.swap(next);
  SetAbendInfo(this);
}
