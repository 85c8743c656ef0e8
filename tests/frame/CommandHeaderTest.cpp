/*
 * Checks command headers: how they start, stop and repeat commands, what arguments they hand over,
 * when they are available, and how they are made and copied. Many tests make a header with
 * MakeHeader, attach a HeaderEar to it, run a deed inside After and compare the log, in which
 * notes of the command and events of the header stand in the order they came. Where a table lists
 * steps rather than cases, each step starts from the state the one before has left, so their order
 * matters.
 */
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrHeaderServices.h"
#include "LYRBoxedValue.h"
#include "LYRExtIAfrCommandHeaderArgument.h"
#include "LYRStarterCommand.h"
#include "LYRSYPValues.h"
#include "LYRToolWorkbench.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"
#include "TestCatalogs.h"

// Both are defined in the library. They are declared outside the unnamed namespace, since inside
// it they would be new functions without a definition.
LYRSYPFactoryResult LYRSYPLYRAfrAvailabilityModeFactory(const LYRUnicodeString& text);
HRESULT LYRSYPLYRAfrAvailabilityModeSerializer(const LYRBaseUnknown_var& value, LYRUnicodeString& text);

namespace {

// The state is 0 without a command, 1 while the command is active and 2 while it is suspended.
TEST_F(HeaderTest, FollowsItsCommandFromStartToEnd) {
  LYRCommandHeader* line = MakeHeader("Line", "RecordingCommand", "red");
  LYRCommandHeader* pan = MakeHeader("Pan", "SharedRecordingCommand");
  // The ear listens to Line alone, so the log shows commands of both headers but header events of
  // Line only.
  const auto ear = LYRNew<HeaderEar>(line);

  // Pan suspends the command of Line instead of ending it, and stopping Pan brings it back. In the
  // last step start and stop fall into one event: the command is cancelled before its activation
  // is due, so neither Activate is logged.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char* log;
    int state;
  } steps[] = {
      {"start", [&] { line->StartCommand(); }, "made (red), header CommandStarted, Activate, header Activate", 1},
      {"another one beside", [&] { pan->StartCommand(); }, "made, Desactivate, header Deactivate, Activate", 2},
      {"start while suspended", [&] { line->StartCommand(); }, "header CommandFailed", 2},
      {"the other one stops", [&] { pan->StopCommand(); }, "Cancel, Activate, header Activate", 1},
      {"stop", [&] { line->StopCommand(); }, "Cancel, header Cancel", 0},
      {"start again", [&] { line->StartCommand(); }, "made (red), header CommandStarted, Activate, header Activate", 1},
      {"it ends by itself", [&] { LYRSysGetLastActiveCommand()->RequestDelayedDestruction(); }, "header Delete", 0},
      {"stop at once", [&] { line->StartCommand(), line->StopCommand(); },
       "made (red), header CommandStarted, Cancel, header Cancel", 0},
  };
  // The log is compared before the state, because After is what runs the step.
  for (const auto& step : steps) {
    EXPECT_EQ(After(step.event), step.log) << step.deed;
    EXPECT_EQ(line->GetCmdState(), step.state) << step.deed;
  }
}

TEST_F(HeaderTest, CheckBehaviourSwitchesAtEachStart) {
  LYRCommandHeader* grid = MakeHeader("Grid", "BackgroundRecordingCommand");
  // From now on each start flips the state and hands the new one to the command as
  // LYRAfrCheckState, next to the header's own arguments: first 1, then 0.
  grid->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  grid->GetArgs()->Set("Size", LYRBox(5));
  const auto ear = LYRNew<HeaderEar>(grid);

  EXPECT_EQ(After([&] { grid->StartCommand(); }),
            "made Size=5 LYRAfrCheckState=1, header CommandStarted, header CheckedEvt, header Delete");
  EXPECT_TRUE(grid->IsSwitchedOn());
  // The copy is taken while the header is on and has to be on as well.
  LYRCommandHeader* clone = grid->Clone();
  EXPECT_TRUE(clone->IsSwitchedOn());
  EXPECT_EQ(After([&] { grid->StartCommand(); }),
            "made Size=5 LYRAfrCheckState=0, header CommandStarted, header CheckedEvt, header Delete");
  EXPECT_EQ(grid->GetCmdState(), 0);
  // The shared arguments are there only while a command is being made. If they stayed, the next
  // command would get them, too.
  EXPECT_EQ(LYRAfrGetArguments().GetArgsCount(), 0);
}

// What the first and the second Repeat do, for each repeatability: that is a second click on a button.
TEST_F(HeaderTest, RepeatsByItsRepeatability) {
  // With -1 the class of the command decides: a shared one is cancelled by the second click. With
  // 0 the second click cancels the other kind as well. With 1 and 2 Repeat does nothing, not even
  // the first time.
  const struct {
    int repeatability;
    const char *className, *first, *second;
  } cases[] = {{-1, "SharedRecordingCommand", "made, Activate", "Cancel"},
               {-1, "RecordingCommand", "made, Activate", ""},  // an editor would start it again and again
               {0, "RecordingCommand", "made, Activate", "Cancel"},
               {1, "RecordingCommand", "", ""},
               {2, "RecordingCommand", "", ""}};
  for (const auto& [repeatability, className, first, second] : cases) {
    // The ID is put together from both values, so each case gets a header of its own.
    LYRCommandHeader* header = MakeHeader(("Repeat" + std::to_string(repeatability) + className).c_str(), className);
    header->SetRepeatability(repeatability);
    EXPECT_EQ(After([&] { header->Repeat(); }), first) << repeatability << className;
    EXPECT_EQ(After([&] { header->Repeat(); }), second) << repeatability << className;
    // One case leaves its command active. Without this stop, the next start would log its
    // deactivation as well.
    After([&] { header->StopCommand(); });
  }
}

// A header whose commands are not noted for repetition. It says so in its constructor, by a member
// that a copy has to take over.
class LYRModeHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRModeHeader, LYRCommandHeader)
 public:
  explicit LYRModeHeader(const LYRString& id) : LYRCommandHeader(id, "BackgroundRecordingCommand", 1) {
    _recordAsLastCommand = 0;
    SetAvailability(~0u, 1);
  }
};
LYR_DEFINE_CLASS(LYRModeHeader, LYRCommandHeader)

TEST_F(HeaderTest, NotesTheCommandToRepeat) {
  MakeHeader("RedoOrRepeat");  // an add-on may give this ID to a header of another class
  LYRCommandHeader *line = MakeHeader("Line", "BackgroundRecordingCommand", "red"), *arc = MakeHeader("Arc");
  // The copy is started below, not the original, so a Clone that forgets the member would show up
  // as a changed name.
  LYRCommandHeader* mode = (new LYRModeHeader("Mode"))->Clone();
  // The name and the argument are static and last from step to step. The mark in
  // LastCommandArgument keeps Arc from being noted, and it stays until the last step empties it;
  // then Arc replaces Line.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char *name, *argument;
  } steps[] = {{"start", [&] { line->StartCommand(); }, "Line", "red"},
               {"copy of one that is not to be repeated", [&] { mode->StartCommand(); }, "Line", "red"},
               {"nothing is noted", [&] { LYRCommandHeader::LastCommandArgument = "#LYRAfrNoRepeat#", arc->StartCommand(); },
                "Line", "#LYRAfrNoRepeat#"},
               {"noted again", [&] { LYRCommandHeader::LastCommandArgument = "", arc->StartCommand(); }, "Arc", ""}};
  for (const auto& [deed, event, name, argument] : steps) {
    // Something has to have started, or an unchanged name would prove nothing.
    EXPECT_NE(After(event), "") << deed;
    EXPECT_EQ(LYRCommandHeader::LastCommandName, name) << deed;
    EXPECT_EQ(LYRCommandHeader::LastCommandArgument, argument) << deed;
  }
}

// Documents close in automation mode: then a command that cannot be made announces no CommandFailed.
TEST_F(HeaderTest, StartsInAutomationMode) {
  LYRCommandHeader* header = MakeHeader("Line", "RecordingCommand", "red");
  header->GetArgs()->Set("Size", LYRBox(5));
  const auto ear = LYRNew<HeaderEar>(header);
  LYRCommandHeader* missing = MakeHeader("Missing", "NoSuchCommand");
  const auto silent = LYRNew<HeaderEar>(missing);
  // The mode is static, so it has to be switched off again, both for the last line here and for
  // the tests that follow.
  LYRStarterCommand::SetAutomationMode(true);
  // Automation changes nothing for a command that can be made: it gets the same argument and
  // values, and the same events follow.
  EXPECT_EQ(After([&] { header->StartCommand(); }), "made (red) Size=5, header CommandStarted, Activate, header Activate");
  EXPECT_EQ(After([&] { EXPECT_EQ(missing->StartCommand(), nullptr); }), "");
  LYRStarterCommand::SetAutomationMode(false);
  // The same header does announce its failure outside automation mode.
  EXPECT_EQ(After([&] { missing->StartCommand(); }), "header CommandFailed");
}

// Makes a header for an ID on behalf of a library. The pointer is dropped, since the constructor
// enters the header in the table, where GetCmdHdr finds it.
class TestHeaderFactory : public LYRIAfrCommandHeaderFactory {
  LYR_CLASS(TestHeaderFactory)
 public:
  HRESULT CreateCommandHeader(const LYRString& id) override {
    new LYRCommandHeader(id, 1);
    return S_OK;
  }
};
// The factory is found by the first six characters of the ID followed by HdrFactory, so this one
// serves IDs that begin with ABCDEF.
LYR_DEFINE_EXTENSION(TestHeaderFactory, LYRIAfrCommandHeaderFactory, "ABCDEFHdrFactory")
LYR_ADAPTER(LYRIAfrCommandHeaderFactory, TestHeaderFactory)

TEST_F(HeaderTest, LibrariesMakeHeadersByPrefix) {
  // The second ID has the right prefix but only nine characters, which is too short; the third has
  // the length but another prefix.
  const struct {
    const char* id;
    HRESULT result;
  } cases[] = {{"ABCDEFGHIJ", S_OK}, {"ABCDEFGHI", E_NOTIMPL}, {"XBCDEFGHIJ", E_NOTIMPL}};
  for (const auto& [id, result] : cases) {
    EXPECT_EQ(LYRAfrCreateCommandHeader(id), result) << id;
    EXPECT_EQ(GetCmdHdr(id) != nullptr, result == S_OK) << id;
  }
}

// A constructor that throws leaves neither arguments behind nor an open transaction, which would hold back every activation.
TEST_F(HeaderTest, SurvivesFailingStarts) {
  LYRCommandHeader* broken = MakeHeader("Broken", "RecordingCommand", "throw");
  broken->GetArgs()->Set("Size", LYRBox(5));
  const auto ear = LYRNew<HeaderEar>(broken);
  // The text of the exception goes to stderr. Capturing has to begin before the start, and reading
  // the text ends it.
  testing::internal::CaptureStderr();
  // The command notes itself before it throws, so the log has both the attempt and the failure.
  EXPECT_EQ(After([&] { broken->StartCommand(); }), "made (throw) Size=5, header CommandFailed");
  EXPECT_NE(testing::internal::GetCapturedStderr().find("as asked"), std::string::npos);
  EXPECT_EQ(LYRAfrGetArguments().GetArgsCount(), 0);
  EXPECT_FALSE(LYRNotifier::AmIInTransaction());

  LYRCommand* command = nullptr;
  // Both ways of starting by ID report the failure, one by its result and the other by a null
  // pointer.
  EXPECT_EQ(LYRAfrStartCommand("Unknown", command), E_FAIL);
  EXPECT_EQ(LYRCommandHeader::StartCommand("Unknown"), nullptr);
  EXPECT_NE(GetCmdHdr("Unknown"), nullptr) << "an unknown ID becomes a header";
}

TEST_F(HeaderTest, AToolWithoutTextIsNotCalledLikeItsWorkbench) {
  TestCatalogs catalogs;
  // Plane has no line of its own in the catalog. Its title then has to be its ID, not the nearest
  // text, which would be the one of Joinery.
  catalogs.Write("Joinery.msg", "Joinery.Title = Joinery\nJoinery.Saw.Title = Saw a Board\n");
  LYRCreateToolHeaders("Joinery", {{"Saw", "RecordingCommand"}, {"Plane", "RecordingCommand"}});
  EXPECT_EQ(GetCmdHdr("Saw")->GetTitle(), "Saw a Board");
  EXPECT_EQ(GetCmdHdr("Plane")->GetTitle(), "Plane");
}

TEST_F(HeaderTest, TheAuthorHearsWhyACommandDoesNotStart) {
  // The first class does not exist. The second does, but nothing says how to make one, so the
  // message names the macro that is wanted.
  for (const auto& [className, reason] :
       {std::pair{"NoSuchClass", "no add-on has the class NoSuchClass"}, {"LYRCommand", "LYR_CREATOR(LYRCommand)"}}) {
    testing::internal::CaptureStderr();
    EXPECT_EQ(MakeHeader("Saw", className)->StartCommand(), nullptr);
    EXPECT_NE(testing::internal::GetCapturedStderr().find(reason), std::string::npos);
  }
  LYRCreateToolHeaders("Joinery", {{"Plain", "Plain"}});  // a slip of the pen
  // The header is made available first, so that its class is what keeps it from starting.
  GetCmdHdr("Plain")->SetAvailability(~0u, 1);
  testing::internal::CaptureStderr();
  for (const char* id : {"Plain", "Typed"}) EXPECT_EQ(LYRCommandHeader::StartCommand(id), nullptr);
  // The whole output is compared, which also shows that Typed, an ID nobody set up, is passed over
  // in silence.
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Plain starts nothing: no add-on has the class Plain\n");
}

// It adds nothing to its base. What counts is the extension below, which ties it to
// LYROfferingHeader by the name of that class; with another name the header would not answer to
// the interface.
class Offer : public LYRExtIAfrCommandHeaderArgument {
  LYR_CLASS(Offer)
};
LYR_DEFINE_EXTENSION(Offer, LYRExtIAfrCommandHeaderArgument, "LYROfferingHeader")
LYR_ADAPTER(LYRIAfrCommandHeaderArgument, Offer)
class LYROfferingHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYROfferingHeader, LYRCommandHeader)
 public:
  using LYRCommandHeader::LYRCommandHeader;
};
LYR_DEFINE_CLASS(LYROfferingHeader, LYRCommandHeader)

class ReadingCommand : public LYRCommand {
  LYR_CLASS(ReadingCommand)
 public:
  // The values are read in the constructor, from the header that is starting this command. A
  // failed read leaves 0 or an empty text, which the log would show.
  explicit ReadingCommand(LYRIAfrCommandHeaderArgument* offer) : LYRCommand(nullptr) {
    int number = 0;
    LYRString text;
    offer->GetIntegerArgument(number);
    offer->GetUnicodeStringArgument(text);
    // The text was set as a Unicode string, so GetStringArgument has to fail; a question mark in
    // the log would tell that it did not.
    EventLog::Note(std::to_string(number) + text.CastToCharPtr() + (FAILED(offer->GetStringArgument(text)) ? "" : "?"));
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(ReadingCommand, LYRCommand)
LYR_CREATOR(ReadingCommand, LYRIAfrCommandHeaderArgument*)

TEST_F(HeaderTest, OffersItsArgumentsByAnInterface) {
  auto* header = new LYROfferingHeader("Offer", "", "ReadingCommand", nullptr, 1);
  header->BecomeAlwaysAvailable();
  header->SetAvailability(~0u, 1);
  // The assignment asks the header for the interface, so the values set through it are kept for
  // the header itself.
  LYRIAfrCommandHeaderArgument_var offer = header;
  offer->SetIntegerArgument(7);
  offer->SetUnicodeStringArgument("é");
  EXPECT_EQ(After([&] { header->StartCommand(); }), "7é");
}

// A subscriber may close the document while a header announces an event. That deletes the header's table.
TEST_F(HeaderTest, OutlivesItsTableWhileItTellsOfAChange) {
  // It holds a reference to the test's own pointer, so that it can delete the table, and with it
  // the header that is just calling.
  struct Closer : LYRBaseUnknown {
    Closer(LYRCommandHeader* header, std::unique_ptr<LYRCommandHeaderList>& table) : _table(table) {
      // The null pointer in place of an event subscribes to all of them, because each case below
      // announces another one.
      AddCallback(this, header, nullptr, &Closer::OnChange);
    }
    void OnChange(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { _table.reset(); }
    std::unique_ptr<LYRCommandHeaderList>& _table;
  };
  // These are four ways to make a header announce something. Only the first makes a command, and
  // that command has to become active although its header has gone.
  const struct {
    void (*change)(LYRCommandHeader* header);
    const char* log;
  } cases[] = {{[](LYRCommandHeader* header) { header->StartCommand(); }, "made, Activate"},
               {[](LYRCommandHeader* header) { header->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck); }, ""},
               {[](LYRCommandHeader* header) { header->BecomeAlwaysAvailable(); }, ""},
               {[](LYRCommandHeader* header) { header->SetAvailable(0); }, ""}};
  for (const auto& [change, log] : cases) {
    // Each case needs a fresh table, since the one before was deleted. It has to be the current
    // one before MakeHeader runs, or the header would go elsewhere and survive.
    auto closing = std::make_unique<LYRCommandHeaderList>(1);
    LYRCommandHeaderList::SetCurrentList(closing.get());
    LYRCommandHeader* close = MakeHeader("Close", "RecordingCommand");
    const auto closer = LYRNew<Closer>(close, closing);
    EXPECT_EQ(After([&, change = change] { change(close); }), log);
    // This shows that the event came at all; without it the case would pass untested.
    EXPECT_EQ(closing, nullptr);
    EXPECT_EQ(GetCmdHdr("Close"), nullptr);
  }
}

TEST_F(HeaderTest, CopiesHaveItsArgumentButNotALentOne) {
  struct Copier : LYRBaseUnknown {
    explicit Copier(LYRCommandHeader* header) {
      AddCallback(this, header, LYRCommandHeader::CommandStarted(), &Copier::OnStarted);
    }
    // CommandStarted comes during the start, so the copy is taken while the header still has the
    // lent argument.
    void OnStarted(LYRCallbackEvent, void* header, LYRNotification*, void*, LYRCallback) {
      copy = static_cast<LYRCommandHeader*>(header)->Clone();
    }
    LYRCommandHeader* copy = nullptr;
  };
  LYRString own = "own", lent = "lent";
  LYRCommandHeader* header = MakeHeader("Line", "RecordingCommand");
  // The header keeps the pointer itself, as the comparisons with &own show, so the string has to
  // live as long as the header uses it.
  header->SetArgument(static_cast<void*>(&own));
  const auto copier = LYRNew<Copier>(header);
  // StartWith replaces the argument for this one start. The command sees lent, while the copy and
  // afterwards the header have own.
  EXPECT_EQ(After([&] { header->StartWith(&lent); }), "made (lent), Activate");
  ASSERT_TRUE(copier->copy);
  EXPECT_EQ(copier->copy->GetPtrArgument(), &own);
  EXPECT_EQ(header->GetPtrArgument(), &own);
}

// Availability

TEST_F(HeaderTest, IsAvailableInItsModes) {
  typedef LYRAfrAvailabilityMode Mode;
  LYRCommandHeader* header = MakeHeader("Modes");
  EXPECT_TRUE(header->IsAvailable());
  // Each mode is one bit, and the shift goes from one to the next. Only one is missing at a time,
  // and that is enough to make the header unavailable.
  for (unsigned mode = Mode::Normal; mode <= Mode::SchematicView; mode <<= 1) {
    header->SetAvailability(mode, 0);
    EXPECT_FALSE(header->IsAvailable()) << std::hex << mode;
    // Any number but 0 means yes.
    header->SetAvailability(mode, 5);
    EXPECT_TRUE(header->IsAvailable()) << std::hex << mode;
  }
  header->SetAvailability(Mode::LargeScale, 0);
  // A question about several modes is answered with yes only if all of them are allowed.
  EXPECT_FALSE(header->GetAvailability(Mode::LargeScale | Mode::ExtraLargeScale));
  header->SetAvailability(Mode::ExtraLargeScale, 1);
  // Allowing the larger scale does not bring back the other one.
  EXPECT_FALSE(header->GetAvailability(Mode::LargeScale));

  LYRUnicodeString text;
  (new LYRCommandHeader("New", 1))->GetAvailabilityMode().SerializeToString(text);
  EXPECT_EQ(
      text,
      "Normal=YES CommandSet=YES Editability=NO SmallScale=YES LargeScale=YES ExtraLargeScale=YES Offline=YES ReviewMode=NO "
      "CoReviewLeader=NO CoReviewObserver=NO AsyncTask=NO RAZTimeMachine=NO Debug=NO Play=NO RQMCentral=NO UWP=NO NRE=NO "
      "SimExp=NO ImportPreview=NO ProductExplore=NO LocationPlanView=YES SchematicView=YES");

  const auto ear = LYRNew<HeaderEar>(header);
  // The changes above may have left events in the log, and they must not mix with the two that
  // follow.
  EventLog::Take();
  header->BecomeUnavailable();
  // The event is announced again although nothing changes, unlike CheckedEvt of a check header.
  header->BecomeUnavailable();
  EXPECT_EQ(EventLog::Take(), "header BecomeUnavailableEvent, header BecomeUnavailableEvent");
}

TEST_F(HeaderTest, LocksByReason) {
  // The header is free once no reason is left. In "+A+B-A" B still holds it; in "+A+A-A" one
  // unlock is enough, since a reason counts once. The lock without a reason stands beside the
  // named ones: "+.+A-." leaves A. Unlocking gives back the former state, so "+A-A" stays
  // unavailable where it was so before.
  const struct {
    const char* steps;  // "+A" locks for the reason A, "-A" unlocks; "+." and "-." without a reason
    bool availableBefore, available;
  } cases[] = {{"+A", true, false},     {"+A+A-A", true, true},   {"-A", true, true},           {"+A+B-A", true, false},
               {"+A+B-B", true, false}, {"+A+B-A-B", true, true}, {"+A+B+C-B-A-C", true, true}, {"+A-A", false, false},
               {"+.+A-.", true, false}, {"+.+A-.-A", true, true}, {"+A+.-A", true, false},      {"+A+.-A-.", true, true}};
  for (const auto& [steps, availableBefore, available] : cases) {
    LYRCommandHeader* header = MakeHeader(steps);
    if (!availableBefore) header->BecomeUnavailable();
    // A step is two characters, the sign and the reason, so the text must have an even length, or
    // the loop would run past its end.
    for (const char* step = steps; *step; step += 2) {
      const unsigned char lock = *step == '+';
      if (step[1] == '.')
        header->SetLockUnavailable(lock);
      else
        header->SetLockUnavailable(LYRString(step + 1, 1), lock);
    }
    EXPECT_EQ(header->IsAvailable(), available) << steps;
    // Nothing is compared here: a copy of a header that is still locked in some cases only has to
    // get through the call.
    header->Clone()->BecomeAvailable();
  }
  LYRCommandHeader* follower = MakeHeader("OfTheSelection");  // its availability changes during the lock
  follower->BecomeUnavailable();
  follower->SetLockUnavailable("A", 1);
  follower->BecomeAvailable();
  EXPECT_FALSE(follower->IsAvailable());
  // The header was unavailable when the lock came and became available under it. The later state
  // counts, not the one from before the lock.
  follower->SetLockUnavailable("A", 0);
  EXPECT_TRUE(follower->IsAvailable());
}

TEST(AvailabilityMode, ReadsAndWritesText) {
  // Only modes named in the text are written, in a fixed order whatever order they were read in. A
  // value in small letters and an unknown name are skipped without an error. A name without a
  // value gives the error 3.
  const struct {
    const char *text, *result;
    int errorCode;
  } cases[] = {{"Normal=YES Offline=NO", "Normal=YES Offline=NO", 0},
               {"ExtraLargeScale=NO LargeScale=YES", "LargeScale=YES ExtraLargeScale=NO", 0},
               {"Normal=yes Bogus=YES", "", 0},
               {"", "", 0},
               {"Normal", "", 3}};
  for (const auto& [text, result, errorCode] : cases) {
    const LYRSYPFactoryResult read = LYRSYPLYRAfrAvailabilityModeFactory(text);
    EXPECT_EQ(read.errorCode, errorCode) << text;
    LYRUnicodeString written;
    // After an error there is no value, so the serializer has to fail and leave the text empty.
    EXPECT_EQ(LYRSYPLYRAfrAvailabilityModeSerializer(read.value, written), errorCode ? E_FAIL : S_OK) << text;
    EXPECT_EQ(written, result);
  }
}

TEST(HeaderArguments, KeepModeAndClass) {
  LYRAfrCommandHeaderArgs arguments;
  typedef LYRAfrCommandHeaderArg Arg;
  // The calls for A follow each other: 2 replaces 1, then another mode and another class are
  // refused. A null value is accepted and lifts the tie to the class, so the text "y" can take the
  // place of a number.
  const struct {
    const char* id;
    LYRBaseUnknown_var value;
    Arg::ArgumentMode mode;
    HRESULT result;
  } cases[] = {{"A", LYRBox(1), Arg::In, S_OK},     {"A", LYRBox(2), Arg::In, S_OK},   {"A", LYRBox(3), Arg::Out, E_FAIL},
               {"A", LYRBox("x"), Arg::In, E_FAIL}, {"A", nullptr, Arg::In, S_OK},     {"A", LYRBox("y"), Arg::In, S_OK},
               {"B", LYRBox(1), Arg::Out, S_OK},    {"C", LYRBox(1), Arg::InOut, S_OK}};
  for (const auto& [id, value, mode, result] : cases) EXPECT_EQ(arguments.Set(id, value, mode), result) << id;

  const auto walk = arguments.CreateIterator();
  EXPECT_EQ(walk->First()->GetID(), "A");
  EXPECT_EQ(walk->Next()->GetID(), "B");
  // The iterator keeps to the class as well: B holds a number, so a text is refused and 4 is
  // accepted.
  EXPECT_EQ(walk->Set(LYRBox("x")), E_INVALIDARG);
  EXPECT_EQ(walk->Set(LYRBox(4)), S_OK);
  EXPECT_EQ(walk->Remove(), S_OK);
  EXPECT_EQ(walk->Current()->GetID(), "C") << "it has taken the place of B";
  LYRAfrCommandHeaderArg copy;
  // C is the last one. The end is reported as E_FAIL, which differs from the answer to a changed
  // list below.
  EXPECT_EQ(walk->Next(copy), E_FAIL);
  // This goes past the iterator, whose place is no longer valid. It refuses to go on until First
  // starts it anew.
  arguments.Remove("C");
  EXPECT_EQ(walk->Next(copy), E_ACCESSDENIED);
  EXPECT_EQ(walk->First(copy), S_OK);
  // B was removed by the iterator and C directly, so A alone is left.
  EXPECT_EQ(arguments.GetArgsCount(), 1);
}

}  // namespace
