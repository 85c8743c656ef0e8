/*
 * Checks how XML templates become trees of objects, and how faults in them are handled. The
 * fixture's Generate writes a template file, adds it to the style processor and lets that fill a
 * TestModel, which receives the root object and the named objects through SetTemplatedView. Dump
 * turns the resulting tree into text for comparison. Templates added earlier in a test stay
 * available to later calls, until ResetResources is called or the fixture is destroyed.
 */
#include <gtest/gtest.h>

#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRSYPMembers.h"
#include "LYRSYPStyleProcessor.h"
#include "PrintTexts.h"
#include "PrivateHome.h"
#include "TestCatalogs.h"

// SetVisibility works only after SetClass, as with the frame's headers. So the order of the attributes counts.
class TestHeader : public LYRBaseUnknown {
  LYR_CLASS(TestHeader)
 public:
  const LYRString& GetClass() const { return _class; }
  void SetClass(const LYRString& name) { _class = name; }
  int GetVisibility() const { return _visible; }
  void SetVisibility(int visible) {
    // Without a class name the call is dropped silently, and _visible keeps its earlier value.
    if (!_class.IsEmpty()) _visible = visible;
  }

 private:
  LYRString _class;
  // Differs from both 0 and 1, so a test can tell that no visibility was ever accepted.
  int _visible = -1;
};
LYR_DEFINE_CLASS(TestHeader, LYRBaseUnknown)
LYR_MEMBERS(TestHeader, LYRBaseUnknown) {
  // Lets templates make the class. TestLocked below leaves this out and is skipped for that
  // reason.
  Creator();
  Property("ClassName", &TestHeader::GetClass, &TestHeader::SetClass);
  Property("Visibility", &TestHeader::GetVisibility, &TestHeader::SetVisibility);
}

// Names a template, and keeps the objects that are made from it.
class TestModel : public LYRCAfrGroup {
  // Plays two parts: it is the target that asks for a template, and also an element inside
  // templates, where its LYRCAfrGroup base holds the children.
  LYR_CLASS(TestModel)
 public:
  void SetTemplateName(const LYRUnicodeString& name) { _name = name; }
  const LYRUnicodeString& GetTemplateName() { return _name; }
  void SetVariationName(const LYRUnicodeString& name) { _variation = name; }
  const LYRUnicodeString& GetVariationName() { return _variation; }
  // Receives the finished tree and the table of objects with a syp:name. If no template fits, root
  // stays null, which Dump shows as "none".
  void SetTemplatedView(const LYRBaseUnknown_var& given, LYRSYPTemplateData* named) {
    root = given;
    data = named;
  }
  LYRBaseUnknown_var root;
  LYRHandle<LYRSYPTemplateData> data;

 private:
  LYRUnicodeString _name, _variation;
};
LYR_DEFINE_CLASS(TestModel, LYRCAfrGroup)
LYR_ADAPTER(LYRISYPTemplate, TestModel)
LYR_MEMBERS(TestModel, LYRCAfrGroup) { Creator(); }

class TestLocked : public LYRBaseUnknown {  // has members, but templates cannot make it
  LYR_CLASS(TestLocked)
};
LYR_DEFINE_CLASS(TestLocked, LYRBaseUnknown)
LYR_MEMBERS(TestLocked, LYRBaseUnknown) {}

namespace {

class Templates : public testing::Test {
 protected:
  ~Templates() override { LYRResetComponents(); }

  // Returns the model even when nothing was made. Empty content adds no template, so such a call
  // tests those added before.
  LYRHandle<TestModel> Generate(const std::string& content, const char* name = "T", const char* variation = "") {
    const std::string file = "<Styles xmlns:syp='urn:lyr:templates'>" + content + "</Styles>";
    // Every call needs a fresh file name, "1", "2" and so on, because a path that was already read
    // is not read again.
    EXPECT_EQ(processor->AddResources(folder.Write(std::to_string(++files).c_str(), file), 1), S_OK);
    const auto model = LYRNew<TestModel>();
    model->SetTemplateName(name);
    model->SetVariationName(variation);
    processor->Generate(model.Get());
    return model;
  }
  static LYRString Dump(const LYRBaseUnknown_var& object) {  // "TestModel(TestHeader TestHeader )"
    LYRString text = object ? object->IsA() : "none";
    const LYRISYPCollection_var items = object;
    // An object that is no collection, or an empty one, prints its name alone, since the brackets
    // are written only with the first and last item.
    for (int i = 0; items && i < items->GetCount(); ++i)
      text += (i ? " " : "(") + Dump(items->GetAt(i)) + (i + 1 < items->GetCount() ? "" : ")");
    return text;
  }

  TestFolder folder;
  LYRSYPStyleProcessor* processor = GetCAfrStyleProcessor();
  int files = 0;
};

TEST_F(Templates, AttributesInTheOrderWritten) {
  const auto model = Generate(R"(<Template syp:name="T" Target="TestModel"><TestModel>
      <TestHeader ClassName="Cut" Visibility="1" syp:name="cut"/> <TestHeader Visibility="1" ClassName="Copy"/>
    </TestModel></Template>)");
  ASSERT_EQ(Dump(model->root), "TestModel(TestHeader TestHeader)");
  // The static casts here rely on the ASSERT above, which has proved the types and the number of
  // children.
  const auto* group = static_cast<TestModel*>(model->root.Get());
  const auto* cut = static_cast<TestHeader*>(group->GetAt(0).Get());
  EXPECT_EQ(cut->GetVisibility(), 1);
  // Here Visibility came before ClassName, so the header ignored it and kept -1.
  EXPECT_EQ(static_cast<TestHeader*>(group->GetAt(1).Get())->GetVisibility(), -1);
  EXPECT_EQ(model->data->FindFromName("cut"), cut);
}

TEST_F(Templates, TitlesAndIconsFromACatalog) {
  TestCatalogs catalogs;
  // The keys join the window's Name with a suffix, so Name='Tools' finds "Tools.Title".
  // ResourceFile selects the catalog: texts come from the language folder, the icon from the .rsc
  // file beside it.
  catalogs.Write("English/Panels.msg", "Tools.Title = Tools of the user\nTools.ShortHelp = Hammers\n");
  catalogs.Write("Panels.rsc", "Tools.Icon = hammer\n");
  for (const std::string attributes : {"Name='Tools' ResourceFile='Panels'", "ResourceFile='Panels' Name='Tools'"}) {
    const auto model = Generate("<Template syp:name='T' Target='TestModel'><LYRCAfrWindow " + attributes + "/></Template>");
    const LYRHandle<LYRCAfrWindow> panel = model->root;
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->GetTitle(), "Tools of the user") << attributes;
    EXPECT_EQ(panel->GetTooltip(), "Hammers") << attributes;
    EXPECT_EQ(panel->GetIconName(), "hammer") << attributes;
  }
}

TEST_F(Templates, FoundByNameVariationAndTarget) {
  // The first two templates have the same name and target and differ only in content, to show
  // which one wins: the first.
  const char* file = R"(<Template syp:name="T" Target="TestModel"><TestModel/></Template>
    <Template syp:name="T" Target="TestModel"><TestHeader/></Template>
    <Template syp:name="T" syp:variation="V" Target="TestModel"><TestHeader/></Template>
    <Template syp:name="U" Target="TestHeader"><TestHeader/></Template>)";
  EXPECT_EQ(Dump(Generate(file)->root), "TestModel");
  EXPECT_EQ(Dump(Generate("", "T", "V")->root), "TestHeader");
  // U exists, but only for the target TestHeader, so a TestModel gets nothing.
  EXPECT_EQ(Dump(Generate("", "U")->root), "none");
  EXPECT_TRUE(processor->IsTemplateSupported("TestHeader", "U"));
  // A template without a variation does not count as support for "V".
  EXPECT_FALSE(processor->IsTemplateSupported("TestHeader", "U", "V"));
}

TEST_F(Templates, FilesAreReadOnce) {
  // Rewrites the same path with another element each time, then returns what template O makes. The
  // result tells whether the new content was read.
  const auto make = [this](const char* element) {
    folder.Write("once.xml",
                 std::string("<Styles><Template syp:name='O' Target='TestModel'><") + element + "/></Template></Styles>");
    processor->AddResources(folder / "once.xml", 1);
    return Dump(processor->Generate(LYRNew<TestModel>().Get(), "O"));
  };
  EXPECT_EQ(make("TestModel"), "TestModel");
  // The file now says TestHeader, but the earlier reading still holds. Only ResetResources, below,
  // makes the processor read it again.
  EXPECT_EQ(make("TestHeader"), "TestModel");
  processor->ResetResources();
  EXPECT_EQ(make("TestHeader"), "TestHeader");
  EXPECT_EQ(processor->AddResources("../secret.xml", 0), E_FAIL);
}

TEST_F(Templates, WhatCannotBeMadeIsSkippedAndToldToItsAuthor) {
  // Must come before AddResources, since the mismatched tag is reported when the file is read. The
  // other faults are reported when the objects are made.
  testing::internal::CaptureStderr();
  folder.Write("broken.xml", "<Styles>\n<Template>\n</Styles>");
  processor->AddResources(folder / "broken.xml", 1);
  std::string deep;
  for (int i = 0; i < 10000; ++i) deep += "<TestModel>";
  for (int i = 0; i < 10000; ++i) deep += "</TestModel>";
  // Four children and a deep chain are cut down to two: TestUnknown goes together with its child,
  // and TestLocked goes too. TestHeader stays although both its attributes are refused.
  const auto model = Generate(
      "<Template syp:name='T' Target='TestModel'><TestModel>"
      "<TestUnknown><TestHeader/></TestUnknown><TestLocked/><TestHeader Missing='1' Visibility='x'/>" +
      deep + "</TestModel></Template>");
  const std::string told = testing::internal::GetCapturedStderr();
  for (const char* fault : {"broken.xml: Start-end tags mismatch, line 3", "T: <TestUnknown> cannot be made",
                            "T: <TestHeader Missing>: The property 'Missing' cannot be set.", "<TestHeader Visibility>: "}) {
    EXPECT_NE(told.find(fault), std::string::npos) << fault << " in " << told;
  }
  int depth = 0;
  LYRBaseUnknown_var at = model->root;
  ASSERT_EQ(static_cast<TestModel*>(at.Get())->GetCount(), 2);
  // Goes from the root to its second child, the chain, and from there always to the first child
  // until GetAt returns null. The count includes the root, so 256 levels remain of the 10001
  // written.
  for (; at; ++depth) at = static_cast<TestModel*>(at.Get())->GetAt(depth ? 0 : 1);
  EXPECT_EQ(depth, 256);

  folder.Write("secret", "TestHeader");
  folder.Write("entity.xml",
               "<!DOCTYPE s [<!ENTITY e SYSTEM 'secret'>]><Styles><Template syp:name='E' Target='TestModel'>"
               "<TestModel><TestHeader ClassName='&e;'/></TestModel></Template></Styles>");
  processor->AddResources(folder / "entity.xml", 1);
  const LYRBaseUnknown_var root = processor->Generate(LYRNew<TestModel>().Get(), "E");
  const LYRBaseUnknown_var header = root ? static_cast<TestModel*>(root.Get())->GetAt(0) : nullptr;
  // The entity must not be replaced by the content of the file it names. Either no header is made,
  // or its class is the plain text "&e;".
  EXPECT_TRUE(!header || static_cast<TestHeader*>(header.Get())->GetClass() == "&e;");
}

TEST_F(Templates, IncludesAndGroupsStandForOthers) {
  // Has to be set before Generate, which evaluates the conditions while it makes the tree.
  LYRCAfrVariablesServices::Set("$Web", "0");
  const auto model = Generate(R"(
    <Template syp:name="T" Target="TestModel"><LYRAfrModelRoot>
      <LYRCAfrInclude TemplateName="Two"/> <LYRCAfrInclude Condition="$Web"><LYRAfrListItem Name="web"/></LYRCAfrInclude>
      <LYRCAfrGroup><LYRAfrListItem Name="c"/><LYRCAfrInclude Condition="1"><LYRAfrListItem Name="d"/></LYRCAfrInclude></LYRCAfrGroup>
      <LYRCAfrInclude TemplateName="T"/>
    </LYRAfrModelRoot></Template>
    <Template syp:name="Two" Target=""><LYRCAfrGroup><LYRAfrListItem Name="a"/><LYRAfrListItem Name="b"/></LYRCAfrGroup></Template>)");
  LYRString names;
  const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(model->root.Get());
  // Walks only the root's own children, so the includes and the group must have put their content
  // directly there. Two gives a and b, the false $Web drops "web", and the group gives c and d.
  // The include of T inside T adds nothing.
  for (LYRAfrModelBase* element = root->GetFirstChildElement(); element; element = element->GetNextElement())
    names += element->GetName();
  EXPECT_EQ(names, "abcd");
}

TEST_F(Templates, FileWithTheSameNameIsReadWhileOneIsMade) {
  std::string others;
  // Twenty more templates named T, for the targets Other0 to Other19, join the processor while the
  // T for TestModel is still being made. That one must stay usable as the set grows.
  for (int i = 0; i < 20; ++i) others += "<Template syp:name='T' Target='Other" + std::to_string(i) + "'><TestModel/></Template>";
  folder.Write("resources/ApplicationFrame/others.xml", "<Styles xmlns:syp='urn:lyr:templates'>" + others + "</Styles>");
  // Lets File="others.xml" be found under resources/ApplicationFrame in the test folder, so it
  // must be set before Generate.
  setenv("LYRInstallPath", folder.path.c_str(), 1);
  const auto model = Generate(R"(<Template syp:name="T" Target="TestModel"><LYRAfrModelRoot>
      <LYRCAfrInclude File="others.xml" TemplateName="None"/><LYRAfrListItem Name="a"/>
    </LYRAfrModelRoot></Template>)");
  // The include names a template that does not exist and adds no element, but its file is read all
  // the same, down to the last target.
  EXPECT_TRUE(processor->IsTemplateSupported("Other19", "T"));
  EXPECT_EQ(Dump(model->root), "LYRAfrModelRoot(LYRAfrListItem)");
  EXPECT_EQ(Dump(Generate("")->root), "LYRAfrModelRoot(LYRAfrListItem)") << "it can be made again";
}

}  // namespace
