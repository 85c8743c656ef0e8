#pragma once

#include "LYRDlgMenuItems.h"

class LYRCommandHeader;

// Entries of a menu that is no part of the access tree. They show a header as it is now, and start it.
class LYRFrmCheckMenuItem : public LYRDlgCheckItem {
  LYR_CLASS(LYRFrmCheckMenuItem)
 public:
  LYRFrmCheckMenuItem(LYRDialog* menu, LYRCommandHeader& header);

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

// Null: no menu, or no such header. The first one wants an LYRFrmCheckHeader.
LYRFrmCheckMenuItem* LYRFrmCreateCheckMenuItem(LYRDialog* menu, const LYRString& headerId);
LYRFrmPushMenuItem* LYRFrmCreatePushMenuItem(LYRDialog* menu, const LYRString& headerId);
