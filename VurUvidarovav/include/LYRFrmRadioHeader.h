#pragma once

#include "LYRRadioHeader.h"

class LYRCmdContainer;

// A radio header whose items stand for other headers: choosing one starts that header.
class LYRFrmRadioHeader : public LYRRadioHeader {
  LYR_HEADER_KIND(LYRFrmRadioHeader, LYRRadioHeader)
 public:
  explicit LYRFrmRadioHeader(const LYRString& id) : LYRRadioHeader(id) {}

  void BeginItem(const LYRString& headerId);  // the first one; those before go
  void AddItem(const LYRString& headerId);    // unknown: it is left out
  void EndItem(const LYRString& headerId) { AddItem(headerId); }
  void RemoveItem(const LYRString& headerId);
  const LYRListValLYRString& GetCmdList() const { return _items; }  // IDs
  LYRString GetSelectedHeader();

  unsigned long GetInitialSensitivity(int item) override;  // as its header is available
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRFrmRadioHeader(const LYRFrmRadioHeader& source) = default;

 private:
  virtual bool IsListed(LYRCommandHeader* headerOrNull) const { return headerOrNull != nullptr; }

  LYRListValLYRString _items;
};

// The items are named views, which come and go. One may be listed before it has a header.
class LYRFrmNamedViewsRadioHeader : public LYRFrmRadioHeader {
  LYR_HEADER_KIND(LYRFrmNamedViewsRadioHeader, LYRRadioHeader)
 public:
  using LYRFrmRadioHeader::LYRFrmRadioHeader;
  unsigned long GetInitialSensitivity(int item) override { return LYRRadioHeader::GetInitialSensitivity(item); }

 private:
  bool IsListed(LYRCommandHeader*) const override { return true; }
};

// The render styles of the current 3D viewer. Items follow the availability of their headers.
class LYRVisuModeHeader : public LYRFrmRadioHeader {
  LYR_HEADER_KIND(LYRVisuModeHeader, LYRFrmRadioHeader)
 public:
  using LYRFrmRadioHeader::LYRFrmRadioHeader;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;

 protected:
  void DoShow() override;

 private:
  void AvailabilityCB(LYRCallbackEvent event, void* header, LYRNotification* n, void* clientData, LYRCallback id);
};

// A container named after a radio header and "Ctn", with a starter for each of its items. Null: no such header.
LYRCmdContainer* LYRAfrCreateRadioHeaderContainer(const LYRString& id);
