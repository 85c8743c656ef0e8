// An add-on's tree that behaves like a viewer: the command of the editor hears what is picked in it.
#include "EditorTest.h"
#include "LYR3DViewer.h"
#include "LYRCAfrAdapterCAfrComponentController.h"
#include "LYRCmdContainer.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"
#include "LYRDlgMenus.h"

namespace {

// Tests a tree whose controller passes on what happens in it. ComponentAction() gets the name of
// an event and the items; the controller calls its own method for it and, for some events, then
// notifies its father command. The Listener is that father: it asks the sender for what was picked
// and notes it in EventLog, where the order of the calls can be read. The other tests look at how
// a controller follows the current editor and how its contextual menu is filled.
class Listener : public LYRCommand {
 public:
  Listener() : LYRCommand(nullptr, "Listener") {}
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* notification) override {
    // Adopt() takes over the reference that the call hands out, so it is released here without
    // being counted twice.
    const auto picked = LYRBaseUnknown_var::Adopt(from->SendCommandSpecificObject("LYRPathElement", notification));
    std::string names;
    // A multiple selection comes as a set of paths, anything else as a single path. If nothing was
    // picked, only the type of the notification is noted.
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
      : LYRCAfrAdapterCAfrTreeController(nullptr, father, 1, editor, 1, 1), _top(top) {}
  void OnSelect(const LYRBaseUnknown_var&) override { EventLog::Note("select"); }
  void OnExpand(const LYRBaseUnknown_var&) override { EventLog::Note("expand"); }
  void OnActivate(const LYRBaseUnknown_var&) override { EventLog::Note("activate"); }
  void OnContext(const LYRBaseUnknown_var&) override { EventLog::Note("context"); }
  void GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) override { elements = selected; }
  // All objects hang directly below the top, which has no parent itself. The path of p is
  // therefore "ap".
  LYRBaseUnknown_var GetParent(const LYRBaseUnknown_var& object) override { return object == _top ? nullptr : _top; }
  void OnSO(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) override { EventLog::Note("selection"); }
  LYRViewer* GetViewer() const override { return viewer; }
  HRESULT DisplayContextualMenu(LYRCmdContainer* entries) override {
    SetCmdContainer(entries);
    // Each entry gets its item in the controller's menu, in the order of the container.
    for (LYRCmdAccess* entry = entries->GetChild(); entry; entry = entry->GetNext()) entry->CreateCtxMenuRep(GetMenu());
    return S_OK;
  }
  LYRListValLYRBaseUnknown_var selected;
  LYRViewer* viewer = nullptr;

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
    // Of the two items the log shows only the last one, p, under the top a.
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
  // Selects p by the path "sp", though the tree knows it as "ap". The right click must still see
  // it as selected and not activate it again.
  editor->GetCSO()->AddElement(Path("sp").Get(), 1);
  // Adding the element is noted as well and would mix with the next result.
  EventLog::Take();
  EXPECT_EQ(act("RightClick"), "context") << "it is selected, by whatever path";
  controller->selected = {LYRBaseUnknown_var(Object('p')), LYRBaseUnknown_var(Object('q'))};
  controller->NotifMultiToSelector();
  EXPECT_EQ(EventLog::Take(), "LYRMultiSel ap aq");
  // The controller goes first, as the listener is its father.
  LYRCommandDeletion(controller);
  LYRCommandDeletion(listener);
}

TEST_F(EditorTest, ATreeFollowsTheCurrentEditor) {
  LYRFrmEditor *first = MakeEditor(), *second = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(first);
  // Without a father and an editor of its own, the controller attaches itself to whichever editor
  // is current.
  auto* controller = new TreeController(nullptr, nullptr, Object('a'));
  const auto select = [&](LYRFrmEditor* editor) {
    EventLog::Take();
    editor->GetCSO()->AddElement(Path("p").Get(), 1);
    return EventLog::Take();
  };
  EXPECT_EQ(select(first), "selection");
  LYRFrmEditor::SetCurrentEditor(second);
  EXPECT_EQ(controller->GetFather(), second->GetCommandSelector());
  // p is selected in the first editor only, and that no longer counts.
  EXPECT_FALSE(controller->IsSelected(Object('p')));
  EXPECT_EQ(select(second), "selection");
  EXPECT_TRUE(controller->IsSelected(Object('p')));
  // The controller must have let go of the first editor, otherwise this would be noted as a
  // selection.
  first->GetCSO()->Empty(1);
  EXPECT_EQ(EventLog::Take(), "");
  // Closes the editor that the controller is attached to, before the controller itself is deleted.
  Close(second);
  LYRCommandDeletion(controller);
}

TEST_F(EditorTest, TheMenuOfATreeStandsInTheViewer) {
  MakeHeader("Paint");
  auto* controller = new TreeController(nullptr, MakeEditor(), Object('a'));
  controller->viewer = new LYR3DViewer(window, "Viewer", 0, 200, 100);
  const auto entries = LYRNew<LYRCmdContainer>("Entries", LYRCmdAccess::Code);
  auto* paint = new LYRCmdStarter("Paint", LYRCmdAccess::Code);
  paint->SetCommand("Paint");
  entries->AddChild(paint);
  controller->DisplayContextualMenu(entries.Get());
  EXPECT_EQ(controller->GetCmdContainer(), entries.Get());
  ASSERT_TRUE(paint->GetRep());
  // The item stands in the menu that the controller made for its viewer, and not in one of the
  // container's own.
  EXPECT_EQ(paint->GetRep()->GetDialog(), controller->GetMenu()->GetChild(0));
  LYRCommandDeletion(controller);
  EXPECT_FALSE(paint->GetRep()) << "the item itself goes when the menu closes";
}

}  // namespace
