/*
 * Keeps a widget in step with a command header, and turns clicks on the widget into starts and
 * stops of the command. Header events arrive in one callback, and a table leads them to the
 * methods that change the widget. Clicks arrive in AnalyseNotification and pass through TakeClick
 * and Clicked to Start. ShowCommandState serves both roads: it joins the header's state with _runs
 * and calls Press or ReleaseButton, which derived classes override to draw the result.
 */
#include "LYRCmdStarterRep.h"

#include <algorithm>
#include <cstring>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrRadioGroup.h"
#include "LYRCatalogs.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHelp.h"
#include "LYRComponentEvents.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRDrag.h"
#include "LYRDragButtons.h"
#include "LYRFrameDnDNotification.h"
#include "LYRFrmMenus.h"

LYR_DEFINE_CLASS(LYRCmdStarterRep, LYRCommand)

LYRCmdStarterRep::LYRCmdStarterRep(LYRCmdStarter* starter, LYRCommand* parent, LYRCommandHeader* headerOrNull)
    : LYRCmdRep(starter, parent) {
  // Events can come from here on, before SetDialog has given the rep a widget. That is why the
  // handlers test GetDialog.
  SetHeader(headerOrNull);
}

LYRCommandHeader* LYRCmdStarterRep::GetHeader() const { return _header.Get(); }
LYRCmdStarter* LYRCmdStarterRep::GetStarter() const { return static_cast<LYRCmdStarter*>(GetAccess()); }

void LYRCmdStarterRep::SetHeader(LYRCommandHeader* headerOrNull) {
  // The former header is left first, so its later events cannot change a widget that shows another
  // header.
  RemoveSubscriberCallbacks(this, _header.Get());
  _header = headerOrNull;
  // The flag told of the former header's command. For the new one, ShowCommandState relies on
  // GetCmdState until an Activate event arrives.
  _runs = false;
  AddCallback(this, headerOrNull, nullptr, &LYRCmdStarterRep::HeaderCB);  // all its events: one subscription is cheaper than ten
}

// Events of the header

// What the rep does on an event of the header. It sets states without notifications: else the widget would start or stop the
// command again.
struct LYRCmdStarterRep::HeaderEvents {
  LYRCallbackEvent event;
  bool whileSwitched;  // false: ignored for a header with check behaviour, whose command comes and goes unseen
  void (*handle)(LYRCmdStarterRep& rep, LYRNotification* n);
};

void LYRCmdStarterRep::HeaderCB(LYRCallbackEvent event, void*, LYRNotification* n, void*, LYRCallback) {
  typedef LYRCommandHeader H;
  typedef LYRCmdStarterRep& Rep;
  // Built once, at the first event. An event without a row is ignored. With check behaviour,
  // Activate, Deactivate and Delete are skipped, and the widget follows CheckedEvt instead.
  static const HeaderEvents table[] = {
      {H::BecomeAvailableEvent(), true, [](Rep rep, LYRNotification*) { rep.Free(); }},
      {H::BecomeUnavailableEvent(), true, [](Rep rep, LYRNotification*) { rep.Freeze(); }},
      {H::Activate(), false, [](Rep rep, LYRNotification*) { rep.ActivateCB(); }},
      {H::Deactivate(), false, [](Rep rep, LYRNotification*) { rep.Freeze(); }},
      {H::Delete(), false, [](Rep rep, LYRNotification*) { rep.CommandEnded(); }},
      {H::Cancel(), true, [](Rep rep, LYRNotification*) { rep.CommandEnded(); }},
      {H::CommandFailed(), true, [](Rep rep, LYRNotification*) { rep.ShowAgain(); }},
      {H::CheckedEvt(), true, [](Rep rep, LYRNotification*) { rep.CheckStateChanged(); }},
      {H::SetTitleEvent(), true, [](Rep rep, LYRNotification*) { rep.ShowTexts(); }},
      {H::SetIconEvent(), true, [](Rep rep, LYRNotification*) { rep.ShowIcon(); }},
      {H::SetAcceleratorEvent(), true, [](Rep rep, LYRNotification* n) { rep.AcceleratorChanged(n); }},
      {H::SetUserAliasEvent(), true, [](Rep rep, LYRNotification*) { rep.SetUserAliasCB(); }},
  };
  LYRCommandHeader* header = GetHeader();
  if (!header) return;
  for (const HeaderEvents& row : table) {
    if (row.event != event) continue;
    if (row.whileSwitched || header->GetBehavior() != H::LYRAfrHeaderCheck) row.handle(*this, n);
    return;
  }
}

void LYRCmdStarterRep::ActivateCB() {
  _runs = true;
  // An earlier Deactivate may have frozen the widget, and the user must be able to click it to
  // stop the command.
  Free();
  Press();
}

void LYRCmdStarterRep::CommandEnded() {
  // Cleared before the state is shown: with _runs still set, ShowCommandState would press the
  // button again although the header is Idle.
  _runs = false;
  ShowAgain();
}

void LYRCmdStarterRep::ShowAgain() {  // also after CommandFailed: the command may still run from a former start
  // Availability comes first because the command state has the last word. If the header is
  // unavailable but its command is Active, the widget is frozen here and then freed again by
  // ShowCommandState.
  ShowAvailability();
  ShowCommandState();
}

void LYRCmdStarterRep::CheckStateChanged() {
  ShowAvailability();
  ShowCommandState();
  ShowIcon();  // some headers have one for each state
}

void LYRCmdStarterRep::AcceleratorChanged(LYRNotification* n) {
  if (LYRSysDynamicCast<LYRFrameDnDNotification>(n)) {  // the command was dropped somewhere
    if (LYRIAfrCustomize_var customize = l_LYRApplicationFrame::GetFrame()) customize->Refresh();
  } else {
    ShowAccelerator();
  }
}

void LYRCmdStarterRep::SetUserAliasCB() {
  if (LYRDialog* widget = GetDialog()) widget->SetPowerInputHelp(GetShortcutHelp(GetHeader()));
}

LYRUnicodeString LYRCmdStarterRep::GetShortcutHelp(LYRCommandHeader* headerOrNull) {
  // Built at the first call and kept. With the prefix "c", a header titled "Undo" gives "c:Undo",
  // and one with the alias "u" gives "c:u".
  static const LYRUnicodeString prefix = LYRMsgCatalog::BuildMessage("KeyboardInput", "CommandShortcut", nullptr, 0, "c") + ":";
  if (!headerOrNull) return " ";
  const LYRUnicodeString& alias = headerOrNull->GetUserAlias();
  return prefix + (alias.IsEmpty() ? headerOrNull->GetTitle() : alias);
}

// The widget

void LYRCmdStarterRep::SetDialog(LYRDialog* widgetOrNull) {
  // Stored first, since Dress and ShowCommandState read the widget through GetDialog. Null just
  // forgets the widget.
  SetDialogMember(widgetOrNull);
  if (!widgetOrNull) return;
  widgetOrNull->SetFather(this);
  Dress();
  ShowCommandState();
}

void LYRCmdStarterRep::Dress() {
  LYRCommandHeader* header = GetHeader();
  LYRDialog* widget = GetDialog();
  if (!header || !widget) return;
  ShowIcon();  // first: a button with an icon needs no room for its title
  ShowTexts();
  ShowAccelerator();
  if (!header->GetDialogLongHelp().IsEmpty()) widget->SetLongHelp(header->GetDialogLongHelp());
  widget->SetLongHelpId(header->GetContextualHelp());
  // A mnemonic of 0 means that there is none, and the widget keeps its own.
  if (const LYRUnicodeChar mnemonic = GetAccess() ? GetAccess()->GetMnemonic() : 0) widget->SetMnemonic(mnemonic);
  const bool usable = (LYRFrmCustomizeMode && IsInBar()) || header->IsAvailable();  // while customising, it can be dragged
  widget->SetSensitivity(usable ? LYRDlgSensitive : LYRDlgInsensitive);
}

void LYRCmdStarterRep::ShowTexts() {
  LYRCommandHeader* header = GetHeader();
  LYRDialog* widget = GetDialog();
  // Tests the widget but not the header: HeaderCB and Dress have already made sure of that one.
  if (!widget) return;
  widget->SetTitle(header->GetShownTitle());
  widget->SetHelp(header->GetHelp());
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // Balloons are for bars, if the frame has them switched on. The placeholder "NoCmd" gets none.
  if (frame && frame->GetBalloons() && IsInBar() && !IsNoCommand()) widget->SetShortHelp(header->GetShortHelp());
  SetUserAliasCB();
}

void LYRCmdStarterRep::ShowIcon() {
  LYRCommandHeader* header = GetHeader();
  const LYRString normal = GetDialog() ? header->GetIconName(0) : LYRString();
  // An empty normal name leaves the present icon in place.
  if (!normal.IsEmpty()) GetDialog()->SetIconName(normal, header->GetIconName(2), header->GetIconName(4));
}

void LYRCmdStarterRep::ShowAccelerator() {
  if (LYRDialog* widget = GetDialog()) widget->SetAcceleratorString(GetHeader()->GetAccelerator());
}

void LYRCmdStarterRep::ShowCommandState() {
  typedef LYRCommandHeader::CmdState State;
  const int state = GetHeader() ? GetHeader()->GetCmdState() : State::Idle;
  // A background command is Idle in the header but has _runs set: the button is pressed and its
  // sensitivity stays. A Suspended one is pressed and frozen. With Idle and no _runs, the button
  // is released.
  if (state != State::Idle || _runs) {
    Press();
  } else {
    ReleaseButton();
  }
  if (state == State::Active) Free();
  if (state == State::Suspended) Freeze();
}

void LYRCmdStarterRep::ShowAvailability() {
  if (GetHeader()->IsAvailable()) {
    Free();
  } else {
    Freeze();
  }
}

void LYRCmdStarterRep::SetMnemonic(LYRUnicodeChar character) {
  if (LYRDialog* widget = GetDialog()) widget->SetMnemonic(character);
}

// Whatever is not a menu counts as a bar, also when the parent is gone.
bool LYRCmdStarterRep::IsInBar() const { return !LYRSysDynamicCast<LYRDlgMenu>(GetParent()); }
bool LYRCmdStarterRep::IsNoCommand() const { return !strcmp(GetHeader()->GetID(), "NoCmd"); }

// What the user does

LYRNotifPropagationMode LYRCmdStarterRep::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  // These are shared objects, so a click is recognised by comparing pointers and not by class.
  static LYRNotification* const clicks[] = {
      LYRDlgPushItem::GetMenuIActivateNotification(), LYRDlgCheckItem::GetChkIModifyNotification(),
      LYRDlgRadioItem::GetRadIModifyNotification(),   LYRDlgPushButton::GetPushBActivateNotification(),
      LYRDlgCheckButton::GetChkBModifyNotification(), LYRDlgRadioButton::GetRadBModifyNotification(),
  };
  LYRDialog* widget = LYRSysDynamicCast<LYRDialog>(from);
  if (widget && std::find(std::begin(clicks), std::end(clicks), n) != std::end(clicks)) {
    if (!IsInBar() && GetStarter()) LYRChooseElement(GetStarter());  // the menus above hear of it
    TakeClick(widget);
  } else if (n == LYRDlgCheckButton::GetChkBDoubleClickNotification()) {
    DoubleClicked();
  } else {
    return LYRCmdRep::AnalyseNotification(from, n);
  }
  return 1;
}

void LYRCmdStarterRep::TakeClick(LYRDialog* widgetOrNull) {
  const LYRWeak<LYRCmdStarterRep> self(this);  // the command may end the bar, and this rep with it
  Clicked(widgetOrNull);
  // The toolkit may have toggled the widget at the click even if Start did nothing. This puts back
  // what the header says.
  if (self) ShowCommandState();
}

void LYRCmdStarterRep::Clicked(LYRDialog*) { Start(); }

void LYRCmdStarterRep::Start() {
  // A rep made without a header asks its starter at the first click, and subscribes to what it
  // gets.
  if (!GetHeader() && GetStarter()) SetHeader(GetStarter()->GetHeader(1));
  if (LYRFrmCustomizeMode) return ClickedWhileCustomising();
  // The rep holds its header weakly. This handle keeps the header alive until StartCommand
  // returns, even if the rep goes meanwhile.
  const LYRHandle<LYRCommandHeader> header = GetHeader();
  if (!header || LYRAfrStaysOn(*header.Get())) return;
  // A click on the button of a running standard command leaves it up, so Pressed gives 0 and the
  // command is stopped. Headers of other behaviour go on to StartCommand even then.
  if (!Pressed() && header->GetBehavior() == LYRCommandHeader::LYRAfrHeaderStandard) return header->StopCommand();
  const LYRCurrentComponent component(GetStarter());  // BeforeStart tells controllers, who may remove the starter
  BeforeStart();
  header->StartCommand();  // it may have left the workbench, and with it the menu, this rep and the header's table
}

void LYRCmdStarterRep::ClickedWhileCustomising() {
  // While customising, a click starts no command. In mode 1 the button that the click pushed in is
  // put back up and stays usable. The help command alone has an effect: the customise command is
  // notified. Other modes ignore the click.
  if (LYRFrmCustomizeMode != 1) return;
  if (auto* button = LYRSysDynamicCast<LYRDragCheckButton>(GetDialog())) {
    button->SetSensitivity(LYRDlgSensitive);
    button->SetState(LYRDlgCheckOff);
  }
  if (!GetHeader() || strcmp(GetHeader()->GetID(), "LYRHelpOnCurrentCommand")) return;
  const LYRIAfrCustomize_var customise = l_LYRApplicationFrame::GetFrame();
  if (LYRCommand* box = customise ? customise->GetCustomizeCommand() : nullptr)
    SendNotification(box, LYRNew<LYRCurrentCommandHelpNotification>().Get());
}

void LYRCmdStarterRep::DoStartDrag(LYRCommand* from, LYRNotification* n) {
  LYRCommandHeader* header = GetHeader();
  // "NoCmd" keeps the place in an empty toolbar, and cannot be dragged away. In an empty icon box it can: the box goes with it.
  const bool isInBox = GetDialog() && LYRSysDynamicCast<LYRFrmIBox>(GetDialog()->GetParentDialog());
  // An unavailable command can be dragged while customising, but not otherwise.
  if (!header || (IsNoCommand() && !isInBox) || (!header->IsAvailable() && !LYRFrmCustomizeMode)) return;
  // The drag carries the header's ID as text. It must be in place before the base class runs,
  // which hands the system drag to the application and starts it.
  const auto text = LYRNew<LYRTextTempo>();
  text->SetText(header->GetID());
  LYROpenDrag();
  LYRSetDrag(CommandBindNativeFormat, text.Get());
  LYRCloseDrag(0);
  LYRCmdRep::DoStartDrag(from, n);
}
