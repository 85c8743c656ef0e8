#pragma once

#include "LYRDlgMenuItems.h"

class LYRCommandHeader;

// Entries for menus that are not made from the access tree. They show a header as it was when they were made, and start it.
class LYRFrmCheckMenuItem : public LYRDlgCheckItem {
  LYR_CLASS(LYRFrmCheckMenuItem)
 public:
  LYRFrmCheckMenuItem(LYRDialog* menu, LYRCommandHeader& header);  // header has to be an LYRFrmCheckHeader

 private:
  void ToggledCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  LYRString _headerId;
};

class LYRFrmPushMenuItem : public LYRDlgPushItem {
  LYR_CLASS(LYRFrmPushMenuItem)
 public:
  LYRFrmPushMenuItem(LYRDialog* menu, LYRCommandHeader& header);

 private:
  void ChosenCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  LYRString _headerId;
};

// Null: `menu` is null, there is no such header, or the header for a check item is no LYRFrmCheckHeader.
LYRFrmCheckMenuItem* LYRFrmCreateCheckMenuItem(LYRDialog* menu, const LYRString& headerId);
LYRFrmPushMenuItem* LYRFrmCreatePushMenuItem(LYRDialog* menu, const LYRString& headerId);
