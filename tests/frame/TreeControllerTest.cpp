// An add-on's tree that behaves like a viewer: the command of the editor hears what is picked in it.
#include "EditorTest.h"
#include "LYRCAfrAdapterCAfrComponentController.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"

namespace {

class Listener : public LYRCommand {
 public:
  Listener() : LYRCommand(nullptr, "Listener") {}
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* notification) override {
    const auto picked = LYRBaseUnknown_var::Adopt(from->SendCommandSpecificObject("LYRPathElement", notification));
    std::string names;
    if (const LYRHandle<LYRSO> several = picked) {
      for (int i = 0; i < several->GetSize(); ++i)
        names += " " + TestModel::NamesIn(*LYRSysDynamicCast<LYRPathElement>((*several.Get())[i]));
    } else if (const LYRHandle<LYRPathElement> path = picked) {
      names = " " + TestModel::NamesIn(*path.Get());
    }
    EventLog::Note(notification->IsA() + names);
    return LYRNotifPropagationMode(1);
  }
};

class TreeController : public LYRCAfrAdapterCAfrTreeController {
 public:
  TreeController(LYRCommand* father, LYRFrmEditor* editor, LYRBaseUnknown* top)
      : LYRCAfrAdapterCAfrTreeController(nullptr, father, 1, editor, 0, 1), _top(top) {}
  void OnSelect(const LYRBaseUnknown_var&) override { EventLog::Note("select"); }
  void OnExpand(const LYRBaseUnknown_var&) override { EventLog::Note("expand"); }
  void OnActivate(const LYRBaseUnknown_var&) override { EventLog::Note("activate"); }
  void OnContext(const LYRBaseUnknown_var&) override { EventLog::Note("context"); }
  void GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) override { elements = selected; }
  LYRBaseUnknown_var GetParent(const LYRBaseUnknown_var& object) override { return object == _top ? nullptr : _top; }
  LYRListValLYRBaseUnknown_var selected;

 private:
  LYRBaseUnknown* const _top;
};

TEST_F(EditorTest, CommandsHearWhatIsPickedInATree) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  auto* listener = new Listener;
  auto* controller = new TreeController(listener, editor, Object('a'));
  EventLog::Take();
  const auto act = [&](const char* event) {
    const auto argument = LYRNew<LYRCAfrComponentControllerArg>(event);
    argument->SetItems({LYRBaseUnknown_var(Object('s')), LYRBaseUnknown_var(Object('p'))});
    controller->ComponentAction(argument.Get());
    return EventLog::Take();
  };
  EXPECT_EQ(act("SelectionChanged"), "select, LYRActivate ap");
  EXPECT_EQ(act("MoveOver"), "LYRPreactivate ap");
  EXPECT_EQ(act("OnExpand"), "expand");
  EXPECT_EQ(act("DoubleClick"), "activate");
  EXPECT_EQ(act("Other"), "");
  EXPECT_EQ(act("RightClick"), "context, LYRActivate ap");
  editor->GetCSO()->AddElement(Path("sp").Get(), 1);
  EventLog::Take();
  EXPECT_EQ(act("RightClick"), "context") << "it is selected, by whatever path";
  controller->selected = {LYRBaseUnknown_var(Object('p')), LYRBaseUnknown_var(Object('q'))};
  controller->NotifMultiToSelector();
  EXPECT_EQ(EventLog::Take(), "LYRMultiSel ap aq");
  LYRCommandDeletion(controller);
  LYRCommandDeletion(listener);
}

}  // namespace
