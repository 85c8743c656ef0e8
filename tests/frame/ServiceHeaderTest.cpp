// Headers of the frame that override how they start.
#include "EditorTest.h"
#include "FrameTest.h"
#include "LYRCommandOptionsHeader.h"
#include "LYREditPropertiesHeader.h"
#include "LYRLastCommandHeader.h"
#include "LYRMessageLogHeader.h"
#include "TestCatalogs.h"

namespace {

template <class T, class... Rest>
T* Make(const char* id, Rest... rest) {
  T* header = new T(id, rest...);
  header->SetAvailability(~0u, 1);
  return header;
}

TEST_F(FrameTest, MessageLogFollowsItsWindow) {
  auto* header = LYRSysDynamicCast<LYRMessageLogHeader>(LYRCommandHeader::GetHeaderFromList("MessageLog", 0));
  ASSERT_TRUE(header);
  for (const int shown : {1, 0}) {
    header->StartCommand();
    EXPECT_EQ(frame()->IsMessageLogVisible(), shown);
    EXPECT_EQ(header->IsChecked(), shown);
  }
  for (const int doubleClick : {0, 1}) header->SetCheckFromRep(1, 1, doubleClick);
  EXPECT_TRUE(frame()->IsMessageLogVisible()) << "a double click switches once";
  frame()->ToggleMessageLog();
}

TEST_F(EditorTest, SomeHeadersOfTheFrameStartOthers) {
  TestCatalogs catalogs;
  MakeHeader("OpenSettings");
  MakeHeader("Other");
  auto* options = Make<LYRCommandOptionsHeader>("Options");
  EXPECT_EQ(After([&] { options->StartCommand(); }), "");
  options->SetPage("Units");
  const void* own = table.GetHeader("OpenSettings", 0)->GetPtrArgument();
  EXPECT_EQ(After([&] { options->StartCommand(); }), "made (Units), Activate");
  EXPECT_EQ(table.GetHeader("OpenSettings", 0)->GetPtrArgument(), own);

  auto* last = Make<LYRLastCommandHeader>("Last", "", "RecordingCommand", nullptr);
  After([&] { table.GetHeader("Other", 0)->StartCommand(); });
  EXPECT_EQ(After([&] { last->StartCommand(); }), "made, Cancel");
  EXPECT_EQ(LYRCommandHeader::LastCommandName, "Other");

  auto* properties = new LYREditPropertiesHeader("Properties", "", "RecordingCommand", nullptr, 1);
  EXPECT_FALSE(properties->GetAvailability(1)) << "of nothing";
  LYRFrmEditor::SetCurrentEditor(MakeEditor());
  LYRCommandHeader* ofEditor = properties->Clone();
  EXPECT_TRUE(ofEditor->GetAvailability(1));
}

}  // namespace
