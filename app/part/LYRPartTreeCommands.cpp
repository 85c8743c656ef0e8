// The commands of the frame that concern the tree of a part.
#include "LYRAfrBarInterfaces.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRPartTree.h"
#include "LYRPartWindow.h"

namespace {

LYRPartWindow* GetCurrentWindow() { return LYRSysDynamicCast<LYRPartWindow>(LYRFrmLayout::FindCurrentWindow()); }

class LYRFrmStWinCmd : public LYRCommand {  // shows or hides the tree, by the name of its header
  LYR_CLASS(LYRFrmStWinCmd)
 public:
  explicit LYRFrmStWinCmd(LYRString* header) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    LYRPartWindow* window = GetCurrentWindow();
    if (!window || !header) return;
    if (*header == "TreeDisplayOn") window->ShowTree(true);
    if (*header == "TreeDisplayOff") window->ShowTree(false);
  }
};
LYR_DEFINE_CLASS(LYRFrmStWinCmd, LYRCommand)
LYR_CREATOR(LYRFrmStWinCmd, LYRString*)

// Scrolls the tree to a selected object ("OnCSO"), to the one under the pointer ("OnPSO"), or to one of those that are
// highlighted ("OnHSO,2": the third).
class LYRCenterGraphCmd : public LYRCommand {
  LYR_CLASS(LYRCenterGraphCmd)
 public:
  explicit LYRCenterGraphCmd(LYRString* what) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    LYRPartWindow* window = GetCurrentWindow();
    LYRFrmEditor* editor = window ? window->GetEditor() : nullptr;
    if (!editor) return;
    LYRBaseUnknown* object = nullptr;
    const int comma = what ? what->SearchSubString(",") : -1;
    int number = 0;
    if (comma >= 0) what->SubString(comma + 1).ConvertToNum(number);
    if (what && *what == "OnCSO")
      object = editor->GetCSO()->GetElement(1);
    else if (what && *what == "OnPSO")
      object = (*editor->GetPSO())[0];
    else
      object = (*editor->GetHSO())[number];
    window->GetTree()->ScrollTo(LYRSysDynamicCast<LYRPathElement>(object));
  }
};
LYR_DEFINE_CLASS(LYRCenterGraphCmd, LYRCommand)
LYR_CREATOR(LYRCenterGraphCmd, LYRString*)

class LYRFrmTreeBackgroundCmd : public LYRCommand {  // trees follow the setting themselves, also those of other windows
  LYR_CLASS(LYRFrmTreeBackgroundCmd)
 public:
  LYRFrmTreeBackgroundCmd() : LYRCommand(nullptr, ClassName()) { RequestDelayedDestruction(); }
};
LYR_DEFINE_CLASS(LYRFrmTreeBackgroundCmd, LYRCommand)
LYR_CREATOR(LYRFrmTreeBackgroundCmd)

class LYRPartGraphViewpoint : public LYRIAfrGraphViewpoint {
  LYR_CLASS(LYRPartGraphViewpoint)
 public:
  void On() override { static_cast<LYRPartWindow*>(GetImpl(0))->ShowTreeAlone(true); }
  void Off() override { static_cast<LYRPartWindow*>(GetImpl(0))->ShowTreeAlone(false); }
};
LYR_DEFINE_EXTENSION(LYRPartGraphViewpoint, LYRIAfrGraphViewpoint, "LYRPartWindow")
LYR_ADAPTER(LYRIAfrGraphViewpoint, LYRPartGraphViewpoint)

}  // namespace
