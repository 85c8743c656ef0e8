/*
 * Exercises services that are reached through free or static functions: drag data, app and icon
 * lookup, factories and the online switch. What one call sets there is still seen by the next, so
 * the order of calls within each test matters. Callbacks write into objects of the test, which are
 * then compared with the expected text or count.
 */
#include "Counter.h"
#include "LYRDataObject.h"
#include "LYRDrag.h"
#include "LYRFactory.h"
#include "LYROmyOnlineOfflineSwitch.h"
#include "LYROzoVozeAccess.h"
#include "PrivateHome.h"

namespace {

class ServicesTest : public ModelTest {};

// The text starts as "none" and is replaced only when LYRGetDrag gives data, so an expected "none"
// means that nothing is being dragged in this format.
LYRString Dragged(const char* format) {
  LYRString text = "none";
  if (const LYRIText_var data = LYRGetDrag(format)) data->GetText(text);
  return text;
}

TEST_F(ServicesTest, DragDataLastsFromStartToDrop) {
  const auto header = LYRNew<LYRTextTempo>();
  header->SetText("Open");
  LYROpenDrag();
  LYRSetDrag(CommandBindNativeFormat, header.Get());
  LYRCloseDrag(0);
  // Taken after the source has closed its drag: the object must still give the text to targets
  // that come later.
  LYRDataObject* system = LYRGetSystemDrag();
  LYRString text;
  EXPECT_EQ(system->GetData(CommandBindNativeFormat, text), S_OK);
  EXPECT_EQ(text, "Open");

  for (int target = 0; target < 2; ++target) {  // the second target drops, and so gets no LYRCloseDrag
    LYROpenDrag();
    LYRSetSystemDrag(system);
    EXPECT_EQ(Dragged(CommandBindNativeFormat), "Open");
    if (target == 0) LYRCloseDrag(0);
  }
  // The second target has left its drag unclosed. Opening and closing once more without setting
  // data must leave nothing of it.
  LYROpenDrag();
  LYRCloseDrag(0);
  EXPECT_EQ(Dragged(CommandBindNativeFormat), "none");
}

TEST_F(ServicesTest, CommandsAreNotTakenFromOutside) {
  const auto outside = LYRNew<LYRDataObject>();
  outside->SetData(CommandBindNativeFormat, "FileExit");
  outside->SetData("text/plain", "words");
  const auto left = LYRNew<LYRTextTempo>();  // the data of a source that has ended during its drag
  left->SetText("Left");
  LYROpenDrag();
  LYRSetDrag(CommandBindNativeFormat, left.Get());
  LYRCloseDrag(0);
  // Only the call matters here, not its result: the source's data has been asked for, as in the
  // test above, before the outside object comes in.
  LYRGetSystemDrag();

  LYROpenDrag();
  LYRSetSystemDrag(outside.Get());
  // Neither "FileExit" from outside nor "Left" from the ended source may appear, while plain text
  // from the same outside object still comes through.
  EXPECT_EQ(Dragged(CommandBindNativeFormat), "none");
  EXPECT_EQ(Dragged("text/plain"), "words");
  LYRCloseDrag(0);
}

// Asks for the apps again when it gets the first answer.
class AskingAgain : public LYROzoVozeInfosCB {
 public:
  // The text belongs to the test, since the callback object may be gone before the answers are
  // compared.
  explicit AskingAgain(LYRString& heard) : _heard(heard) {}
  void OnAppsInfosReceived(const LYROzoVozeInfos& infos) override {
    for (const LYROzoVozeInfo& info : infos) {
      _heard += LYRString(info.xml.GetData(), info.xml.GetSize()) + LYRString::BuildFromNum(info.origin) + " ";
    }
    // The count is 0 at the first answer, so that one asks again. The second finds 1 and stops,
    // otherwise the requests would never end.
    if (_asked++) return;
    EXPECT_EQ(LYROzoVozeAccess::GetAvailableApps(this, 0, nullptr), S_OK);
  }

 private:
  LYRString& _heard;
  int _asked = 0;
};

TEST_F(ServicesTest, AppsAnswerAfterTheCallerHasLetGo) {
  const TestFolder source;
  source.Write("1-more.xml", "<b/>");
  source.Write("0-platform.xml", "<a/>");
  source.Write("notes.xml", "<c/>");
  for (const bool async : {false, true}) {
    LYRString answers;
    LYROzoVozeAccess::SetSource(source / "", async);
    // The handle from LYRNew ends with this statement, so an answer that comes later needs the
    // callback to be kept alive by the access itself.
    EXPECT_EQ(LYROzoVozeAccess::GetAvailableApps(LYRNew<AskingAgain>(answers).Get(), 1, nullptr), S_OK);
    // Without async both answers have come before the call returns; with it there are none until
    // Settle.
    EXPECT_EQ(answers.IsEmpty(), async);
    LYRNotifier::Settle();
    // One answer is "<a/>0 <b/>1 ": ordered by file name, not by time of writing, and without
    // notes.xml. It stands twice because the callback asks once more.
    EXPECT_EQ(answers, "<a/>0 <b/>1 <a/>0 <b/>1 ");
  }
  LYRString none;
  LYROzoVozeAccess::SetSource(source / "missing");
  EXPECT_EQ(LYROzoVozeAccess::GetAvailableApps(LYRNew<AskingAgain>(none).Get(), 1, nullptr), E_FAIL);
  EXPECT_EQ(none, "");
}

class Icons : public LYROzoVozeResourcesCB {
 public:
  void OnResourcesReceived(const LYROzoVozeRessources& resources) override { received = resources; }
  LYROzoVozeRessources received;
};

TEST_F(ServicesTest, IconsComeFromTheirFolderOnly) {
  const TestFolder source;
  source.Write("icons/cut.png", "png");
  source.Write("secret", "no");
  LYROzoVozeAccess::SetSource(source / "");
  const auto icons = LYRNew<Icons>();
  // Only the first address has a file in icons, found by its last part, cut.png. The next two try
  // to leave the folder with either kind of slash, and the last names no file. They are left out
  // without making the call fail.
  const LYRListValLYRUnicodeString addresses{"https://host/a/cut.png", "https://host/..", "x\\..\\secret",
                                             "https://host/missing.png"};
  EXPECT_EQ(LYROzoVozeAccess::GetAppsResources(addresses, icons.Get(), 1, 0, nullptr), S_OK);
  ASSERT_EQ(icons->received.size(), 1u);
  EXPECT_EQ(icons->received.begin()->first, "https://host/a/cut.png");
}

class LYRITestBench : public LYRBaseUnknown {};
LYR_INTERFACE(LYRITestBench)
class TestBench : public LYRITestBench {
  LYR_CLASS(TestBench)
};
LYR_DEFINE_CLASS(TestBench, LYRITestBench)
LYR_ADAPTER(LYRITestBench, TestBench)
}  // namespace
LYR_FACTORY(TestBench)
namespace {

TEST_F(ServicesTest, WorkbenchesAreMadeByTheirFactory) {
  const LYRList<LYRFactoryToken*> tokens = LYRFactoryToken::GetTokensFromObject("TestBench");
  ASSERT_EQ(tokens.Size(), 1);
  const auto frame = LYRNew<LYRObject>("LYRApplicationFrame");
  LYRBaseUnknown_var answer;
  // LYRList counts from 1, so tokens[1] is the single token. The answer must outlive the plain
  // factory pointer taken from it below.
  ASSERT_EQ(frame->QueryInterface(tokens[1]->GetFactory(), answer.Out()), S_OK);
  auto* factory = static_cast<LYRFactory*>(answer.Get());
  EXPECT_STREQ(factory->CreateInstance("LYRITestBench")->IsA(), "TestBench");
  EXPECT_FALSE(factory->CreateInstance("LYRIWorkshop"));
  // The whole object name must match: "Test" is only the beginning of "TestBench" and finds
  // nothing.
  EXPECT_EQ(LYRFactoryToken::GetTokensFromObject("Test").Size(), 0);
}

class Listener : public LYRBaseUnknown {
 public:
  void OnSwitch(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++calls; }
  int calls = 0;
};

TEST_F(ServicesTest, OnlineSwitch) {
  Listener listener;
  LYROmyOnlineOfflineSwitch::AddCallbackOnSwitch(&listener, &Listener::OnSwitch);
  {
    // This listener dies with its callback still registered. The switch below must not call it.
    Listener gone;
    LYROmyOnlineOfflineSwitch::AddCallbackOnSwitch(&gone, &Listener::OnSwitch);
  }
  LYROmyOnlineOfflineSwitch::SetOnline(0);
  // The state is already offline, so this second call must not notify: the count stays at 1.
  LYROmyOnlineOfflineSwitch::SetOnline(0);
  EXPECT_TRUE(LYROmyOnlineOfflineSwitch::IsOffline());
  EXPECT_EQ(listener.calls, 1);
}

}  // namespace
