// Objects that show themselves in a toolbar of their document.
#include <QLabel>

#include "BarTest.h"
#include "EditorTest.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeaderWithSDO.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRFrmToolBar.h"
#include "LYRSDO.h"

namespace {

class TestLabels : public LYRISDOVisu {};
LYR_INTERFACE(TestLabels)

// Shows an object in the toolbar as two labels, "a1" and "a2". The object x has no labels, and only b can update its labels.
class TestObjectLabels : public TestLabels {
  LYR_CLASS(TestObjectLabels)
 public:
  HRESULT CreateDialogRep(LYRDialog* parent, LYRAfrDialogRep*& rep) override {
    const char name = static_cast<TestObject*>(GetImpl())->name;
    if (name == 'x') return E_FAIL;
    auto* labels = new LYRAfrDialogStdRep(GetImpl(), parent, 0);
    for (const char* number : {"1", "2"}) labels->AddDialog(new LYRDlgLabel(parent, LYRString(&name, 1) + number));
    rep = labels;
    return S_OK;
  }
  HRESULT UpdateDialogRep(LYRAfrDialogRep*, int) override {
    return static_cast<TestObject*>(GetImpl())->name == 'b' ? S_OK : E_FAIL;
  }
  void InvalidateDialogRep(LYRAfrDialogRep*) override {
    EventLog::Note(std::string("end ") + static_cast<TestObject*>(GetImpl())->name);
  }
};
LYR_DEFINE_EXTENSION(TestObjectLabels, TestLabels, "TestObject")
LYR_ADAPTER(TestLabels, TestObjectLabels)

class LabelHeader : public LYRCommandHeaderWithSDO {
  LYR_CLASS(LabelHeader)
 public:
  LabelHeader() : LYRCommandHeaderWithSDO("Labels", IID_TestLabels) { SetAvailability(~0u, 1); }
  void ElementsAdded(const LYRListPtrLYRBaseUnknown& objects) override { AddRep(objects); }
  void ElementsRemoved(const LYRListPtrLYRBaseUnknown& objects) override { RemoveRep(objects); }
  using LYRCommandHeaderWithSDO::UpdateRep;
};
LYR_DEFINE_CLASS(LabelHeader, LYRCommandHeaderWithSDO)

TEST_F(EditorTest, ObjectsShowThemselvesInAToolbar) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  LYRSDO* set = editor->GetSDO();
  auto* header = new LabelHeader;
  auto* toolbar = new LYRFrmToolBar(window, "Toolbar", 0);
  auto starter = LYRNew<LYRCmdStarter>("Starter", LYRCmdAccess::Code);
  starter->SetCommand("Labels");
  const auto shown = [&] {
    LYRNotifier::Settle();
    std::string names;
    for (int i = 0; const LYRDialog* child = toolbar->GetChild(i); ++i)
      names += child->IsAKindOf("LYRDlgSeparator") ? "|" : child->GetName().CastToCharPtr();
    return names;
  };
  const auto update = [&](char name) {
    LYRListPtrLYRBaseUnknown objects;
    objects.Append(Object(name));
    return After([&] { header->UpdateRep(objects); });
  };

  set->AddElement(Object('a'), 1);
  ASSERT_NE(starter->CreateToolbarRep(toolbar), nullptr);
  EXPECT_EQ(header->CreateToolbarRep(starter.Get(), toolbar), nullptr) << "it has one";
  EXPECT_EQ(shown(), "|a1a2");
  set->AddElement(Object('x'), 0);
  set->AddElement(Object('b'), 0);
  EXPECT_EQ(shown(), "|a1a2");
  set->AddElement(Object('c'), 1);
  EXPECT_EQ(shown(), "|a1a2|b1b2|c1c2") << "x has nothing to show";

  EXPECT_EQ(update('a'), "") << "new labels would stand at the end";
  EXPECT_EQ(update('b'), "");
  EXPECT_EQ(update('c'), "end c");
  EXPECT_EQ(shown(), "|a1a2|b1b2|c1c2");
  set->RemoveElement(Object('a'), 1);
  EXPECT_EQ(shown(), "|b1b2|c1c2");
  set->AddElement(Object('d'), 0);
  set->RemoveElement(Object('d'), 1);
  EXPECT_EQ(shown(), "|b1b2|c1c2") << "d came and went";

  EXPECT_EQ(After([&] { starter->DestroyToolbarRep(); }), "end b, end c");
  EXPECT_EQ(shown(), "");
  set->AddElement(Object('a'), 1);
  EXPECT_EQ(shown(), "") << "nobody shows it";
  ASSERT_NE(starter->CreateToolbarRep(toolbar), nullptr);
  EXPECT_EQ(shown(), "|b1b2|c1c2|a1a2");
  set->AddElement(Object('d'), 0);
  EXPECT_EQ(After([&] { Close(editor); }), "end a, end c, end b");
  EXPECT_EQ(shown(), "");
  starter->DestroyToolbarRep();
}

TEST_F(EditorTest, ObjectsShowThemselvesInTheNewBarsToo) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  new LabelHeader;
  const auto bar = MakeContainer("Bar", {});
  bar->SetRepresentationType("AfrActionBarV3_MainView");
  bar->AddChild(MakeContainer("Section", {"Labels"}).Detach());
  bar->GenericRepCreation(window);
  const auto shows = [&](const char* label) { return LYRDlgWidget(window)->findChild<QLabel*>(label) != nullptr; };
  EXPECT_FALSE(shows("a1"));
  editor->GetSDO()->AddElement(Object('a'), 1);
  EXPECT_TRUE(shows("a1"));
  bar->GenericRepDeletion();
}

TEST_F(EditorTest, ABagHoldsWhatSeveralRepsHold) {
  LYRBaseUnknown* object = Object('a');
  const auto bag = LYRNew<LYRAfrDialogBagRep>(object, window);
  std::string names;
  for (const char* widgets : {"ab", "cde"}) {
    auto* rep = new LYRAfrDialogStdRep(object, window);
    for (; *widgets; ++widgets) rep->AddDialog(new LYRDlgLabel(window, LYRString(widgets, 1)));
    EXPECT_EQ(bag->AddChildRep(rep), 0);
  }
  const auto stranger = LYRNew<LYRAfrDialogStdRep>(object, nullptr);
  EXPECT_EQ(bag->AddChildRep(stranger.Get()), 1);
  EXPECT_EQ(bag->GetDialog(0), nullptr);
  for (int i = 1; const LYRDialog* widget = bag->GetDialog(i); ++i) names += widget->GetName().CastToCharPtr();
  EXPECT_EQ(names, "baedc");
}

}  // namespace
