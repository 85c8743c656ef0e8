/*
 * Checks the headers that offer selection commands: icon boxes of selection tools in two kinds, an
 * arrow that belongs to one editor, and an entry in the contextual menu of a viewer. Headers start
 * recording commands, so the log from After() tells which command was made, suspended or ended and
 * in what order. The icon boxes are read back through their children and the selected index.
 */
#include "BarTest.h"
#include "EditorTest.h"
#include "LYR3DViewer.h"
#include "LYR3DViewpoint.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRCSO.h"
#include "LYRDeviceEvent.h"
#include "LYRDlgButtons.h"
#include "LYRISO.h"
#include "LYROtherSelectionHeader.h"
#include "LYRPalette.h"
#include "LYRSelectionHeaders.h"
#include "LYRSelectionNotification.h"

namespace {

std::string ShownIn(LYRDlgIconBox* box) {  // "*Select Inside": the star stands before the shown one
  std::string names;
  for (int i = 0; LYRDialog* button = box->GetChild(i); ++i)
    names += (i ? " " : "") + std::string(i == box->GetSelect() ? "*" : "") + button->GetName().CastToCharPtr();
  return names;
}

TEST_F(BarTest, TheSelectionToolsAreOneIconBox) {
  // Called a second time for another table: the headers go into the list that is current at the
  // call.
  const auto makeHeaders = [] {
    (new LYRSelectBoxHeader2("SelectHeader"))->SetAvailability(~0u, 1);
    MakeHeader("Select");
    MakeHeader("TrapSelectModeInside", "SharedRecordingCommand");
  };
  makeHeaders();
  const auto tools = MakeContainer("Tools", {"SelectHeader"});
  tools->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  tools->FillViews(window);
  // Looked up on each use, because clearing and filling the views makes a new box.
  const auto box = [&] { return LYRSysDynamicCast<LYRDlgIconBox>(WidgetOf(tools.Get(), "SelectHeader")); };
  EXPECT_EQ(ShownIn(box()), "*Select TrapModeInside") << "only modes that exist";

  LYRCommandHeader* header = table.GetHeader("SelectHeader", 0);
  EXPECT_EQ(After([&] { header->StartCommand(); }), "made, Activate") << "the default command of an editor starts so";
  // The trap is a shared command: it is made, Select is suspended, then the trap is activated. The
  // second click cancels the trap, and Select is activated again.
  EXPECT_EQ(After([&] { Click(box()->GetChild(1)); }), "made, Desactivate, Activate");
  EXPECT_FALSE(header->IsAvailable());
  EXPECT_EQ(ShownIn(box()), "Select *TrapModeInside");
  EXPECT_EQ(After([&] { Click(box()->GetChild(1)); }), "Cancel, Activate");
  EXPECT_TRUE(header->IsAvailable());

  // When a document closes, its headers end before the toolbar does.
  LYRCommandHeaderList other(1);
  LYRCommandHeader* select = table.GetHeader("Select", 0);
  EXPECT_EQ(select->NbRep(), 1);
  header->Release();
  LYRCommandHeaderList::SetCurrentList(&other);
  makeHeaders();
  tools->ClearViews(0);
  EXPECT_EQ(select->NbRep(), 0);
  tools->FillViews(window);
  EXPECT_EQ(other.GetHeader("Select", 0)->NbRep(), 1);
  // The command of the first table still runs; the new exclusive one suspends and ends it before
  // its own activation.
  EXPECT_EQ(After([&] { Click(box()->GetChild(0)); }), "made, Desactivate, Cancel, Activate");
}

class TrapCommand : public RecordingCommand {  // runs beside the command "Select"
  LYR_CLASS(TrapCommand)
 public:
  // The mode is that of BackgroundRecordingCommand, but this one does not ask for its own
  // destruction, so it runs until it is stopped.
  explicit TrapCommand(LYRString* argument) : RecordingCommand(argument, LYRCommandBackground) {}
};
LYR_DEFINE_CLASS(TrapCommand, LYRCommand)
LYR_CREATOR(TrapCommand, LYRString*)

TEST_F(BarTest, TheRecordedSelectionToolRunsTrapsOnTopOfTheSelection) {
  MakeHeader("Select");
  // TrapSelect has ten letters, so id + 10 leaves the rest as the argument: "TrapSelectPolygon"
  // gives "Polygon", and "TrapSelect" gives an empty one.
  for (const char* id : {"TrapSelect", "TrapSelectIntersect", "TrapSelectPolygon", "TrapSelectInsideDual"})
    MakeHeader(id, "TrapCommand", id + 10);
  auto* header = new LYRSelectBoxHeader("SelectHeader");
  header->SetAvailability(~0u, 1);
  const auto tools = MakeContainer("Tools", {"SelectHeader"});
  tools->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  tools->FillViews(window);
  auto* box = LYRSysDynamicCast<LYRDlgIconBox>(WidgetOf(tools.Get(), "SelectHeader"));
  ASSERT_TRUE(box);
  const auto state = [&] {  // the number of the selected item, with a star when it is pressed
    const auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(box->GetChild(box->GetSelect()));
    return std::to_string(box->GetSelect() + 1) + (button->GetState() == LYRDlgCheckOn ? "*" : "");
  };
  const auto pick = [&](int item) { return [=] { Click(box->GetChild(item - 1)); }; };
  // A trap picked without a selection first starts Select, then itself. Select keeps running below
  // the traps, and the end of a trap leaves no entry in these logs, so "" stands for stopping one;
  // the Cancel of the last step is that of Select.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char *log, *state;
  } steps[] = {
      {"a trap without a selection", pick(3), "made, Activate, made (Intersect)", "3*"},
      {"another one", pick(4), "made (Polygon)", "4*"},
      {"that again stops it", pick(4), "", "1*"},
      {"and starts it", pick(4), "made (Polygon)", "4*"},
      {"no traps in this viewer", [&] { header->DisableTrapModes(); }, "", "1*"},
      {"the selection ends", [] { LYRCommandHeader::StopCommand("Select"); }, "Cancel", "1"},
  };
  for (const auto& [deed, event, log, expected] : steps) {
    EXPECT_EQ(After(event), log) << deed;
    EXPECT_EQ(state(), expected) << deed;
  }
  EXPECT_FALSE(table.GetHeader("TrapSelectInsideDual", 0)->IsAvailable());
  EXPECT_EQ(box->GetChild(1)->GetSensitivity(), LYRDlgInsensitive);
  header->EnableTrapModes();
  EXPECT_TRUE(table.GetHeader("TrapSelectInsideDual", 0)->IsAvailable());
  EXPECT_EQ(box->GetChild(1)->GetSensitivity(), LYRDlgSensitive);
}

// Runs the command "Select" of an editor that is not the current one.
class BackgroundSelect : public LYRICmdSelect {
  LYR_CLASS(BackgroundSelect)
 public:
  // The editor is remembered for GetCommand, which must therefore come after this call. It is not
  // owned.
  HRESULT Start(LYRFrmEditor* editor, int) override {
    _started = editor;
    return S_OK;
  }
  HRESULT GetCommand(LYRCommand*& command) override {
    // There is a command if the editor has an active object, otherwise null, with S_OK in both
    // cases. AddRef gives the caller a reference of its own.
    command = _started->InternalGetActiveObject() ? new LYRCommand(nullptr, "InBackground") : nullptr;
    if (command) command->AddRef();
    return S_OK;
  }

 private:
  LYRFrmEditor* _started = nullptr;
};
LYR_DEFINE_EXTENSION(BackgroundSelect, LYRICmdSelect, "LYRSelectArrowHeader")
LYR_ADAPTER(LYRICmdSelect, BackgroundSelect)

TEST_F(EditorTest, TheSelectArrowServesItsOwnEditor) {
  LYRFrmEditor *first = MakeEditor(), *second = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(first);
  auto* arrow = new LYRSelectArrowHeader("Select", "", "RecordingCommand", nullptr);
  arrow->SetAvailability(~0u, 1);
  LYRCommandHeader::LastCommandName = "Line";
  EXPECT_EQ(After([&] { arrow->StartCommand(); }), "made, Activate");
  EXPECT_EQ(LYRCommandHeader::LastCommandName, "Line");
  // The arrow was made while first was current and stays with it. Started from second, it goes
  // through BackgroundSelect instead of making a RecordingCommand, which the name InBackground
  // shows.
  LYRFrmEditor::SetCurrentEditor(second);
  LYRCommand* command = nullptr;
  EXPECT_EQ(After([&] { command = arrow->StartCommand(); }), "Desactivate, Cancel");
  ASSERT_TRUE(command);
  EXPECT_EQ(command->GetName(), "InBackground");
  EXPECT_EQ(command->GetRefCount(), 1u);
  command->RequestDelayedDestruction();
}

TEST_F(EditorTest, OtherSelectionsAreOfferedWhereSomethingIsSelected) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  auto* header = new LYROtherSelectionHeader("OtherSelectionHeader", "", "", nullptr);
  auto* viewer = new LYR3DViewer(window, "Viewer", 0, 200, 100);
  editor->GetISO()->AddViewer(viewer);  // the header also follows viewers that are added later
  LYRDlgContextualMenu* menu = viewer->GetContextualMenu();
  const LYRHandle<LYRPathElement> path = Path("p");
  // Announces a right click with the given path under the pointer, null for none, and answers how
  // many entries the menu then has.
  const auto clickRight = [&](LYRPathElement* under) {
    const auto context = LYRNew<LYRContext>();
    context->SetDataNotification(LYRNew<LYRViewerEvent>(0, under, viewer->GetMain3DViewpoint()).Get());
    viewer->Announce(context.Get());
    return menu->GetChildCount();
  };
  EXPECT_EQ(clickRight(path.Get()), 0) << "nobody brings the command";
  LYRCommandHeader* offered = MakeHeader("OtherSelections");
  EXPECT_EQ(clickRight(path.Get()), 0) << "nothing is selected";
  editor->GetCSO()->AddElement(path.Get(), 1);
  EXPECT_EQ(clickRight(nullptr), 0) << "beside the objects";
  const LYRHandle<LYRCommandHeader> copy = header->Clone();
  EXPECT_EQ(clickRight(path.Get()), 1) << "once, although two of them hear it";
  EXPECT_EQ(clickRight(path.Get()), 1);

  // The click on the entry starts the command although its header is unavailable, and the header
  // stays so.
  offered->BecomeUnavailable();
  EXPECT_EQ(After([&] { Click(menu->GetChild(0)); }), "made, Activate");
  EXPECT_FALSE(offered->IsAvailable());
  // Empties the menu, so that a 0 below means that a viewer taken out gets no new entry.
  LYRDialogProtected::Deletion(menu->GetChild(0));
  editor->GetISO()->RemoveViewer(viewer);
  EXPECT_EQ(clickRight(path.Get()), 0);
}

}  // namespace
