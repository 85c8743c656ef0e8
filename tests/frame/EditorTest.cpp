/*
 * Supplies the small model on which the editor tests run: it makes documents, objects and paths on
 * demand and takes them down again. Extensions attached to the classes by name give each object
 * its abilities, and they read the object's letter to decide where it differs from its kind.
 * Entering, leaving and opening a window are written to EventLog, so tests can compare the order
 * of events as text. At the end editors must close first, then the window, then the objects and
 * the model.
 */
#include "EditorTest.h"

#include "LYRExtInPlaceSite.h"
#include "LYRExtIUIActivate.h"
#include "LYRNotifier.h"
#include "LYRSession.h"

LYR_DEFINE_CLASS(TestDocument, LYRDocument)
LYR_CREATOR(TestDocument)
LYR_DEFINE_CLASS(TestObject, LYRBaseUnknown)

namespace {

// The classes differ in nothing but their name. That is enough, because LYR_DEFINE_EXTENSION
// attaches abilities by class name.
#define TEST_OBJECT(X)            \
  class X : public TestObject {   \
    LYR_CLASS(X)                  \
   public:                        \
    using TestObject::TestObject; \
  };                              \
  LYR_DEFINE_CLASS(X, TestObject)
TEST_OBJECT(TestSite)
TEST_OBJECT(TestActivable)
TEST_OBJECT(TestActivableSite)

class TestActivation : public LYRExtIUIActivate {
  LYR_CLASS(TestActivation)
 public:
  const LYRString& GetWorkshop() override {
    if (Name() == 'w') _workshop = "BoxWorkshop";
    return _workshop;
  }
  // The note comes before the call of the base class, so that "enter" stands ahead of what the
  // base class announces.
  void UIActivate(const LYRPathElement& path) override {
    EventLog::Note(std::string("enter ") + Name());
    LYRExtIUIActivate::UIActivate(path);
  }
  void UIDeactivate() override {
    EventLog::Note(std::string("leave ") + Name());
    LYRExtIUIActivate::UIDeactivate();
  }

 private:
  // The cast holds because this extension is attached just to classes made by TEST_OBJECT, which
  // derive from TestObject.
  char Name() const { return static_cast<TestObject*>(GetImpl())->name; }
};
LYR_DEFINE_EXTENSION(TestActivation, LYRExtIUIActivate, "TestActivable", "TestActivableSite")
LYR_ADAPTER(LYRIUIActivate, TestActivation)

class TestPlace : public LYRExtInPlaceSite {
  LYR_CLASS(TestPlace)
 public:
  int CanInPlaceActivate() override { return static_cast<TestObject*>(GetImpl())->name != 't'; }
};
LYR_DEFINE_EXTENSION(TestPlace, LYRExtInPlaceSite, "TestSite", "TestActivableSite")
LYR_ADAPTER(LYRInPlaceSite, TestPlace)

class TestDocumentEdit : public LYRIDocumentEdit {
  LYR_CLASS(TestDocumentEdit)
 public:
  LYRFrmWindow* CreateDefaultWindow(LYRFrmEditor*) override {
    EventLog::Note("window");
    return nullptr;
  }
  const LYRPathElement& GetActivePath() override { return static_cast<TestDocument*>(GetImpl())->opensWith; }
};
LYR_DEFINE_EXTENSION(TestDocumentEdit, LYRIDocumentEdit, "TestDocument")
LYR_ADAPTER(LYRIDocumentEdit, TestDocumentEdit)

}  // namespace

TestModel::TestModel() { LYRSession::Create_Session("Test"); }

TestModel::~TestModel() {
  // The handles are let go before the model is reset, so that no object outlives it through this
  // map.
  _objects.clear();
  LYRResetModel();
}

EditorTest::~EditorTest() {
  for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->Close();
  // Lets the editors finish closing before their window is asked to go. The second Settle carries
  // out the delayed destruction of the window while the frame and the context still exist.
  LYRNotifier::Settle();
  window->RequestDelayedDestruction();
  LYRNotifier::Settle();
}

TestDocument* TestModel::MakeDocument() {
  LYRDocument* document = nullptr;
  // If no document can be made, the pointer stays null and the caller gets null.
  LYRDocumentServices::New("TestDocument", document);
  return static_cast<TestDocument*>(document);
}

void TestModel::Close(LYRFrmEditor* editor) {
  // Closes inside an event of the application, then settles, so that delayed destructions are done
  // when the caller checks.
  LYRApplication::RunEvent([editor] { editor->Close(); });
  LYRNotifier::Settle();
}

LYRBaseUnknown* TestModel::Object(char name) {
  // An unknown letter gets an empty entry here, which is filled below. Later calls return the same
  // object, so paths can be compared by identity.
  LYRBaseUnknown_var& object = _objects[name];
  if (object) return object.Get();
  if (strchr("st", name)) {
    object = LYRNew<TestSite>(name);
  } else if (strchr("uvw", name)) {
    object = LYRNew<TestActivable>(name);
  } else if (strchr("ab", name)) {
    object = LYRNew<TestActivableSite>(name);
  } else {
    object = LYRNew<TestObject>(name);
  }
  return object.Get();
}

LYRHandle<LYRPathElement> TestModel::Path(const std::string& names) {
  auto path = LYRNew<LYRPathElement>();
  for (const char name : names) path->AddChildElement(Object(name));
  return path;
}

std::string TestModel::NamesIn(const LYRPathElement& path) {
  std::string names;
  // Elements count from 1. Those that are no TestObject, such as the document at the front, are
  // skipped.
  for (int i = 1; i <= path.GetSize(); ++i) {
    if (const auto* object = LYRSysDynamicCast<TestObject>(path[i])) names += object->name;
  }
  return names;
}
