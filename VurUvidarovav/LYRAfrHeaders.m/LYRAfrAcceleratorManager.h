#pragma once

#include <map>
#include <optional>
#include <vector>

#include "LYRBase.h"

struct LYRAfrAccelEntry {
  LYRUnicodeString combination;
  LYRString headerId;
  LYRUnicodeString canonical;  // the combination as it is compared
};
struct LYRAfrWsWbAccel {  // the shortcuts of one workshop or workbench
  LYRString name;
  LYRString workshop;  // where the workbench is; empty for a workshop
  std::vector<LYRAfrAccelEntry> entries;
};

// Finds the header that a key combination starts in a workshop. Shortcuts that the user has chosen come first, and hold in all
// workshops; then those of the current workbench, of the workshop, and of "Global". The first whose header exists counts.
// Combinations are texts, and compare without regard to case and order: "Ctrl+Shift+S".
// To give keys to a header, call LYRCommandHeader::SetAccelerator. It calls this class, and then lets menus show the keys.
class LYRAfrAcceleratorManager {
 public:
  static LYRAfrAcceleratorManager* GetAcceleratorManager();  // made on first use
  static void Destroy();                                     // by the frame at its end

  HRESULT AddWorkshop(const LYRString& workshop);  // S_FALSE: known already
  HRESULT RemoveWorkshop(const LYRString& workshop);
  // Removes the header's old keys, and binds the new ones in the workshop. If the old keys were in "Global", and the new ones
  // start no other header there, the new ones are bound in "Global" instead.
  // Answers another header that has the new keys in the workshop already: then nothing changes. Else an empty text.
  // Empty keys and workshops that AddWorkshop does not know change nothing.
  LYRString AddAccelerator(const LYRString& workshop, const LYRString& headerId, const LYRUnicodeString& keys);
  HRESULT RemoveAccelerator(const LYRString& workshop, const LYRString& headerId);  // that of "Global", if the workshop has none
  // The header that the keys start, or an empty text. Callers do not need `position`.
  LYRString GetHeaderFromAccelerator(const LYRString& workshop, const LYRUnicodeString& keys, int& position) const;
  // Only what the workshop or "Global" binds, without choices of the user and keys from the workbench.
  LYRUnicodeString GetAcceleratorFromHeader(const LYRString& workshop, const LYRString& headerId, int& position) const;
  // The keys in a text from a catalog or the settings. Keys that do not exist are reported on stderr, and the answer is empty.
  static LYRUnicodeString ReadKeys(const LYRString& headerId, const LYRString& text);
  // Shortcuts chosen by the user, or by an administrator for him, in the setting repository "AfrCommandsAccelerators".
  const LYRUnicodeString* GetChosen(const LYRString& headerId) const;  // empty: he wants none; null: no choice
  // The header of the current table to which the user has given the keys, or an empty text. His own choice goes before one of the
  // administrator, and a command of the document before one of the frame.
  LYRString FindChooser(const LYRUnicodeString& keys) const;
  void FetchChosen() const;  // called when idle: loads the workbenches whose commands have keys from the user
  // True: the header must not show `keys`, which a catalog or the program gave to it, because they start another header.
  // False if the other header has them in "Global": there, several headers can have the same keys, and all show them.
  bool IsTaken(const LYRString& workshop, const LYRString& headerId, const LYRUnicodeString& keys) const;
  // Stores that the user gives these keys to the header; empty: he wants none. Other headers of the current table to which he had
  // given them lose them. `given`: the header's keys without a choice. If he chooses these and they work, nothing is stored.
  void Choose(const LYRString& headerId, const LYRUnicodeString& keys, const LYRUnicodeString& given);
  // Drops the keys that the user has chosen for the header. To drop them on disk, too, call SaveRepository of the repository
  // "AfrCommandsAccelerators" afterwards.
  void ForgetChoice(const LYRString& headerId);
  static HRESULT CheckAccelCompatibility(const LYRUnicodeString& a, const LYRUnicodeString& b);  // S_OK: the same keys

  const std::vector<LYRAfrWsWbAccel>& GetAfrWorkshopAccelList() const { return _workshops; }  // "Global" first
  const std::vector<LYRAfrWsWbAccel>& GetAfrWorkbenchAccelList() const { return _workbenches; }

  // Called when a workbench becomes current. Until WbRestoresWsAccels, the headers that its catalog lists as
  // "Sketch.Accelerator.1 = New" have the keys of "Sketch.Accelerator.New = F1".
  void WbOverloadsWsAccels(const LYRString& workbench);
  void WbRestoresWsAccels(const LYRString& workbench);
  // The keys that the current workbench gives to the header. Null: its catalog does not list the header.
  const LYRUnicodeString* GetFromWorkbench(const LYRString& workshop, const LYRString& headerId) const;

 private:
  template <class F>
  const LYRAfrAccelEntry* Search(const LYRString& workshop, int& position, F&& find) const;

  const LYRAfrAccelEntry* FindInWorkbench(const LYRString& workshop, const LYRUnicodeString& keys) const;
  const LYRAfrAccelEntry* FindGiven(const LYRString& workshop, const LYRUnicodeString& keys, int& position) const;
  std::map<LYRString, LYRUnicodeString>& Chosen() const;

  std::vector<LYRAfrWsWbAccel> _workshops, _workbenches;
  // By header ID. Read on first use: by then profiles have written their settings.
  mutable std::optional<std::map<LYRString, LYRUnicodeString>> _chosen;
};
