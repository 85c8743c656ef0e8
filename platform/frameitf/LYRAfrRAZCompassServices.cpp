/*
 * Has compasses made by the function that an add-on registers, and notes in LYRFrameitfState for
 * which window each was made. New entries go to the end of the list, so both look-ups take the end
 * as the newest.
 */
#include "LYRAfrRAZCompassServices.h"

#include <algorithm>

#include "LYRFrameitfState.h"

namespace {

// The frame's window is only declared here. A component has the same address whatever its pointer type.
LYRBaseUnknown* AsComponent(LYRFrmWindow* window) { return static_cast<LYRBaseUnknown*>(static_cast<void*>(window)); }

}  // namespace

void LYRAfrRAZCompassServices::SetMaker(LYRAfrCompassMaker maker) { LYRFrameitfState::Get().compassMaker = maker; }

int LYRAfrRAZCompassServices::IsCompassVID() { return LYRFrameitfState::Get().compassMaker != nullptr; }

LYRIAfrVIDCompass* LYRAfrRAZCompassServices::CreateRAZCompass(LYRFrmWindow* window, LYRVizViewer* viewer, const char* name,
                                                              LYRCSO* selection, LYRBaseUnknown* filter, int zero) {
  LYRFrameitfState& state = LYRFrameitfState::Get();
  if (!state.compassMaker) return nullptr;
  LYRIAfrVIDCompass* compass = state.compassMaker(window, viewer, name, selection, filter, zero);
  if (!compass) return nullptr;
  // Entries whose window or compass has died are dropped only here, so the look-ups below must
  // expect dead ones.
  std::erase_if(state.compasses, [](const LYRFrameitfState::Compass& old) { return !old.window.Get() || !old.compass.Get(); });
  state.compasses.push_back({AsComponent(window), compass});
  return compass;
}

LYRBaseUnknown* LYRAfrRAZCompassServices::GetCompassFrom(LYRFrmWindow* window) {
  const auto& all = LYRFrameitfState::Get().compasses;
  // Searches from the newest entry back. A dead compass is passed over, so an older one that still
  // lives in the same window is found.
  auto found = std::find_if(all.rbegin(), all.rend(), [&](const LYRFrameitfState::Compass& one) {
    return one.window.Get() == AsComponent(window) && one.compass.Get();
  });
  // An entry whose window has died answers null and would match a null window, hence the test of
  // window.
  return window && found != all.rend() ? found->compass.Get() : nullptr;
}

LYRBaseUnknown* LYRAfrRAZCompassServices::GetCurrentCompass() {
  const auto& all = LYRFrameitfState::Get().compasses;
  return all.empty() ? nullptr : all.back().compass.Get();
}
