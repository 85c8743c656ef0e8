// Editors on documents of their own, without windows. Objects are named by a letter that says what they can do.
#pragma once

#include "LYRApplicationFrame.h"
#include "LYRDlgDocument.h"
#include "LYRDocument.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRPathElement.h"
#include "LYRSession.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

class TestDocument : public LYRDocument {
  LYR_CLASS(TestDocument)
};

class TestObject : public LYRBaseUnknown {
  LYR_CLASS(TestObject)
 public:
  explicit TestObject(char name) : name(name) {}
  const char name;
};

class EditorTest : public HeaderTest {
 protected:
  EditorTest();
  ~EditorTest() override;

  static LYRFrmEditor* MakeEditor();  // on a new document
  static void Close(LYRFrmEditor* editor);

  // p and q are plain objects; s and t are sites; u and v can be entered; a and b both. The same letter is the same object.
  LYRBaseUnknown* Object(char name);
  LYRHandle<LYRPathElement> Path(const std::string& names);  // "asu"
  static std::string NamesIn(const LYRPathElement& path);    // without the document

  LYRHandle<LYRApplicationFrame> frame = LYRNew<LYRApplicationFrame>(nullptr, "___DummyFrame___");
  LYRHandle<LYRFrmContext> context = LYRNew<LYRFrmContext>();
  LYRDlgDocument* window = new LYRDlgDocument(nullptr, "Main", 0);
  LYRFrmLayout* layout = new LYRFrmLayout(window);

 private:
  std::map<char, LYRBaseUnknown_var> _objects;
};

// Writes down what a publisher announces, by the end of the event's name: "ACTIVATED".
class EventEar : public LYRBaseUnknown {
 public:
  template <class F>
  EventEar(LYRBaseUnknown* publisher, F describe) : _describe(describe) {
    AddCallback(this, publisher, nullptr, &EventEar::OnEvent);
  }

 private:
  void OnEvent(LYRCallbackEvent event, void* sender, LYRNotification*, void*, LYRCallback) {
    if (const std::string text = _describe(event, sender); !text.empty()) EventLog::Note(text);
  }
  std::function<std::string(const std::string& event, void* sender)> _describe;
};
