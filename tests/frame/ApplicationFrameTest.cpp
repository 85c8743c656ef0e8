/*
 * Exercises the application frame from its making to its end. The first tests make frames of their
 * own: without an application, which gives defaults and texts from catalogs, or running with a
 * main window. Those based on FrameTest share its running frame and check aliases, the order of
 * commands by weight, and the availability of commands by mode. Catalogs have to be written before
 * the frame reads them, and deletions take effect when the notifier settles.
 */
#include "FrameTest.h"
#include "LYRAfrFrameServices.h"
#include "LYRApplicationDocument.h"
#include "LYRCommandHeader.h"
#include "LYRFrmPowerInput.h"
#include "LYRIFrameController.h"
#include "LYRInteractiveApplication.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"
#include "RunningFrame.h"
#include "TestCatalogs.h"

namespace {

TEST(ApplicationFrame, AnswersDefaultsWithoutItsLetter) {
  // Without an application the frame gets no letter, the part that does its work. It is still
  // registered as the frame, and its methods must answer without one.
  const auto dummy = LYRNew<LYRApplicationFrame>(nullptr, "___DummyFrame___");
  EXPECT_EQ(LYRApplicationFrame::GetFrame(), dummy.Get());
  EXPECT_EQ(dummy->GetMainWindow(), nullptr);
  EXPECT_EQ(dummy->GetCurrentWorkshop(), "LYRApplicationFrame::_letter is null");
  dummy->SetMessage(LYRApplicationFrame::Prompt, "Nobody hears it");
  dummy->SetCurrentWorkshop("BoxWorkshop");
  LYRUnicodeString name;
  dummy->GetApplicationName(name);
  EXPECT_EQ(name, "VORNA");
  EXPECT_EQ(dummy->SetApplicationLogo("logo"), E_FAIL);
}

TEST(ApplicationFrame, ReadsItsTextsFromTheCatalogsOfTheApplication) {
  TestCatalogs catalogs;
  catalogs.Write("___DummyFrame___.rsc", "SplashScreen.Name = start\n");
  catalogs.Write("English/___DummyFrame___.msg", "ApplicationFrame.Title = Bolts 3\n");
  const auto frame = LYRNew<LYRApplicationFrame>(nullptr, "___DummyFrame___");
  LYRString image;
  EXPECT_EQ(frame->GetSplashScreen(image), S_OK);
  EXPECT_EQ(image, "start") << "the second key counts when the first one is missing";
  EXPECT_EQ(frame->GetLogonImage(image), E_FAIL);
  LYRUnicodeString title;
  frame->GetReleaseName(title);
  EXPECT_EQ(title, "Bolts 3");
}

TEST(ApplicationFrame, ShowsItsWindowToOtherLibraries) {
  LYRIFrameController* found = nullptr;
  EXPECT_EQ(LYRAfrGetFrameController(&found), E_FAIL);
  const RunningFrame frame;
  ASSERT_EQ(LYRAfrGetFrameController(&found), S_OK);
  // The function hands over a reference of its own. Adopt takes it without counting again, so it
  // is released once.
  const auto controller = LYRHandle<LYRIFrameController>::Adopt(found);
  LYRDlgWindow* window = nullptr;
  EXPECT_EQ(controller->GetApplicationDocument(&window), S_OK);
  EXPECT_EQ(window, frame->GetApplicationDocument());
  EXPECT_EQ(controller->GetApplicationDocument(nullptr), E_FAIL);
}

TEST(ApplicationFrame, HasAFieldForCommandsUnlessACatalogLeavesItOut) {
  TestCatalogs catalogs;
  for (const char* catalog : {"Unrelated.rsc", "Dravo.rsc", "Dravo_GlobalConfig.rsc"}) {
    catalogs.Write(catalog, "PowerInput.Display = False\n");
    const RunningFrame frame;
    // The first catalog belongs to no one here, so its text has no effect and the field is there.
    // Either of the other two is enough to leave it out.
    EXPECT_EQ(LYRFrmPowerInput::GetFrmPowerInput() != nullptr, catalog == std::string("Unrelated.rsc")) << catalog;
    // Emptied, so that in the next round the new catalog alone can be the cause.
    catalogs.Write(catalog, "");
  }
}

// The main window, the frame and its letter hold each other.
TEST(ApplicationFrame, EndsWithItsWindow) {
  auto* application = LYRInteractiveApplication::Get();
  // The second round shows that nothing of the first frame is left to hinder a new one.
  for (int round = 0; round < 2; ++round) {
    // Weak, so the test does not keep the frame alive itself.
    const LYRWeak<LYRApplicationFrame> frame = new LYRApplicationFrame(application, "Tests");
    const LYRWeak<l_LYRApplicationFrame> letter = l_LYRApplicationFrame::GetFrame();
    ASSERT_TRUE(frame.Get() && letter.Get());
    // Deleting the window breaks the ring of holders. The rest goes while the notifier settles, so
    // the weak handles are looked at only after that.
    LYRDialogProtected::Deletion(frame.Get()->GetApplicationDocument());
    LYRNotifier::Settle();
    EXPECT_FALSE(frame.Get() || letter.Get() || LYRApplicationFrame::GetFrame() || l_LYRApplicationFrame::GetFrame());
  }
}

TEST_F(FrameTest, FindsAccessesByTheirAliases) {
  TestCatalogs catalogs;
  catalogs.Write("GlobalAlias.rsc", "Tools.Access = Werkzeuge\n");
  EXPECT_EQ(frame()->UpdateTables("Tools"), S_OK);
  EXPECT_EQ(frame()->UpdateTables("Other"), E_FAIL);
  LYRString found = "unchanged";
  // A name without an alias fails and leaves the text of the caller as it was.
  EXPECT_EQ(frame()->GetAliasId("Other", found), E_FAIL);
  EXPECT_EQ(found, "unchanged");
  EXPECT_EQ(frame()->GetAliasId("Tools", found), S_OK);
  EXPECT_EQ(found, "Werkzeuge");
  // The table is searched the other way round here, from the alias to the name.
  EXPECT_EQ(frame()->GetNameId("Werkzeuge", found), S_OK);
  EXPECT_EQ(found, "Tools");
}

TEST_F(FrameTest, PutsLightEntriesBehindHeavyOnes) {
  const auto container = LYRNew<LYRCmdContainer>("Tools", LYRCmdAccess::Code);
  const struct {
    const char* name;
    float weight;
  } entries[] = {{"A", 1}, {"B", 0}, {"C", 1}, {"D", 0.5}, {"E", 0}};
  for (const auto& entry : entries) {
    auto* access = new LYRCmdContainer(entry.name, LYRCmdAccess::Code);
    access->SetWeight(entry.weight);
    container->AddChild(access);
  }
  l_LYRApplicationFrame::PrimarySecondaryCommandsCheck(container.Get());
  LYRString order;
  for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) order += child->GetName();
  // Heavier entries come first, and entries of the same weight keep their order: A and C with 1,
  // then D with 0.5, then B and E with 0.
  EXPECT_EQ(order, "ACDBE");
}

// While the workshop requires a mode of the application, the commands that do not have it are unavailable.
TEST_F(FrameTest, WorkshopsRestrictTheirCommandsByMode) {
  constexpr unsigned kMode = 0x100;
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRCommandHeader* box = LYRCommandHeader::GetHeaderFromList("Box", 0);
  ASSERT_TRUE(box);
  // Takes the mode away from the command. That does no harm until a mode is required, so the
  // command is still available on the next line.
  box->SetAvailability(kMode, 0);
  EXPECT_TRUE(box->IsAvailable());
  EventLog::Take();
  const auto ear = LYRNew<HeaderEar>(box);
  LYRAfrApplyHeaderAvailability(kMode, 1, nullptr, "");
  EXPECT_FALSE(box->IsAvailable());
  EXPECT_NE(EventLog::Take(), "");
  // Requiring the same mode twice must not send events, or the bars would be updated for nothing.
  LYRAfrApplyHeaderAvailability(kMode, 1, nullptr, "");
  EXPECT_EQ(EventLog::Take(), "") << "nothing has changed";
  LYRAfrApplyHeaderAvailability(kMode, 0, nullptr, "");
  EXPECT_TRUE(box->IsAvailable());
}

// Releases other headers at the first event of its header, as an add-on may.
class HeaderEnd : public LYRBaseUnknown {
 public:
  HeaderEnd(LYRCommandHeader* header, const std::vector<LYRCommandHeader*>& others) : _others(others) {
    AddCallback(this, header, nullptr, &HeaderEnd::OnEvent);
  }

 private:
  void OnEvent(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    // The list is emptied before the first release. An event that arrives meanwhile, or later,
    // finds it empty and releases nothing twice.
    for (LYRCommandHeader* other : std::exchange(_others, {})) other->Release();
  }
  std::vector<LYRCommandHeader*> _others;
};

TEST_F(FrameTest, ACommandMayEndWhileOthersAreRestricted) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  // Made before and behind the header that is listened to, so that one neighbour on either side
  // ends while the frame is still walking over the headers.
  auto* before = new LYRCommandHeader("EndsBefore", 1);
  LYRCommandHeader* box = new LYRCommandHeader("EndsOthers", 1);
  auto* behind = new LYRCommandHeader("EndsBehind", 1);
  const LYRWeak<LYRCommandHeader> ended = behind;
  const auto end = LYRNew<HeaderEnd>(box, std::vector{before, behind});
  LYRAfrApplyHeaderAvailability(0x100, 1, nullptr, "");
  EXPECT_FALSE(ended);
  // The other two were released by HeaderEnd; this one is left to the test.
  box->Release();
}

}  // namespace
