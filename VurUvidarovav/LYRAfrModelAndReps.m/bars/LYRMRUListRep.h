#pragma once

#include "LYRCmdListRep.h"

// The files used last, as numbered items of a menu. A click calls LYRFileMRUHeader::Open.
class LYRMRUListRep : public LYRCmdListRep {
  LYR_CLASS(LYRMRUListRep)
 public:
  LYRMRUListRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

 protected:
  void CreateItems() override;
  void Clicked(LYRDialog* item) override;

 private:
  void MRUModifiedCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};
