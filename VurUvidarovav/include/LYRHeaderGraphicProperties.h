#pragma once

#include "LYRToolbarOnlyHeader.h"

// Makes the toolbar controls of graphic properties. An add-on extends the class "LYRHeaderGraphicProperties" with it. Only the
// first such extension is asked, and the add-on for parts brings one. GetImpl(0) is the header; its ID tells the property: see
// LYRViewHeaderRows.h.
class LYRIHeaderGraphicProperties : public LYRBaseUnknown {
 public:
  virtual LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) = 0;  // null: nothing shows
  virtual void DestroyToolbarRep(LYRCmdStarter* starter) = 0;                          // may be empty: the starter ends the rep
  virtual LYRCommand* InitVidWidget(LYRCommand* father, const LYRString& name) = 0;    // never called: answer null
};
LYR_INTERFACE(LYRIHeaderGraphicProperties)

// The header of a graphic property. It starts no command, unless its ID is "LYRPainterHdr" or "LYRGraphicPropertiesWizardHdr".
class LYRHeaderGraphicProperties : public LYRToolbarOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRHeaderGraphicProperties, LYRCommandHeader)
 public:
  explicit LYRHeaderGraphicProperties(const LYRString& id);
  LYRHeaderGraphicProperties(const LYRString& id, const LYRString& library, const LYRString& className, void* argument);

  LYRCommand* InitVidWidget(LYRCommand* father, const LYRString& name);
  bool IsBrought() override { return IsCommand() && LYRCommandHeader::IsBrought(); }
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyToolbarRep(LYRCmdStarter* starter) override;
  bool HasOwnControl() const override { return !IsCommand(); }

 private:
  void Prepare();
  bool IsCommand() const;
};
