// What is dragged over the viewers of an editor.
#include <QMimeData>
#include <QUrl>

#include "EditorTest.h"
#include "LYRAfrDropInterfaces.h"
#include "LYRCSO.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgNotifications.h"
#include "LYRDrag.h"
#include "LYRFrmDragAndDrop.h"
#include "LYRInteractiveApplication.h"

namespace {

typedef LYRFrmDropTarget::Bits Bits;

class Gadget : public LYRBaseUnknown {  // can be dragged in the empty part of a viewer
  LYR_CLASS(Gadget)
};
LYR_DEFINE_CLASS(Gadget, LYRBaseUnknown)

class GadgetMove : public LYRIDroppableInViewerEmptiness {
  LYR_CLASS(GadgetMove)
 public:
  bool Test() override { return true; }
  void Enter(LYRBeginPreDrop* n, LYRViewer*, LYRViewer*) override { EventLog::Note(n ? "begin" : "enter"); }
  void Over(LYRPreDrop*) override { EventLog::Note("over"); }
  void Leave(LYREndPreDrop*) override { EventLog::Note("leave"); }
  void Drop(LYRDrop*) override { EventLog::Note("drop"); }
  void Cancel(LYRNotification*) override { EventLog::Note("cancel"); }
};
LYR_DEFINE_EXTENSION(GadgetMove, LYRIDroppableInViewerEmptiness, "Gadget")
LYR_ADAPTER(LYRIDroppableInViewerEmptiness, GadgetMove)

class DropTest : public EditorTest {
 protected:
  DropTest() { LYRFrmEditor::SetCurrentEditor(editor); }
  ~DropTest() override {
    LYROpenDrag();
    LYRCloseDrag(0);
  }
  static void DragCommand(const char* id) {
    const auto text = LYRNew<LYRTextTempo>();
    text->SetText(id);
    LYROpenDrag();
    LYRSetDrag(CommandBindNativeFormat, text.Get());
    LYRCloseDrag(0);
  }
  Bits Over(LYRPathElement* pathOrNull) {
    Bits effect = 7;
    if (pathOrNull)
      target->DragOverRep(nullptr, 0, pathOrNull, kAllowed, effect);
    else
      target->DragOver(nullptr, 0, {}, kAllowed, effect);
    return effect;
  }
  void Drop(LYRPathElement* pathOrNull) {
    Bits effect;
    if (pathOrNull)
      target->DropOverRep(nullptr, 0, pathOrNull, kAllowed, effect);
    else
      target->Drop(nullptr, 0, {}, kAllowed, effect);
  }

  static constexpr Bits kAllowed = LYRDropCopy | LYRDropMove;
  LYRFrmEditor* editor = MakeEditor();
  const LYRHandle<LYRFrmDropTarget> target = editor->GetDropTarget();
};

TEST_F(DropTest, ACommandStartsOnTheObjectThatItIsDroppedOn) {
  MakeHeader("Paint");
  const struct {
    const char *id, *over;
    Bits effect;
    const char *selected, *log;
  } cases[] = {{"Paint", "ap", LYRDropCopy, "ap", "made, Activate"},
               {"Paint", "", LYRDropNone, "q", ""},
               {"Unknown", "ap", LYRDropNone, "ap", ""}};
  for (const auto& [id, over, effect, selected, log] : cases) {
    editor->GetCSO()->Empty(1);
    editor->GetCSO()->AddElement(Path("q").Get(), 1);
    DragCommand(id);
    const LYRHandle<LYRPathElement> path = *over ? Path(over) : nullptr;
    EXPECT_EQ(Over(path.Get()), effect) << id << over;
    EXPECT_EQ(After([&] { Drop(path.Get()); }), log) << id << over;
    EXPECT_EQ(NamesIn(*static_cast<LYRPathElement*>(editor->GetCSO()->GetElement(1))), selected) << id << over;
  }

  LYRFrmEditor::SetCurrentEditor(MakeEditor());
  DragCommand("Paint");
  EXPECT_EQ(Over(Path("ap").Get()), LYRDropNone) << "the editor is not the current one";
  EXPECT_EQ(LYRNoEffectOnPurpose, 1);
  target->DragLeave(nullptr);
  EXPECT_EQ(LYRNoEffectOnPurpose, 0);
}

TEST_F(DropTest, ASelectedObjectHearsHowItIsDragged) {
  EXPECT_FALSE(target->TakesSelection());
  const LYRHandle<Gadget> gadget = LYRNew<Gadget>();
  editor->GetCSO()->AddElement(LYRNew<LYRPathElement>(gadget.Get()).Get(), 1);
  EXPECT_TRUE(target->TakesSelection());
  const auto begin = [&] {
    Bits effect;
    target->SetDragBeginNotif(LYRNew<LYRBeginPreDrop>().Get());
    target->DragEnter(nullptr, 0, {}, kAllowed, effect);
  };
  const auto move = [&](LYRPathElement* path) {
    target->SetDragNotif(LYRNew<LYRPreDrop>().Get());
    return Over(path);
  };
  begin();
  EXPECT_EQ(move(nullptr), LYRDropMove);
  EXPECT_EQ(move(Path("p").Get()), LYRDropNone);
  EXPECT_EQ(move(Path("p").Get()), LYRDropNone);
  move(nullptr);
  target->SetDropNotif(LYRNew<LYRDrop>().Get());
  Drop(nullptr);
  EXPECT_EQ(EventLog::Take(), "begin, over, leave, enter, over, drop");

  const auto itself = LYRNew<LYRPathElement>(gadget.Get());
  for (LYRFrmEditor* inFront : {editor, MakeEditor()}) {  // another document may become current meanwhile
    begin();
    LYRFrmEditor::SetCurrentEditor(inFront);
    EXPECT_EQ(move(itself.Get()), LYRDropMove);
    target->SetDropNotif(LYRNew<LYRDrop>().Get());
    Drop(itself.Get());
    EXPECT_EQ(EventLog::Take(), "begin, over, drop") << "it is not in its own way";
  }
  LYRFrmEditor::SetCurrentEditor(editor);

  begin();
  target->SetDragEndNotif(LYRNew<LYREndPreDrop>().Get());
  target->DragLeave(nullptr);
  target->CancelDrag(nullptr);
  EXPECT_EQ(EventLog::Take(), "begin, leave, cancel");

  DragCommand("Paint");  // the gadget hears nothing of other drags
  Over(nullptr);
  Drop(nullptr);
  EXPECT_EQ(EventLog::Take(), "");
}

// Files

template <int number>
class FileTaker : public LYRIAfrDnDExternalObjects {
 public:
  HRESULT Over(const LYRListValLYRUnicodeString& files) override { return Hear("over", files); }
  HRESULT Drop(const LYRListValLYRUnicodeString& files) override { return Hear("drop", files); }
  static inline HRESULT answer = E_FAIL;

 private:
  HRESULT Hear(const char* what, const LYRListValLYRUnicodeString& files) {
    EventLog::Note(std::to_string(number) + " " + what + " " + std::to_string(files.Size()));
    return answer;
  }
};
#define FILE_TAKER(X, number, name)                        \
  class X : public FileTaker<number> {                     \
    LYR_CLASS(X)                                           \
  };                                                       \
  LYR_DEFINE_EXTENSION(X, LYRIAfrDnDExternalObjects, name) \
  LYR_ADAPTER(LYRIAfrDnDExternalObjects, X)
FILE_TAKER(TakerOfObject, 1, "Gadget")
FILE_TAKER(TakerOfApplication, 2, "LYRInteractiveApplication_AfrDropOnApplication")
FILE_TAKER(TakerOfEnding, 3, "gear_AfrDropOnApplication")

class Viewer : public LYRCommand {  // passes drags over its area on, as viewers do
 public:
  Viewer(LYRDialog* area, std::function<void(LYRNotification*)> relay) : LYRCommand(nullptr, "Viewer"), _relay(std::move(relay)) {
    AddAnalyseNotificationCB(area, LYRDlgDragNotification::ClassName(), &Viewer::Hear);
  }

 private:
  void Hear(LYRCommand*, LYRNotification* n, void*) { _relay(n); }
  std::function<void(LYRNotification*)> _relay;
};

TEST_F(DropTest, FilesAreOfferedUntilSomebodyTakesThem) {
  const LYRHandle<LYRPathElement> path = LYRNew<LYRPathElement>(LYRNew<Gadget>().Get());
  auto* application = LYRInteractiveApplication::Get();
  LYRDialog* area = layout->GetChild(0);
  Viewer viewer(area, [&](LYRNotification* n) {
    if (LYRSysDynamicCast<LYRDlgDragOverNotification>(n)) application->SetDropEffect(int(Over(path.Get())));
    if (LYRSysDynamicCast<LYRDlgDropNotification>(n)) Drop(path.Get());
  });
  window->SetVisibility(LYRDlgShown);
  const auto drop = [&](std::initializer_list<const char*> files) {
    QMimeData mime;
    QList<QUrl> urls;
    for (const char* file : files) urls.append(QUrl::fromLocalFile(file));
    mime.setUrls(urls);
    LYRDlgDropOn(area, 5, 5).Play(&mime, Qt::CopyAction);
    return EventLog::Take();
  };
  EXPECT_EQ(drop({"/a.gear", "/b.gear"}), "1 over 2, 2 over 2, 3 over 2") << "the main window gets them";
  FileTaker<3>::answer = S_OK;
  EXPECT_EQ(drop({"/a.gear"}), "1 over 1, 2 over 1, 3 over 1, 1 drop 1, 2 drop 1, 3 drop 1");
  FileTaker<1>::answer = S_OK;
  EXPECT_EQ(drop({"/a.gear"}), "1 over 1, 1 drop 1");
  FileTaker<1>::answer = FileTaker<3>::answer = E_FAIL;

  const struct {
    LYRListValLYRUnicodeString files;
    const char* ending;
  } endings[] = {{{}, ""},
                 {{"/x.y/.part"}, ""},
                 {{"/x.y/part"}, ""},
                 {{"/a.b.part"}, "part"},
                 {{"/a."}, ""},
                 {{"/a.part", "/b.txt"}, ""},
                 {{"/a.part", "/b.xpart"}, "part"},
                 {{"/a.xpart", "/b.part"}, ""}};
  for (const auto& [files, ending] : endings) EXPECT_EQ(LYRFrmDropTarget::GetUniqueExtension(files), ending);
}

}  // namespace
