// The bar beside the pointer: who fills it, and what the user sees of it.
#include <QAbstractButton>
#include <QEvent>

#include "FrameTest.h"
#include "LYRAfrContextBarManager.h"
#include "LYRAfrModelView.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdStarter.h"
#include "LYRDlgButtons.h"
#include "LYRDlgQt.h"
#include "RecordingCommand.h"
#include "ShippedFiles.h"

namespace {

std::string offered;  // the header that TestActor puts into the bar; empty: none

// Fills the bar for the workshop and for one of its workbenches. It logs the context it is asked
// about and offers the one command named in "offered", or none, which leaves the bar empty.
class TestActor : public LYRAdapterAfrCtxBar {
  LYR_CLASS(TestActor)
 public:
  HRESULT FillContextBar(const LYRString& context) override {
    EventLog::Note(context.CastToCharPtr());
    LYRICAfrComponent* found = nullptr;
    GetComponent("AfrContextBarRow2", found);
    // Adopt takes over the reference that GetComponent has handed out, so the row is released at
    // the end of the call.
    const auto row = LYRHandle<LYRICAfrComponent>::Adopt(found);
    LYRAfrPropertyBundle properties;
    properties.PutLYRString("Command", offered.c_str());
    if (!offered.empty()) row->AddElement("LYRCmdStarter", "Offered", "", 0, &properties);
    return S_OK;
  }
};
// The names are made of the workshop or workbench and "_AfrCtxBar", and by them the actor is found
// without subscribing.
LYR_DEFINE_EXTENSION(TestActor, LYRAdapterAfrCtxBar, "BoxWorkshop_AfrCtxBar", "BoxFaces_AfrCtxBar")
LYR_ADAPTER(LYRIAfrCtxBar, TestActor)

class ContextBarTest : public FrameTest {
 protected:
  ContextBarTest() {
    frame()->SetCurrentWorkshop("BoxWorkshop");
    LYRNotifier::Settle();
  }
  // Empties the log, which outlives the test, so that the next one starts without these entries.
  ~ContextBarTest() override { EventLog::Take(); }
};

TEST_F(ContextBarTest, AsksWhoSubscribed) {
  LYRAfrContextBarActors actors;
  const auto ask = [&](const char* context, bool specific = false) { return Joined(actors.GetActors(context, specific)); };
  // The steps build on each other, since all of them change the same object; the first one changes
  // nothing and shows the start. Later subscribers come first, but the workshop's own actor stays
  // last. An actor has one context at a time: when A subscribes to Text it no longer answers for
  // Picture. The workshop's actor does the same, and unsubscribing it brings back its place in all
  // contexts.
  const struct {
    HRESULT (LYRAfrContextBarActors::*change)(const LYRString&, const LYRString&);
    const char *actor, *context, *forPicture, *forText, *forTextOnly;
  } steps[] = {
      {nullptr, "", "", "BoxWorkshop_AfrCtxBar", "BoxWorkshop_AfrCtxBar", ""},
      {&LYRAfrContextBarActors::Subscribe, "A", "All_CtxId", "A BoxWorkshop_AfrCtxBar", "A BoxWorkshop_AfrCtxBar", ""},
      {&LYRAfrContextBarActors::Subscribe, "B", "Text", "A BoxWorkshop_AfrCtxBar", "B A BoxWorkshop_AfrCtxBar", "B"},
      {&LYRAfrContextBarActors::Subscribe, "A", "Text", "BoxWorkshop_AfrCtxBar", "A B BoxWorkshop_AfrCtxBar", "A B"},
      {&LYRAfrContextBarActors::Subscribe, "BoxWorkshop_AfrCtxBar", "Text", "", "A B BoxWorkshop_AfrCtxBar",
       "A B BoxWorkshop_AfrCtxBar"},
      {&LYRAfrContextBarActors::Unsubscribe, "B", "Text", "", "A BoxWorkshop_AfrCtxBar", "A BoxWorkshop_AfrCtxBar"},
      {&LYRAfrContextBarActors::Unsubscribe, "BoxWorkshop_AfrCtxBar", "Text", "BoxWorkshop_AfrCtxBar", "A BoxWorkshop_AfrCtxBar",
       "A"},
  };
  for (const auto& [change, actor, context, forPicture, forText, forTextOnly] : steps) {
    // Names the step in the message, as the same expectations serve all rows.
    SCOPED_TRACE(std::string(actor) + " " + context);
    const HRESULT done = change ? (actors.*change)(actor, context) : S_OK;
    EXPECT_EQ(done, S_OK);
    EXPECT_EQ(ask("Picture"), forPicture);
    EXPECT_EQ(ask("Text"), forText);
    EXPECT_EQ(ask("Text", true), forTextOnly);
  }
  frame()->GetCurrentWorkshop()->SetCurrentWorkbench("BoxFaces");
  EXPECT_EQ(ask("Picture"), "BoxFaces_AfrCtxBar") << "a workbench that has an actor speaks for its workshop";
  LYRApplicationFrame::GetFrame()->UnsetCurrentWorkshop();
  EXPECT_EQ(ask("Picture"), "") << "what has been left offers nothing any more";
}

TEST_F(ContextBarTest, ShowsWhatFitsAndStartsIt) {
  LYRAfrContextBarManager* manager = LYRAfrContextBarManager::GetInstance();
  // Plays one change of the selection: the update runs as an event of the application, and the bar
  // is complete only after the notifications have settled. The result tells whether the bar shows.
  const auto change = [&](const char* offer) {
    offered = offer;
    LYRApplication::RunEvent([&] { manager->UpdateContextComponent("CSO_CtxId", 0, 0); });
    LYRNotifier::Settle();
    return bool(manager->GetContextBarVisibility());
  };
  EXPECT_FALSE(change(""));
  // The actor hears the general context although the update names CSO_CtxId, because it has
  // subscribed to none.
  EXPECT_EQ(EventLog::Take(), "All_CtxId");
  EXPECT_TRUE(change("Box"));
  EventLog::Take();
  const auto row = LYRCAfrComponentServices::LYRCAfrGetComponent("AfrContextBar.AfrContextBarRow2");
  // Elements are found by the name that FillContextBar gave them, "Offered", not by their command.
  auto* starter = static_cast<LYRCmdStarter*>(row->GetElement("Offered").Get());
  auto* button = qobject_cast<QAbstractButton*>(LYRDlgWidget(starter->GetModelView()->GetWidget()));
  const auto click = [&] {
    button->click();
    LYRNotifier::Settle();
    return EventLog::Take();
  };
  const auto isPressed = [&] {
    return static_cast<LYRDlgCheckButton*>(starter->GetModelView()->GetWidget())->GetState() == LYRDlgCheckOn;
  };
  EXPECT_EQ(click(), "made, Activate");
  EXPECT_TRUE(isPressed());
  EXPECT_EQ(click(), "Cancel") << "a second click stops the command";
  EXPECT_FALSE(isPressed());
  // Counts how often the window is hidden. The filter returns false, so the events still reach the
  // window.
  struct HideCounter : QObject {
    bool eventFilter(QObject*, QEvent* event) override {
      hidden += event->type() == QEvent::Hide;
      return false;
    }
    int hidden = 0;
  } counter;
  button->window()->installEventFilter(&counter);
  // The bar goes from Box to Line without being empty in between, so its window has to stay up.
  EXPECT_TRUE(change("Line"));
  EXPECT_EQ(counter.hidden, 0) << "a window manager loses a window that goes and comes at once";
  EXPECT_FALSE(change(""));
  // The plus signs turn the lambdas into plain function pointers, as a braced list needs elements
  // of one type.
  for (const auto show : {+[] { LYRAfrContextBarManager::GetInstance()->UpdateDisplay(); },
                          +[] { LYRAfrContextBarManager::GetInstance()->SetContextBarVisibility(1); }}) {
    LYRApplication::RunEvent(show);
    EXPECT_FALSE(manager->GetContextBarVisibility()) << "an empty frame";
  }
}

// Add-ons can fill the bar with a contextual menu of the classic kind, a container of starters.
TEST_F(ContextBarTest, TakesOverClassicMenus) {
  LYRAfrContextBarManager* manager = LYRAfrContextBarManager::GetInstance();
  const auto entry = [](const char* name) {
    auto* starter = new LYRCmdStarter(name, LYRCmdAccess::Code);
    starter->SetCommand(name);
    return starter;
  };
  // Holds one command, two that the bar may leave out, and two submenus of the same title.
  const auto classic = LYRNew<LYRCmdContainer>("Classic", LYRCmdAccess::Code);
  for (const char* name : {"Box", "FrmActivate", "EditTranslation"}) classic->AddChild(entry(name));
  for (const char* name : {"Line", "Face"}) {
    auto* submenu = new LYRCmdContainer("More", LYRCmdAccess::Code);
    submenu->AddChild(entry(name));
    // Inserting before null appends, so the submenus follow the commands.
    classic->InsertBefore(submenu, nullptr);
  }
  // Returns the dump of the entries that the bar's menu now has, or an empty text if there are
  // none.
  const auto take = [&](LYRCmdAccess* access, int withTranslation) {
    manager->FillFromOldContextMenu(access, withTranslation);
    const LYRICAfrComponent_var menu = LYRCAfrComponentServices::LYRCAfrGetComponent("AfrContextBar.AfrContextBarMenu");
    const auto* entries = LYRSysDynamicCast<LYRCmdContainer>(menu->GetImpl(0));
    return std::string(entries->GetChild() ? entries->GetChild()->GetDump().CastToCharPtr() : "");
  };
  // The two submenus "More" have become one with Line and Face. FrmActivate is gone, and
  // EditTranslation comes only when the flag asks for it.
  EXPECT_EQ(take(classic.Get(), 0),
            "BoxCtxMenu(LYRCmdStarter) MoreCtxMenu(LYRCmdContainer) \n=================== under MoreCtxMenu:\n"
            "LineCtxMenu(LYRCmdStarter) FaceCtxMenu(LYRCmdStarter) ");
  EXPECT_NE(take(classic.Get(), 1).find("EditTranslationCtxMenu"), std::string::npos);
  // A single starter in place of a container also clears what the call before had filled in.
  EXPECT_EQ(take(classic->GetChild("Box"), 1), "") << "it is no menu";
}

}  // namespace
