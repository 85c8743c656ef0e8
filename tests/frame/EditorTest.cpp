#include "EditorTest.h"

#include "LYRExtInPlaceSite.h"
#include "LYRExtIUIActivate.h"
#include "LYRModelState.h"

LYR_DEFINE_CLASS(TestDocument, LYRDocument)
LYR_CREATOR(TestDocument)
LYR_DEFINE_CLASS(TestObject, LYRBaseUnknown)

namespace {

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
  void UIActivate(const LYRPathElement& path) override {
    EventLog::Note(std::string("enter ") + Name());
    LYRExtIUIActivate::UIActivate(path);
  }
  void UIDeactivate() override {
    EventLog::Note(std::string("leave ") + Name());
    LYRExtIUIActivate::UIDeactivate();
  }

 private:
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

}  // namespace

EditorTest::EditorTest() { LYRSession::Create_Session("Test"); }

EditorTest::~EditorTest() {
  for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->Close();
  LYRNotifier::Settle();
  _objects.clear();
  window->RequestDelayedDestruction();
  LYRNotifier::Settle();
  LYRResetModel();
}

LYRFrmEditor* EditorTest::MakeEditor() {
  LYRDocument* document = nullptr;
  LYRDocumentServices::New("TestDocument", document);
  return new LYRFrmEditor(document);
}

void EditorTest::Close(LYRFrmEditor* editor) {
  LYRApplication::RunEvent([editor] { editor->Close(); });
  LYRNotifier::Settle();
}

LYRBaseUnknown* EditorTest::Object(char name) {
  LYRBaseUnknown_var& object = _objects[name];
  if (object) return object.Get();
  if (strchr("st", name)) {
    object = LYRNew<TestSite>(name);
  } else if (strchr("uv", name)) {
    object = LYRNew<TestActivable>(name);
  } else if (strchr("ab", name)) {
    object = LYRNew<TestActivableSite>(name);
  } else {
    object = LYRNew<TestObject>(name);
  }
  return object.Get();
}

LYRHandle<LYRPathElement> EditorTest::Path(const std::string& names) {
  auto path = LYRNew<LYRPathElement>();
  for (const char name : names) path->AddChildElement(Object(name));
  return path;
}

std::string EditorTest::NamesIn(const LYRPathElement& path) {
  std::string names;
  for (int i = 1; i <= path.GetSize(); ++i) {
    if (const auto* object = LYRSysDynamicCast<TestObject>(path[i])) names += object->name;
  }
  return names;
}
