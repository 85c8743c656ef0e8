/*
 * Sends a series of events to one editor and checks after each what was logged, which object is
 * active and whether the toolbar button for leaving is shown. OneUp supplies the way out: it
 * shortens the active path by its last element and notes the calls around the exit. All events act
 * on the same editor, so their order matters.
 */
#include <QWidget>

#include "BarTest.h"
#include "EditorTest.h"
#include "LYRActivationContext.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRDlgQt.h"
#include "LYRPalette.h"
#include "LYRUnstackWorkbenchHeader.h"

namespace {

// The way out of an entered object leads to the object around it.
class OneUp : public LYRIWorkbenchExit {
  LYR_CLASS(OneUp)
 public:
  // An object directly in the document has too short a path and gets E_FAIL. For "au" the element
  // u is dropped, which leaves the path of a.
  HRESULT GetExitPath(LYRFrmEditor*, LYRPathElement& path) override {
    if (path.GetSize() < 3) return E_FAIL;  // only the document is around it
    path.RemoveElement(path.GetLeaf());
    return S_OK;
  }
  HRESULT BeforeExit(LYRFrmEditor*) override { return Note("before"); }
  HRESULT AfterExit(LYRFrmEditor*) override { return Note("after"); }

 private:
  static HRESULT Note(const char* what) {
    EventLog::Note(what);
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(OneUp, LYRIWorkbenchExit, "TestActivable")
LYR_ADAPTER(LYRIWorkbenchExit, OneUp)

TEST_F(EditorTest, ThereIsAWayOutOfAnEnteredObject) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  auto* header = new LYRUnstackWorkbenchHeader("UnstackWorkbench");
  header->SetClassName("RecordingCommand");
  header->SetAvailability(~3u, 1);
  const auto toolbar = MakeContainer("Toolbar", {"UnstackWorkbench"});
  toolbar->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  toolbar->FillViews(window);
  const LYRDialog* button = WidgetOf(toolbar.Get(), "UnstackWorkbench");
  // The inner function runs later, from the table, when this call has long returned, so it copies
  // the editor and the path pointer.
  const auto enter = [&](const char* path) { return [=, this] { editor->SetActivePath(*Path(path).Get()); }; };
  const auto leave = [&] { Click(WidgetOf(toolbar.Get(), "UnstackWorkbench")); };
  // Each row starts where the one before ended. The button shows if the active object has a way
  // out or if an object is stacked. With a way out the click leaves; with only a stacked object it
  // starts the command given to SetClassName, and the path stays at a.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char *log, *path;
    bool shown;
  } steps[] = {
      {"a site", enter("a"), "enter a", "a", false},
      {"an object in the document", enter("u"), "leave a, enter u", "u", false},
      {"an object in a site", enter("au"), "leave u, enter a, enter u", "au", true},
      {"click", leave, "before, leave u, after", "a", false},
      {"start without a button", [&] { header->StartCommand(); }, "", "a", false},
      {"stacked", [&] { editor->Announce(LYRActivationContext::ObjectStacked()); }, "", "a", true},
      {"entered meanwhile", enter("au"), "enter u", "au", true},
      {"unstacked: the entered one can be left", [&] { editor->Announce(LYRActivationContext::ObjectUnstacked()); }, "", "au",
       true},
      {"click", leave, "before, leave u, after", "a", false},
      {"stacked again", [&] { editor->Announce(LYRActivationContext::ObjectStacked()); }, "", "a", true},
      {"click", leave, "made, Activate", "a", true},
      {"unstacked", [&] { editor->Announce(LYRActivationContext::ObjectUnstacked()); }, "", "a", false},
  };
  // Taken once before the first event, so that shown and hidden states are compared with the same
  // size.
  const QSize size = LYRDlgWidget(button->GetParentDialog())->sizeHint();
  for (const auto& [deed, event, log, path, shown] : steps) {
    EXPECT_EQ(After(event), log) << deed;
    EXPECT_EQ(NamesIn(editor->GetUIActiveObject()), path) << deed;
    EXPECT_EQ(button->GetVisibility() == LYRDlgShown, shown) << deed;
    EXPECT_EQ(LYRDlgWidget(button->GetParentDialog())->sizeHint(), size) << deed << ": the other buttons stay where they are";
  }
}

}  // namespace
