/*
 * Presents the application frame to the rest of the program as a shell around an
 * l_LYRApplicationFrame, its letter, which does the work for windows, toolbars and workshops.
 * Calls that need the letter go through Letter(), and do nothing or give a fixed answer while
 * there is none. The constructor registers the first frame, hands the pictures to the application,
 * makes the letter, lets it build the interface and then starts the power input. Names and
 * pictures are kept here instead: a getter looks in the catalog named by _resources, and a setter
 * stores a value of its own.
 */
#include "LYRApplicationFrame.h"

#include <type_traits>
#include <utility>

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRApplicationDocument.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmPowerInput.h"
#include "LYRInteractiveApplication.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRApplicationFrame, LYREventSubscriber)

namespace {

// The first frame made, until Destroy, ReleaseFrame or its destructor clears it. The pointer adds
// no reference of its own.
LYRApplicationFrame* theFrame = nullptr;

constexpr char kNoLetter[] = "LYRApplicationFrame::_letter is null";  // callers know this text

HRESULT Fill(LYRString& out, const LYRString& value) {
  out = value;
  return S_OK;
}

// Calls a const getter of the letter, or gives the substitute when there is no letter.
// type_identity_t keeps the substitute out of the deduction of T: for GetMainWindow, T is
// LYRDialog* from the getter alone, and nullptr is converted to it. Without that, nullptr would
// deduce a second, conflicting type.
template <class T>
T Ask(const l_LYRApplicationFrame* letterOrNull, T (l_LYRApplicationFrame::*question)() const,
      std::type_identity_t<T> otherwise) {
  return letterOrNull ? (letterOrNull->*question)() : otherwise;
}

// Libraries of add-ons read these environment variables when they load.
void AnnounceGenerationToLibraries() {
  if (IsNewRecordVersion("MePref_VARActivation") && !LYRGetEnv("NewToolsPreference_VarRollback"))
    LYRPutEnv("NewToolsPreference=1");
  if (!LYRGetEnv("ACTIONBAR_V2_ROLLBACK")) LYRPutEnv("ACTIONBAR_V2=1");
}

}  // namespace

LYRApplicationFrame::LYRApplicationFrame(LYRInteractiveApplication* application, const LYRString& resources)
    : _application(application), _resources(resources) {
  // Must come before the letter is built, because add-ins may be loaded then, and their libraries
  // would miss variables set later.
  AnnounceGenerationToLibraries();
  if (!theFrame) theFrame = this;
  if (application) {
    // Must come before the pictures are read: SetApplicationName may change _resources, the
    // catalog they come from, and ReadOnce keeps what it has found.
    if (application->IsAKindOf("Dravo")) SetApplicationName(application->GetApplicationName());
    LYRString image;
    GetApplicationLogo(image);
    if (!image.IsEmpty()) application->SetLogo(image);
    GetBackgroundImage(image);
    if (!image.IsEmpty()) application->SetBackground(image);
    GetDialogBoxBottom(image);
    if (!image.IsEmpty()) SetDialogBoxBottom(image);
  } else if (_resources == "___DummyFrame___") {
    // A frame of this kind has no letter, so calls through Letter() give their fixed answers. It
    // can still be the one that GetFrame returns.
    return;
  }
  // Add-ins that run while the interface is built come back through this object, so it must know its letter by then.
  _letter = LYRNew<l_LYRApplicationFrame>(application, _resources);
  _letter->SetApplicationResourceFile(_resources);
  _letter->BuildConditionnedUIComponents();
  // Only now can there be a power input, since BuildConditionnedUIComponents decides whether to
  // make one.
  StartPowerInput();
}

LYRApplicationFrame::~LYRApplicationFrame() {
  if (theFrame == this) theFrame = nullptr;
}

LYRApplicationFrame* LYRApplicationFrame::GetFrame() { return theFrame; }

void LYRApplicationFrame::ReleaseFrame() {
  // theFrame is emptied before the release, so code that runs during the destruction no longer
  // gets this frame from GetFrame, and a second call does nothing.
  if (LYRApplicationFrame* frame = std::exchange(theFrame, nullptr)) frame->Release();
}

void LYRApplicationFrame::Destroy() {
  const LYRHandle<LYRApplicationFrame> alive(this);  // the end of the main window gives back the reference of the maker
  ChangeComponentState(0, 2);
  if (l_LYRApplicationFrame* letter = Letter()) letter->Destroy();
  // In this case the end of the main window gives back the maker's reference, and a Release here
  // would be one too many. Otherwise it is given back below, while the handle above keeps the
  // object valid until the function returns.
  if (MainWindowDestroyingFlag) return;
  if (theFrame == this) theFrame = nullptr;
  Release();
}

// _letter counts only while l_LYRApplicationFrame still has a current frame. Once that is gone the
// answer is null, even if _letter is still set, so callers must test it each time.
l_LYRApplicationFrame* LYRApplicationFrame::Letter() const { return l_LYRApplicationFrame::GetFrame() ? _letter.Get() : nullptr; }

// The field in which commands are typed. Its command must not become the one that "repeat" repeats.
void LYRApplicationFrame::StartPowerInput() {
  if (!LYRFrmPowerInput::GetFrmPowerInput()) return;
  const LYRScopedValue<LYRString> argument(LYRCommandHeader::LastCommandArgument, "#LYRAfrNoRepeat#");
  const LYRScopedValue<LYRString> name(LYRCommandHeader::LastCommandName, "");
  LYRCommandHeader::StartCommand("AnalyserCmd");
}

void LYRApplicationFrame::CreateMainWindow(LYRInteractiveApplication* application) {
  if (l_LYRApplicationFrame* letter = Letter()) letter->CreateMainWindow(application);
}

LYRApplicationDocument* LYRApplicationFrame::GetApplicationDocument() const {
  return Ask(Letter(), &l_LYRApplicationFrame::GetApplicationDocument, nullptr);
}

LYRDialog* LYRApplicationFrame::GetMainWindow() const { return Ask(Letter(), &l_LYRApplicationFrame::GetMainWindow, nullptr); }

// Needs no LYRApplicationFrame: it asks the current l_LYRApplicationFrame directly, and gives null
// when there is none.
LYRApplicationDocument* LYRApplicationFrame::FindApplicationDocument() {
  return Ask(l_LYRApplicationFrame::GetFrame(), &l_LYRApplicationFrame::GetApplicationDocument, nullptr);
}

LYRDialog* LYRApplicationFrame::FindMainWindow() {
  return Ask(l_LYRApplicationFrame::GetFrame(), &l_LYRApplicationFrame::GetMainWindow, nullptr);
}

LYRDialog* LYRApplicationFrame::GetPermanentDialogArea() const {
  return Ask(Letter(), &l_LYRApplicationFrame::GetPermanentDialogArea, nullptr);
}

LYRDialog* LYRApplicationFrame::GetViewer() const { return Ask(Letter(), &l_LYRApplicationFrame::GetViewer, nullptr); }

void LYRApplicationFrame::SetViewer(LYRDialog* viewer) {
  if (l_LYRApplicationFrame* letter = Letter()) letter->SetViewer(viewer);
}

LYRDlgFrame* LYRApplicationFrame::GetViewerFrame() const {
  return Ask(Letter(), &l_LYRApplicationFrame::GetViewerFrame, nullptr);
}

void LYRApplicationFrame::SetVisibility(int visibility) {
  if (l_LYRApplicationFrame* letter = Letter()) letter->SetVisibility(visibility);
}

int LYRApplicationFrame::ShowPalette(const LYRString& toolbar) {
  l_LYRApplicationFrame* letter = Letter();
  return letter ? letter->ShowPalette(toolbar) : 0;
}

int LYRApplicationFrame::HidePalette(const LYRString& toolbar) {
  l_LYRApplicationFrame* letter = Letter();
  return letter ? letter->HidePalette(toolbar) : 0;
}

void LYRApplicationFrame::SetBusyCursor() {
  if (auto* application = LYRInteractiveApplication::Get()) application->SetBusyCursor();
}

// Without a letter this returns the text of kNoLetter, not an empty string, so a test with IsEmpty
// does not detect that case.
LYRString LYRApplicationFrame::GetCurrentWorkshop() const {
  return Ask(Letter(), &l_LYRApplicationFrame::GetCurrentWorkshopName, kNoLetter);
}

LYRString LYRApplicationFrame::GetCurrentWorkbench() const {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  return context ? context->GetWorkbenchName() : LYRString();
}

void LYRApplicationFrame::SetCurrentWorkshop(const LYRString& workshop) {
  if (l_LYRApplicationFrame* letter = Letter()) letter->SetCurrentWorkshop(workshop);
}

void LYRApplicationFrame::UnsetCurrentWorkshop() {
  if (l_LYRApplicationFrame* letter = Letter()) letter->SetCurrentWorkshop(nullptr, 0);
}

void LYRApplicationFrame::SetMessage(MessageType type, const LYRUnicodeString& text) {
  if (l_LYRApplicationFrame* letter = Letter()) letter->SetMessage(type, text);
}

int LYRApplicationFrame::GetDisplayAlertsMode() const { return Ask(Letter(), &l_LYRApplicationFrame::GetDisplayAlertsMode, 0); }

void LYRApplicationFrame::SetDisplayAlertsMode(int mode) {
  if (l_LYRApplicationFrame* letter = Letter()) letter->SetDisplayAlertsMode(mode);
}

LYRCallbackManager* LYRApplicationFrame::GetDispatcher() const {
  l_LYRApplicationFrame* letter = Letter();
  return letter ? letter->GetDispatcher() : nullptr;
}

LYRString LYRApplicationFrame::GetAccessUnderConstruction() const {
  const l_LYRApplicationFrame* letter = Letter();
  return letter ? letter->GetAccessUnderConstruction() : kNoLetter;
}

void LYRApplicationFrame::SetAccessUnderConstruction(const LYRString& name) {
  if (l_LYRApplicationFrame* letter = Letter()) letter->SetAccessUnderConstruction(name);
}

// Names, pictures and texts

const LYRString& LYRApplicationFrame::ReadOnce(LYRString& value, const char* key) const {
  // A value that was set or found earlier wins over the catalog. An empty answer is not remembered
  // as such, so the next call looks again. While _resources is empty, the value is returned as it
  // is.
  if (value.IsEmpty() && !_resources.IsEmpty()) value = GetRSCMessage(_resources, key);
  return value;
}

HRESULT LYRApplicationFrame::GetApplicationName(LYRUnicodeString& name) {
  if (_name.IsEmpty()) _name = "VORNA";
  name = _name;
  return S_OK;
}

HRESULT LYRApplicationFrame::SetApplicationName(const LYRUnicodeString& name) {
  _name = name;
  // An application without a catalog of its own, or with the general one, gets a catalog named
  // after itself, cut at the first blank: "Alpha Beta" leads to "Alpha". Any other catalog given
  // to the constructor stays.
  if (_resources.IsEmpty() || _resources == "Dravo") {
    _resources = LYRString(name);
    const int blank = _resources.SearchSubString(" ");
    if (blank > 0) _resources.Remove(blank);
  }
  return S_OK;
}

HRESULT LYRApplicationFrame::GetReleaseName(LYRUnicodeString& name) {
  if (_releaseName.IsEmpty() && !_resources.IsEmpty()) {
    constexpr char kTitle[] = "ApplicationFrame.Title";
    // The older title is tried first while menu removal is off. If it is missing, or menu removal
    // is on, _releaseName is still empty and the normal title is read. The result is kept, so a
    // later change of the switch has no effect on it.
    if (!LYRAfrIsMenuRemovalOn()) _releaseName = GetNLSMessage(_resources, "ApplicationFrame.Title.OldForObsoleteRecords");
    if (_releaseName.IsEmpty()) _releaseName = GetNLSMessage(_resources, kTitle);
  }
  name = _releaseName;
  return S_OK;
}

HRESULT LYRApplicationFrame::SetReleaseName(const LYRUnicodeString& name) {
  _releaseName = name;
  return S_OK;
}

HRESULT LYRApplicationFrame::GetApplicationIcon(LYRString& icon) {
  return Fill(icon, ReadOnce(_icon, "ApplicationFrame.Icon.Name"));
}

HRESULT LYRApplicationFrame::SetApplicationIcon(const LYRString& icon) { return Fill(_icon, icon); }

HRESULT LYRApplicationFrame::GetSplashScreen(LYRString& image) {
  // Two keys are tried in order. The second ReadOnce looks in the catalog only if the first has
  // left _splashScreen empty.
  ReadOnce(_splashScreen, "ApplicationSplashScreen.Name");
  return Fill(image, ReadOnce(_splashScreen, "SplashScreen.Name"));
}

HRESULT LYRApplicationFrame::SetSplashScreen(const LYRString& image) { return Fill(_splashScreen, image); }

HRESULT LYRApplicationFrame::GetApplicationLogo(LYRString& image) {
  if (!_application) return E_FAIL;
  return Fill(image, ReadOnce(_logo, _application->GetUIClass() == 3 ? "ApplicationLogo.P3.NT" : "ApplicationLogo.P2.NT"));
}

HRESULT LYRApplicationFrame::SetApplicationLogo(const LYRString& image) {
  _logo = image;
  if (!_application) return E_FAIL;
  _application->SetLogo(image);
  return S_OK;
}

HRESULT LYRApplicationFrame::GetDialogBoxBottom(LYRString& image) {
  if (!_application) return E_FAIL;
  return Fill(image, ReadOnce(_dialogBoxBottom, _application->GetUIClass() < 2 ? "DialogBoxBottom.P1" : "DialogBoxBottom.P2"));
}

HRESULT LYRApplicationFrame::SetDialogBoxBottom(const LYRString& image) {
  if (!_application) return E_FAIL;
  _dialogBoxBottom = image;
  // The limit of 2 must stay the same as in GetDialogBoxBottom: class 1 reads DialogBoxBottom.P1
  // and passes 7 here, class 2 reads DialogBoxBottom.P2 and passes 6.
  _application->SetDialogBitmap(_application->GetUIClass() < 2 ? 7 : 6, image);
  return S_OK;
}

HRESULT LYRApplicationFrame::GetBackgroundImage(LYRString& image) {
  return Fill(image, ReadOnce(_background, "BackgroundImage.NT"));
}

HRESULT LYRApplicationFrame::SetBackgroundImage(const LYRString& image) {
  if (!_application) return E_FAIL;
  _background = image;
  _application->SetBackground(image);
  return S_OK;
}

HRESULT LYRApplicationFrame::GetDocAccessDir(LYRString& folder) {
  return Fill(folder, ReadOnce(_docAccessDir, "DocAccess.Directory"));
}

HRESULT LYRApplicationFrame::SetDocAccessDir(const LYRString& folder) { return Fill(_docAccessDir, folder); }

HRESULT LYRApplicationFrame::GetDocURLMappingFile(LYRString& file, const LYRString& messageKey) {
  // The key may differ from call to call, so ReadOnce would not do here. With a catalog, each call
  // replaces the stored file name, also one from SetDocURLMappingFile. Without a catalog, the
  // stored one is returned.
  if (!_resources.IsEmpty()) _docMapping = LYRString(GetNLSMessage(_resources, messageKey));
  return Fill(file, _docMapping);
}

HRESULT LYRApplicationFrame::SetDocURLMappingFile(const LYRString& file) { return Fill(_docMapping, file); }

HRESULT LYRApplicationFrame::GetDocURLUserMappingFile(LYRString& file, const LYRString& messageKey) {
  if (!_resources.IsEmpty()) _docUserMapping = LYRString(GetNLSMessage(_resources, messageKey));
  return Fill(file, _docUserMapping);
}

HRESULT LYRApplicationFrame::GetLogonImage(LYRString& image) { return GetApplicationResource("LogonImage.Name", image); }

HRESULT LYRApplicationFrame::GetApplicationResource(const LYRString& key, LYRString& value) {
  // Nothing is kept, and an empty text counts as failure. The getters that end in Fill differ:
  // they return S_OK for an empty value too, so their callers must test the string, as the
  // constructor does.
  value = GetRSCMessage(_resources, key);
  return value.IsEmpty() ? E_FAIL : S_OK;
}
