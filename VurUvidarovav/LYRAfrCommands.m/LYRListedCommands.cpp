#include "LYRListedCommands.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstring>
#include <functional>
#include <set>
#include <string_view>
#include <vector>

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRWorkbench.h"

namespace {

// False for a header that only gives a menu or section its title and icon.
bool StartsSomething(LYRCommandHeader& header) {
  return !header.GetClass().IsEmpty() || !header.GetName().IsEmpty() || strcmp(header.IsA(), "LYRCommandHeader") != 0;
}

// An add-on that manages macros may leave some out. It is told which macro is the first one: `first` is 1 only for that.
bool IsOffered(LYRCommandHeader& header, const LYRUnicodeString& macros, int& first) {
  if (header.GetClass() == "LYRAfrGenericCefCtxCmd") return false;  // an entry in the menu of a web page
  if (header.IsAKindOf("LYRAfrBottomToolbarHeader")) return false;  // a field, whose control may not have been made yet
  if (!header.GetVisibility() || !StartsSomething(header) || !header.IsBrought()) return false;
  if (macros.IsEmpty() || header.GetCategory2() != macros) return true;
  const LYRIAfrCustomize_var manager = l_LYRApplicationFrame::GetFrame();
  return manager && SUCCEEDED(manager->MacroQuery(header.GetID(), std::exchange(first, 0)));
}

// Two headers with the same title are one command when they start the same thing or have the same help.
class Seen {
 public:
  bool Add(LYRCommandHeader& header) {
    char address[32] = "";
    if (header.GetPtrArgument()) std::snprintf(address, sizeof address, "%p", header.GetPtrArgument());
    const LYRUnicodeString argument = *address ? LYRUnicodeString(address) : LYRUnicodeString(header.GetArgument());
    const LYRUnicodeString identity = argument + header.GetName() + header.GetClass() + header.GetTitle();
    const LYRUnicodeString help = header.GetDialogLongHelp() + header.GetTitle();
    if (_identities.contains(identity) || _helps.contains(help)) return false;  // later headers are not compared with this one
    _identities.insert(identity);
    _helps.insert(help);
    return true;
  }

 private:
  std::set<LYRUnicodeString> _identities, _helps;
};

// Prints the headers that Seen has left out, while the variable LYRCommandHeaderDuplicates is set.
class DuplicatesTrace {
 public:
  DuplicatesTrace() {
    if (_on) std::printf("\n---> Tracking command headers with same title :\n");
  }
  ~DuplicatesTrace() {
    if (_on) std::printf("\nEnd of tracking <---\n");
  }
  void Add(LYRCommandHeader& header) {
    if (_on && !std::exchange(_listing, true)) std::printf("\nTitle : %s\n    IDs : ", header.GetTitle().ConvertToChar());
    if (_on) std::printf("%s ; ", header.GetID());
  }
  void EndRow() { _listing = false; }

 private:
  const bool _on = LYRGetEnv("LYRCommandHeaderDuplicates");
  bool _listing = false;
};

// Accented letters and what they match without accents. Folded has made them small before.
struct Accents {
  const char* language;
  std::vector<std::pair<const char*, const char*>> plain;
};
const Accents kAccents[] = {
    {"French",
     {{"à", "a"},
      {"â", "a"},
      {"ä", "a"},
      {"ç", "c"},
      {"é", "e"},
      {"è", "e"},
      {"ê", "e"},
      {"ë", "e"},
      {"î", "i"},
      {"ï", "i"},
      {"ô", "o"},
      {"ö", "o"},
      {"û", "u"},
      {"ù", "u"},
      {"ü", "u"},
      {"ÿ", "y"},
      {"æ", "ae"},
      {"œ", "oe"}}},
    {"Italian", {{"à", "a"}, {"è", "e"}, {"é", "e"}, {"ì", "i"}, {"ò", "o"}, {"ù", "u"}}},
    {"Spanish", {{"á", "a"}, {"é", "e"}, {"í", "i"}, {"ó", "o"}, {"ú", "u"}, {"ü", "u"}, {"ñ", "n"}}},
    {"German", {{"ä", "ae"}, {"ö", "oe"}, {"ü", "ue"}, {"ß", "ss"}}},
    {"Russian", {{"ё", "е"}}},
};

LYRUnicodeString Folded(const LYRUnicodeString& text) {
  LYRUnicodeString folded = text.Strip();
  folded.ToLower();
  const LYRString language = GetUserInterfaceLanguageName();
  for (const Accents& accents : kAccents) {
    if (language != accents.language) continue;
    for (const auto& [accented, plain] : accents.plain) folded.ReplaceSubString(accented, plain);
  }
  return folded;
}

}  // namespace

LYRListValLYRString LYRListedCommands::Collect(unsigned char load) {
  const LYRUnicodeString macros = GetNLSMessage("LYRDnDCustomize", "Macros.Category.Title");
  std::vector<LYRCommandHeader*> headers;
  int firstMacro = 1;
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (LYRCmdWorkshop* workshop = load && context ? context->GetWorkshop() : nullptr) workshop->LoadWorkbenches();
  const int count = LYRCommandHeader::GetHeaderCount(0);
  for (int position = 1; position <= count; ++position) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(position);
    if (header && IsOffered(*header, macros, firstMacro) && !header->GetTitle().IsEmpty()) headers.push_back(header);
  }
  // Seen leaves out all but the first of equal commands, so a header with a shortcut comes first: it is the one in the menus.
  const auto hasNoKeys = [](const LYRCommandHeader* header) { return header->GetDefaultAccelerator().IsEmpty(); };
  std::stable_sort(headers.begin(), headers.end(), [&](auto* a, auto* b) {
    return a->GetTitle() == b->GetTitle() ? hasNoKeys(a) < hasNoKeys(b) : a->GetTitle() < b->GetTitle();
  });

  LYRListValLYRString ids;
  Seen seen;
  DuplicatesTrace duplicates;
  for (LYRCommandHeader* header : headers) {
    if (seen.Add(*header)) {
      ids.Append(header->GetID());
      duplicates.EndRow();
    } else {
      duplicates.Add(*header);
    }
  }
  return ids;
}

LYRListValLYRUnicodeString LYRListedCommands::GetProposals() {
  LYRListValLYRUnicodeString titles;
  for (const LYRString& id : Collect()) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
    if (header && header->IsAvailable()) titles.Append(header->GetTitle());
  }
  for (LYRWorkbench* workbench : LYRWorkbench::GetWorkbenches())
    if (!titles.Locate(workbench->GetTitle())) titles.Append(workbench->GetTitle());
  std::ranges::stable_sort(titles, std::less<>(), &WithoutDots);
  std::ranges::stable_partition(titles, std::not_fn(&NeedsWholeName));
  return titles;
}

bool LYRListedCommands::NeedsWholeName(const LYRUnicodeString& title) {
  return std::ranges::any_of(std::array{"EmptyUndoRedoStacks", "FileCloseNoSave"}, [&](const char* id) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
    return header && title == header->GetTitle();
  });
}

LYRUnicodeString LYRListedCommands::WithoutDots(const LYRUnicodeString& title) {
  int end = title.GetLengthInChar();
  while (end > 0 && title[end - 1] == '.') --end;
  return title.SubString(0, end);
}

bool LYRListedCommands::Matches(const LYRUnicodeString& text, const LYRUnicodeString& search) {
  return Folded(text).SearchSubString(Folded(search)) >= 0;
}

bool LYRListedCommands::Begins(const LYRUnicodeString& text, const LYRUnicodeString& search) {
  return Folded(text).SearchSubString(Folded(search)) == 0;
}
