// The selection of an editor: what its operations change and announce.
#include "EditorTest.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRCommandHeaderWithCSO.h"
#include "LYRCSO.h"
#include "LYRCSOTypeDispatcher.h"

class LYRIBRepAccess : public LYRBaseUnknown {};
LYR_INTERFACE(LYRIBRepAccess)

namespace {

class TestFace : public LYRIBRepAccess {  // a face of the object above it in a path
  LYR_CLASS(TestFace)
};
LYR_DEFINE_CLASS(TestFace, LYRIBRepAccess)
LYR_ADAPTER(LYRIBRepAccess, TestFace)

// Elements are paths to objects, named by a letter; a capital is a face of the object.
class SelectionTest : public EditorTest {
 protected:
  SelectionTest() {
    LYRFrmEditor::SetCurrentEditor(editor);
    LYRBaseUnknown::AddCallback(&_ear, selection, LYRCSOChangeNotification::ClassName(), &Ear::OnChange);
  }
  LYRHandle<LYRPathElement> Element(char name) {
    const LYRHandle<LYRPathElement> path = Path({'a', char(tolower(name))});
    if (isupper(name)) path->AddChildElement(_face.Get());
    return path;
  }
  LYRHandle<LYRSO> Set(const std::string& names) {
    auto set = LYRNew<LYRSO>();
    for (const char name : names) set->AddElement(Element(name).Get());
    return set;
  }
  static std::string NameOf(LYRBaseUnknown* element) {
    const auto& path = *LYRSysDynamicCast<LYRPathElement>(element);
    const char name = static_cast<TestObject*>(path[2])->name;
    return std::string(1, path.GetSize() > 2 ? char(toupper(name)) : name);
  }
  std::string Selected() const {
    std::string names;
    selection->InitElementList();
    while (LYRBaseUnknown* element = selection->NextElement()) names += NameOf(element);
    return names;
  }
  struct Ear : LYRBaseUnknown {
    void OnChange(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
      const auto* change = static_cast<LYRCSOChangeNotification*>(n);
      std::string added, removed;
      for (LYRBaseUnknown* element : change->_AddedElements) added += NameOf(element);
      for (LYRBaseUnknown* element : change->_RemovedElements) removed += NameOf(element);
      std::sort(removed.begin(), removed.end());
      EventLog::Note("+" + added + " -" + removed);
    }
  };

  LYRFrmEditor* editor = MakeEditor();
  LYRCSO* selection = editor->GetCSO();

 private:
  LYRBaseUnknown_var _face = LYRNew<TestFace>();
  Ear _ear;
};

TEST_F(SelectionTest, SetsAreMergedWithOneNotification) {
  const struct {
    const char* before;
    LYRCSO::AddSOType mode;
    const char *set, *after, *heard;
  } cases[] = {
      {"ab", LYRCSO::Toggle, "bc", "ac", "+c -b"},
      {"ab", LYRCSO::Union, "bc", "abc", "+c -"},
      {"ab", LYRCSO::Replace, "bc", "bc", "+bc -ab"},
      {"abc", LYRCSO::Replace, "", "", "+ -abc"},
      {"", LYRCSO::Replace, "", "", ""},
      {"ab", LYRCSO::Union, "ab", "ab", ""},
      {"b", LYRCSO::Toggle, "B", "", "+ -b"},  // B, a face of b, counts as b
      {"b", LYRCSO::Union, "B", "b", ""},
      {"", LYRCSO::Toggle, "bb", "", "+b -b"},
      // Sets of more than ten paths are compared exactly, and only with the selection as it was before.
      {"bz", LYRCSO::Toggle, "bcdefghijkl", "zcdefghijkl", "+cdefghijkl -b"},
      {"bz", LYRCSO::Union, "Bcdefghijkl", "bzBcdefghijkl", "+Bcdefghijkl -"},
      {"z", LYRCSO::Toggle, "bbcdefghijk", "zbbcdefghijk", "+bbcdefghijk -"},
      {"z", LYRCSO::Replace, "bbcdefghijk", "bcdefghijk", "+bcdefghijk -z"},
      {"bcdefghijkl", LYRCSO::Toggle, "bcdefghijkl", "", "+ -bcdefghijkl"},
  };
  for (const auto& [before, mode, set, after, heard] : cases) {
    selection->AddSO(Set(before).Get(), LYRCSO::Replace);
    EventLog::Take();
    selection->AddSO(Set(set).Get(), mode);
    EXPECT_EQ(Selected(), after) << before << " with " << set;
    EXPECT_EQ(EventLog::Take(), heard) << before << " with " << set;
    EXPECT_EQ(editor->GetHSO()->GetSize(), selection->GetSize()) << "highlighted";
  }
}

// The highlighted set can be merged into the selection, although it changes with the selection.
TEST_F(SelectionTest, TakesWhatIsHighlighted) {
  for (const auto& [mode, after] : {std::pair{LYRCSO::Replace, "bc"}, {LYRCSO::Union, "bc"}, {LYRCSO::Toggle, "c"}}) {
    selection->AddSO(Set("b").Get(), LYRCSO::Replace);
    editor->GetHSO()->AddElement(Element('c').Get());
    selection->AddSO(editor->GetHSO(), mode);
    EXPECT_EQ(Selected(), after) << mode;
  }
}

TEST_F(SelectionTest, ChangesPileUpUntilOneIsDispatched) {
  selection->AddElement(Element('b').Get(), 0);
  selection->AddElement(Element('c').Get(), 0);
  selection->RemoveElement(Element('b').Get(), 0);
  EXPECT_EQ(EventLog::Take(), "");
  selection->AddElement(Element('c').Get(), 1);  // c is selected already, but the changes before are dispatched
  EXPECT_EQ(EventLog::Take(), "+bc -b");

  LYRFrmEditor::SetCurrentEditor(nullptr);  // without a current editor a change is never announced
  selection->AddElement(Element('d').Get(), 1);
  LYRFrmEditor::SetCurrentEditor(editor);
  selection->AddElement(Element('e').Get(), 1);
  EXPECT_EQ(EventLog::Take(), "+e -");
  EXPECT_EQ(Selected(), "cde");
}

TEST_F(SelectionTest, ComponentsUseItWithoutTheFrame) {
  const LYRIObjectSet_var set = selection;
  LYRListValLYRBaseUnknown_var paths = {nullptr}, found;
  for (const char name : {'b', 'c'}) paths.Append(Element(name));
  set->AddObjects(paths);
  set->GetObjects(found);
  EXPECT_EQ(found.Size(), 2);
  found.RemovePosition(1);
  set->RemoveObjects(found);
  EXPECT_EQ(Selected(), "b");
}

TEST_F(SelectionTest, SubscribersMayChangeIt) {
  struct Changer : LYRBaseUnknown {
    void OnChange(LYRCallbackEvent, void* publisher, LYRNotification*, void* more, LYRCallback) {
      static_cast<LYRCSO*>(publisher)->AddElement(static_cast<LYRBaseUnknown*>(more), 1);
    }
  } changer;
  const LYRHandle<LYRPathElement> more = Element('c');
  LYRBaseUnknown::AddCallback(&changer, selection, LYRCSOChangeNotification::ClassName(), &Changer::OnChange, more.Get());
  selection->AddElement(Element('b').Get(), 1);
  EXPECT_EQ(EventLog::Take(), "+b -, +c -");
}

TEST_F(SelectionTest, TypesAreAnnouncedApart) {
  LYRCSOTypeDispatcher dispatcher(selection);
  LYRCallbackManager* faces = dispatcher.AddDispatchedType("LYRIBRepAccess");
  dispatcher.AddDispatchedType("LYRIBRepAccess");
  const EventEar ear(faces, [](const std::string&) { return "face"; });
  selection->AddSO(Set("b").Get(), LYRCSO::Replace);
  EXPECT_EQ(EventLog::Take(), "+b -");
  selection->AddSO(Set("CD").Get(), LYRCSO::Union);
  EXPECT_EQ(EventLog::Take(), "+CD -, face");
  dispatcher.RemoveDispatchedType("LYRIBRepAccess");
  selection->Empty(1);
  EXPECT_EQ(EventLog::Take(), "+ -CDb, face");
}

TEST_F(SelectionTest, HeadersFollowIt) {
  auto* any = new LYRCommandHeaderWithCSO("Any", "RecordingCommand", 1);
  auto* one = new LYRCommandHeaderWithCSOSimple("One", "RecordingCommand", 1);
  const auto available = [&] { return std::string(any->IsAvailable() ? "any " : "") + (one->IsAvailable() ? "one" : ""); };
  EXPECT_EQ(available(), "");
  const HeaderEar ear(any);
  EventLog::Take();
  for (const auto& [selected, expected] : {std::pair{"b", "any one"}, {"bc", "any "}, {"c", "any one"}, {"", ""}}) {
    selection->AddSO(Set(selected).Get(), LYRCSO::Replace);
    EXPECT_EQ(available(), expected) << selected;
  }
  const std::string heard = EventLog::Take();  // a header that stays as it is says nothing
  EXPECT_NE(heard.find("BecomeAvailableEvent"), std::string::npos);
  EXPECT_EQ(heard.find("BecomeAvailableEvent"), heard.rfind("BecomeAvailableEvent"));
}

}  // namespace
