/*
 * Checks headers that show more than a plain button: combos, search fields, graphic properties and
 * headers that show or hide a dialog. Small add-on classes are registered as extensions under
 * fixed names, and the frame finds them by these names when a toolbar, menu or declared view is
 * filled. For the search field, text goes from the combo through the header's argument to
 * SearchCommand, which notes it in the EventLog, and After hands back what was noted during an
 * action. Headers must be made and linked before the bars that show them are filled, and several
 * tests build and clear a bar twice to show that nothing stays behind.
 */
#include "BarTest.h"
#include "LYRAfrBottomToolbarRep.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrRAZBarStarterView.h"
#include "LYRAfrViewFactories.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrSearchSignatureControllerBase.h"
#include "LYRCmdStarter.h"
#include "LYRDlgCombo.h"
#include "LYRDlgDialog.h"
#include "LYRFrmToolBar.h"
#include "LYRHeaderGraphicProperties.h"
#include "LYRPalette.h"
#include "LYRSYPMembers.h"
#include "PrivateHome.h"

// An element that an add-on declares in a view: it stands for a widget of the dialog library.
class BarWidget : public LYRBaseUnknown {
  LYR_CLASS(BarWidget)
 public:
  // Each question for an interface goes to the inner object, so whoever asks the declared element
  // for a widget's interface gets that of the library's widget, not of this wrapper.
  HRESULT QueryInterface(const IID& iid, void** out) override { return _widget->QueryInterface(iid, out); }

 private:
  const LYRBaseUnknown_var _widget = LYRNew<LYRObject>("LYRAfrRAZBarDlgLateType");
};
LYR_DEFINE_CLASS(BarWidget, LYRBaseUnknown)
LYR_MEMBERS(BarWidget, LYRBaseUnknown) { Creator(); }

namespace {

// An add-on puts a combo into a toolbar.
class ScaleCombo : public LYRAfrCommandHeaderRep {
 public:
  using LYRAfrCommandHeaderRep::LYRAfrCommandHeaderRep;
  // The combo is made as a child of the toolbar but belongs to this representation, which takes it
  // away when it goes. The reference is weak, so it does not keep the combo alive.
  ~ScaleCombo() override { LYRDialogProtected::Deletion(_combo.Get()); }
  HRESULT BuildRep() override {
    _combo = new LYRDlgCombo(GetDialogParent(), "Scale");
    return S_OK;
  }

 private:
  LYRWeak<LYRDlgCombo> _combo;
};
// The name it is registered under ends in "Scale", which is also what the test passes to
// CreateDialogCmdHdrArgs. The two have to agree for the header to get this control.
class ScaleReps : public LYRIAfrCommandHeaderRep {
  LYR_CLASS(ScaleReps)
 public:
  HRESULT CreateToolbarRep(LYRDialog* parent, LYRAfrCommandHeaderRep** rep) override {
    *rep = new ScaleCombo(parent, "ScaleCombo");
    return S_OK;
  }
  // Refusing means that the header is left out of menus; the test counts on a menu with "Line"
  // alone.
  HRESULT CreateMenuRep(LYRDialog*, LYRAfrCommandHeaderRep**) override { return E_NOTIMPL; }
  HRESULT CreateCtxMenuRep(LYRDialog*, LYRAfrCommandHeaderRep**) override { return E_NOTIMPL; }
};
LYR_DEFINE_EXTENSION(ScaleReps, LYRIAfrCommandHeaderRep, "LYRAfrDialogHeaderRepScale")
LYR_ADAPTER(LYRIAfrCommandHeaderRep, ScaleReps)

TEST_F(BarTest, AnAddOnBuildsTheControlOfAHeader) {
  MakeHeader("Line");
  CreateDialogCmdHdrArgs("Scale", "TestHeaders", "Scale", "Tests", 1);
  const auto toolbar = MakeContainer("Toolbar", {"Scale", "Line"}), menu = MakeContainer("Menu", {"Scale", "Line"});
  toolbar->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  // The second round shows that the combo can be built again after ClearViews.
  for (int round = 0; round < 2; ++round) {
    toolbar->FillViews(window);
    const LYRDialog* bar = toolbar->GetPalette()->GetToolbarFromWeakRef();
    // Child 0 is the contextual menu, so "Scale" is child 1 and "Line" child 2.
    EXPECT_TRUE(LYRSysDynamicCast<LYRDlgCombo>(bar->GetChild(1))) << "behind the contextual menu";
    EXPECT_EQ(bar->GetChild(2)->GetName(), "Line");
    toolbar->ClearViews(1);
  }
  menu->RepCreation(menuBar, LYRCmdAccess::MenuRep);
  EXPECT_EQ(menu->GetRep()->GetDialog()->GetChildCount(), 1) << "it has none for menus";
  menu->RepDeletion(LYRCmdAccess::MenuRep);
}

class SearchCommand : public LYRCommand {  // an add-on's, which reads the combo
  LYR_CLASS(SearchCommand)
 public:
  // All work is done while the command is constructed. Destruction is requested first, so that the
  // early return below does not leave the command behind.
  explicit SearchCommand(LYRIAfrBottomToolbarHeaderArgument* argument) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    LYRAfrComboWrapper* combo = nullptr;
    LYRUnicodeString text;
    LYRString place;
    if (FAILED(argument->GetCombo(combo)) || FAILED(argument->GetStringArgument(place))) return;
    (*combo)->GetField(text);
    // With "bolt" in the combo and "catalogs" as the header's argument, the note reads "bolt in
    // catalogs".
    EventLog::Note((LYRString(text) + " in " + place).CastToCharPtr());
  }
};
LYR_DEFINE_CLASS(SearchCommand, LYRCommand)
LYR_CREATOR(SearchCommand, LYRIAfrBottomToolbarHeaderArgument*)

TEST_F(BarTest, AComboHandsItselfToTheCommandThatItStarts) {
  // The last argument reaches SearchCommand through GetStringArgument, and the combo comes from
  // the field's header, which SetHeader links to this one.
  MakeHeader("Search", "SearchCommand", "catalogs");
  auto* header = new LYRAfrBottomToolbarHeader("SearchField");
  header->SetAvailability(~0u, 1);
  header->SetHeader("Search");
  const auto toolbar = MakeContainer("Toolbar", {"SearchField"});
  toolbar->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  toolbar->FillViews(window);
  ASSERT_TRUE(header->GetCombo());
  header->SetComboEditable(1);  // "bolt" is not in its list
  (*header->GetCombo())->SetField("bolt");
  // The button wraps a widget of the dialog library, and the click has to go to that widget.
  auto* button = static_cast<LYRDialog*>((*header->GetUniqueRep()->GetButton())->GetWrappedButton());
  EXPECT_EQ(After([&] { Click(button); }), "bolt in catalogs");
  // The click that worked just before must now note nothing, though the text is still in the
  // combo.
  header->BecomeUnavailable();
  EXPECT_EQ(After([&] { Click(button); }), "");
  toolbar->ClearViews(1);
  // The combo goes with the view, so a pointer from GetCombo() must not be kept beyond ClearViews.
  EXPECT_EQ(header->GetCombo(), nullptr);

  // From here the view is made by the factory instead of a toolbar. The header is still
  // unavailable from above, which the new view has to take over.
  const auto factory = LYRExtensionOf<LYRIAfrRAZBarStarterFactory>("LYRAfrRAZBarVidView");
  auto* view = static_cast<LYRAfrRAZBarStarterView*>(factory->CreateInstanceRAZBarStarterView("SearchField", 1, 0));
  view->InitWidget(window, "Search");
  (*view->GetRAZBarCombo())->SetField("nut");
  button = static_cast<LYRDialog*>((*view->GetRAZBarButton())->GetWrappedButton());
  EXPECT_EQ(After([&] { Click(button); }), "") << "it is made while the command is not available";
  header->BecomeAvailable();
  // The view that already exists learns that the header is available again; it is not rebuilt.
  EXPECT_EQ(After([&] { Click(button); }), "nut in catalogs");
  // Started without a click, the header still finds the combo of the view and its text.
  EXPECT_EQ(After([&] { header->StartCommand(); }), "nut in catalogs") << "by its keys";
  LYRCommandDeletion(view);
}

TEST_F(BarTest, ATextEnteredWithNothingToStartIsIgnored) {
  // SetHeader is not called, so the field has no command to start.
  auto* header = new LYRAfrBottomToolbarHeader("SearchField");
  const auto factory = LYRExtensionOf<LYRIAfrRAZBarStarterFactory>("LYRAfrRAZBarVidView");
  auto* view = factory->CreateInstanceRAZBarStarterView("SearchField", 1, 0);
  view->InitWidget(window, "Search");
  const auto bar = LYRNew<LYRSYPDataBlock>();  // an add-on's
  // The block stands in for an editor: its "Action" is tied to the view's callback, and announcing
  // it runs the callback as an entered text would.
  LYRSYP::Connect(bar.Get(), "Action", view, "HandleEditorCB");
  bar->Announce(LYRSYP::GetEvent(bar.Get(), "Action"));
  EXPECT_EQ(header->GetCombo(), nullptr);
  LYRCommandDeletion(view);
}

// The view of the search field. The starter of the header names it by its representation type, "TestSearchField".
class SearchFieldViews : public LYRIAfrStarterViewFactory {
  LYR_CLASS(SearchFieldViews)
 public:
  // SetElement ties the view to the starter that it is made for.
  LYRAfrStarterView* CreateView(LYRAfrModelBase* element) override {
    auto* view = new LYRAfrStarterView;
    view->SetElement(element);
    return view;
  }
};
LYR_DEFINE_EXTENSION(SearchFieldViews, LYRIAfrStarterViewFactory, "TestSearchField")
LYR_ADAPTER(LYRIAfrStarterViewFactory, SearchFieldViews)

TEST_F(BarTest, AComboStandsInADeclaredView) {
  const TestFolder folder;
  // The template holds only the two parts that the search field needs. Their names, RAZBarCombo
  // and RAZBarButton, are how the parts are told apart, since both are a BarWidget.
  folder.Write("resources/ApplicationFrame/TestSearchField.xml",
               "<Styles><Template syp:name='TestSearchField' Target='LYRCAfrWindow'><LYRCAfrWindow>"
               "<BarWidget syp:name='RAZBarCombo'/><BarWidget syp:name='RAZBarButton'/></LYRCAfrWindow></Template></Styles>");
  // The value is copied into a string because setenv may invalidate the pointer that getenv
  // returned.
  const std::string installation = getenv("LYRInstallPath") ? getenv("LYRInstallPath") : "";
  // The path points to the test folder only while the component is read, and is put back right
  // after.
  setenv("LYRInstallPath", folder.path.c_str(), 1);
  ASSERT_TRUE(LYRCAfrComponentServices::LYRCAfrInstantiateComponent("TestSearchField.xml", "TestSearchField", "Search"));
  setenv("LYRInstallPath", installation.c_str(), 1);

  MakeHeader("Search", "SearchCommand", "catalogs");
  auto* header = new LYRAfrBottomToolbarHeader("SearchField");
  header->SetAvailability(~0u, 1);
  header->SetHeader("Search");
  header->SetComboEditable(1);
  const auto bar = MakeContainer("Bar", {});
  bar->SetRepresentationType("AfrActionBarV3_MainView");
  // Detach() hands the container over to the bar, so the temporary does not release it at the end
  // of the line.
  bar->AddChild(MakeContainer("Tools", {"SearchField"}).Detach());
  // This type has to match the name under which SearchFieldViews is registered, or the starter
  // would not get that view.
  bar->GetChild()->GetChild()->SetRepresentationType("TestSearchField");
  // The component is instantiated once and serves both rounds, while the representations are made
  // and deleted in each.
  for (int round = 0; round < 2; ++round) {
    bar->GenericRepCreation(window);
    ASSERT_TRUE(header->GetCombo()) << round;
    (*header->GetCombo())->SetField("nut");
    auto* button = static_cast<LYRDialog*>((*header->GetUniqueRep()->GetButton())->GetWrappedButton());
    EXPECT_EQ(After([&] { Click(button); }), "nut in catalogs");
    bar->GenericRepDeletion();
    EXPECT_FALSE(header->GetCombo()) << "it goes with the bar";
  }
  LYRCAfrComponentServices::LYRCAfrDeleteComponent("Search");
}

TEST_F(BarTest, ASearchFieldStartsTheSameCommand) {
  MakeHeader("Search", "SearchCommand", "catalogs");
  (new LYRAfrBottomToolbarHeader("SearchField"))->SetHeader("Search");
  // The controller is given the name of the field's header, not of the command's header "Search",
  // and reaches the command through it.
  const auto field = LYRNew<LYRCAfrSearchSignatureControllerBase>("SearchField");
  const auto typed = LYRNew<LYRCAfrComponentControllerArg>("EnterPressed");
  for (const char* text : {"bolt", "nut"}) {
    // The typed text travels as the value of the argument, so one argument object can be used for
    // both texts.
    typed->SetValue(LYRBox(LYRUnicodeString(text)));
    EXPECT_EQ(After([&] { field->ComponentAction(typed.Get()); }), std::string(text) + " in catalogs");
  }
  // "Search" names a plain command header, which has no field to search with, so the call is
  // refused.
  EXPECT_EQ(LYRNew<LYRCAfrSearchSignatureControllerBase>("Search")->OnEditorActivated("x"), E_FAIL) << "a header of another kind";
}

TEST_F(HeaderTest, DisplayHeadersTellTheirCommandWhatToShow) {
  // Gives "none" when the header has no argument of that id, which tells a missing argument from
  // an empty one.
  const auto argument = [](LYRCommandHeader* header, const char* id) {
    LYRString text = "none";
    if (const LYRAfrCommandHeaderArg* found = header->GetArgs()->Find(id)) LYRUnbox(found->GetValue(), text);
    return std::string(text.CastToCharPtr());
  };
  const LYRAfrDialogDisplayArg name{"LYRString", "AfrAppModePanel"};
  // Both headers get the same name, but only the one made with "CAfr" is expected to pass it on as
  // the linked element.
  auto* panel = new LYRAfrDialogDisplayCheckHeader("Panel", nullptr, "CAfr", &name);
  auto* bar = new LYRAfrDialogDisplayCheckHeader("Bar", nullptr, "", &name);
  EXPECT_EQ(argument(panel, "CafrLinkedElementName"), "AfrAppModePanel");
  bar->SetCAfrLinkedElementName("AfrAppModePanel");
  // Joined, the two give "none" just once, which fits one argument that is missing and one that is
  // there but empty. Setting the name afterwards has not made it an argument of this header.
  EXPECT_EQ(argument(bar, "CafrLinkedElementName") + argument(bar, "HeaderID"), "none");
  const auto element = LYRNew<LYREventSubscriber>();
  bar->SetLinkedElement(element.Get());
  // Once an element is linked, the command is told the header's own id, by which it can find the
  // header and its element.
  EXPECT_EQ(argument(bar, "HeaderID"), "Bar");
  // The clone must point to the same element, not to a copy.
  EXPECT_TRUE(static_cast<LYRAfrDialogDisplayCheckHeader*>(bar->Clone())->GetLinkedElement() == element);
}

TEST_F(BarTest, ADisplayHeaderFollowsABoxThatTheUserCloses) {
  auto* box = new LYRDlgDialog(window, "Scales");
  LYRCommandHeader* header = new LYRAfrDialogDisplayCheckHeader("ShowScales", box, "", nullptr);
  header->SetAvailability(~0u, 1);
  After([&] { header->StartCommand(); });
  EXPECT_EQ(box->GetVisibility(), LYRDlgShown);
  // The box is hidden without the header taking part, so the header can only know it by looking at
  // the box or being told.
  box->SetVisibility(LYRDlgHidden);  // by its title bar
  EXPECT_FALSE(header->IsSwitchedOn());
  // Had the header kept its state as switched on, this start would switch it off and the box would
  // stay hidden.
  After([&] { header->StartCommand(); });
  EXPECT_EQ(box->GetVisibility(), LYRDlgShown) << "the next click counts";
}

// An add-on's control for graphic properties, which has a widget only for "Colour".
class ColourControl : public LYRIHeaderGraphicProperties {
  LYR_CLASS(ColourControl)
 public:
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* toolbar) override {
    // GetImpl(0) gives the header that this extension belongs to. For an id other than "Colour"
    // there is no widget, and the header may end up with no representation, as "Layer" does.
    if (LYRString(static_cast<LYRCommandHeader*>(GetImpl(0))->GetID()) != "Colour") return nullptr;
    auto* rep = new LYRCmdRep(starter, toolbar);
    rep->SetDialog(new LYRDlgCombo(toolbar, "Colours"));
    return rep;
  }
  void DestroyToolbarRep(LYRCmdStarter* starter) override {
    // The note lets the test see for which starters this is called.
    EventLog::Note(starter->GetName().CastToCharPtr());
    // The widget that CreateToolbarRep made is deleted here, by the same add-on.
    LYRDialogProtected::Deletion(starter->GetRep()->GetDialog());
  }
  LYRCommand* InitVidWidget(LYRCommand*, const LYRString&) override { return nullptr; }
};
LYR_DEFINE_EXTENSION(ColourControl, LYRIHeaderGraphicProperties, "LYRHeaderGraphicProperties")
LYR_ADAPTER(LYRIHeaderGraphicProperties, ColourControl)

TEST_F(BarTest, GraphicPropertiesShowAsFarAsAnAddOnKnowsThem) {
  auto* colour = new LYRHeaderGraphicProperties("Colour", "", "RecordingCommand", nullptr);
  // It has neither a command nor a control in ColourControl, so it stays in the toolbar as a child
  // without a representation.
  new LYRHeaderGraphicProperties("Layer");
  // ColourControl returns no widget for this id either, yet with its command it still gets
  // something to click.
  auto* painter = new LYRHeaderGraphicProperties("LYRPainterHdr", "", "RecordingCommand", nullptr);
  for (LYRCommandHeader* header : {colour, painter}) header->SetAvailability(~0u, 1);
  const auto toolbar = MakeContainer("Toolbar", {"Colour", "Layer", "LYRPainterHdr"});
  toolbar->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  toolbar->FillViews(window);
  EXPECT_TRUE(LYRSysDynamicCast<LYRDlgCombo>(WidgetOf(toolbar.Get(), "Colour")));
  EXPECT_EQ(toolbar->GetChild("Layer")->GetRep(), nullptr);
  // Starting it notes nothing, although it names RecordingCommand; its combo takes the place of a
  // plain start.
  EXPECT_EQ(After([&] { colour->StartCommand(); }), "");
  EXPECT_EQ(After([&] { Click(WidgetOf(toolbar.Get(), "LYRPainterHdr")); }), "made, Activate");
  // Only "Colour" is noted: the control is not asked to destroy widgets that it did not make.
  EXPECT_EQ(After([&] { toolbar->ClearViews(1); }), "Colour");
}

TEST_F(BarTest, ADisplayHeaderFollowsAComponentThatComesLater) {
  const LYRAfrDialogDisplayArg name{"LYRString", "Scales"};
  // The header gets no dialog, only the name "Scales". The component of that name is made further
  // down, so the header cannot hold it from the start.
  LYRCommandHeader* header = new LYRAfrDialogDisplayCheckHeader("ShowScales", nullptr, "CAfr", &name);
  header->SetAvailability(~0u, 1);
  const TestFolder folder;
  // The component starts with Visibility='0', so that it is visible below only because the header
  // was started.
  folder.Write("resources/ApplicationFrame/Scales.xml",
               "<Styles><Template syp:name='Scales' Target='LYRCAfrWindow'><LYRCAfrWindow Name='Scales' Visibility='0'>"
               "<LYRCAfrList Name='ScalesList'/></LYRCAfrWindow></Template></Styles>");
  const std::string installation = getenv("LYRInstallPath") ? getenv("LYRInstallPath") : "";
  setenv("LYRInstallPath", folder.path.c_str(), 1);
  const auto scales = LYRCAfrComponentServices::LYRCAfrInstantiateComponent("Scales.xml", "Scales", "Scales");
  setenv("LYRInstallPath", installation.c_str(), 1);
  ASSERT_TRUE(scales);
  After([&] { header->StartCommand(); });
  EXPECT_TRUE(scales->GetVisibility());
  scales->SetVisibility(0);  // by its title bar
  // The header follows the component found by name just as it follows a box that it was given
  // directly.
  EXPECT_FALSE(header->IsSwitchedOn());
  LYRCAfrComponentServices::LYRCAfrDeleteComponent("Scales");
}

}  // namespace
