#pragma once

#include "LYRBase.h"

class LYRCmdWorkbench;
class LYRCmdWorkshop;

// What the user works on: the current editor, workshop and workbench.
class LYRFrmContext : public LYREventSubscriber {
 public:
  static LYRFrmContext* GetContext() { return nullptr; }  // null before the frame is built

  LYRCmdWorkshop* GetWorkshop() const;
  LYRCmdWorkbench* GetWorkbench() const;
  const LYRString& GetWorkshopName() const;
  const LYRString& GetWorkbenchName() const;
  unsigned GetTransaction() const;  // bits of the setters that run

  void SetWorkbench(LYRCmdWorkbench* workbenchOrNull, LYRCmdWorkshop* workshop);
  void SetWorkbenchName(const LYRString& name);
};
