// Documents and their objects, which are named by a letter that says what they can do.
#pragma once

#include <functional>
#include <map>

#include "LYRApplicationFrame.h"
#include "LYRDlgDocument.h"
#include "LYRDocument.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRPathElement.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

class TestDocument : public LYRDocument {  // shown by an LYRFrmObjectEditor, without a window
  LYR_CLASS(TestDocument)
 public:
  LYRPathElement opensWith{nullptr};  // its active path at first
};

class TestObject : public LYRBaseUnknown {
  LYR_CLASS(TestObject)
 public:
  explicit TestObject(char name) : name(name) {}
  const char name;
};

class TestModel {
 public:
  TestModel();
  ~TestModel();  // closes what is open

  static TestDocument* MakeDocument();
  static LYRFrmEditor* MakeEditor() { return new LYRFrmEditor(MakeDocument()); }
  static void Close(LYRFrmEditor* editor);

  // p and q are plain objects. s and t are sites (LYRInPlaceSite), but t does not let in-place editing begin. u, v and w can be
  // entered (LYRIUIActivate), w only in "BoxWorkshop". a and b are both. The same letter answers the same object.
  LYRBaseUnknown* Object(char name);
  LYRHandle<LYRPathElement> Path(const std::string& names);  // "asu"
  static std::string NamesIn(const LYRPathElement& path);    // without the document

 private:
  std::map<char, LYRBaseUnknown_var> _objects;
};

// Editors without windows, in a frame without workshops.
class EditorTest : public HeaderTest, public TestModel {
 protected:
  ~EditorTest() override;

  LYRHandle<LYRApplicationFrame> frame = LYRNew<LYRApplicationFrame>(nullptr, "___DummyFrame___");
  LYRHandle<LYRFrmContext> context = LYRNew<LYRFrmContext>();
  LYRDlgDocument* window = new LYRDlgDocument(nullptr, "Main", 0);
  LYRFrmLayout* layout = new LYRFrmLayout(window);
};

// Writes the events of a publisher into EventLog: the text that `describe` answers for each. Empty: the event is left out.
class EventEar : public LYRBaseUnknown {
 public:
  template <class F>
  EventEar(LYRBaseUnknown* publisher, F describe) : _describe(describe) {
    AddCallback(this, publisher, nullptr, &EventEar::OnEvent);
  }

 private:
  void OnEvent(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
    if (const std::string text = _describe(event); !text.empty()) EventLog::Note(text);
  }
  std::function<std::string(const std::string& event)> _describe;
};
