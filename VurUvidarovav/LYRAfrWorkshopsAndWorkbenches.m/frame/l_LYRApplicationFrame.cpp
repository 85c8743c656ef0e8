/*
 * Makes the one application frame known, ends it, and gives access to its main window, toolbars,
 * messages and workshops. The first object constructed becomes the frame; its destructor takes
 * down the services shared by the application, after Destroy has left the workshop, saved the
 * preferences and ended the application. The frame is itself the first workshop of a chain, so
 * searches and visits start from it and go on through NextWorkshop. Requests for another workshop
 * are not carried out here but handed to the context. Methods that need the main window do
 * nothing, or answer null or 0, as long as there is none.
 */
#include "l_LYRApplicationFrame.h"

#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrContextBarManager.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrDialogDisplayManager.h"
#include "LYRAfrFlags.h"
#include "LYRAfrForbiddenHeaders.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrMissingUndoTitles.h"
#include "LYRAfrUnderConstruction.h"
#include "LYRApplicationDocument.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDAfrLogger.h"
#include "LYRDlgDecorator.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgStatusBar.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmMenus.h"
#include "LYRFrmPowerInput.h"
#include "LYRHeaderAttributes.h"
#include "LYRHelpIdToURL.h"
#include "LYRIAfrWindowManager.h"
#include "LYRInteractiveApplication.h"
#include "LYRMessages.h"
#include "LYRPAfrProfileServices.h"
#include "LYRPalette.h"

LYR_DEFINE_CLASS(l_LYRApplicationFrame, LYRCmdWorkshop)

namespace {

// Does not own the frame. The first constructor sets it; the destructor or ForgetFrame clears it.
l_LYRApplicationFrame* theLetter = nullptr;
LYRWeak<LYRCmdContainer>& FrameMenu() {
  // Allocated once and not deleted, so the menu can still be asked for while static objects are
  // being destroyed at exit.
  static auto* const menu = new LYRWeak<LYRCmdContainer>;
  return *menu;
}

}  // namespace

l_LYRApplicationFrame::l_LYRApplicationFrame(LYRInteractiveApplication* application, const LYRString& name)
    : LYRCmdWorkshop("Global", Code), _application(application), _frameName(name), _context(LYRNew<LYRFrmContext>()) {
  if (application) _uiClass = application->GetUIClass();
  // An object made while a frame is known stops here, without `_isFrame`, and so leaves the shared
  // services alone when it is destroyed.
  if (theLetter) return;
  theLetter = this;
  _isFrame = true;
  // A new frame starts with both flags cleared; left over from a former frame they would keep the
  // workshop switch from creating representations.
  MainWindowDestroyingFlag = FrameDestroyingFlag = false;
  LYRAfrForbiddenHeaders::Current() = {};
}

l_LYRApplicationFrame::~l_LYRApplicationFrame() {
  // Only the real frame goes on, because what follows ends services of the whole application.
  if (!_isFrame) return;
  // After ForgetFrame another object may have become the frame, and its entry must not be cleared.
  if (theLetter == this) theLetter = nullptr;
  if (_topBar) _topBar->DeleteViewers();
  LYRAfrContextBarManager::Kill();
  _displayManager = nullptr;
  LYRAfrCtxMenuServices::EndInstance();
  LYRHelpIdToURL::FreeMapper();
  if (LYRMessages* messages = LYRMessages::GetMessages()) messages->Release();
  _context = nullptr;
  // The global pointer is null before the list is deleted, so code that runs during the deletion
  // does not meet a dying list.
  delete std::exchange(LYRFrmHeaderList, nullptr);
  LYRAfrAcceleratorManager::Destroy();
  LYRAfrAssertAndDumpMissingCmdUndoTitles();
  if (LYRDAfrLogger::IsOn()) LYRDAfrLogger::DumpAllRecords(LYRGetEnv("DAFR_DEBUG"));
}

l_LYRApplicationFrame* l_LYRApplicationFrame::GetFrame() { return theLetter; }

// GetFrame answers null from here on, and the next object constructed can become the frame. The
// old one keeps `_isFrame` and still cleans up.
void l_LYRApplicationFrame::ForgetFrame() { theLetter = nullptr; }

LYRCmdContainer* l_LYRApplicationFrame::GetFrameMenu() { return FrameMenu().Get(); }

void l_LYRApplicationFrame::SetMenu(LYRCmdContainer* menuBar) {
  LYRCmdWorkshop::SetMenu(menuBar);
  // The static entry is weak and does not keep the bar: GetFrameMenu answers null when the bar has
  // gone.
  FrameMenu() = menuBar;
}

void l_LYRApplicationFrame::Destroy() {
  const LYRHandle<l_LYRApplicationFrame> alive(this);  // the end of the main window gives back all other references
  // Must be set before the workshop is left below, since that switch tests the flag and would
  // otherwise create representations for a window that is closing.
  FrameDestroyingFlag = true;
  for (const char* panel : {"AfrContextBar", "AfrObjectPropertiesPanel", "AfrAppModePanel"})
    LYRCAfrComponentServices::LYRCAfrDeleteComponent(panel);
  if (!_ended) {
    // Set before the work begins, so that a second call, even one that comes from the end of the
    // application, does not repeat it.
    _ended = true;
    SetCurrentWorkshop(nullptr, 0);
    ForAllToolbars([](LYRCmdContainer& toolbar) { toolbar.ClearViews(1); });  // each notes its place, and whether it shows
    // Comes after the toolbars were cleared, because only then are their places and visibility
    // noted.
    SavePreferences();
    LYRAfrListAppsController::EndCompass();
    if (_powerInput) LYRCommandHeader::StopCommand("AnalyserCmd");
    _powerInput = nullptr;
    if (_application) _application->Destroy();
  }
  FrameMenu() = nullptr;
}

void l_LYRApplicationFrame::ForAllToolbars(const std::function<void(LYRCmdContainer&)>& visit) {
  for (LYRCmdWorkshop* workshop = this; workshop; workshop = NextWorkshop(workshop)) workshop->ForOwnToolbars(visit);
}

void l_LYRApplicationFrame::CreateMainWindow(LYRInteractiveApplication* application) {
  LYRPAfrProfileServices::ApplyUserProfile();
  if (!GetApplicationDocument()) new LYRApplicationDocument(application, this);  // makes itself known by SetMainWindow
}

LYRApplicationDocument* l_LYRApplicationFrame::GetApplicationDocument() const { return _mainWindow.Get(); }

void l_LYRApplicationFrame::SetMainWindow(LYRApplicationDocument* window) { _mainWindow = window; }

void l_LYRApplicationFrame::SetMainMenu(LYRFrmBarMenu* menuBar) { _mainMenu = menuBar; }

LYRDialog* l_LYRApplicationFrame::GetMainWindow() const {
  // The decorator of the current editor takes precedence; the window of the document is the answer
  // when there is no editor or it has no decorator.
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  LYRDialog* decorator = editor ? editor->GetDecorator() : nullptr;
  return decorator ? decorator : GetApplicationDocument();
}

LYRDialog* l_LYRApplicationFrame::GetPermanentDialogArea() const {
  const LYRApplicationDocument* window = GetApplicationDocument();
  return window ? window->GetStatusBar() : nullptr;
}

LYRDialog* l_LYRApplicationFrame::GetViewer() const {
  const LYRApplicationDocument* window = GetApplicationDocument();
  return window ? window->GetViewer() : nullptr;
}

void l_LYRApplicationFrame::SetViewer(LYRDialog* viewer) {
  if (LYRApplicationDocument* window = GetApplicationDocument()) window->SetViewer(viewer);
}

LYRDlgFrame* l_LYRApplicationFrame::GetViewerFrame() const {
  const LYRApplicationDocument* window = GetApplicationDocument();
  return window ? window->GetViewerFrame() : nullptr;
}

void l_LYRApplicationFrame::SetVisibility(int visibility) {
  LYRApplicationDocument* window = GetApplicationDocument();
  if (!window) return;
  const LYRDlgRect now = window->GetRectDimensions();
  // A position that was not set is taken from the window as it is, while width and height come
  // from the stored geometry. With x unset, y 40 and the window at 100, 60 the place is 100, 40.
  const LYRDlgRect place = {_geometry.x.value_or(now.x), _geometry.y.value_or(now.y), _geometry.width, _geometry.height};
  window->SetRectDimensions(place);
  window->SetVisibility(visibility);
  // Stays true once the window has been shown, also when it is hidden later.
  _wasShown |= (visibility & LYRDlgShown) != 0;
  // Maximised only after the normal rectangle is set, and only when the window is shown. The
  // window manager still receives the normal rectangle.
  if (_geometry.maximized && (visibility & LYRDlgShown)) window->Maximize();
  if (LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance()) manager->SetMainWindowVisibility(visibility, place);
}

LYRCmdContainer* l_LYRApplicationFrame::FindToolbar(const LYRString& name) {
  // The frame's own toolbars are searched first, then the workshops in the order of the chain; the
  // first match wins.
  for (LYRCmdWorkshop* workshop = this; workshop; workshop = NextWorkshop(workshop))
    if (LYRCmdContainer* toolbar = workshop->GetContainer(name)) return toolbar;
  return nullptr;
}

int l_LYRApplicationFrame::ShowPalette(const LYRString& name, int /*position*/) {
  LYRCmdContainer* toolbar = FindToolbar(name);
  if (toolbar && GetApplicationDocument() && !toolbar->IsDisplayed()) toolbar->Show(GetApplicationDocument());
  // Answers whether the toolbar exists, not whether it was shown: without a main window the result
  // is still 1. The position is ignored.
  return toolbar != nullptr;
}

int l_LYRApplicationFrame::HidePalette(const LYRString& name) {
  LYRCmdContainer* toolbar = FindToolbar(name);
  if (toolbar && toolbar->IsDisplayed()) toolbar->Hide(LYRPalette::HiddenByUser);
  return toolbar != nullptr;
}

int l_LYRApplicationFrame::IsMessageLogVisible() const {
  const LYRApplicationDocument* window = GetApplicationDocument();
  return window ? window->IsMessageLogVisible() : 0;
}

void l_LYRApplicationFrame::ToggleMessageLog() {
  if (LYRApplicationDocument* window = GetApplicationDocument()) window->MessageLogCB(nullptr, nullptr, nullptr);
}

void l_LYRApplicationFrame::SetMessage(LYRApplicationFrame::MessageType type, const LYRUnicodeString& text) {
  LYRMessages* messages = LYRMessages::GetMessages();
  if (!messages) return;
  switch (type) {
    case LYRApplicationFrame::Information:
      return messages->SetInformation(text);
    case LYRApplicationFrame::Prompt:
      // The prompt also goes to the current editor, if there is one. The other types reach only
      // the common messages, and an unknown type ends in the log.
      if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) editor->SetPrompt(text);
      return messages->SetPrompt(text);
    case LYRApplicationFrame::ShortPrompt:
      return messages->SetShortPrompt(text);
    default:
      return messages->SetLog(text);
  }
}

void l_LYRApplicationFrame::SetUserHeaders(LYRHeaderAttributes* records) { _userHeaders = records; }

LYRHeaderAttributes* l_LYRApplicationFrame::GetUserHeaders() const { return _userHeaders.Get(); }

LYRString l_LYRApplicationFrame::GetCurrentWorkshopName() const {
  const LYRCmdWorkshop* workshop = GetCurrentWorkshop();
  return workshop ? workshop->GetName() : LYRString();
}

// The context makes the workshop current and comes back to the frame for it. Setting
// `_currentWorkshop` directly would leave out the change of menus, toolbars and headers.
void l_LYRApplicationFrame::SetCurrentWorkshop(const LYRString& name) { _context->SetWorkshopName(name); }

void l_LYRApplicationFrame::SetCurrentWorkshop(LYRCmdWorkshop* workshop, int full) { _context->SetWorkshop(workshop, full); }

LYRCmdWorkshop* l_LYRApplicationFrame::NextWorkshop(const LYRCmdWorkshop* workshop) {
  // The cast gives null at the end of the chain and also at an element that is no workshop, so
  // each walk ends there.
  return LYRSysDynamicCast<LYRCmdWorkshop>(workshop->GetNextVisible());
}

LYRCmdWorkshop* l_LYRApplicationFrame::GetStartWorkshop() {
  // Chosen at the first request and kept; the first workshop is taken again only when nothing is
  // held.
  if (!_startWorkshop.Get()) _startWorkshop = GetFirstWorkshop();
  return _startWorkshop.Get();
}

LYRCmdWorkshop* l_LYRApplicationFrame::GetWorkshop(LYRCmdWorkshop* first, const LYRString& name) {
  LYRCmdWorkshop* workshop = first;
  while (workshop && workshop->GetName() != name) workshop = NextWorkshop(workshop);
  return workshop;
}

const LYRString& l_LYRApplicationFrame::GetAccessUnderConstruction() const { return LYRAfrUnderConstruction::Current().access; }

void l_LYRApplicationFrame::SetAccessUnderConstruction(const LYRString& name) {
  // The name lives in the shared construction state and not in the frame, so all who ask for it
  // see the same value.
  LYRAfrUnderConstruction::Current().access = name;
}

const LYRString& l_LYRApplicationFrame::GetWorkbenchUnderConstruction() const {
  return LYRAfrUnderConstruction::Current().workbench;
}

void l_LYRApplicationFrame::SetWorkbenchUnderConstruction(const LYRString& name) {
  LYRAfrUnderConstruction::Current().workbench = name;
}

// Only the presence of the variable counts, not its value.
int l_LYRApplicationFrame::IsAdvanced() const { return LYRGetEnv("FRAMESOURCEDIR") != nullptr; }
