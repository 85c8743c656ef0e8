#pragma once

#include "LYRRadioHeader.h"

class LYRCmdContainer;

// A radio header whose items stand for other headers: choosing one starts that header.
class LYRFrmRadioHeader : public LYRRadioHeader {
  LYR_HEADER_KIND(LYRFrmRadioHeader, LYRRadioHeader)
 public:
  explicit LYRFrmRadioHeader(const LYRString& id) : LYRRadioHeader(id) {}

  void BeginItem(const LYRString& headerId);  // removes all items, then adds this one
  void AddItem(const LYRString& headerId);    // without a header of this ID, nothing is added
  void EndItem(const LYRString& headerId) { AddItem(headerId); }
  void RemoveItem(const LYRString& headerId);
  const LYRListValLYRString& GetCmdList() const { return _items; }  // IDs
  LYRString GetSelectedHeader();                                    // ID; empty: none

  // Whether the item's header is available now. Items on the screen do not follow later changes.
  unsigned long GetInitialSensitivity(int item) override;
  LYRCommand* StartCommand() override;  // starts GetSelectedHeader; answers null
  using LYRCommandHeader::StartCommand;

 protected:
  LYRFrmRadioHeader(const LYRFrmRadioHeader& source) = default;

 private:
  virtual bool IsListed(LYRCommandHeader* headerOrNull) const { return headerOrNull != nullptr; }

  LYRListValLYRString _items;
};

// The class of the header "QuickView", whose items are the standard views. AddItem also adds an ID that has no header yet, but
// then the item stays without title and icon.
class LYRFrmNamedViewsRadioHeader : public LYRFrmRadioHeader {
  LYR_HEADER_KIND(LYRFrmNamedViewsRadioHeader, LYRRadioHeader)
 public:
  using LYRFrmRadioHeader::LYRFrmRadioHeader;
  unsigned long GetInitialSensitivity(int item) override { return LYRRadioHeader::GetInitialSensitivity(item); }

 private:
  bool IsListed(LYRCommandHeader*) const override { return true; }
};

// The render styles of the current 3D viewer. Its items on the screen follow the availability of their headers.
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

// Makes the container id + "Ctn", with a starter for each item of the LYRFrmRadioHeader of this ID. Null: there is none.
LYRCmdContainer* LYRAfrCreateRadioHeaderContainer(const LYRString& id);
