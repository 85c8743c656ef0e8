/*
 * Holds modes to turn on in _activate and modes to turn off in _disable; a mode in neither list is
 * left as the header has it. The value can be made from a bit mask or from a text such as
 * "Normal=YES Offline=NO", written back as text, and applied to a header. kModes drives the mask
 * and text conversions, so a mode must stand there to take part in them.
 */
#include "LYRAfrAvailabilityMode.h"

#include "LYRChecks.h"
#include "LYRCommandHeader.h"
#include "LYRSYPValues.h"

namespace {
struct ModeName {
  const char* name;
  unsigned mode;
};
#define MODE(X) \
  { #X, LYRAfrAvailabilityMode::X }
constexpr ModeName kModes[] = {  // in the order in which they are written
    MODE(Normal),
    MODE(CommandSet),
    MODE(Editability),
    MODE(SmallScale),
    MODE(LargeScale),
    MODE(ExtraLargeScale),
    MODE(Offline),
    MODE(ReviewMode),
    MODE(CoReviewLeader),
    MODE(CoReviewObserver),
    MODE(AsyncTask),
    MODE(RAZTimeMachine),
    MODE(Debug),
    MODE(Play),
    MODE(RQMCentral),
    MODE(UWP),
    MODE(NRE),
    MODE(SimExp),
    MODE(ImportPreview),
    MODE(ProductExplore),
    MODE(LocationPlanView),
    MODE(SchematicView)};
#undef MODE
}  // namespace

LYRAfrAvailabilityMode::LYRAfrAvailabilityMode(unsigned mask) {
  // Puts each mode of kModes in exactly one list, so a mask decides on all of them, while a text
  // may leave some open.
  for (const auto& [name, mode] : kModes) (mask & mode ? _activate : _disable).Append(int(mode));
}

bool LYRAfrAvailabilityMode::operator==(const LYRAfrAvailabilityMode& other) const {
  return _activate == other._activate && _disable == other._disable;
}

void LYRAfrAvailabilityMode::ApplyAvailabilities(LYRCommandHeader* header) const {
  if (!LYR_CHECK(header, "i_pHeader")) return;
  for (int mode : _activate) header->SetAvailability(unsigned(mode), 1);
  for (int mode : _disable) header->SetAvailability(unsigned(mode), 0);
}

void LYRAfrAvailabilityMode::SerializeToString(LYRUnicodeString& text) const {
  text = "";
  for (const auto& [name, mode] : kModes) {
    // Were a mode in both lists, it would be written as YES.
    const bool on = _activate.Locate(int(mode));
    if (!on && !_disable.Locate(int(mode))) continue;
    if (!text.IsEmpty()) text += " ";
    text += name;
    text += on ? "=YES" : "=NO";
  }
}

LYRSYPFactoryResult LYRSYPLYRAfrAvailabilityModeFactory(const LYRUnicodeString& text) {
  LYRListValLYRUnicodeString names, values;
  ParseAttributeString(text, " ", names, values);
  if (names.Size() != values.Size()) return {nullptr, 3, ""};

  LYRAfrAvailabilityMode result;
  for (int i = 1; i <= names.Size(); ++i) {
    for (const auto& [name, mode] : kModes) {
      // Unknown names, and values other than YES and NO, are skipped without an error; only
      // unequal numbers of names and values fail.
      if (names[i] != name) continue;
      if (values[i] == "YES") result.AddModeToActivate(mode);
      if (values[i] == "NO") result.AddModeToDisable(mode);
    }
  }
  return {LYRBox(result), 0, ""};
}

HRESULT LYRSYPLYRAfrAvailabilityModeSerializer(const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
  LYRAfrAvailabilityMode mode;
  if (FAILED(LYRUnbox(value, mode))) return E_FAIL;
  mode.SerializeToString(text);
  return S_OK;
}
LYRSYP_VALUEFACTORY(LYRAfrAvailabilityMode)
