/*
 * Builds small trees of accesses from a text notation, changes or copies them, and compares the
 * dump of the result with that of a tree read from the expected text. A dump shows names, classes,
 * nesting, order and a mark for who made an access, so one comparison covers the whole tree. Other
 * tests check the announced events, the texts taken from catalogs, and the tree written out as
 * source calls. The tests that set a level call LYRResetFrameitf at their end, so that the level
 * does not carry over into the next test.
 */
#include <gtest/gtest.h>

#include <string>

#include "AccessTree.h"
#include "LYRAfrLevels.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdWorkbench.h"
#include "TestCatalogs.h"

namespace {

// Every event becomes one line made of the publisher's name and the event's name, so a comparison
// also checks the order in which the events came.
struct Log : LYRBaseUnknown {  // what accesses announce
  std::string heard;
  void Hear(LYRCallbackEvent event, void* publisher, LYRNotification*, void*, LYRCallback) {
    // The publisher arrives as void*; the cast holds because the log is only ever registered on
    // accesses.
    heard += static_cast<LYRCmdAccess*>(publisher)->GetName().CastToCharPtr() + (" " + std::string(event)) + "\n";
  }
  // Leaves the log empty, so the next Take returns only what was announced after this one.
  std::string Take() { return std::exchange(heard, {}); }
};

TEST(Access, LinksAnnounceWhatChanges) {
  Log log;
  const auto root = AccessTree::Read("a b c");
  LYRCmdAccess *a = root->GetChild(), *b = a->GetNext(), *c = b->GetNext();
  // The root is cast because a braced list needs one common element type, and its handle holds an
  // LYRCmdContainer.
  for (LYRCmdAccess* access : {static_cast<LYRCmdAccess*>(root.Get()), a, b, c})
    LYRBaseUnknown::AddCallback(&log, access, nullptr, &Log::Hear);

  // b already follows a, so nothing changes and nothing may be announced.
  a->SetNext(b);
  EXPECT_EQ(log.Take(), "");
  // Skips b: c can have only one predecessor, so b first gives up its link to c, and then a takes
  // c. The two lines expected below come in that order.
  a->SetNext(c);
  EXPECT_EQ(log.Take(), "b LYRCmdAccessUnsetNextEventEvt\na LYRCmdAccessSetNextEventEvt\n");
  b->SetNext(nullptr);
  b->SetParent(nullptr);
  // Throws away what the two detaching calls announced, so that only the insertion is compared.
  log.Take();
  // The first argument is the newcomer, the second the child it goes in front of. b is linked to a
  // first, then the root gives up a as its first child and takes b, which makes b a c.
  root->InsertBefore(b, a);
  EXPECT_EQ(log.Take(),
            "b LYRCmdAccessSetNextEventEvt\na LYRCmdAccessUnsetChildEventEvt\nRoot LYRCmdContainerSetChildEventEvt\n");
  EXPECT_EQ(b->GetParent(), root.Get());
  EXPECT_EQ(root->GetDump(), AccessTree::Read("b a c")->GetDump());
}

// The chain has 100001 separators. If each one released its successor from within its own
// destruction, the calls would nest that deep and could exhaust the stack.
TEST(Access, ALongChainEndsWithoutRecursion) {
  auto root = LYRNew<LYRCmdContainer>("Root", LYRCmdAccess::Code);
  LYRCmdAccess* last = new LYRCmdSeparator;
  root->SetChild(last);
  for (int i = 0; i < 100000; ++i) {
    last->SetNext(new LYRCmdSeparator);
    last = last->GetNext();
  }
  // Holds the second separator beyond the life of the root. It must then have lost its parent but
  // still have its successor.
  const LYRHandle<LYRCmdAccess> kept = root->GetChild()->GetNext();
  root = nullptr;
  EXPECT_EQ(kept->GetParent(), nullptr);
  EXPECT_NE(kept->GetNext(), nullptr);  // an access owns its next sibling
}

// AddChild returns 1 when the chain went in and 0 when it was refused. A refused chain changes
// nothing and still belongs to the caller, hence the Release at the end of the loop.
TEST(Access, ChildrenFindTheirPlace) {
  struct Case {
    const char *children, *chain, *anchor, *expected;
    int taken;
  };
  // Without an anchor, or with an unknown one, the chain goes to the end; with a known one it goes
  // in front of it. "b c" is refused as a whole because b is already there, so c does not get in
  // either.
  for (const Case& c : {
           Case{"", "a b", "", "a b", 1}, Case{"a b", "x y", "b", "a x y b", 1}, Case{"a b", "x y", "a", "x y a b", 1},
           Case{"a b", "x", "unknown", "a b x", 1}, Case{"a b", "b c", "", "a b", 0},
           Case{"a b", "b", "a", "b a b", 1},  // an anchor counts more than an equal name
       }) {
    const auto root = AccessTree::Read(c.children);
    LYRCmdAccess* chain = AccessTree::ReadChain(c.chain);
    EXPECT_EQ(root->AddChild(chain, c.anchor), c.taken) << c.children << " + " << c.chain;
    EXPECT_EQ(root->GetDump(), AccessTree::Read(c.expected)->GetDump()) << c.children << " + " << c.chain;
    if (!c.taken) chain->Release();
  }

  LYRAfrSetLevel("IR366045_customizeAddCmd", 0);  // at level 0, a copy of the chain's first access replaces its namesake
  const auto root = AccessTree::Read("a b{x} c");
  LYRCmdAccess* chain = AccessTree::ReadChain("b{y} d");
  // The result is 0 although b{x} has become b{y}: only a copy went in, d was not added, and the
  // chain must still be released here.
  EXPECT_EQ(root->AddChild(chain), 0);
  EXPECT_EQ(root->GetDump(), AccessTree::Read("a b{y} c")->GetDump());
  chain->Release();
  LYRResetFrameitf();
}

TEST(Access, PartsOfATreeGo) {
  const char* const tree = "a +b{c +d{+e f} g} +h i{j k l} m";
  // Reads the tree anew for each call, so no removal sees the effect of an earlier one.
  const auto without = [tree](auto remove) {
    const auto root = AccessTree::Read(tree);
    remove(*root.Get());
    return root->GetDump();
  };
  const auto expected = [](const char* text) { return AccessTree::Read(text)->GetDump(); };
  EXPECT_EQ(without([](LYRCmdContainer& r) { r.RemoveChild("a"); }), expected("+b{c +d{+e f} g} +h i{j k l} m"));
  // The second argument names the container to search. If there is no such container, as in the
  // next check, nothing is removed, not even an a at the top.
  EXPECT_EQ(without([](LYRCmdContainer& r) { r.RemoveChild("k", "i"); }), expected("a +b{c +d{+e f} g} +h i{j l} m"));
  EXPECT_EQ(without([](LYRCmdContainer& r) { r.RemoveChild("a", "unknown"); }), expected(tree));
  // A chain is matched by its names: j and k go from i, while the m at the top stays because it is
  // not in i.
  EXPECT_EQ(without([](LYRCmdContainer& r) { r.RemoveChild(AccessTree::Read("j k m")->GetChild(), "i"); }),
            expected("a +b{c +d{+e f} g} +h i{l} m"));
  const auto filter = [](LYRCmdAccess::Persistence persistence, int keepOnly, int depth) {
    return [=](LYRCmdContainer& r) { r.FilterPersistence(persistence, keepOnly, depth); };
  };
  // With keepOnly 0 the user's accesses go together with all they contain, so c and g vanish with
  // b although a description made them.
  EXPECT_EQ(without(filter(LYRCmdAccess::User, 0, 9)), expected("a i{j k l} m"));
  // With keepOnly 1 only the user's accesses stay, at every level, since a depth of 9 exceeds the
  // nesting of this tree.
  EXPECT_EQ(without(filter(LYRCmdAccess::User, 1, 9)), expected("+b{+d{+e}} +h"));
  // Depth 1 judges only the children of the root: b stays with everything in it, even c, f and g.
  EXPECT_EQ(without(filter(LYRCmdAccess::User, 1, 1)), expected("+b{c +d{+e f} g} +h"));
}

TEST(Access, CopiesKeepWhatWasGiven) {
  const auto root = AccessTree::Read("+Mine{A/s B>A} ~Ghost Next");
  LYRCmdAccess* mine = root->GetChild();
  mine->SetTitle("My tools");
  // Clone(1) copies the access with its children but without the siblings after it; Clone(0) takes
  // Ghost and Next along as well.
  LYRHandle<LYRCmdAccess> alone = LYRHandle<LYRCmdAccess>::Adopt(mine->Clone(1)),
                          all = LYRHandle<LYRCmdAccess>::Adopt(mine->Clone(0));
  EXPECT_EQ(alone->GetDump(), mine->GetDump(LYRCmdAccess::StandardOutput, 1));
  EXPECT_EQ(all->GetDump(), mine->GetDump());
  EXPECT_EQ(alone->GetTitle(), "My tools");
  EXPECT_EQ(alone->GetChild()->IsLocal(LYRCmdAccess::Workshop), 1);
  EXPECT_EQ(alone->GetChild()->GetNext()->GetAnchorName(), "A");
  EXPECT_EQ(alone->GetParent(), nullptr);
}

TEST(Access, TextsStandInCatalogs) {
  TestCatalogs catalogs;
  catalogs.Write("General.msg", "Measure.Title = Tools\nMeasure.Mnemonic = o\nDraw.Title = Draw lines\n");
  catalogs.Write("General.rsc", "Measure.Icon = I_Tools\nDraw.RepresentationType = AfrDialogRepType\n");
  catalogs.Write("BoxAddin.msg", "Measure.Title = Boxes\n");
  // Each text is looked up separately. BoxAddin supplies only a title, so the mnemonic and the
  // icon of Measure still come from General. A missing title gives the name, a missing icon an
  // empty string, a missing mnemonic 0.
  const struct {
    const char *name, *addin, *title, *icon;
    LYRUnicodeChar mnemonic;
  } cases[] = {{"Measure", "", "Tools", "I_Tools", 'o'},
               {"Measure", "BoxAddin", "Boxes", "I_Tools", 'o'},  // the catalog of the add-in comes first
               {"Draw", "BoxAddin", "Draw lines", "", 0},
               {"Unknown", "", "Unknown", "", 0}};
  for (const auto& c : cases) {
    const auto access = LYRNew<LYRCmdContainer>(c.name, LYRCmdAccess::Default);
    access->SetAddin(c.addin, 1);
    EXPECT_EQ(access->GetTitle(), c.title);
    EXPECT_EQ(access->GetIconName(), c.icon) << c.title;
    EXPECT_EQ(access->GetMnemonic(), c.mnemonic) << c.title;
    // Holds for Draw too, although General.rsc has a RepresentationType for it.
    EXPECT_EQ(access->GetRepresentationType(), "") << c.title;
  }
}

TEST(Access, TitleFallsBackToTheName) {
  const auto access = LYRNew<LYRCmdContainer>("Measure", LYRCmdAccess::Default);
  EXPECT_EQ(access->GetTitle(), "Measure");
  EXPECT_EQ(access->HasTitle(), 0);
  access->SetTitle("R&D", 1);
  EXPECT_EQ(access->GetTitle(), "R&D");
  // The access was made with Default; giving it this title has turned it into one of the user's.
  EXPECT_EQ(access->GetPersistence(), LYRCmdAccess::User);
  access->UnsetTitle(0, 0);
  EXPECT_EQ(access->GetTitle(), "Measure");
}

// With Look 0 the first mode stays and the second does not take; with Look 1 the second replaces
// the first. The child b and the next sibling c are checked as well, because the 1 given to
// MakeLocal extends the mode to them.
TEST(Access, LocalModesExcludeEachOtherOnTheToolLineOnly) {
  for (int look : {0, 1}) {
    LYRAfrSetLevel("Look", look);
    const auto root = AccessTree::Read("a{b} c");
    root->GetChild()->MakeLocal(LYRCmdAccess::Workshop, 1);
    root->GetChild()->MakeLocal(LYRCmdAccess::Config, 1);
    for (LYRCmdAccess* access : {root->GetChild(), root->GetChild()->GetChild(), root->GetChild()->GetNext()}) {
      EXPECT_EQ(access->IsLocal(LYRCmdAccess::Workshop), !look) << access->GetName().CastToCharPtr();
      EXPECT_EQ(access->IsLocal(LYRCmdAccess::Config), look) << access->GetName().CastToCharPtr();
    }
  }
  LYRResetFrameitf();
}

// The brackets tell origin and locality: () by a description and [] by the user, which become <>
// and {} once the access is local.
TEST(Access, WrittenAsText) {
  const auto root = AccessTree::Read("File{Open +Mine} Edit");
  EXPECT_EQ(root->GetChild()->GetDump(),
            "File(LYRCmdContainer) Edit(LYRCmdStarter) \n=================== under File:\n"
            "Open(LYRCmdStarter) Mine[LYRCmdStarter] ");
  // Called without arguments it also reaches the next sibling, so Mine changes its brackets along
  // with Open.
  root->GetChild()->GetChild()->MakeLocal();
  // The 1 leaves out the siblings, so Edit is missing here.
  EXPECT_EQ(root->GetChild()->GetDump(LYRCmdAccess::TraceClasses, 1),
            "File(LYRCmdContainer) \n=================== under File(LYRCmdContainer) :\n"
            "Open<LYRCmdStarter> Mine{LYRCmdStarter} ");

  const auto misplaced = LYRNew<LYRCmdWorkbench>("Bench", LYRCmdAccess::Code);
  misplaced->SetNext(AccessTree::Read("Close")->GetChild()->Clone(1));
  EXPECT_EQ(misplaced->GetDump(), "Bench(LYRCmdWorkbench) \nClose(LYRCmdStarter) ");
}

TEST(Access, WrittenAsTheCallsThatBuildIt) {
  // The second Open is not written, since its name has already occurred; Save is linked directly
  // to the first one.
  const auto root = AccessTree::Read("Open Open Save>Open");
  static_cast<LYRCmdStarter*>(root->GetChild())->SetCommand("OpenHdr");
  root->GetChild()->SetTitle("Open...");
  root->AddView(2, LYRCmdContainer::UnDock);
  char* text = nullptr;
  size_t size = 0;
  FILE* file = open_memstream(&text, &size);
  LYRString variable = "root";
  // The stream must be closed before text is read, because open_memstream sets the pointer and the
  // size only on a flush or close. The buffer then belongs to the caller, who frees it.
  root->SaveAsSource(file, variable, 0);
  fclose(file);
  std::string source = text;
  free(text);
  for (const char* by : {"#1", "#2"}) {  // starters are numbered through the whole process
    // The class name follows an opening bracket, the variable a comma, so this finds the variable
    // of the first starter not yet renamed. Renaming it everywhere to #1 lets the second pass find
    // the next one.
    const size_t at = source.find(",LYRCmdStarter") + 1;
    const std::string name = source.substr(at, source.find(',', at) - at);
    for (size_t i; (i = source.find(name)) != std::string::npos;) source.replace(i, name.size(), by);
  }
  EXPECT_EQ(source,
            "\nNewAccess(LYRCmdStarter,#1,Open);\nSetAccessTitle(#1,\"Open...\");\n"
            "\nNewAccess(LYRCmdStarter,#2,Save);\nSetAccessAnchorName(#2,\"Open\");\n\n\n"
            "SetAccessNext(#1,#2);\n\nSetAccessCommand(#1,\"OpenHdr\");\n\n"
            "SetAccessChild(root,#1);\n\nAddToolbarView(root,0,Right);\n\n");
}

}  // namespace
