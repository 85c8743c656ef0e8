// The submenu of the selected objects, and how they are edited.
#include "BarTest.h"
#include "EditorTest.h"
#include "LYRCmdContainer.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCSO.h"
#include "LYRExtIContextualMenu.h"
#include "LYRExtIEdit.h"
#include "LYRFrmActivateHeader.h"
#include "LYRIAlias.h"
#include "TestCatalogs.h"

namespace {

// IsA() answers with the class of the object itself, so a Wheel has the alias "Wheel". The submenu
// puts that alias into its title, which is how "The Wheel" comes about.
class NamedObject : public LYRBaseUnknown {
  LYR_CLASS(NamedObject)
 public:
  HRESULT GetAlias(LYRUnicodeString& name) {
    name = IsA();
    return S_OK;
  }
};
LYR_DEFINE_CLASS(NamedObject, LYRBaseUnknown)
LYR_ADAPTER(LYRIAlias, NamedObject)

#define NAMED_OBJECT(X)          \
  class X : public NamedObject { \
    LYR_CLASS(X)                 \
  };                             \
  LYR_DEFINE_CLASS(X, NamedObject)
NAMED_OBJECT(Wheel)
NAMED_OBJECT(Axle)
NAMED_OBJECT(Sketch)

class ObjectMenu : public LYRExtIContextualSubMenu {
  LYR_CLASS(ObjectMenu)
 protected:
  // The entries form a chain: the first becomes _subMenu, and each later one hangs on the one
  // before it by SetNext. Starters get a command by name, so an entry works if a header of that
  // name exists.
  void Make(std::initializer_list<const char*> entries) {  // "": a separator
    LYRCmdAccess* last = nullptr;
    for (const char* entry : entries) {
      LYRCmdAccess* access = *entry ? static_cast<LYRCmdAccess*>(new LYRCmdStarter(entry, LYRCmdAccess::Code))
                                    : new LYRCmdSeparator("Line", LYRCmdAccess::Code);
      if (last) last->SetNext(access);
      // Adopt takes over the first entry as it comes from new. The later ones are reached through
      // the chain alone.
      if (!last) _subMenu = LYRHandle<LYRCmdAccess>::Adopt(access);
      last = access;
    }
  }
};
LYR_DEFINE_CLASS(ObjectMenu, LYRExtIContextualSubMenu)

class WheelMenu : public ObjectMenu {
  LYR_CLASS(WheelMenu)
 public:
  // No header is called Unknown, so that entry drops out, and the separators around it would then
  // end the menu and go as well. What is left is Turn, Paint, a separator and Weigh.
  WheelMenu() { Make({"Turn", "Paint", "", "Weigh", "", "Unknown", ""}); }
};
LYR_DEFINE_EXTENSION(WheelMenu, ObjectMenu, "Wheel")
LYR_ADAPTER(LYRIContextualSubMenu, WheelMenu)

class AxleMenu : public ObjectMenu {
  LYR_CLASS(AxleMenu)
 public:
  // These are two commands of the wheel in the opposite order, so that a menu of both kinds shows
  // whose order counts.
  AxleMenu() { Make({"Weigh", "Paint"}); }
};
LYR_DEFINE_EXTENSION(AxleMenu, ObjectMenu, "Axle")
LYR_ADAPTER(LYRIContextualSubMenu, AxleMenu)

class AxleInWindow : public LYRIAfrOpenInNewWindow {
  LYR_CLASS(AxleInWindow)
 public:
  HRESULT CanOpen(LYRPathElement*) override { return isPossible ? S_OK : S_FALSE; }
  // Static, because the frame makes the extension itself and the test has no instance to set. A
  // test that changes it must set it back.
  static inline bool isPossible = false;
};
LYR_DEFINE_EXTENSION(AxleInWindow, LYRIAfrOpenInNewWindow, "Axle")
LYR_ADAPTER(LYRIAfrOpenInNewWindow, AxleInWindow)

class SketchEdition : public LYRExtIEdit {
  LYR_CLASS(SketchEdition)
 public:
  LYRCommand* Activate(LYRPathElement*) override { return LYRCommandHeader::StartCommand("Draw"); }
  // The note shows in the log when the edition ends, after the "Cancel" of its command.
  void Deactivate() override { EventLog::Note("edited"); }
};
LYR_DEFINE_EXTENSION(SketchEdition, LYRExtIEdit, "Sketch")
LYR_ADAPTER(LYRIEdit, SketchEdition)

class SketchVeto : public LYRIEditVeto {
  LYR_CLASS(SketchVeto)
 public:
  unsigned char CanEdit(LYRPathElement*) override { return allowed; }
  static inline bool allowed = true;
};
LYR_DEFINE_EXTENSION(SketchVeto, LYRIEditVeto, "Sketch")
LYR_ADAPTER(LYRIEditVeto, SketchVeto)

class ActivateHeaderTest : public EditorTest {
 protected:
  ActivateHeaderTest() {
    catalogs.Write("LYRFrmActivateHeader.msg",
                   "LYRFrmActivateHeader.Edit.Title = Enter\nLYRFrmActivateHeader.Definition.Title = Define\n"
                   "LYRFrmActivateHeader.MultiSel.Title = All\nLYRFrmActivateHeader.SubMenu.Title = The /p1\n");
    // Unknown is missing here on purpose; WheelMenu counts on it. Draw is the command that
    // SketchEdition starts.
    for (const char* id : {"Turn", "Paint", "Weigh", "Draw"}) MakeHeader(id)->SetTitle(id);
    editor = MakeEditor();
    LYRFrmEditor::SetCurrentEditor(editor);
    header = new LYRFrmActivateHeader("FrmActivate");
    // Select builds its paths below this same "a", so the selected objects lie in the active
    // object and nothing has to be entered first.
    editor->SetActivePath(Path("a").Get(), 1);
  }
  // Every object gets a path of its own, "a" and then the object. The set replaces the earlier
  // selection, so an empty list leaves nothing selected.
  void Select(std::initializer_list<LYRBaseUnknown*> objects) {
    LYRSO set;
    for (LYRBaseUnknown* object : objects) {
      const LYRHandle<LYRPathElement> path = Path("a");
      path->AddChildElement(object);
      set.AddElement(path.Get());
    }
    editor->GetCSO()->AddSO(&set, LYRCSO::Replace);
  }
  // Titles are joined by one space, and an item with children is followed by a colon and their
  // texts. A separator adds an empty title, hence two spaces: Turn, Paint, separator, Weigh gives
  // "Turn Paint  Weigh".
  static std::string TextOf(LYRDialog* menu) {  // "Cut The Wheel: Turn Paint"
    std::string text;
    for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
      text += (i ? " " : "") + std::string(item->GetTitle().ConvertToChar());
      if (item->GetChildCount()) text += ": " + TextOf(item);
    }
    return text;
  }

  TestCatalogs catalogs;
  LYRFrmEditor* editor;
  LYRFrmActivateHeader* header;
  const LYRHandle<LYRBaseUnknown> wheel = LYRNew<Wheel>(), wheel2 = LYRNew<Wheel>(), wheel3 = LYRNew<Wheel>(),
                                  axle = LYRNew<Axle>(), sketch = LYRNew<Sketch>();
};

TEST_F(ActivateHeaderTest, TheSubmenuFollowsTheSelection) {
  auto* menu = new LYRDlgContextualMenu(window, "Menu");
  const auto entries = MakeContainer("Entries", {"FrmActivate"});
  // The menu is made once, before the loop. Whatever changes in it afterwards comes from the
  // selection.
  entries->GetChild()->CreateMenuRep(menu);
  // The rows keep their lists of objects alive: an initializer_list that is a member of an
  // aggregate extends the life of its array to that of cases.
  const struct {
    const char* what;
    std::initializer_list<LYRBaseUnknown*> selected;
    const char* text;
  } cases[] = {
      {"nothing", {}, ""},
      {"a plain object", {Object('p')}, ""},
      {"to be entered", {Object('u')}, "The <TestActivable>: Enter"},
      {"to be edited", {sketch.Get()}, "The Sketch: Define"},
      {"with entries; what ends them goes", {wheel.Get()}, "The Wheel: Turn Paint  Weigh"},
      {"of one kind", {wheel.Get(), wheel2.Get()}, "All: Turn Paint  Weigh"},
      {"of two, the first counts", {axle.Get(), wheel.Get()}, "All: Weigh Paint"},
      {"what all have, once", {wheel.Get(), wheel2.Get(), wheel3.Get(), axle.Get()}, "All: Paint  Weigh"},
      {"one brings no entries", {wheel.Get(), sketch.Get()}, ""},
  };
  // With several objects the entries of the first are kept if the others have them too. Three
  // wheels and an axle start from Turn, Paint, separator, Weigh; the axle has no Turn, so "Paint
  // Weigh" remains. A sketch brings no entries at all, and then nothing is common.
  for (const auto& [what, selected, text] : cases) {
    Select(selected);
    EXPECT_EQ(TextOf(menu), text) << what;
    // The header is available exactly when the submenu has a text.
    EXPECT_EQ(bool(header->IsAvailable()), *text != 0) << what;
  }
  editor->GetCSO()->Empty(1);
  // The wheel itself is selected here instead of a path to it. Its entries are found all the same,
  // but the title is the general "All".
  editor->GetCSO()->AddElement(wheel.Get(), 1);
  EXPECT_EQ(TextOf(menu), "All: Turn Paint  Weigh") << "without a path";
  entries->GetChild()->DestroyMenuRep();
  EXPECT_EQ(TextOf(menu), "");
}

TEST_F(ActivateHeaderTest, AWindowOfItsOwnIsOfferedWhenAnAddOnBringsTheCommand) {
  auto* menu = new LYRDlgContextualMenu(window, "Menu");
  const auto entries = MakeContainer("Entries", {"FrmActivate"});
  entries->GetChild()->CreateMenuRep(menu);
  AxleInWindow::isPossible = true;
  // The name of the header is fixed, while its class is changed in the loop. As long as no library
  // has the class, the entry must not appear, although CanOpen already answers S_OK.
  LYRCommandHeader* open = MakeHeader("RAZOpenInNewWnd", "NobodyHasThisClass");
  open->SetTitle("Open");
  for (const auto& [command, text] :
       {std::pair{"NobodyHasThisClass", "The Axle: Weigh Paint"}, {"RecordingCommand", "The Axle: Open Weigh Paint"}}) {
    open->SetClassName(command);
    // Emptying the selection first makes the same axle a new selection, so the submenu is made
    // again with the class name just set.
    Select({});
    Select({axle.Get()});
    EXPECT_EQ(TextOf(menu), text);
  }
  AxleInWindow::isPossible = false;
  entries->GetChild()->DestroyMenuRep();
}

TEST_F(ActivateHeaderTest, AnOpenContextualMenuStaysAsItIs) {
  auto* menu = new LYRDlgContextualMenu(window, "Menu");
  const auto entries = MakeContainer("Entries", {"FrmActivate"});
  Select({wheel.Get()});
  // Unlike CreateMenuRep in the tests above, this makes the menu for one showing. It takes the
  // selection as it is now and does not follow it later.
  entries->GetChild()->CreateCtxMenuRep(menu);
  // Child 0 of the menu is the submenu "The Wheel", and its own child 0 is Turn.
  EXPECT_EQ(After([&] { Click(menu->GetChild(0)->GetChild(0)); }), "made, Activate") << "an entry of the object";
  Select({});
  EXPECT_EQ(TextOf(menu), "The Wheel: Turn Paint  Weigh");
  // While the menu was open the header kept its state. Once the menu is gone the header catches up
  // with the empty selection.
  entries->GetChild()->DestroyCtxMenuRep();
  EXPECT_FALSE(header->IsAvailable()) << "nothing is selected any more";
}

TEST_F(ActivateHeaderTest, WhatCannotBeEnteredIsEdited) {
  Select({sketch.Get()});
  SketchVeto::allowed = false;
  // The veto stops the start before a command is made, so the log stays empty.
  EXPECT_EQ(After([&] { header->StartCommand(); }), "");
  SketchVeto::allowed = true;
  EXPECT_EQ(After([&] { header->StartCommand(); }), "made, Activate");
  EXPECT_TRUE(LYRIEdit_var(sketch)->IsActive());
  // The command is cancelled first and the object is told afterwards, which the order of the two
  // notes shows.
  EXPECT_EQ(After([&] { LYRCommandHeader::StopCommand("Draw"); }), "Cancel, edited");
  EXPECT_FALSE(LYRIEdit_var(sketch)->IsActive());

  // When another assembly is entered, the first start only enters that of the sketch. The sketch stays selected.
  editor->SetActivePath(Path("b").Get(), 1);
  Select({sketch.Get()});
  // No "made" is in the log: this start was used up by going from b to a. The next one finds a
  // active and starts the edition.
  EXPECT_EQ(After([&] { header->StartCommand(); }), "leave b, enter a");
  EXPECT_EQ(editor->GetCSO()->GetSize(), 1);
  EXPECT_EQ(After([&] { header->StartCommand(); }), "made, Activate");
}

}  // namespace
