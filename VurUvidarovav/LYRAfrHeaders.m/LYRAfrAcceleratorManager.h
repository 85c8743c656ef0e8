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
struct LYRAfrWsWbAccel {  // what each combination starts in a workshop, or in a workbench while that is current
  LYRString name;
  LYRString workshop;  // of a workbench
  std::vector<LYRAfrAccelEntry> entries;
};

// Which header a key combination starts in a workshop. What the user has chosen comes first, everywhere. Then the current
// workbench counts, the workshop and "Global": each hides what those behind it bind, and takes nothing away from them.
// Combinations are texts, and compare without regard to case and order: "Ctrl+Shift+S".
class LYRAfrAcceleratorManager {
 public:
  static LYRAfrAcceleratorManager* GetAcceleratorManager();  // made on first use
  static void Destroy();                                     // by the frame at its end

  HRESULT AddWorkshop(const LYRString& workshop);  // S_FALSE: known already
  HRESULT RemoveWorkshop(const LYRString& workshop);
  // Answers the header that holds the combination in that workshop already: then nothing was bound. Else an empty text.
  LYRString AddAccelerator(const LYRString& workshop, const LYRString& headerId, const LYRUnicodeString& keys);
  HRESULT RemoveAccelerator(const LYRString& workshop, const LYRString& headerId);
  // position: of the workshop that answered, from 1.
  LYRString GetHeaderFromAccelerator(const LYRString& workshop, const LYRUnicodeString& keys, int& position) const;
  LYRUnicodeString GetAcceleratorFromHeader(const LYRString& workshop, const LYRString& headerId, int& position) const;
  // What a catalog says. An author who writes keys that no keyboard has is told, and the header has none.
  static LYRUnicodeString ReadKeys(const LYRString& headerId, const LYRString& text);
  // The user's own shortcuts, in the setting repository "AfrCommandsAccelerators".
  const LYRUnicodeString* GetChosen(const LYRString& headerId) const;  // empty: he wants none; null: no choice
  // The header, of those that are there, that he gave them. His own choice goes before one of the administrator, and a command of
  // the document before one of the whole program.
  LYRString FindChooser(const LYRUnicodeString& keys) const;
  void FetchChosen() const;  // those that stand in workbenches which nobody has entered yet
  // Whether the keys that a header was given start another one, by his choice or in the current workbench or workshop.
  bool IsTaken(const LYRString& workshop, const LYRString& headerId, const LYRUnicodeString& keys) const;
  // Whoever is there and had the keys by his choice loses them. Nothing is stored when they start the header even so.
  void Choose(const LYRString& headerId, const LYRUnicodeString& keys, const LYRUnicodeString& given);
  void ForgetChoice(const LYRString& headerId);
  static HRESULT CheckAccelCompatibility(const LYRUnicodeString& a, const LYRUnicodeString& b);  // S_OK: the same keys

  const std::vector<LYRAfrWsWbAccel>& GetAfrWorkshopAccelList() const { return _workshops; }  // "Global" first
  const std::vector<LYRAfrWsWbAccel>& GetAfrWorkbenchAccelList() const { return _workbenches; }

  // Around the time in which a workbench is current: the headers that its catalog lists have the keys that stand there.
  void WbOverloadsWsAccels(const LYRString& workbench);
  void WbRestoresWsAccels(const LYRString& workbench);
  const LYRUnicodeString* GetFromWorkbench(const LYRString& workshop, const LYRString& headerId) const;  // null: not listed

 private:
  template <class F>
  const LYRAfrAccelEntry* Search(const LYRString& workshop, int& position, F&& find) const;

  const LYRAfrAccelEntry* FindInWorkbench(const LYRString& workshop, const LYRUnicodeString& keys) const;
  const LYRAfrAccelEntry* FindGiven(const LYRString& workshop, const LYRUnicodeString& keys, int& position) const;
  std::map<LYRString, LYRUnicodeString>& Chosen() const;

  std::vector<LYRAfrWsWbAccel> _workshops, _workbenches;
  mutable std::optional<std::map<LYRString, LYRUnicodeString>> _chosen;  // by header; read on first use, behind profiles
};
