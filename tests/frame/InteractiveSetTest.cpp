// Objects that commands show beside the model, in the viewers of an editor.
#include "EditorTest.h"
#include "LYR3DViewer.h"
#include "LYR3DViewpoint.h"
#include "LYRISO.h"
#include "LYRVisManager.h"

namespace {

class TestBoxVisu : public LYRExtIVisu {
  LYR_CLASS(TestBoxVisu)
 public:
  LYRHandle<LYRRep> BuildRep() override { return LYRFacesRep::CreateBox({0, 0, 0}, {1, 1, 1}, 0x808080); }
};
LYR_DEFINE_EXTENSION(TestBoxVisu, LYRExtIVisu, "TestObject")
LYR_ADAPTER(LYRI3DGeoVisu, TestBoxVisu)

class OwnView : public LYRIRepView {
  LYR_CLASS(OwnView)
 public:
  LYRRepList& GetRepList() override { return reps; }
  void Draw() override {}
  LYRRepList reps;
};
LYR_DEFINE_CLASS(OwnView, LYRIRepView)
LYR_ADAPTER(LYRIRepView, OwnView)

class InteractiveSetTest : public EditorTest {
 protected:
  // How many objects each entry of the viewer shows, in the order in which they are painted: "0 2".
  std::string Shown() const {
    std::string shown;
    for (const LYRHandle<LYRRep>& rep : viewer->GetMain3DViewpoint()->GetRepList()) {
      shown += (shown.empty() ? "" : " ") + std::to_string(rep->GetChildren()->Size());
    }
    return shown;
  }
  LYRFrmEditor* editor = MakeEditor();
  LYR3DViewer* viewer = new LYR3DViewer(window, "Viewer", 0, 200, 100);
};

TEST_F(InteractiveSetTest, ShowsItsObjectsInEachViewerOnce) {
  LYRISO* set = editor->GetISO();
  const EventEar ear(set, [](const std::string& event) { return event; });
  set->AddElement(Object('p'));
  set->AddViewer(viewer);
  set->AddElement(Object('q'));
  set->AddElement(Object('q'));
  set->AddViewer(viewer);
  EXPECT_EQ(Shown(), "2");
  EXPECT_EQ(EventLog::Take(), "LYRISOAdd3DViewer");

  editor->GetBackgrdISO()->AddViewer(viewer);  // the background set is painted first
  EXPECT_EQ(Shown(), "0 2");
  set->RemoveElement(Object('p'));
  EXPECT_EQ(Shown(), "0 1");
  EXPECT_EQ(set->IsMember(Object('q')), 1);
  set->Empty();
  EXPECT_EQ(Shown(), "0 0");
  set->RemoveViewer(viewer);
  set->RemoveViewer(viewer);
  EXPECT_EQ(Shown(), "0");
  EXPECT_EQ(EventLog::Take(), "LYRISORemove3DViewer");
}

// The sets keep no viewer alive when its window closes: a viewer needs much memory, and the document may stay open for days.
TEST_F(InteractiveSetTest, LetsGoOfTheViewersOfAClosedWindow) {
  auto* closed = new LYRDlgFrame(window, "Closed");
  const LYRWeak<LYR3DViewer> gone = new LYR3DViewer(closed, "Viewer", 0, 200, 100);
  for (LYRISO* set : {editor->GetISO(), editor->GetFurtiveISO(), editor->GetBackgrdISO()}) set->AddViewer(gone.Get());
  LYRDialogProtected::Deletion(closed);
  LYRNotifier::Settle();
  EXPECT_FALSE(gone);
}

TEST_F(InteractiveSetTest, LeavesItsViewersWithTheEditor) {
  for (LYRISO* set : {editor->GetISO(), editor->GetFurtiveISO(), editor->GetBackgrdISO()}) {
    set->AddViewer(viewer);
    set->AddElement(Object('p'));
  }
  const auto view = LYRNew<OwnView>();
  editor->GetISO()->AddCtlViewer(view.Get(), 1, &view->reps);
  EXPECT_EQ(view->reps.Size(), 1);
  EXPECT_EQ(Shown(), "1 1 1");
  const LYRWeak<LYRISO> set = editor->GetISO();
  Close(editor);
  EXPECT_EQ(Shown(), "");
  EXPECT_EQ(view->reps.Size(), 0);
  EXPECT_FALSE(set);
}

}  // namespace
