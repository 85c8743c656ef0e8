// The headers that choose how the user draws selection traps.
#include <QTest>

#include "EditorTest.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation3DViewer.h"
#include "LYRSelectionHeaders.h"
#include "LYRTrapSelectionHeaders.h"
#include "LYRVizViewer.h"

namespace {

// Parameter true: the modes start commands, which have options for apps.
class TrapHeaderTest : public EditorTest, public testing::WithParamInterface<bool> {
 protected:
  TrapHeaderTest() {
    // The modes act on the viewer of the current window, so a document with a viewer must be in
    // the layout before State() can be read.
    auto* document = new LYRFrmWindow("w", new LYRFrmObjectEditor(MakeDocument()));
    viewer = new LYRNavigation3DViewer(document->GetViewerFrame(), "Viewer", 0, 50, 50);
    document->SetViewer(viewer);
    layout->SetCurrentWindow(document);
    // Each of the three headers starts the same recording command with its own id as argument,
    // which is how "made (Box)" gets into the log.
    for (const char* id : {"Box", "Cut", "Lasso"}) MakeHeader(id, "SharedRecordingCommand", id);
    manager = new LYRTrapSelectionManagerHeader("TrapSelectionManager");
    constexpr struct {
      const char *id, *command;
      int picking, trap;
      unsigned char onGeometry;
    } kModes[] = {{"Inside", "Box", 1, 1, 0}, {"Touching", "Cut", 2, 1, 0}, {"FreeHand", "Lasso", 1, 3, 1}};
    // Inside the loop, onGeometry is the value from the table and hides the member of that name;
    // after the loop the name means the header again.
    for (const auto& [id, command, picking, trap, onGeometry] : kModes) {
      // Both kinds of header take the same arguments, and the test expects the same log and state
      // from them.
      LYRCommandHeader* mode = nullptr;
      if (GetParam())
        mode = new LYRTrapSelectionCommandHeader(id, command, picking, trap, onGeometry);
      else
        mode = new LYRTrapSelectionHeader(id, command, picking, trap, onGeometry);
      mode->SetAvailability(~0u, 1);
      EXPECT_EQ(manager->AddTrapHeader(id), S_OK);
    }
    // A mode can be entered only once; the manager refuses the second attempt.
    EXPECT_NE(manager->AddTrapHeader("Inside"), S_OK);
    // The default has to be one of the modes added above. It is the one that comes on when another
    // is switched off.
    manager->SetDefaultTrapHeader("Inside");
    onGeometry->SetAvailability(~0u, 1);
  }
  static LYRCommandHeader* Find(const char* id) { return LYRCommandHeader::GetHeaderFromList(id, 0); }
  std::string State() const {  // modes that are on, style and shape in the viewer, `onGeometry`: "Inside 1 1 off"
    std::string state;
    for (const char* id : {"Inside", "Touching", "FreeHand"})
      if (Find(id)->IsSwitchedOn()) state += std::string(id) + " ";
    // The numbers come from the viewer and not from the headers, so a header that is on without
    // any effect would be noticed.
    const LYRBackgroundIndicator* indicator = viewer->GetVizViewer()->GetBackgroundIndicator();
    return state + std::to_string(indicator->GetMultiSelBehavior()) + " " + std::to_string(indicator->GetTrapStyle()) +
           (onGeometry->IsChecked()     ? " on"
            : onGeometry->IsAvailable() ? " off"
                                        : " grey");
  }

  LYRNavigation3DViewer* viewer;
  LYRTrapSelectionManagerHeader* manager;
  // Initialized before the body of the constructor runs, and so before the manager is made.
  LYRCheckHeader* onGeometry = new LYRTrapOnGeometryHeader("TrapSelectionOnGeometry");
};

INSTANTIATE_TEST_SUITE_P(Modes, TrapHeaderTest, testing::Bool());
TEST_P(TrapHeaderTest, OneModeIsOn) {
  // The id is copied into the returned function, since that runs long after this call is over.
  const auto start = [](const char* id) { return [id] { Find(id)->StartCommand(); }; };
  // Ends the running trap as if it were done. Whether another one follows depends on how the
  // header was switched on.
  const auto endTrap = [] { LYRSysGetLastActiveCommand()->RequestDelayedDestruction(); };
  // The two announcements must come in this order: the first cancels the running trap and the
  // second starts it again.
  const auto visit = [] {
    for (const LYRCallbackEvent event : {LYRFrmEditor::UIACTIVEOBJECT_TOBECHANGED(), LYRFrmEditor::UIACTIVEOBJECT_CHANGED()})
      LYRFrmLayout::AnnounceOnLayout(event);
  };
  // The steps form one story, and each starts from the state that the one before left. So "once"
  // ends above objects after a single trap, while after SetCheckFromRep() the same endTrap brings
  // a new trap. FreeHand always works above objects, hence "grey": the choice is not the user's.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char *log, *state;
  } steps[] = {
      {"the viewer becomes active",
       [&] { layout->GetCallbackManager()->DispatchCallbacks(LYRFrmWindow::VIEWER_ACTIVATED(), nullptr, viewer); }, "",
       "Inside 1 1 off"},
      {"another mode", start("Touching"), "", "Touching 2 1 off"},
      {"off: the default one is on", start("Touching"), "", "Inside 1 1 off"},
      {"above objects", start("TrapSelectionOnGeometry"), "made (Box), Activate", "Inside 1 1 on"},
      {"with another trap", start("Touching"), "Cancel, made (Cut), Activate", "Touching 2 1 on"},
      {"once", endTrap, "", "Touching 2 1 off"},
      {"again and again", [&] { onGeometry->SetCheckFromRep(1, 1, 1); }, "made (Cut), Activate", "Touching 2 1 on"},
      {"the next one", endTrap, "made (Cut), Activate", "Touching 2 1 on"},
      {"another document, and back", visit, "Cancel, made (Cut), Activate", "Touching 2 1 on"},
      {"off", start("TrapSelectionOnGeometry"), "Cancel", "Touching 2 1 off"},
      {"a mode that always is", start("FreeHand"), "made (Lasso), Activate", "FreeHand 1 3 grey"},
      {"with that one, too", visit, "Cancel, made (Lasso), Activate", "FreeHand 1 3 grey"},
      {"the button of the selection is pressed", [] { LYRCommandHeader::StopCommand("Select"); }, "Cancel", "Inside 1 1 off"},
      {"that mode again", start("FreeHand"), "made (Lasso), Activate", "FreeHand 1 3 grey"},
      {"back", start("Inside"), "Cancel", "Inside 1 1 off"},
  };
  // Must exist by name, because a later step stops the command "Select".
  new LYRSelectArrowHeader("Select", "", "", nullptr);
  // A mark that the last check looks for: starting modes and traps must not count as the last
  // command of the user.
  LYRCommandHeader::LastCommandName = "Line";
  for (const auto& [deed, event, log, state] : steps) {
    std::string happened = After(event);
    QTest::qWait(1);  // a trap starts again only after a moment
    // Joins what came late to what came at once and empties the log, so that nothing spills over
    // into the next step.
    if (const std::string later = EventLog::Take(); !later.empty()) happened += ", " + later;
    EXPECT_EQ(happened, log) << deed;
    EXPECT_EQ(State(), state) << deed;
  }
  EXPECT_EQ(LYRCommandHeader::LastCommandName, "Line");
}

}  // namespace
