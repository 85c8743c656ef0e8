/*
 * Keeps a table of named numbers that decide which user interface features appear. The table lives
 * in LYRFrameitfState. The first access that finds it empty fills it from kLevels, then applies
 * the environment variable LYRAfrLevels. Switches and, outside a replay, record versions are
 * worked out from the same look-up at each call, so a changed level shows in the next answer.
 */
#include "LYRAfrLevels.h"

#include <algorithm>
#include <charconv>
#include <climits>

#include "LYRAfrRAZBarData.h"
#include "LYREnvironment.h"
#include "LYRFrameitfState.h"
#include "LYRRecord.h"

namespace {

// Stays unresolved in the table, so that LYRAfrGetLevel works it out at each look-up and follows a
// later change of "Look". The row "Look" itself must hold a plain number, or that look-up would
// call itself without end.
constexpr int kByLook = INT_MIN;  // 0 with look 0, else 1

// The levels of an ordinary session. Mostly the newest behaviour. A level is 0 where the newest behaviour needs an add-on that
// does not exist here: without it menus, New and Save or the way to a command would be missing.
struct LevelRow {
  const char* name;
  int value;
};
constexpr LevelRow kLevels[] = {
    // Levers
    {"Look", 0},
    {"ZNY_PRJ_LA_ISACTIVE_Q3Signature", kByLook},
    {"LYRSYPProject_PLAYER_AB", 0},
    {"LYRSYPProject_ActionBar_V3_NoVersionning", 0},
    {"LYRSYPProject_AFR_APPOPTIONS_CID", 0},
    {"ImmersiveFrame", 0},
    {"MobileSource", 0},
    {"UniversalSearch", 0},
    {"VORNADR5", 1},
    {"MenuDebug", 0},
    // Activations: what a switch that is on answers
    {"LYRAfrKorvaneAuthorizedPWVS", 1},
    {"LYRAfrKorvaneAuthorizedPWVSForCtxBar", 1},
    {"EnableSearchInPWV", 1},
    // Levels
    {"LYRAfrMenuRemoval", 0},
    {"LYRAfrMenuRemovalVersioning2", 1},
    {"InsertObjetRemoveFromMenu", 0},
    {"AfrPropagateToSave", 0},
    {"AfrNoMoreMenuEntries", 0},
    {"LegacyMenuFromFixedSectionToTools", 0},
    {"AFR_NEW_MYAPPLIST_VERSION", 0},
    {"LYRAfrActivateeAppsManagementV2", 0},
    {"ActionBarV2", kByLook},
    {"AfrEditObject", 1},
    {"NewInfraCtxMenu", kByLook},
    {"StatusBarVisibilityVersioning", 1},
    {"GraphicPropertiesVersioning", 1},
    {"ActionBarConvergence", 1},
    {"SelectInAppMode", 1},
    {"FilterVarientsInAppMode", 1},
    {"AfrToolLinePanelForSearchVersioning", 1},
    {"RAZBarAuthoringRemoval", 1},
    {"IR366045_customizeAddCmd", 1},
    {"AfrNoMoreLoadWorkbenches", 1},
    {"AfrCmdHeaderRepeat", 1},
    {"AFR_NEW_ACTIVEOBJECT_VERSION", 1},
    {"SetInitialWorkbench", 1},
    {"AFR_NEW_MARKETLIST_VERSION", 1},
    {"AfrResizeRecordCIDFrame", 1},
    {"BuildingBarNotDisplayInRecordMode", 1},
    {"DistinctionActivationCreationWindowCounter", 1},
    {"AfrFrmChooserKorv", 1},
    {"ZoomAreaChangedInFlyOut", 1},
    {"ProjTypeBehaviourVersion", 2},
    {"LYRProjectionTypeHeader", 1},
    {"LYRTreeManipulationOnContext", 1},
    // Record versions
    {"AFR_HEADER_WITHOUT_TITLE", 1},
    {"MePref_VARActivation", 1},
    {"LYRAfrSignatureBarNotAnAddinDeactivated", 1},
    {"AFR_useAddRepCanRep", 1},
    {"CXTWKBNAMEUPDATE", 1},
    {"AFR_TAB_NAME", 1},
    {"AFR_WINDOW_NB_UNINIT", 1},
    {"COMPASS_REORGANIZATION", 1},
    {"MigrationToDecl3LvlCascade", 2},
};

// The whole text has to be a decimal integer in the range of int: "12" and "-3" pass, while "", "
// 1", "+1" and "12a" fail. "12a" still leaves 12 in value, so test the answer before using it.
bool ReadsAsNumber(std::string_view text, int& value) {
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return error == std::errc() && end == text.data() + text.size();
}

// "Look=1;NewInfraCtxMenu=0". An entry without a name or a number is passed over.
void ReadOverrides(std::string_view text, LYRFrameitfState& state) {
  while (!text.empty()) {
    std::string_view entry = text.substr(0, text.find(';'));
    // The last entry has no ';' after it, so min keeps the cut inside the text: "A=1;B=2" loses 4
    // characters, then 3, and the loop ends.
    text.remove_prefix(std::min(text.size(), entry.size() + 1));
    size_t equals = entry.find('=');
    int value = 0;
    if (equals == 0 || equals == std::string_view::npos || !ReadsAsNumber(entry.substr(equals + 1), value)) continue;
    // Assigns, unlike the emplace that loads kLevels: an entry replaces the built-in row, the
    // later of two equal names wins, and a new name is added.
    state.levels[std::string(entry.substr(0, equals))] = value;
  }
}

LYRFrameitfState& StateWithLevels() {
  LYRFrameitfState& state = LYRFrameitfState::Get();
  // Empty means not yet filled, so after LYRResetFrameitf the next question loads the rows and
  // reads the environment again.
  if (state.levels.empty()) {
    for (const LevelRow& row : kLevels) state.levels.emplace(row.name, row.value);
    if (const char* overrides = LYRGetEnv("LYRAfrLevels")) ReadOverrides(overrides, state);
  }
  return state;
}

}  // namespace

LYRFrameitfState& LYRFrameitfState::Get() {
  // Never deleted, so code that runs while the process ends can still reach the state.
  static LYRFrameitfState* state = new LYRFrameitfState;
  return *state;
}

// Assigns into the existing object, so references from Get stay valid. The members of
// LYRAfrRAZBarData lie outside that object and have to be reset one by one.
void LYRResetFrameitf() {
  LYRFrameitfState::Get() = LYRFrameitfState();
  LYRAfrRAZBarData::_pRAZBarViewer = nullptr;
  LYRAfrRAZBarData::_TopBarActivated = 0;
  LYRAfrRAZBarData::_pWndGroupAppMode = LYRAfrRAZBarData::_pWndGroupPropMode = nullptr;
}

int LYRAfrGetLevel(const char* name, int otherwise) {
  const auto& levels = StateWithLevels().levels;
  auto row = levels.find(std::string_view(name));
  if (row == levels.end()) return otherwise;
  // With look 2, "ActionBarV2" answers 1, not 2: the look is only compared with 0.
  return row->second == kByLook ? LYRAfrGetLook() != 0 : row->second;
}

// Goes through StateWithLevels so that the rows are loaded first. Writing into an empty table
// would make it look filled, and the built-in levels would never arrive.
void LYRAfrSetLevel(const char* name, int value) { StateWithLevels().levels[name] = value; }

int LYRAfrSwitchLevel(const char* variable, const char* activation) {
  // With both looks at once the menu bar stays, with its entries.
  bool menuBarStays = LYRAfrGetLook() == 2 && std::string_view(variable) == "LYRAfrMenuRemoval";
  // The lever follows the look, so it is 0 or 1 unless an override or LYRAfrSetLevel gave it
  // another number. From 2 on it beats the environment variable; 1 counts only when the variable
  // is unset. A menu bar that stays sets it to 0, but the variable can still remove the bar with
  // "1".
  int lever = menuBarStays ? 0 : LYRAfrGetLevel("ZNY_PRJ_LA_ISACTIVE_Q3Signature");
  const char* text = LYRGetEnv(variable);
  int number = 0;
  bool on = lever >= 2 || (text ? ReadsAsNumber(text, number) && number == 1 : lever == 1);
  return on ? LYRAfrGetLevel(activation, 1) : 0;
}

bool IsNewRecordVersion(const char* name, int level) {
  LYRRecord* record = LYRRecord::GetMain();
  // Replay is tested first and reads only the record, so the levels of this session cannot change
  // how an old record runs.
  if (record->IsReplay()) return record->GetSoftwareRecordLevel(name) >= level;
  // Passing level as the fallback makes an unknown feature count as new enough. During capture
  // that same number is noted, so a replay of the record finds it.
  int current = LYRAfrGetLevel(name, level);
  if (record->IsCapture()) record->SetSoftwareRecordLevel(name, current);
  return current >= level;
}
