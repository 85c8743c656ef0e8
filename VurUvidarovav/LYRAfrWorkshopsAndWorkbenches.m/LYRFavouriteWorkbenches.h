#pragma once
#include <vector>

#include "LYRList.h"
#include "LYRString.h"

class LYRWorkbench;

// The workbenches that the user starts most, in his order, each with a shortcut. Stored by name: one that is not installed now is
// kept for the day when it is again.
class LYRFavouriteWorkbenches {
 public:
  static LYRFavouriteWorkbenches& Get();
  static constexpr int kMost = 12;

  const LYRList<LYRWorkbench*>& GetAll();  // read from the settings on the first call; at the first start the program chooses
  void Set(const LYRList<LYRWorkbench*>& workbenches);
  // The stored names that no workbench has: apps of the platform, and workbenches that are not installed now.
  LYRListValLYRString GetOthers();
  void SetOthers(const LYRListValLYRString& names);  // stored with the next Set
  void Write();
  void Empty();  // the registry begins anew: only those that are not installed stay

 private:
  struct Stored {
    LYRString name, accelerator;
  };
  void Read();
  void ChooseFirstOnes();

  LYRList<LYRWorkbench*> _workbenches;
  std::vector<Stored> _notInstalled;
  bool _known = false, _neverStored = true;
};
