// Commands that help to find faults, and the resources of headers beside title and icon.
#include "FrameTest.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrModelView.h"
#include "LYRBoxedValue.h"
#include "LYRCommandHeader.h"
#include "LYRCreation.h"
#include "LYRDlgDialog.h"
#include "LYRDlgNotify.h"
#include "LYREAfrCommandHeaderResources.h"
#include "LYRFiles.h"
#include "LYRNotifier.h"
#include "LYRSettingRepository.h"
#include "PrintTexts.h"
#include "PrivateHome.h"
#include "RecordingCommand.h"

namespace {

TEST_F(FrameTest, PrintsWhatAShortcutStarts) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  (new LYRCommandHeader("Knot", "RecordingCommand", 1))->SetAccelerator("Ctrl+Shift+K");
  // Capturing begins before the command is made and ends after Settle(), so text that is printed
  // late is still caught. An empty string is passed as no argument at all, which asks for the list
  // of all shortcuts.
  const auto print = [](const char* keys) {
    LYRUnicodeString text = keys;
    testing::internal::CaptureStdout();
    LYRApplication::RunEvent([&] { LYRCreateExternalObject("LYRAfrQueryAccelCmd", "", *keys ? &text : nullptr); });
    LYRNotifier::Settle();
    return testing::internal::GetCapturedStdout();
  };
  // The expected text stops at "(starts ", so the test does not depend on how the command is
  // described after it.
  EXPECT_NE(print("Ctrl+Shift+K").find("says Ctrl+Shift+K is used by command header named Knot (starts "), std::string::npos);
  EXPECT_NE(print("Ctrl+Alt+F9").find("says Ctrl+Alt+F9 is not used in current context."), std::string::npos);
  const std::string all = print("");
  // Usages in the current workshop are printed ahead of the global ones.
  EXPECT_LT(all.find("usages for BoxWorkshop workshop."), all.find("usages for Global workshop."));
  EXPECT_NE(all.find("  Ctrl+Shift+K is used by command header Knot."), std::string::npos);
}

TEST_F(FrameTest, TheExpositionIsWrittenIntoAFolder) {
  const TestFolder folder;
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRDlgNotifyAnswer answer(1);
  const auto print = [](const LYRUnicodeString& into) {
    // The folder is handed over through the setting, which is in place before the command makes
    // its box.
    LYRSettingRepository::GetRepository("LYRAfrWksExpositionCmd")->Set("WorkshopDir", into);
    auto* box = LYRSysDynamicCast<LYRDlgDialog>(LYRCreateExternalObject("LYRAfrWksExpositionCmd", "", nullptr));
    // Apply does the writing and Cancel then ends the box, so each call of print starts with a new
    // one.
    LYRApplication::RunEvent([box] {
      box->SendNotification(box, LYRDlgDialog::GetDiaAPPLYNotification());
      box->SendNotification(box, LYRDlgDialog::GetDiaCANCELNotification());
    });
    LYRNotifier::Settle();
  };
  // This folder is empty and the next does not exist. Nothing is checked after either; they only
  // must not keep the third call from writing its file.
  print("");
  print((folder.path + "/nowhere/at/all").c_str());
  print(folder.path.c_str());  // the first row of the list is the frame itself
  LYRBinary text;
  // The file is named after the alias of the frame, with ".txt" behind it. Without it the checks
  // below would have no text, hence the ASSERT.
  ASSERT_EQ(LYRReadFile((folder.path + "/" + frame()->GetAliasName().CastToCharPtr() + ".txt").c_str(), text), S_OK);
  // The length is passed along, so the text need not end in a null character.
  const std::string written(text.GetData(), text.GetSize());
  // Position 0 means that the text begins with this heading.
  EXPECT_EQ(written.find("Workshop Exposition of "), 0u);
  EXPECT_EQ(written.find("Id \t= \n"), std::string::npos) << "what one starts it for";
  EXPECT_NE(written.find("2- Access List"), std::string::npos);
}

TEST_F(HeaderTest, ResourcesReachTheViews) {
  LYRCommandHeader* header = MakeHeader("Lamp");
  const LYRIAfrCommandHeaderResources_var resources = header;
  ASSERT_TRUE(resources);
  auto* view = new LYRAfrSYPStarterView;
  LYREAfrCommandHeaderResources::Show(header, view);
  EXPECT_EQ(resources->AddResource("StatusIcon", "LYRUnicodeString", LYRBox(LYRUnicodeString("on"))), S_OK);
  // A name can be added only once, and the failed call leaves the first value in place, as the
  // view shows below. SetResourceValue is the way to change it, and fails for a name that was
  // never added.
  EXPECT_EQ(resources->AddResource("StatusIcon", "LYRUnicodeString", nullptr), E_FAIL);
  EXPECT_EQ(resources->SetResourceValue("Other", nullptr), E_FAIL);
  resources->UpdateResourceViews();
  EXPECT_EQ(view->GetStatusIcon(), "on") << "the first one came while the view was there";
  EXPECT_EQ(resources->SetResourceValue("StatusIcon", LYRBox(LYRUnicodeString("off"))), S_OK);
  // No UpdateResourceViews() is needed here: a changed value reaches the view at once, while the
  // added ones are followed by that call.
  EXPECT_EQ(view->GetStatusIcon(), "off");
  // A resource of the add-on's own naming can be read from the view as a property of that name.
  resources->AddResource("Weight", "float", LYRBox(0.25f));
  resources->UpdateResourceViews();
  float weight = 0;
  EXPECT_EQ(LYRSYP::Get(view, "Weight", weight), S_OK);
  // 0.25 has an exact binary form, so comparing for equality is sound.
  EXPECT_EQ(weight, 0.25f);

  auto* copysView = new LYRAfrSYPStarterView;
  // The clone starts with the value of that moment, "off". Setting the original to "on" afterwards
  // must not reach the view of the clone.
  LYREAfrCommandHeaderResources::Show(header->Clone(), copysView);
  EXPECT_EQ(copysView->GetStatusIcon(), "off") << "every document has headers of its own";
  resources->SetResourceValue("StatusIcon", LYRBox(LYRUnicodeString("on")));
  EXPECT_EQ(copysView->GetStatusIcon(), "off") << "with values of their own";
  view->RequestDelayedDestruction();
  copysView->RequestDelayedDestruction();
}

}  // namespace
