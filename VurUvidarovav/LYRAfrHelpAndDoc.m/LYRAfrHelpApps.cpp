/*
 * Turns the user's apps into parameters for a documentation address. The two Push functions
 * collect app IDs from JSON and XML into the shared State, and LYRAfrGetHelpAppParameters packs
 * those from the JSON into text; those from the XML serve the trace only. The text is built once,
 * so apps have to be pushed before it is first asked for, or they stay out until the reset hook
 * empties State.
 */
#include <optional>

#include "LYRAfrHelpServices.h"
#include "LYRAfrTraces.h"
#include "LYRDeclarUIParser.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRReset.h"

namespace {

// The apps that the documentation knows go into an address as one bit each, in the order of these files: one code a line.
struct KnownApps {
  const char *file, *parameter;
};
constexpr KnownApps kKnown[] = {{"HelpAggregateApps.txt", "&ZoVozeAgg="},
                                {"HelpNativeApps.txt", "&ZoVozeNat="},
                                {"HelpWebApps.txt", "&ZoVozeWeb="},
                                {"HelpWidgetApps.txt", "&ZoVozeWid="}};
constexpr int kMostOthers = 50;

struct State {
  LYRListValLYRString userApps, compassApps;
  std::optional<LYRListValLYRString> known[std::size(kKnown)];
  std::optional<LYRUnicodeString> parameters;
};
State& Apps() {
  // Never deleted, so it can still be used while static objects are being destroyed.
  static auto* const state = new State;
  return *state;
}
LYRResetHook forget([] { Apps() = State(); });

const LYRListValLYRString& Codes(int list) {
  std::optional<LYRListValLYRString>& codes = Apps().known[list];
  if (!codes) codes = LYRReadNames(LYRFindPath(kKnown[list].file, LYRDeclarUIParser::GetApplicationFramePath()));
  return *codes;
}

// Locate counts from 1 and answers 0 for none, so this gives the bit's position from 0, or -1.
int Find(int list, const LYRString& app) { return Codes(list).Locate(app) - 1; }

// Four flags a digit, the first one worth most.
LYRString Pack(const LYRString& flags) {
  LYRString packed = "x";
  for (int i = 0; i < flags.GetLengthInChar(); i += 4) {
    int digit = 0;
    for (int bit = 0; bit < 4; ++bit) digit = digit * 2 + (flags[i + bit] == '1');
    packed += LYRString::BuildFromNum(digit, "%x");
  }
  return packed;
}

void Keep(LYRListValLYRString& apps, const LYRUnicodeString& text) {
  const LYRString id(text);
  const int ending = id.SearchSubString("_AP");
  // "ABC_AP" passes: the ending is found at 3, and 6 - 3 is 3. Without the test for a negative
  // result, a search that answers -1 would fit every ID of two characters, as 2 - 3 is -1 too.
  const bool isApp = (ending >= 0 && ending == id.GetLengthInChar() - 3) || id.SearchSubString("MAP-") == 0;
  if (isApp && !apps.Locate(id)) apps.Append(id);
}

// The text between two marks from `position` on, which moves behind the second one. False: there is none any more.
bool Between(const LYRUnicodeString& text, const char* begin, const char* end, int& position, LYRUnicodeString& found) {
  const int first = text.SearchSubString(begin, position);
  const int start = first + LYRString(begin).GetLengthInChar();
  const int last = first < 0 ? -1 : text.SearchSubString(end, start);
  // `position` and `found` stay as they were when a mark is missing.
  if (last < 0) return false;
  found = text.SubString(start, last - start);
  position = last + LYRString(end).GetLengthInChar();
  return true;
}

void TraceApps() {
  if (!LYRAfrHelpTrace.IsActive()) return;
  const State& apps = Apps();
  for (const LYRString& id : apps.compassApps)
    LYRAfrHelpTrace.Print("%s %s\n", apps.userApps.Locate(id) ? " commonApps:" : " compassOnlyApps:", id.CastToCharPtr());
  for (const LYRString& id : apps.userApps)
    if (!apps.compassApps.Locate(id)) LYRAfrHelpTrace.Print(" appsForUserOnlyApps: %s\n", id.CastToCharPtr());
}

LYRUnicodeString BuildParameters(const LYRListValLYRString& apps) {
  LYRString flags[std::size(kKnown)], others;
  int otherCount = 0;
  for (const LYRString& app : apps) {
    // The first list that has the app wins. The position stays negative only when all lists have
    // been tried.
    int list = 0, position = -1;
    while (list < int(std::size(kKnown)) && (position = Find(list, app)) < 0) ++list;
    if (position < 0) {
      // Apps beyond the limit are counted but left out.
      if (++otherCount <= kMostOthers) others += (otherCount > 1 ? "," : "") + app;
      continue;
    }
    // The flags are made with the first app found in a list, so a list without any adds no
    // parameter to the address.
    if (flags[list].IsEmpty())
      for (int i = Codes(list).Size(); i > 0; --i) flags[list] += "0";
    flags[list].Remove(position, 1).Insert(position, "1");
  }
  LYRUnicodeString text;
  for (size_t list = 0; list < std::size(kKnown); ++list)
    if (!flags[list].IsEmpty()) text += kKnown[list].parameter + Pack(flags[list]);
  if (otherCount) text += "&ZoVoze=" + others;
  return text;
}

}  // namespace

int FindAggregateApp(const LYRString& app) { return Find(0, app); }
int FindNativeApp(const LYRString& app) { return Find(1, app); }
int FindWebApp(const LYRString& app) { return Find(2, app); }
int FindWidgetApp(const LYRString& app) { return Find(3, app); }

HRESULT LYRAfrHelpPushAppJsonContent(const LYRUnicodeString& json) {
  LYRUnicodeString id;
  // Only this exact spelling is found, without blanks around the colon.
  for (int position = 0; Between(json, "\"id\":\"", "\"", position, id);) Keep(Apps().userApps, id);
  return S_OK;
}

HRESULT LYRAfrHelpPushAppXmlContent(const LYRUnicodeString& xml) {
  LYRUnicodeString app, id;
  for (int position = 0; Between(xml, "<app>", "</app>", position, app);) {
    int inside = 0;
    // Only the first ID in each app element counts, and an element without one is passed over.
    if (Between(app, "<id>", "</id>", inside, id)) Keep(Apps().compassApps, id);
  }
  return S_OK;
}

const LYRUnicodeString& LYRAfrGetHelpAppParameters() {
  std::optional<LYRUnicodeString>& parameters = Apps().parameters;
  if (!parameters) {
    TraceApps();
    const char* test = LYRGetEnv("LYRAfrHelpZoVozeTest");
    // The caller gets a reference into State, which is good only until the next reset.
    if (!test) return parameters.emplace(BuildParameters(Apps().userApps));
    LYRListValLYRString apps;
    // These names take the place of the user's apps and do not go through Keep, so they need
    // neither the ending nor the beginning that it asks for.
    for (const LYRUnicodeString& app : LYRGetMembers(test, ",")) apps.Append(LYRString(app));
    parameters = BuildParameters(apps) + "&TestZoVoze=1";
  }
  return *parameters;
}
