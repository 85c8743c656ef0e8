/*
 * Provides a header that shows or hides the history box, and keeps all its copies pressed or
 * released together. A click starts LYRUndoRedoHistoryCmd, which does its work in its constructor
 * through the shared Overview and then asks for its own destruction. Overview makes the box on
 * first use and sets the switches of the registered headers.
 */
#include "LYRUndoRedoHistoryHeader.h"

#include <vector>

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRUndoRedoHistoryDlg.h"

namespace {

// One box for all headers, made when it is first wanted.
struct Overview {
  std::vector<LYRUndoRedoHistoryHeader*> headers;
  // The reference is weak, so a destroyed box reads as null and the next Show makes a new one.
  LYRWeak<LYRUndoRedoHistoryDlg> box;

  static Overview& Get() {
    // This is never deleted, so headers that are destroyed late can still sign off.
    static auto* const overview = new Overview;
    return *overview;
  }
  bool IsShown() const { return box && box.Get()->GetVisibility() == LYRDlgShown; }
  void Show(bool shown, const LYRCommandHeader* asked) {  // asked: the header that was clicked, and switches itself; or null
    if (!box && shown) {
      LYRDialog* mainWindow = LYRApplicationFrame::GetFrame()->GetApplicationDocument();
      box = new LYRUndoRedoHistoryDlg(mainWindow, [] { Get().Show(false, nullptr); });
    }
    // A hidden box ignores changes of the history, so it must catch up before it shows.
    if (shown) box.Get()->Refresh();
    if (box) box.Get()->SetVisibility(shown ? LYRDlgShown : LYRDlgHidden);
    for (LYRUndoRedoHistoryHeader* header : headers)
      if (header != asked) header->SetSwitchedOn(shown);
  }
};

}  // namespace

// The header, and the command that it starts

LYR_DEFINE_CLASS(LYRUndoRedoHistoryHeader, LYRCommandHeader)

LYRUndoRedoHistoryHeader::LYRUndoRedoHistoryHeader(const LYRString& id)
    : LYRCommandHeader(id, "LYRVurUvidarovav", "LYRUndoRedoHistoryCmd", nullptr, 1) {
  SetOnlyOpensList();
  Register();
}
LYRUndoRedoHistoryHeader::LYRUndoRedoHistoryHeader(const LYRUndoRedoHistoryHeader& source) : LYRCommandHeader(source) {
  Register();
}

void LYRUndoRedoHistoryHeader::Register() {
  // Without session undo the header is not registered, and Show never switches it.
  if (!LYRAfrIsSessionUndoActive()) return;
  SetBehavior(LYRAfrHeaderCheck);
  Overview::Get().headers.push_back(this);
  if (Overview::Get().IsShown()) SetSwitchedOn(true);
}

LYRUndoRedoHistoryHeader::~LYRUndoRedoHistoryHeader() {
  Overview& overview = Overview::Get();
  std::erase(overview.headers, this);
  // The box goes with the last registered header.
  if (overview.headers.empty() && overview.box) overview.box.Get()->RequestDelayedDestruction();
}

LYRString LYRUndoRedoHistoryHeader::GetResourceFile(int level) {
  // Puts one level in front of those of the base class: level 0 is answered here, and level 1
  // becomes the base's level 0.
  return level <= 0 ? "LYRFrameHeader" : LYRCommandHeader::GetResourceFile(level - 1);
}

class LYRUndoRedoHistoryCmd : public LYRCommand {
  LYR_CLASS(LYRUndoRedoHistoryCmd)
 public:
  LYRUndoRedoHistoryCmd() : LYRCommand(nullptr, "LYRUndoRedoHistoryCmd", LYRCommandBackground) {
    // A copy that the user has made is no check header, and switches nothing itself.
    const bool switchesItself = LYRAfrGetArguments().Find("LYRAfrCheckState");
    const LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("UndoRedoHistory", 1);
    Overview::Get().Show(!Overview::Get().IsShown(), switchesItself ? header : nullptr);
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(LYRUndoRedoHistoryCmd, LYRCommand)
LYR_CREATOR(LYRUndoRedoHistoryCmd)
