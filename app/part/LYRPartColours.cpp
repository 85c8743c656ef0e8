/*
 * Turns a colour into an icon name and keeps the one shared setting for the colour of new boxes,
 * which the command at the end switches.
 */
#include "LYRPartColours.h"

#include <cstdio>

#include "LYRCommand.h"

LYR_DEFINE_CLASS(LYRPartNewColour, LYREventSubscriber)
LYR_DEFINE_EVENT(LYRPartNewColour, Changed)

LYRString LYRPartGetColourIcon(uint32_t colour) {
  char name[] = "#rrggbb";
  // The mask keeps the number to six digits, so the text just fits: 0x8090A0 gives "#8090a0".
  snprintf(name, sizeof name, "#%06x", colour & 0xFFFFFF);
  return name;
}

LYRPartNewColour& LYRPartNewColour::Get() {
  // Made at the first call and never deleted, so references and subscriptions to it stay valid.
  static auto* const one = new LYRPartNewColour;
  return *one;
}

void LYRPartNewColour::SetOn(bool on) {
  _on = on;
  Announce(Changed());
}

namespace {

class LYRCmdDefaultVPActivation : public LYRCommand {  // switches LYRPartNewColour. 1: on; 0 or null: off
  LYR_CLASS(LYRCmdDefaultVPActivation)
 public:
  explicit LYRCmdDefaultVPActivation(int* on) : LYRCommand(nullptr, ClassName()) {
    // The constructor does all the work, so the command asks for its end at once.
    RequestDelayedDestruction();
    LYRPartNewColour::Get().SetOn(on && *on);
  }
};
LYR_DEFINE_CLASS(LYRCmdDefaultVPActivation, LYRCommand)
LYR_CREATOR(LYRCmdDefaultVPActivation, int*)

}  // namespace
