/*
 * Keeps one compass for an add-on and hands it out for levels below 2. The first compass stays
 * until it is taken away, destroyed or gone by itself.
 */
#include "LYRFrmCompassCommand.h"

LYR_DEFINE_CLASS(LYRFrmCompassCommand, LYRCommand)

LYRFrmCompassCommand::LYRFrmCompassCommand(LYRCommand* editor) : LYRCommand(editor, "CompassCommand") {}

void LYRFrmCompassCommand::SetCompass(LYRBaseUnknown* compass, int level) {
  if (level > 1) return;
  if (level == -1 && !compass) {
    _compass = nullptr;
  } else if (!_compass) {
    _compass = compass;
  }
}

LYRBaseUnknown* LYRFrmCompassCommand::GetCompass(int level) const { return level < 2 ? _compass.Get() : nullptr; }

void LYRFrmCompassCommand::DestroyCompass() {
  static LYRTrace trace("MANIPLIN");
  trace.PutLine("LYRFrmCompassCommand::DestroyCompass()");
  // The reference is emptied first, so GetCompass no longer answers a compass that is being
  // cancelled.
  auto* compass = LYRSysDynamicCast<LYRCommand>(std::exchange(_compass, nullptr).Get());
  if (!compass) return;
  compass->Cancel(nullptr, nullptr);
  compass->RequestDelayedDestruction();
}
