// When the active path changes: which objects are entered and left, and in which order.
#include "EditorTest.h"
#include "LYRActiveObject.h"
#include "LYRAfrFlags.h"
#include "LYRCSO.h"
#include "LYRExtInPlaceSite.h"
#include "LYRExtIUIActivate.h"
#include "LYRFrmActivateHeader.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmWindow.h"
#include "LYRICamera.h"
#include "LYRScopedValue.h"
#include "LYRViewer.h"

namespace {

class ActivationTest : public EditorTest {};

// An object with axes of its own, one unit away from those around it. keepsOut: it cannot be entered; keepsIn: it cannot be left.
class TestPlace3D : public LYRBaseUnknown {
  LYR_CLASS(TestPlace3D)
 public:
  // The flags belong to the class, so they hold for outer and inner alike, and the extensions
  // below can read them without knowing the object. A test must switch them off again before it
  // ends.
  static inline bool keepsOut = false, keepsIn = false;
  static inline const char* workshop = "";
};
LYR_DEFINE_CLASS(TestPlace3D, LYRBaseUnknown)

class PlaceActivation : public LYRExtIUIActivate {
  LYR_CLASS(PlaceActivation)
 public:
  // The caller gets a reference, so the text is first stored in a member that lives on after the
  // call.
  const LYRString& GetWorkshop() override { return _workshop = TestPlace3D::workshop; }
};
LYR_DEFINE_EXTENSION(PlaceActivation, LYRExtIUIActivate, "TestPlace3D")
LYR_ADAPTER(LYRIUIActivate, PlaceActivation)

class PlaceSite : public LYRExtInPlaceSite {
  LYR_CLASS(PlaceSite)
};
LYR_DEFINE_EXTENSION(PlaceSite, LYRExtInPlaceSite, "TestPlace3D")
LYR_ADAPTER(LYRInPlaceSite, PlaceSite)

class PlaceAxes : public LYRExtInPlace3DSite {
  LYR_CLASS(PlaceAxes)
 public:
  // The axes are moved by 1 along x against those around them. Two places inside each other
  // therefore add up to 2.
  HRESULT GetLocalTransfo(LYRMathTransformation& matrix, LYRInPlace3DSite*) override {
    LYRMathAxis moved;
    moved.SetOrigin({1, 0, 0});
    matrix = LYRMathTransformation(LYRMathAxis(), moved);
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(PlaceAxes, LYRExtInPlace3DSite, "TestPlace3D")
LYR_ADAPTER(LYRInPlace3DSite, PlaceAxes)

class PlaceVeto : public LYRIInPlaceSiteVeto {
  LYR_CLASS(PlaceVeto)
 public:
  // True becomes 1, and an answer other than 0 keeps the object from being entered.
  long CanInPlaceActivate(LYRPathElement*, LYRFrmEditor*) override { return TestPlace3D::keepsOut; }
};
LYR_DEFINE_EXTENSION(PlaceVeto, LYRIInPlaceSiteVeto, "TestPlace3D")
LYR_ADAPTER(LYRIInPlaceSiteVeto, PlaceVeto)

// The frame tells the classes that answer this interface when an object of the class TestPlace3D is entered and left. It finds
// the interface by its name: LYRI + class + UIActivated.
class LYRITestPlace3DUIActivated : public LYRIAfrUIActivation {};
LYR_INTERFACE(LYRITestPlace3DUIActivated)
class PlaceFollower : public LYRITestPlace3DUIActivated {
  LYR_CLASS(PlaceFollower)
 public:
  HRESULT AfterUIActivate() override {
    EventLog::Note("entered");
    return S_OK;
  }
  // The note is written before the answer, so a refused attempt to leave shows in the log too. A
  // failure keeps the object active.
  HRESULT BeforeUIDeactivate() override {
    EventLog::Note("leaving");
    return TestPlace3D::keepsIn ? E_FAIL : S_OK;
  }
};
// The follower extends a class of its own and not TestPlace3D: it is told about places without
// being one.
LYR_DEFINE_EXTENSION(PlaceFollower, LYRITestPlace3DUIActivated, "TestPlaceFollower")
LYR_ADAPTER(LYRITestPlace3DUIActivated, PlaceFollower)
LYR_ADAPTER(LYRIAfrUIActivation, PlaceFollower)

TEST_F(ActivationTest, ObjectsCanHaveAxesFollowersAndVetoes) {
  const auto outer = LYRNew<TestPlace3D>(), inner = LYRNew<TestPlace3D>();
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  // Builds a path of the objects and makes it active. The log is emptied just before, so the next
  // Take shows the events of this step alone.
  const auto enter = [&](std::initializer_list<LYRBaseUnknown*> objects) {
    const auto path = LYRNew<LYRPathElement>();
    for (LYRBaseUnknown* object : objects) path->AddChildElement(object);
    EventLog::Take();
    return editor->SetActivePath(path.Get(), 1);
  };
  // The x of the origin after the model matrix. As each entered place moves by 1, it tells how
  // many are entered.
  const auto origin = [&] { return editor->GetModelMatrix().MovePoint({0, 0, 0}).x; };

  TestPlace3D::keepsOut = true;
  EXPECT_NE(enter({outer.Get()}), S_OK);
  EXPECT_EQ(EventLog::Take(), "");
  TestPlace3D::keepsOut = false;
  EXPECT_EQ(enter({outer.Get(), inner.Get()}), S_OK);
  EXPECT_EQ(EventLog::Take(), "entered, entered");
  EXPECT_EQ(origin(), 2);

  TestPlace3D::keepsIn = true;
  // Going to outer would leave inner, and going to u would leave both. Either way inner is asked
  // first and refuses, so outer is never asked and both active paths still end in inner.
  for (LYRBaseUnknown* elsewhere : {LYRBaseUnknown_var(outer).Get(), Object('u')}) {  // leaves inner, or inner and outer
    EXPECT_EQ(enter({elsewhere}), E_FAIL);
    EXPECT_EQ(EventLog::Take(), "leaving") << "asked once";
    EXPECT_EQ(editor->GetUIActiveObject().GetLeaf(), inner.Get());
    EXPECT_EQ(editor->GetActivePath().GetLeaf(), inner.Get());
  }
  TestPlace3D::keepsIn = false;
  enter({outer.Get(), inner.Get()});
  // Now inner may be left. The model matrix loses its share, and the origin goes from 2 back to 1.
  enter({outer.Get()});
  EXPECT_EQ(editor->GetUIActiveObject().GetLeaf(), outer.Get());
  EXPECT_EQ(origin(), 1);

  // Outer is active at this point. Inner asks for a workshop that does not exist, so it is not
  // entered, outer stays active, and the reason goes to stderr.
  TestPlace3D::workshop = "Nowhere";
  testing::internal::CaptureStderr();
  enter({outer.Get(), inner.Get()});
  // Set back before the expectations, as the static text would otherwise stay for later tests.
  TestPlace3D::workshop = "";
  EXPECT_EQ(editor->GetUIActiveObject().GetLeaf(), outer.Get());
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "TestPlace3D cannot be edited: there is no workshop Nowhere. Has its class a line LYR_WORKSHOP(Nowhere)?\n");
}

TEST_F(ActivationTest, StandardViewsFollowTheAxesOfTheEnteredObject) {
  const auto outer = LYRNew<TestPlace3D>(), inner = LYRNew<TestPlace3D>();
  LYRFrmEditor* editor = MakeEditor();
  layout->SetCurrentWindow(new LYRFrmWindow("w", editor));
  LYRFrmEditor::SetCurrentEditor(editor);
  const auto path = LYRNew<LYRPathElement>();
  double place = 0;
  for (LYRBaseUnknown* object : {outer.Get(), inner.Get()}) {
    path->AddChildElement(object);
    EXPECT_EQ(editor->SetActivePath(path.Get(), 1), S_OK);
    // The list is made anew in each round, because its cameras are placed by the axes valid when
    // it is made: 1 after outer, 2 after inner.
    const LYRI3DCamera_var camera = CreateStandardCameraList3DViewer(LYRVisZUp)[1];
    EXPECT_EQ(camera->GetOrigin().x, ++place);
  }
}

TEST_F(ActivationTest, WalksFromPathToPath) {
  // The answer when a site on the way refuses. It comes before anything is left: in the row from
  // "a" to "tu" no call is made and a stays active.
  constexpr HRESULT kRefused = -2;
  // Every letter is a test object, and a path is read from the outside in. Objects are left from
  // the deepest up to what both paths share, then the new ones are entered from the outside in.
  // "active" is the path asked for, "uiActive" the part of it that was really entered: from "u" to
  // "uv" they are "uv" and "u".
  const struct {
    const char *from, *to;
    HRESULT result;
    const char *calls, *active, *uiActive;
  } cases[] = {
      {"", "u", 0, "enter u", "u", "u"},                // the document is a site
      {"", "up", 0, "enter u", "up", "u"},              // p, the deepest object, cannot be entered
      {"au", "av", 0, "leave u, enter v", "av", "av"},  // a is on both paths
      {"a", "ab", 0, "enter b", "ab", "ab"},            // b is inside a
      {"ab", "a", 0, "leave b", "a", "a"},              // a, the site, is active again
      {"abu", "v", 0, "leave u, leave b, leave a, enter v", "v", "v"},
      {"u", "uv", 0, "", "uv", "u"},        // u is no site, so v is not entered
      {"uv", "s", 0, "", "uv", "u"},        // s cannot be entered, so u stays active
      {"su", "sp", 0, "", "su", "su"},      // nor can p
      {"a", "tu", kRefused, "", "a", "a"},  // t refuses
      {"ap", "a", 0, "", "a", "a"},         // p was never entered
  };
  // Each row has an editor of its own, so no row depends on the one before. The way to "from" is
  // taken first, and Take throws its events away.
  for (const auto& [from, to, result, calls, active, uiActive] : cases) {
    LYRFrmEditor* editor = MakeEditor();
    LYRFrmEditor::SetCurrentEditor(editor);
    editor->SetActivePath(Path(from).Get(), 1);
    EventLog::Take();
    EXPECT_EQ(editor->SetActivePath(Path(to).Get(), 1), result) << from << " to " << to;
    EXPECT_EQ(EventLog::Take(), calls) << from << " to " << to;
    EXPECT_EQ(NamesIn(editor->GetActivePath()), active) << from << " to " << to;
    EXPECT_EQ(NamesIn(editor->GetUIActiveObject()), uiActive) << from << " to " << to;
    // The path on its way is kept in one place for the whole frame. It must be empty again after a
    // success and after a refusal.
    EXPECT_EQ(LYRAfrGetPathBeingActivated().GetSize(), 0);
    Close(editor);
  }
}

TEST_F(ActivationTest, NoSiteRefusesWhatTheLayoutActivatesAgain) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  // Holds until the end of the test and then puts the old value back. Without it t would refuse,
  // as it does in the table of WalksFromPathToPath.
  const LYRScopedValue<bool> again(EditorReactivationFlag, true);
  EXPECT_EQ(editor->SetActivePath(Path("tsu").Get(), 1), 0);
  EXPECT_EQ(NamesIn(editor->GetActivePath()), "tsu");
}

TEST_F(ActivationTest, OnlyTheCurrentEditorCanEnterObjects) {
  LYRFrmEditor *other = MakeEditor(), *current = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(current);
  current->SetActivePath(Path("v").Get(), 1);
  EventLog::Take();
  // The other editor fails before any object is called, and the current one keeps its path.
  EXPECT_NE(other->SetActivePath(Path("au").Get(), 1), S_OK);
  EXPECT_EQ(EventLog::Take(), "");
  EXPECT_EQ(NamesIn(current->GetActivePath()), "v");
}

TEST_F(ActivationTest, CompletionIsAnnouncedOnceWhenTheCommandEnds) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  // Events still waiting from the making of the editor are delivered now, so that the ear does not
  // hear them.
  LYRNotifier::Settle();
  const EventEar ear(editor, [](const std::string& event) {
    return event == LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED() ? "completed" : "";
  });
  EventLog::Take();
  editor->SetActivePath(Path("au").Get(), 1);
  // The objects have been entered, but completion is not yet announced.
  EXPECT_EQ(EventLog::Take(), "enter a, enter u");
  // An exclusive command has to come and go for the announcement. Its end is only requested here
  // and happens in Settle.
  auto* running = new LYRCommand(nullptr, "Activate", LYRCommandExclusive);
  running->RequestDelayedDestruction();
  LYRNotifier::Settle();
  EXPECT_EQ(EventLog::Take(), "completed");
}

TEST_F(ActivationTest, ObjectIsEditedInOneEditorOnlyWhereThatIsWatched) {
  // The check works only with this variable. It is set before the editors are made and removed at
  // the end, since it would hold for the other tests of the process.
  setenv("ENABLE_SAFE_UIACTIVATION", "1", 1);
  LYRFrmEditor *first = MakeEditor(), *second = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(first);
  EXPECT_EQ(first->SetActivePath(Path("au").Get(), 1), 0);
  LYRFrmEditor::SetCurrentEditor(second);
  // The first editor has u, so the second one is refused with -3.
  EXPECT_EQ(second->SetActivePath(Path("au").Get(), 1), -3);
  // a is on the path of the first editor as well, and yet this works: what may not be shared is
  // the object at the end of the path.
  EXPECT_EQ(second->SetActivePath(Path("av").Get(), 1), 0);
  LYRFrmEditor::SetCurrentEditor(first);
  EXPECT_EQ(first->SetActivePath(Path("b").Get(), 1), 0);
  LYRFrmEditor::SetCurrentEditor(second);
  EXPECT_EQ(second->SetActivePath(Path("au").Get(), 1), 0) << "the other editor has left it";
  EXPECT_EQ(second->SetActivePath(Path("b").Get(), 1), -3);
  // A closed editor no longer holds b, so the same call that has just failed succeeds.
  Close(first);
  EXPECT_EQ(second->SetActivePath(Path("b").Get(), 1), 0);
  unsetenv("ENABLE_SAFE_UIACTIVATION");
}

TEST_F(ActivationTest, CommandEntersWhatIsSelected) {
  // The rows build on each other, as the editor stays the same. "abp" enters b; therefore "abup"
  // enters u alone. q brings nothing to enter.
  const struct {
    const char *selected, *heard;
  } cases[] = {{"ap", ""},          // a is active already
               {"abp", "enter b"},  // the deepest one that can be entered
               {"abup", "enter u"},
               {"q", ""}};
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  auto* header = new LYRFrmActivateHeader("FrmActivate");
  editor->SetActivePath(Path("a").Get(), 1);
  for (const auto& [selected, heard] : cases) {
    editor->GetCSO()->Empty(1);
    editor->GetCSO()->AddElement(Path(selected).Get(), 1);
    // The header is available exactly when a start would enter something.
    EXPECT_EQ(bool(header->IsAvailable()), *heard != 0) << selected;
    EXPECT_EQ(After([&] { header->StartCommand(); }), heard) << selected;
  }
}

TEST_F(ActivationTest, AFailedStartIsNoStart) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  auto* header = new LYRFrmActivateHeader("FrmActivate");
  editor->SetActivePath(Path("a").Get(), 1);
  editor->GetCSO()->AddElement(Path("ab").Get(), 1);
  header->SetClassName("NobodyHasThisClass");
  const HeaderEar ear(header);
  // The start returns null and tells of the failure, then the header becomes available again. The
  // inner expectation is checked while After records the events.
  EXPECT_EQ(After([&] { EXPECT_EQ(header->StartCommand(), nullptr); }), "header CommandFailed, header BecomeAvailableEvent");
  EXPECT_TRUE(header->IsAvailable()) << "the user can try again";
}

// One of its own would hold itself, for ever.
TEST_F(ActivationTest, AnObjectDoesNotKeepItsDocumentAlive) {
  const LYRIUIActivate_var place = LYRNew<TestPlace3D>();
  auto document = LYRNew<TestDocument>();
  place->SetDocument(document.Get());
  EXPECT_EQ(place->GetDocument(), document.Get());
  // Drops the last handle on the document. The object refers to it without holding it, so the
  // document ends and the object then answers null.
  document = nullptr;
  EXPECT_EQ(place->GetDocument(), nullptr);
}

}  // namespace
