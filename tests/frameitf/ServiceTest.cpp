#include <gtest/gtest.h>

#include "LYRAfrLevels.h"
#include "LYRAfrRAZCompassServices.h"
#include "LYRAfrWrapperInterfaces.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRInteractiveApplication.h"
#include "LYRIStandard.h"
#include "LYRNotifier.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"
#include "PrintTexts.h"

// Stands for the frame's class, which this library only declares.
class LYRFrmWindow : public LYREventSubscriber {};

namespace {

// Clean() gives up the reference that came with creation, so it ends the object; the pointer must
// not be used afterwards.
class Compass : public LYRIAfrVIDCompass {
 public:
  HRESULT ShowToolbar() override { return S_OK; }
  void RemoveFromWindow(LYRFrmWindow*) override {}
  void Clean() override { Release(); }
};

TEST(Compass, IsForgottenWhenItDies) {
  auto window = LYRNew<LYRFrmWindow>(), other = LYRNew<LYRFrmWindow>();
  auto make = [](LYRFrmWindow* in) {
    return LYRAfrRAZCompassServices::CreateRAZCompass(in, nullptr, "Compass", nullptr, nullptr, 0);
  };
  EXPECT_EQ(LYRAfrRAZCompassServices::IsCompassVID(), 0);
  // Without a maker there is no compass, and the caller gets null.
  EXPECT_EQ(make(window.Get()), nullptr);
  LYRAfrRAZCompassServices::SetMaker(
      [](LYRFrmWindow*, LYRVizViewer*, const char*, LYRCSO*, LYRBaseUnknown*, int) -> LYRIAfrVIDCompass* { return new Compass; });
  LYRIAfrVIDCompass *first = make(window.Get()), *second = make(other.Get());
  // Compasses are kept by window, while the current one is the last that was made.
  EXPECT_EQ(LYRAfrRAZCompassServices::GetCompassFrom(window.Get()), first);
  EXPECT_EQ(LYRAfrRAZCompassServices::GetCurrentCompass(), second);
  second->Clean();
  EXPECT_EQ(LYRAfrRAZCompassServices::GetCompassFrom(other.Get()), nullptr);
  // The end of the current compass leaves no current one, although the first still lives; the
  // register does not fall back to it.
  EXPECT_EQ(LYRAfrRAZCompassServices::GetCurrentCompass(), nullptr);
  first->Clean();
  EXPECT_EQ(LYRAfrRAZCompassServices::GetCompassFrom(window.Get()), nullptr);
  LYRResetFrameitf();
}

TEST(TopBarGrid, StartersStandSideBySide) {
  auto* window = new LYRDlgDialog(LYRApplication::MainApplication(), "Bar");
  LYRIAfrGridWrapper_var grid = LYRExtensionOf<LYRIAfrGridWrapper>("LYRAfrGridWrapper");
  ASSERT_TRUE(grid);
  // The wrapper exists before its grid does: the grid comes with CreateWidget and goes with
  // DeleteWidget.
  EXPECT_EQ(grid->GetOriginalGrid(), nullptr);
  grid->CreateWidget(window, "Grid", 0);
  ASSERT_TRUE(grid->GetOriginalGrid());
  LYRDialog* starters[] = {new LYRDlgPushButton(grid->GetOriginalGrid(), "a"),
                           new LYRDlgPushButton(grid->GetOriginalGrid(), "b")};
  // The calls come in the order in which the starters shall stand, so the first must lie further
  // left, at the same height.
  for (LYRDialog* starter : starters) grid->SetConstraints(starter);
  EXPECT_LT(starters[0]->GetRectDimensions().x, starters[1]->GetRectDimensions().x);
  EXPECT_EQ(starters[0]->GetRectDimensions().y, starters[1]->GetRectDimensions().y);
  grid->DeleteWidget();
  LYRNotifier::Settle();
  EXPECT_EQ(grid->GetOriginalGrid(), nullptr);
  // The dialog is destroyed later, not at once; the second Settle() sees to that before the test
  // ends.
  window->RequestDelayedDestruction();
  LYRNotifier::Settle();
}

// The controller of a search field gets the actions of its component as calls of its own functions.
TEST(EditorController, ActionsBecomeCalls) {
  // Overrides a single function, so one action has a receiver and others do not. The name of the
  // field matches nothing, which is needed for the last check.
  struct Search : LYRCAfrEditorControllerBase {
    Search() : LYRCAfrEditorControllerBase("NoSuchField") {}
    HRESULT OnEditorActivated(const LYRUnicodeString& text) override {
      activated = text;
      return S_OK;
    }
    LYRUnicodeString activated;
  };
  auto search = LYRNew<Search>();
  LYRICAfrComponentController_var controller = search;
  ASSERT_TRUE(controller);
  auto action = LYRNew<LYRCAfrComponentControllerArg>("EnterPressed");
  // The text travels boxed in the argument and must reach OnEditorActivated unchanged, even beyond
  // ASCII.
  action->SetValue(LYRBox(LYRUnicodeString("é")));
  EXPECT_EQ(controller->ComponentAction(action.Get()), S_OK);
  EXPECT_EQ(search->activated, "é");
  // The same argument with another event finds no function, which is reported as E_NOTIMPL.
  action->SetEventID("Press");
  EXPECT_EQ(controller->ComponentAction(action.Get()), E_NOTIMPL);
  // There is no field of this name to write to, so setting its text fails.
  EXPECT_EQ(search->SetEditorText("x"), E_FAIL);
}

TEST(Standard, KeepsItsValuesOverSessions) {
  {
    // The block ends the life of this object before the reset below, and what has been saved must
    // be enough for the second half of the test.
    LYRAfrStandard standard("TestStandard");
    const double segments[] = {1.5, 2, 4};
    EXPECT_EQ(standard.SetInt("L.LineType1.Kind", 1), S_OK);
    EXPECT_EQ(standard.SetReals("L.LineType1.Segment", 3, segments), S_OK);
    EXPECT_EQ(standard.SetString("L.font", "é\n"), S_OK);
    // The copy must be independent of its source, which is removed next; the reals are later found
    // under LineType2 alone.
    EXPECT_EQ(standard.CopyKey("L.LineType1.Segment", "L.LineType2.Segment"), S_OK);
    EXPECT_EQ(standard.RemoveKey("L.LineType1.Segment"), S_OK);
    EXPECT_EQ(LYRSettingRepository::GetRepository("TestStandard")->SaveRepository(), S_OK);
  }
  // Drops what is held in memory, as the start of a new session would, so the values below have to
  // come from the saved repository.
  LYRResetBase();

  auto standard = LYRNew<LYRAfrStandard>("TestStandard");
  // Goes through LYRIStandardValue to LYRIStandardManager, so the object must be reachable by both
  // interfaces.
  LYRIStandardManager_var manager = LYRIStandardValue_var(standard);
  ASSERT_TRUE(manager);
  // The 7 is a mark. A failed read must leave its output alone, so real is still 7 later and
  // number keeps the 1 of the last good read.
  int number = 7;
  double real = 7, reals[2] = {};
  LYRUnicodeString text;
  EXPECT_EQ(manager->GetInt("L.LineType1.Kind", 1, number), S_OK);
  EXPECT_EQ(number, 1);
  // Positions count from 1. A single value has just position 1, so 2 and 0 both fail.
  EXPECT_LT(manager->GetInt("L.LineType1.Kind", 2, number), 0);
  EXPECT_LT(manager->GetInt("L.LineType1.Kind", 0, number), 0);
  // Reals are not read as an int, not even at a valid position.
  EXPECT_LT(manager->GetInt("L.LineType2.Segment", 1, number), 0);
  EXPECT_LT(manager->GetReal("L.LineType1.Segment", 1, real), 0);
  EXPECT_EQ(number, 1);
  EXPECT_EQ(real, 7);
  // The third of 1.5, 2 and 4 is 4.
  EXPECT_EQ(manager->GetReal("L.LineType2.Segment", 3, real), S_OK);
  EXPECT_EQ(real, 4);
  // There is room for two of the three values: reals becomes 1.5 and 2, and number tells how many
  // were written.
  EXPECT_EQ(manager->GetReals("L.LineType2.Segment", 2, reals, number), S_OK);
  EXPECT_EQ(number, 2);
  EXPECT_EQ(reals[1], 2);
  EXPECT_EQ(manager->GetString("L.font", 1, text), S_OK);
  EXPECT_EQ(text, "é\n");
  EXPECT_EQ(manager->GetChildCount("L", number), S_OK);  // the two line types; the font is a value
  EXPECT_EQ(number, 2);
  EXPECT_LT(manager->GetChildCount("M", number), 0);
  // A name that leads out of its folder is refused when a value is set.
  EXPECT_LT(LYRNew<LYRAfrStandard>("../x")->SetInt("a", 1), 0);
}

}  // namespace
