/*
 * Shows a starter through a view from a factory instead of a dialog widget. Header events take the
 * same way as in the base class, but the overrides here write to the view, and do nothing while
 * there is none. A click arrives as a start notification and goes through TakeClick to Start,
 * which calls BeforeStart to pass on the view's argument and close menus and panels. UpdateContext
 * changes the header while the view stays.
 */
#include "LYRCmdStarterViewRep.h"

#include "LYRActionBarReport.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrFlags.h"
#include "LYRAfrRAZBarStarterView.h"
#include "LYRAfrViewFactories.h"
#include "LYRCheckHeader.h"
#include "LYRCmdContainerViewRep.h"
#include "LYRCmdStarter.h"
#include "LYRComponentEvents.h"
#include "LYREAfrCommandHeaderResources.h"

LYR_DEFINE_CLASS(LYRCmdStarterViewRep, LYRCmdStarterRep)

// Starters stand in groups, not directly in a section of the action bar.
static bool IsSection(const LYRString& type) {
  // The whole name must match: a type that merely contains one of these is no section.
  for (const char* section : {"AfrActionBarSection", "ProtoActionBarSection2", "ProtoActionBarFixedSection2"})
    if (type == section) return true;
  return false;
}

LYRAfrStarterView* LYRCmdStarterViewRep::GetStarterView() const { return LYRSysDynamicCast<LYRAfrStarterView>(GetAccessView()); }

LYRCommand* LYRCmdStarterViewRep::CreateStarterView(LYRCommand* parentView) {
  LYRCmdStarter* starter = GetStarter();
  LYRCommandHeader* header = GetHeader();
  LYRString type;
  if (!starter || !header || FAILED(GetAccessRepresentationType(type))) return nullptr;
  // If the starter, header or type is missing, the former view stays. From here on it is gone,
  // even when no new one can be made.
  DeleteStarterView();
  if (IsSection(type)) {
    LYRReportMisplacedStarter(*starter);
    return nullptr;
  }
  const auto factory = LYRExtensionOf<LYRIAfrStarterViewFactory>(type);
  LYRAfrStarterView* view = factory ? factory->CreateView(starter) : nullptr;
  if (!view) return nullptr;
  // Must come before the calls below that show something: they find the view through
  // GetStarterView.
  SetAccessView(view);
  view->SetFather(this);
  view->SetCheckableFlag(header->GetBehavior() == LYRCommandHeader::LYRAfrHeaderCheck);
  LYRCommand* widget = view->InitWidget(parentView, starter->GetCustomerName());
  // Follows InitWidget, because the search field takes over widgets that the view has made.
  CreateSearchField();
  ShowHeader();
  if (view->IsAKindOf("LYRAfrSYPStarterView")) {
    // Visibility and weight go from the starter to the view, and the hovering state goes back from
    // the view to the starter. Views of other kinds get no such links.
    LYRSYP::Connect(starter, "Visibility", view, "VisibleFlag", 1);
    LYRSYP::Connect(starter, "Weight", view, "Weight", 1);
    LYRSYP::Connect(view, "MouseHoveringState", starter, "PreselectedItemState", 1);
  }
  LYREAfrCommandHeaderResources::Show(header, view);
  if (const LYRUnicodeChar mnemonic = starter->GetMnemonic()) view->SetMnemonic(mnemonic);
  return widget;
}

void LYRCmdStarterViewRep::ShowHeader() {
  // Needs a header: CreateStarterView and UpdateContext test for one before they call this.
  ShowTexts();
  ShowIcon();
  ShowAccelerator();
  ShowAvailability();
  ShowCommandState();
}

// An add-on's view may hold the widgets of an LYRAfrBottomToolbarHeader: the header's control takes them over.
void LYRCmdStarterViewRep::CreateSearchField() {
  const auto* header = LYRSysDynamicCast<LYRAfrBottomToolbarHeader>(GetHeader());
  // The field is made for add-on types alone. It gets the view that holds the widgets by
  // SetXAfrView.
  if (!header || LYRAfrRepresentationTypesManager::IsOfFrame(GetStarter())) return;
  const LYRString id = header->GetID();
  auto* field = new LYRAfrRAZBarStarterView(this, id, id, header->GetComboEditable(), header->GetComboIcon());
  _searchField = field;
  field->SetXAfrView(GetStarterView());
}

void LYRCmdStarterViewRep::DeleteStarterView() {
  LYRCommandDeletion(_searchField.Get());  // before the widgets that it has taken
  DeleteAccessView();
}

void LYRCmdStarterViewRep::ShowHelp(LYRAfrModelView& view, LYRCommandHeader& header) {
  view.SetHelpRsc(header.GetHelpRsc());
  // Empty texts and icon names are not passed on, so the view keeps what it has for them.
  if (!header.GetHelp().IsEmpty()) view.SetHelp(header.GetHelp());
  if (!header.GetShortHelp().IsEmpty()) view.SetShortHelp(header.GetShortHelp());
  if (!header.GetDialogLongHelp().IsEmpty()) view.SetLongHelp(header.GetDialogLongHelp());
  if (!header.GetContextualHelp().IsEmpty()) view.SetLongHelpId(header.GetContextualHelp());
  if (!header.GetShortHelpIconName().IsEmpty()) {
    view.SetShortHelpIconDimension(float(header.GetShortHelpIconWidth()), float(header.GetShortHelpIconHeight()));
    view.SetShortHelpIconName(header.GetShortHelpIconName());
  }
  if (!header.GetLongHelpIconName().IsEmpty()) {
    view.SetLongHelpIconDimension(float(header.GetLongHelpIconWidth()), float(header.GetLongHelpIconHeight()));
    view.SetLongHelpIconName(header.GetLongHelpIconName());
  }
}

void LYRCmdStarterViewRep::ShowTexts() {
  LYRAfrStarterView* view = GetStarterView();
  if (!view) return;
  view->SetTitle(GetHeader()->GetShownTitle());
  ShowHelp(*view, *GetHeader());
}

void LYRCmdStarterViewRep::ShowIcon() {
  LYRCommandHeader* header = GetHeader();
  if (LYRAfrStarterView* view = GetStarterView())
    view->SetIconName(header->GetIconName(0), header->GetIconName(2), header->GetIconName(4), header->GetIconName(1));
}

void LYRCmdStarterViewRep::ShowAccelerator() {
  if (LYRAfrStarterView* view = GetStarterView()) view->SetAccelerator(GetHeader()->GetAccelerator());
}

// A check header says itself whether it is on.
void LYRCmdStarterViewRep::ShowPressed(bool pressed) {
  auto* check = LYRSysDynamicCast<LYRCheckHeader>(GetHeader());
  // For a LYRCheckHeader the argument has no effect: if Press asks for true while the header is
  // unchecked, the view is shown as off.
  if (LYRAfrStarterView* view = GetStarterView()) view->SetActivationWidget(check ? check->IsChecked() : pressed);
}

void LYRCmdStarterViewRep::Press() {
  ShowPressed(true);
  // The containers around the starter are told of it as well. ReleaseButton does not take that
  // back.
  if (GetStarter()) LYRCmdContainerViewRep::Select(*GetStarter());
}
void LYRCmdStarterViewRep::ReleaseButton() { ShowPressed(false); }
void LYRCmdStarterViewRep::Free() {
  if (LYRAfrStarterView* view = GetStarterView()) view->SetEnableWidget(1);
}
void LYRCmdStarterViewRep::Freeze() {
  if (LYRAfrStarterView* view = GetStarterView()) view->SetEnableWidget(0);
}
int LYRCmdStarterViewRep::Pressed() {
  const LYRAfrStarterView* view = GetStarterView();
  // A click leaves the view's state as it is: a command that runs is stopped by the next click.
  return !view || LYRSysDynamicCast<LYRCheckHeader>(GetHeader()) || !view->GetActivationWidget();
}
void LYRCmdStarterViewRep::SetMnemonic(LYRUnicodeChar character) {
  if (LYRAfrStarterView* view = GetStarterView()) view->SetMnemonic(character);
}

int LYRCmdStarterViewRep::UpdateContext() {
  LYRCmdStarter* starter = GetStarter();
  LYRCommandHeader* header = starter ? starter->GetHeader(1) : nullptr;
  // The same header as before needs no new subscription, and its count of reps stays as it is.
  if (header && header == GetHeader()) return 1;
  // Gets the new and the former header, so it must run before SetHeader replaces the one that
  // GetHeader gives. The same holds for ReleaseRep.
  if (LYRAfrStarterView* view = GetStarterView()) LYREAfrCommandHeaderResources::Show(header, view, GetHeader());
  if (GetHeader()) GetHeader()->ReleaseRep();
  SetHeader(header);
  // The starter is given the result also when it is null, so that both hold the same header.
  if (starter) starter->SetHeaderBis(header);
  if (!header) {
    // The view stays visible but cannot be used, whereas a toolbar button is hidden. The 0 tells
    // the caller that no header was found.
    Freeze();  // nobody brings the command here
    return 0;
  }
  header->AddRep();
  ShowHeader();
  return 1;
}

LYRNotifPropagationMode LYRCmdStarterViewRep::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  if (n && n->IsAKindOf("LYRAfrStartCommandNotification")) {
    // Comes before the click is taken: the command may end the bar, and this rep with it.
    if (GetStarter()) LYRCmdContainerViewRep::CloseFlyoutsAround(*GetStarter());  // also when the click ends the command
    // There is no dialog widget to name, and Clicked of the base class does not use it.
    TakeClick(nullptr);
  } else if (n && n->IsAKindOf("LYRAfrRepeatCommandNotification")) {
    Repeat();
  } else {
    return LYRCmdStarterRep::AnalyseNotification(from, n);
  }
  return 1;
}

// Hands the argument of the view to the command. Menus above the starter and open panels beside it close, and the component hears
// that one of its elements was chosen.
void LYRCmdStarterViewRep::BeforeStart() {
  const LYRAfrStarterView* view = GetStarterView();
  // Held until the end, since one of the calls below may lead to the starter's removal while the
  // next still needs it.
  const LYRHandle<LYRCmdStarter> starter = GetStarter();
  if (!view || !starter) return;
  // Stored before StartCommand runs, so the command finds it among the header's arguments. Start
  // has already tested the header.
  if (LYRBaseUnknown* argument = view->GetArgument())
    GetHeader()->GetArgs()->Set("XAfrArgument", LYRBaseUnknown_var(argument), LYRAfrCommandHeaderArg::Out);
  LYRCmdContainerViewRep::Select(*starter.Get(), true);
  LYRCmdContainerViewRep::CloseBeside(*starter.Get());
  LYRChooseElement(starter.Get());
}

void LYRCmdStarterViewRep::Repeat() {
  LYRCommandHeader* header = GetHeader();
  if (LYRFrmCustomizeMode || !header) return;
  if (auto* check = LYRSysDynamicCast<LYRCheckHeader>(header))
    check->SetCheckFromRep(check->IsChecked(), 1, 1);
  else
    header->Repeat();
}
