#pragma once
#include <vector>

#include "LYRList.h"
#include "LYRString.h"

class LYRWorkbench;

// The user's favourite apps, in his order, and the workbenches that they start. A workbench is a favourite as long as one
// favourite app starts it. What is not installed now is kept for the day when it is again. As long as the user has not changed
// them, the program chooses, and nothing is stored.
class LYRFavouriteWorkbenches {
 public:
  struct Entry {
    LYRString name;              // of an app, or of a workbench that stands for itself
    LYRString workbench;         // the workbench that the app starts. Empty: the one called `name`, if there is one
    LYRString accelerator = "";  // of the workbench; SetEntries fills it in
    const LYRString& GetWorkbench() const { return workbench.IsEmpty() ? name : workbench; }
    bool operator==(const Entry&) const = default;
  };
  typedef std::vector<Entry> Entries;

  static LYRFavouriteWorkbenches& Get();
  static constexpr int kMost = 12;  // the program adds no more; SetEntries and Set take any number

  const Entries& GetEntries();                          // read from the settings on the first call
  void SetEntries(const Entries& entries);              // stores them, and sends LYRWorkbench::FavWorkbenchesUpdate
  const LYRList<LYRWorkbench*>& GetAll();               // the workbenches of these entries, as far as they are installed
  void Set(const LYRList<LYRWorkbench*>& workbenches);  // makes these the favourites. Entries without an installed workbench stay
  void Write();                                         // stores accelerators that have changed
  void Forget();                                        // the next GetEntries reads the settings again
  // Call it when the workbench has left the registry. Its entry stays.
  void Gone(LYRWorkbench* workbench) { _workbenches.RemoveValue(workbench); }
  void ChooseAgain();  // lets the program choose anew, for there are other workbenches now; not when the user has chosen

 private:
  void Take(const Entries& stored);
  void NoteAccelerators();

  Entries _entries, _written;
  LYRList<LYRWorkbench*> _workbenches;
  bool _known = false;
};
