/*
 * Serves toolbar controls for graphic properties. Two IDs behave as ordinary commands; for the
 * others the toolbar rep comes from the LYRIHeaderGraphicProperties interface of the header, and a
 * start does nothing. Both constructors set the same three availability modes.
 */
#include "LYRHeaderGraphicProperties.h"

#include "LYRAfrAvailabilityMode.h"

LYR_DEFINE_CLASS(LYRHeaderGraphicProperties, LYRCommandHeader)

LYRHeaderGraphicProperties::LYRHeaderGraphicProperties(const LYRString& id) : LYRToolbarOnlyHeader(id, 1) { Prepare(); }
LYRHeaderGraphicProperties::LYRHeaderGraphicProperties(const LYRString& id, const LYRString& library, const LYRString& className,
                                                       void* argument)
    : LYRToolbarOnlyHeader(id, library, className, argument, 1) {
  Prepare();
}

void LYRHeaderGraphicProperties::Prepare() {
  typedef LYRAfrAvailabilityMode Mode;
  for (const unsigned mode : {Mode::Offline, Mode::SmallScale, Mode::LargeScale}) SetAvailability(mode, 1);
}

// The ID alone decides, so the answer is the same when a rep is made and when it is destroyed.
// That way a rep goes back to the side that made it.
bool LYRHeaderGraphicProperties::IsCommand() const {
  const LYRString id = GetID();
  return id == "LYRPainterHdr" || id == "LYRGraphicPropertiesWizardHdr";
}

LYRCommand* LYRHeaderGraphicProperties::StartCommand() { return IsCommand() ? LYRCommandHeader::StartCommand() : nullptr; }

LYRCmdRep* LYRHeaderGraphicProperties::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  if (IsCommand()) return LYRCommandHeader::CreateToolbarRep(starter, parent);
  const LYRIHeaderGraphicProperties_var control = this;
  return control ? control->CreateToolbarRep(starter, parent) : nullptr;
}

void LYRHeaderGraphicProperties::DestroyToolbarRep(LYRCmdStarter* starter) {
  if (IsCommand()) return LYRCommandHeader::DestroyToolbarRep(starter);
  if (const LYRIHeaderGraphicProperties_var control = this) control->DestroyToolbarRep(starter);
}

LYRCommand* LYRHeaderGraphicProperties::InitVidWidget(LYRCommand* father, const LYRString& name) {
  // This asks the interface even for the two command IDs. Without an implementation the result is
  // null.
  const LYRIHeaderGraphicProperties_var control = this;
  return control ? control->InitVidWidget(father, name) : nullptr;
}
