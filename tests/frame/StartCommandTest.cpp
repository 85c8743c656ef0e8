// Commands that start other commands, by a text that names a header or class.
#include "EditorTest.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRBoxedValue.h"
#include "LYRCreation.h"
#include "LYRCSO.h"

namespace {

template <class T>
void Make(const char* className, T* argument) {
  LYRApplication::RunEvent([&] { ASSERT_TRUE(LYRCreateExternalObject(className, "", argument)); });
}

TEST_F(HeaderTest, AHeaderIsStartedByTheTextOfAnother) {
  LYRCommandHeader* line = MakeHeader("Line");
  line->GetArgs()->Set("own", LYRBox(3));
  MakeHeader("Starter", "LYRAfrStartCommandHeaderCmd");
  LYRRawCollfloat first, second;
  first.Append(7);
  second.Append(1.5f);
  second.Append(2);
  const auto start = [&](const char* text) {
    return After([&] {
      table.GetHeader("Starter", 0)->SetArgument(text);
      table.GetHeader("Starter", 0)->SetArgument(nullptr);
      table.GetHeader("Starter", 0)->StartCommand();
    });
  };
  Make("LYRAfrSetCommandHeaderData", &first);
  Make("LYRAfrSetCommandHeaderData", &second);
  EXPECT_EQ(start("Line"), "made own=3 arg1=0 arg2=0, Activate");  // the log reads whole numbers only
  EXPECT_EQ(line->GetArgs()->GetArgsCount(), 3);
  EXPECT_EQ(start("stop:Line"), "Cancel");
  EXPECT_EQ(start("Line"), "made own=3, Activate") << "the numbers were for one start";
  EXPECT_EQ(start("Lstop:ine"), "Cancel");
  EXPECT_EQ(start("repeat:stop:Line"), "") << "no header of that name";
  EXPECT_EQ(start("repeat:Line"), "made own=3, Activate");
  EXPECT_EQ(start("Nobody"), "");
}

TEST_F(HeaderTest, ACommandIsStartedByItsClass) {
  for (LYRUnicodeString names :
       {"BackgroundRecordingCommand", "BackgroundRecordingCommand Nowhere", "NoClass", "", "LYRDocument x"}) {
    testing::internal::CaptureStdout();
    const bool isThere = names.SearchSubString("Background") == 0;
    EXPECT_EQ(After([&] { Make("LYRAfrStartCommandCmd", &names); }), isThere ? "made" : "") << names.ConvertToChar();
    EXPECT_EQ(testing::internal::GetCapturedStdout(), std::string("LYRAfrStartCommandCmd ") + names.ConvertToChar() + "\n");
  }
}

TEST_F(EditorTest, TheActiveObjectIsSelectedOnce) {
  const auto select = [] { Make<void>("LYRSelActObjCmd", nullptr); };
  select();
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  select();
  EXPECT_EQ(editor->GetCSO()->GetSize(), 0) << "there is none";
  editor->SetUIActiveObject(*Path("a").Get());
  select();
  select();
  ASSERT_EQ(editor->GetCSO()->GetSize(), 1);
  EXPECT_EQ(NamesIn(*LYRSysDynamicCast<LYRPathElement>(editor->GetCSO()->GetElement(1))), "a");
}

}  // namespace
