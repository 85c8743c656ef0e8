// Small commands that are done when they are made.
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommandHeader.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRICAfrComponent.h"
#include "LYRPathElement.h"

namespace {

LYRFrmWindow* GetCurrentWindow() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  return layout ? layout->GetCurrentWindow() : nullptr;
}

// The value of the first named argument, when it has that name and type.
template <class T>
T GetFirstArgument(const char* id, T value) {
  const LYRHandle<LYRAfrCommandHeaderArgsIterator> arguments = LYRAfrGetArguments().CreateIterator();
  const LYRAfrCommandHeaderArg* first = arguments->First();
  if (first && first->GetID() == id) LYR_CHECK(SUCCEEDED(LYRUnbox(first->GetValue(), value)));
  return value;
}

class LYRFrmUndefCmd : public LYRCommand {  // a view command of the current window, by its name
  LYR_CLASS(LYRFrmUndefCmd)
 public:
  explicit LYRFrmUndefCmd(LYRString* name) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const bool isNamed = name && !name->IsEmpty();
    if (LYRFrmWindow* window = GetCurrentWindow())
      window->ExecuteCommand(isNamed ? *name : LYRCommandHeader::GetCurrentArgument());
  }
};
LYR_DEFINE_CLASS(LYRFrmUndefCmd, LYRCommand)
LYR_CREATOR(LYRFrmUndefCmd, LYRString*)

class LYRSelActObjCmd : public LYRCommand {  // selects the object that is being edited
  LYR_CLASS(LYRSelActObjCmd)
 public:
  LYRSelActObjCmd() : LYRCommand(nullptr, "SelectActiveObject") {
    RequestDelayedDestruction();
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    LYRBaseUnknown* active = editor ? editor->GetUIActiveObject().GetLeaf() : nullptr;
    if (active && editor->GetCSO()) editor->GetCSO()->AddElement(LYRNew<LYRPathElement>(active).Get(), 1);
  }
};
LYR_DEFINE_CLASS(LYRSelActObjCmd, LYRCommand)
LYR_CREATOR(LYRSelActObjCmd)

class LYRAfrGraphViewpointCmd : public LYRCommand {  // lets the user move the tree in place of the model, or the model again
  LYR_CLASS(LYRAfrGraphViewpointCmd)
 public:
  LYRAfrGraphViewpointCmd() : LYRCommand(nullptr) {
    RequestDelayedDestruction();
    const int on = GetFirstArgument("LYRAfrCheckState", -1);
    const LYRIAfrGraphViewpoint_var window = GetCurrentWindow();
    if (window && on == 1) window->On();
    if (window && on == 0) window->Off();
  }
};
LYR_DEFINE_CLASS(LYRAfrGraphViewpointCmd, LYRCommand)
LYR_CREATOR(LYRAfrGraphViewpointCmd)

class LYRAfrViewModeCAfrListCmd : public LYRCommand {  // "OneList|OtherList/Details"
  LYR_CLASS(LYRAfrViewModeCAfrListCmd)
 public:
  explicit LYRAfrViewModeCAfrListCmd(LYRUnicodeString* listsAndMode) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRUnicodeString text = listsAndMode ? *listsAndMode : GetFirstArgument("CAfrComponent", LYRUnicodeString());
    const int slash = text.SearchSubString("/");
    const LYRUnicodeString lists = slash > 0 ? text.SubString(0, slash) : text;
    const int mode = GetMode(slash > 0 ? text.SubString(slash + 1) : "");
    for (const LYRUnicodeString& name : LYRGetMembers(lists, "|"))
      if (const LYRICAfrList_var list = LYRCAfrComponentServices::LYRCAfrGetComponent(name)) list->SetViewMode(mode);
  }

 private:
  static int GetMode(const LYRUnicodeString& word) {
    constexpr struct {
      const char* word;
      int mode;
    } kModes[] = {{"List", 8}, {"Tiles", 9}, {"Medium", 10}, {"Details", 11}};
    for (const auto& known : kModes)
      if (word == known.word) return known.mode;
    return 7;
  }
};
LYR_DEFINE_CLASS(LYRAfrViewModeCAfrListCmd, LYRCommand)
LYR_CREATOR(LYRAfrViewModeCAfrListCmd, LYRUnicodeString*)

}  // namespace
