#pragma once

#include "LYRCommandHeader.h"

// Opens the properties of the selected objects. In BoxWorkshop it starts the header BoxProperties instead, because the catalog
// Dravo_GlobalConfig has the line "BoxWorkshop.PropertiesOverloadedHeader = BoxProperties".
class LYREditPropertiesHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYREditPropertiesHeader, LYRCommandHeader)
 public:
  LYREditPropertiesHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, int state);
  bool IsBrought() override;
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYREditPropertiesHeader(const LYREditPropertiesHeader& source);

 private:
  void FollowContext();
  void ContextCB(LYRCallbackEvent event, void* context, LYRNotification* n, void* clientData, LYRCallback id);
  void AvailabilityCB(LYRCallbackEvent event, void* header, LYRNotification* n, void* clientData, LYRCallback id);
  void ShowAvailability();

  LYRWeak<LYRCommandHeader> _followed;
};
