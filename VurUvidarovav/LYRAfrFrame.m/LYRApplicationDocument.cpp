#include "LYRApplicationDocument.h"

#include <algorithm>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameLayoutServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgStatusBar.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRFrameCtxMenu.h"
#include "LYRFrmMenus.h"
#include "LYRFrmPowerInput.h"
#include "LYRInteractiveApplication.h"
#include "LYRListedCommands.h"
#include "LYRMessageLogDialog.h"
#include "LYRMessages.h"
#include "LYROmySessionRecordServices.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRApplicationDocument, LYRDlgDocument)
LYR_DEFINE_EVENT(LYRApplicationDocument, DOCUMENT_WINDOW_MOVED)
LYR_DEFINE_EVENT(LYRApplicationDocument, DOCUMENT_WINDOW_RESIZED)

namespace {

constexpr char kCatalog[] = "Dravo";
constexpr int kLogLines = 100;

// The user decides. Recorded sessions and the older interface show the bar, whatever he has chosen.
bool IsStatusBarWanted() {
  LYRRecord* record = LYRRecord::GetMain();
  if (record->IsCapture()) record->SetSoftwareRecordLevel("Q3AfrUserInterface", 1);
  if (record->IsReplay() && record->GetSoftwareRecordLevel("Q3AfrUserInterface") < 1) return true;
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn() || LYRGetEnv("LYRAfrStatusBarVisible")) return true;
  if (LYRSettingRepository::GetRepository("AfrToolbarVisibility")->Get("Statusbar_Visibility", 0) == 1) return true;
  return (record->IsCapture() || record->IsReplay()) && LYRAfrGetLevel("StatusBarVisibilityVersioning", 1);
}

}  // namespace

LYRApplicationDocument::LYRApplicationDocument(LYRInteractiveApplication* application, l_LYRApplicationFrame* model)
    : LYRDlgDocument(application, "DRAVO", LYRAfrImmersiveFrame_IsActive() ? LYRDlgImmersive : 0x10000),
      _application(application),
      _model(model) {
  if (!LYR_CHECK(_model, "_model") || !LYR_CHECK(_application, "_application")) return;
  const LYRUnicodeString title = SetAppliTitle();
  LYRString icon;
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetApplicationIcon(icon);
  if (!icon.IsEmpty()) SetIconName(icon);
  model->SetMainWindow(this);

  BuildStatusBar(title);
  BuildMenuBar();
  BuildViewerFrame();
  model->CreateReps(nullptr);
  Subscribe();
  _layoutServices = LYRNew<LYRAfrFrameLayoutServices>();
}

LYRApplicationDocument::~LYRApplicationDocument() = default;

// The frame is saved and taken down while this window is whole: its place is read, and the toolbars end before it.
int LYRApplicationDocument::LogicalDeath() {
  if (const LYRHandle<l_LYRApplicationFrame> model = std::move(_model)) {
    MainWindowDestroyingFlag = true;
    if (!FrameDestroyingFlag) {
      model->SetCurrentWorkshop(nullptr, 0);
      model->SavePreferences();
    }
    if (model.Get() == l_LYRApplicationFrame::GetFrame()) l_LYRApplicationFrame::ForgetFrame();
    LYRApplicationFrame::ReleaseFrame();
    _layoutServices = nullptr;
    LYRCAfrComponentServices::CleanComponents();
  }
  return LYRDlgDocument::LogicalDeath();
}

// Building

void LYRApplicationDocument::BuildStatusBar(const LYRUnicodeString& title) {
  auto* bar = new LYRDlgStatusBar(this, "StatusBar");
  _statusBar = bar;
  LYRUnicodeString text = "Welcome to ";
  GetResourceValueFromKey("StatusBar.TitleBeginning", text);
  bar->SetTitle(text + title);
  if (!IsStatusBarWanted()) bar->SetVisibility(LYRDlgHidden);

  LYRUnicodeString help, powerInputHelp;
  if (_application->GetUIClass() < 2) {
    GetResourceValueFromKey("StatusBar.Class1.LongHelp", help);
  } else {
    GetResourceValueFromKey("StatusBar.Class2.LongHelp", help);
    if (LYRFrmPowerInput::GetFrmPowerInput()) {
      bar->SetPowerInputMode(1);
      LYRUnicodeString hint;
      GetResourceValueFromKey("StatusBar.Class2.PowerInputHint", hint);
      bar->SetPowerInputHint(hint);
      bar->SetPowerInputProposals(&LYRListedCommands::GetProposals, &LYRListedCommands::NeedsWholeName);
      AddAnalyseNotificationCB(bar, bar->GetEditModifyNotification(), &LYRApplicationDocument::PowerInputCB);
      GetResourceValueFromKey("StatusBar.Class2.PowerInputLongHelp", powerInputHelp);
    }
  }
  if (!help.IsEmpty()) bar->SetLongHelp(help + powerInputHelp);
  _statusBarMenu = new LYRFrameCtxMenu(bar);
  SetContextualMenu(_statusBarMenu.Get());  // for the menu bar, and where no toolbar stands
  LYRCommandHeader* display = LYRCommandHeader::GetHeaderFromList("StatusBar_AfrDialogDisplayCheckHeader", 0);
  if (auto* header = LYRSysDynamicCast<LYRAfrDialogDisplayCheckHeader>(display)) header->SetLinkedElement(bar);
}

void LYRApplicationDocument::BuildMenuBar() {
  const int removal = LYRAfrSwitchLevel("LYRAfrMenuRemoval");
  if (removal != 0 && removal != 2) return;
  _model->SetMainMenu(l_LYRApplicationFrame::GetFrameMenu() ? new LYRFrmBarMenu(this) : nullptr);
}

void LYRApplicationDocument::BuildViewerFrame() {
  LYRDialog* parent = this;
  if (LYRAfrImmersiveFrame_IsActive()) {
    parent = new LYRDlgFrame(this, "CID_FRAME_FrmLayout_container");
    parent->SetVisibility(LYRDlgHidden);  // it would cover the documents. A window manager that wants it shows it
  }
  auto* frame = new LYRDlgFrame(parent, "ViewerRectangle");
  frame->SetVisibility(LYRDlgHidden);
  if (parent == this) Attach4Sides(frame);
  _viewerFrame = frame;
}

void LYRApplicationDocument::Subscribe() {
  if (LYRMessages* messages = LYRMessages::GetMessages()) {
    AddCallback(this, messages, LYRMessages::InformationChanged(), &LYRApplicationDocument::LabelPromptCB);
    AddCallback(this, messages, LYRMessages::PromptChanged(), &LYRApplicationDocument::PromptCB);
    AddCallback(this, messages, LYRMessages::ShortPromptChanged(), &LYRApplicationDocument::ShortPromptCB);
    _messageLog = new LYRMessageLogDialog(this, messages, kLogLines);
  }
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRApplicationDocument::ExitCB);
  AddAnalyseNotificationCB(this, GetWindMoveNotification(), &LYRApplicationDocument::MoveCB);
  AddAnalyseNotificationCB(this, GetWindSizeNotification(), &LYRApplicationDocument::SizeCB);
  AddAnalyseNotificationCB(this, GetLogoNotification(), &LYRApplicationDocument::LogoCB);
  AddAnalyseNotificationCB(this, GetEscapeNotification(), &LYRApplicationDocument::EscapeCB);
  AddAnalyseNotificationCB(this, LYRDlgDocumentProtected::GetKeyboardEarlyNotification(this),
                           &LYRApplicationDocument::AcceleratorCB);
  AddAnalyseNotificationCB(this, GetSessionNotification(), &LYRApplicationDocument::SessionCB);
  AddAnalyseNotificationCB(this, GetDropFileNotification(), &LYRApplicationDocument::OnFileDropped);
  AddCallback(this, _application, LYRInteractiveApplication::DRAGENTER(), &LYRApplicationDocument::DragEnterCB);
  AddCallback(this, _application, LYRInteractiveApplication::DRAGLEAVE(), &LYRApplicationDocument::DragLeaveCB);
}

const char* LYRApplicationDocument::GetResourceFilename(int level) {
  return level <= 0 ? kCatalog : LYRDlgDocument::GetResourceFilename(level - 1);
}

// Parts of the window

void LYRApplicationDocument::SetViewer(LYRDialog* viewer) {
  _viewer = viewer;
  if (viewer && _viewerFrame.Get()) _viewerFrame.Get()->Attach4Sides(viewer);
}

LYRDlgFrame* LYRApplicationDocument::GetViewerFrame() const { return _viewerFrame.Get(); }
LYRDlgStatusBar* LYRApplicationDocument::GetStatusBar() const { return _statusBar.Get(); }
LYRFrameCtxMenu* LYRApplicationDocument::GetStatusBarFrmCtxMenu() const { return _statusBarMenu.Get(); }

void LYRApplicationDocument::TellAbout(const LYRUnicodeString& file, const char* key) {
  LYRUnicodeString folder, name;
  LYRSplitPath(file, folder, name);
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame())
    frame->SetMessage(LYRApplicationFrame::Information, LYRMsgCatalog::BuildMessage("Dravo", key, &name, 1, name));
}

int LYRApplicationDocument::IsMessageLogVisible() const {
  const LYRMessageLogDialog* log = _messageLog.Get();
  return log && log->GetVisibility() == LYRDlgShown;
}

void LYRApplicationDocument::MessageLogCB(LYRCommand*, LYRNotification*, void*) {
  if (LYRMessageLogDialog* log = _messageLog.Get()) log->Toggle();
}

// The headers of New and Open, by these IDs or older ones. A header is left out when no add-on brings its command.
static std::vector<LYRCommandHeader*> GetBeginnings() {
  static constexpr const char* kIds[][2] = {{"RAZNew", "FileNew"}, {"RAZToolbarSearch5", "FileOpen"}};
  std::vector<LYRCommandHeader*> headers;
  for (const auto& [id, olderId] : kIds) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
    if (!header) header = LYRCommandHeader::GetHeaderFromList(olderId, 0);
    const bool isDeclared = header && !header->GetTitle().IsEmpty();  // an entry of a menu makes a header without a title
    if (isDeclared && header->IsBrought()) headers.push_back(header);
  }
  return headers;
}

// "New (Ctrl+N)", with the user's own keys.
static LYRUnicodeString Describe(LYRCommandHeader* header) {
  const LYRUnicodeString text = LYRListedCommands::WithoutDots(header->GetTitle());
  const LYRUnicodeString& keys = header->GetAccelerator();
  return keys.IsEmpty() ? text : text + " (" + keys + ")";
}

LYRListValLYRUnicodeString LYRApplicationDocument::GetOffersWhenEmpty() {
  LYRListValLYRUnicodeString offers;
  for (LYRCommandHeader* header : GetBeginnings()) offers.Append(Describe(header));
  return offers;
}

LYRUnicodeString LYRApplicationDocument::GetTextWhenEmpty() {
  const LYRListValLYRUnicodeString offers = GetOffersWhenEmpty();
  if (offers.Size() < 2) return offers.Size() ? offers[1] : "";
  const LYRUnicodeString commands[] = {offers[1], offers[2]};
  return LYRMsgCatalog::BuildMessage(kCatalog, "Empty", commands, 2, commands[0] + ", " + commands[1]);
}

void LYRApplicationDocument::TakeOfferWhenEmpty(const LYRUnicodeString& offer) {
  const std::vector<LYRCommandHeader*> headers = GetBeginnings();
  const auto chosen = std::ranges::find(headers, offer, &Describe);
  if (chosen != headers.end()) (*chosen)->StartCommand();
}

// Title

static void AnnounceTitleToFileMenu() { LYRCreateExternalObject("LYRFmuSessionManageCmd", "LYRFileMenu", nullptr); }

LYRUnicodeString LYRApplicationDocument::SetAppliTitle() {
  LYRUnicodeString title;
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetReleaseName(title);
  if (LYRSettingRepository::GetMode() == 'a')
    title += LYRMsgCatalog::BuildMessage(kCatalog, "Application.Admin.Title", nullptr, 0, " : Administration Mode");
  if (LYROmySessionRecordServices::IsRecording() || LYROmySessionRecordServices::IsReplaying())
    title += LYRMsgCatalog::BuildMessage(kCatalog, "Application.Maintenance.Title", nullptr, 0, " : Maintenance Mode");
  title += _endTitle;
  SetTitle(title);
  return title;
}

void LYRApplicationDocument::SetContextTitle(const LYRUnicodeString& context, unsigned char show) {
  SetAppliTitle();
  const LYRUnicodeString endTitle = _endTitle;
  SetEndTitle(endTitle, 0);
  if (show) SetTitle(GetTitle() + " - " + context);
  SetEndTitle(endTitle, 1);
}

void LYRApplicationDocument::SetEndTitle(const LYRUnicodeString& text, unsigned char add) {
  if (text.IsEmpty() || (add ? !_endTitle.IsEmpty() : text != _endTitle)) return;
  const LYRUnicodeString title = GetTitle();
  const int start = title.GetLengthInChar() - text.GetLengthInChar();
  const bool isThere = start >= 0 && title.SubString(start) == text;
  if (add) _endTitle = text;
  if (isThere == (add != 0)) return;
  if (!add) _endTitle = "";
  SetTitle(add ? title + text : title.SubString(0, start));
  AnnounceTitleToFileMenu();
}
