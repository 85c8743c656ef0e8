#pragma once
#include <vector>

#include "LYRList.h"
#include "LYRString.h"

class LYRWorkbench;

// The workbenches that the user starts most, in his order, each with a shortcut; the compass shows them, too. Stored by name: one
// that is not installed now is kept for the day when it is again. As long as the user has not changed them, the program chooses,
// and nothing is stored.
class LYRFavouriteWorkbenches {
 public:
  static LYRFavouriteWorkbenches& Get();
  static constexpr int kMost = 12;

  const LYRList<LYRWorkbench*>& GetAll();  // read from the settings on the first call
  void Set(const LYRList<LYRWorkbench*>& workbenches);
  // The names that no workbench has: apps of the platform, and workbenches that are not installed now.
  LYRListValLYRString GetOthers();
  void SetOthers(const LYRListValLYRString& names);
  void Write();        // what has changed
  void Forget();       // the registry begins anew
  void ChooseAgain();  // the program's choice, when there are other workbenches to choose from

 private:
  struct Stored {
    LYRString name, accelerator;
    bool operator==(const Stored&) const = default;
  };
  void Read();
  static LYRList<LYRWorkbench*> GetFirstChoice();
  static bool IsFirstChoice(const std::vector<Stored>& entries);
  static std::vector<Stored> GetEntries(const LYRList<LYRWorkbench*>& workbenches, const std::vector<Stored>& others);

  LYRList<LYRWorkbench*> _workbenches;
  std::vector<Stored> _notInstalled, _written;
  bool _known = false, _chosenByUser = false;
};
