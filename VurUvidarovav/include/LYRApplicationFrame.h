#pragma once

#include "LYRBase.h"

class LYRApplicationDocument;
class LYRDialog;
class LYRDlgFrame;
class LYRInteractiveApplication;
class l_LYRApplicationFrame;

// The application frame as the program and its add-ons see it: one object a process. It knows the names, pictures and texts of
// the application; everything else is done by its letter, and while there is none its operations do nothing and answer null.
class LYRApplicationFrame : public LYREventSubscriber {
  LYR_CLASS(LYRApplicationFrame)
 public:
  enum MessageType { Information, Prompt, Log, ShortPrompt, CommandState };  // the last one is logged too

  // Builds the whole interface. The resources name the catalogs of the application. Without an application, and with the
  // resources "___DummyFrame___", there is no letter.
  LYRApplicationFrame(LYRInteractiveApplication* application, const LYRString& resources);

  static LYRApplicationFrame* GetFrame();  // the first one made; null when none
  // Of the frame that there is, for whoever needs only its window. Null without one.
  static LYRApplicationDocument* FindApplicationDocument();
  static LYRDialog* FindMainWindow();
  static void ReleaseFrame();  // for who takes the frame down: GetFrame answers null, and its maker's reference goes
  void Destroy();              // the orderly end: saves what the user set, closes all windows and releases the frame

  // Windows
  void CreateMainWindow(LYRInteractiveApplication* application);
  LYRApplicationDocument* GetApplicationDocument() const;
  LYRDialog* GetMainWindow() const;           // parent for boxes: the current editor's decorator, else the main window
  LYRDialog* GetPermanentDialogArea() const;  // the status bar
  LYRDialog* GetViewer() const;               // what fills the middle of the main window
  void SetViewer(LYRDialog* viewer);
  LYRDlgFrame* GetViewerFrame() const;  // that middle
  void SetVisibility(int visibility);
  int ShowPalette(const LYRString& toolbar);  // 1: there is a toolbar of that name
  int HidePalette(const LYRString& toolbar);
  void ShowKeyboard() {}
  void HideKeyboard() {}
  static void SetBusyCursor();

  // What the user works with
  LYRString GetCurrentWorkshop() const;
  LYRString GetCurrentWorkbench() const;
  void SetCurrentWorkshop(const LYRString& workshop);
  void UnsetCurrentWorkshop();

  void SetMessage(MessageType type, const LYRUnicodeString& text);
  int GetDisplayAlertsMode() const;  // 0: nobody is there to answer a box
  void SetDisplayAlertsMode(int mode);
  LYRCallbackManager* GetDispatcher() const;  // on which the events of the frame are announced

  // Name of the workshop, workbench or add-in whose headers and accesses are being made.
  LYRString GetAccessUnderConstruction() const;
  void SetAccessUnderConstruction(const LYRString& name);

  // Names, pictures and texts. Unless set, they come from the application's catalogs; what these lack is empty.
  HRESULT GetApplicationName(LYRUnicodeString& name);
  HRESULT SetApplicationName(const LYRUnicodeString& name);
  HRESULT GetReleaseName(LYRUnicodeString& name);  // begins the title of the main window
  HRESULT SetReleaseName(const LYRUnicodeString& name);
  HRESULT GetApplicationIcon(LYRString& icon);
  HRESULT SetApplicationIcon(const LYRString& icon);
  HRESULT GetSplashScreen(LYRString& image);
  HRESULT SetSplashScreen(const LYRString& image);
  HRESULT GetApplicationLogo(LYRString& image);  // these three need an application
  HRESULT SetApplicationLogo(const LYRString& image);
  HRESULT GetDialogBoxBottom(LYRString& image);
  HRESULT SetDialogBoxBottom(const LYRString& image);
  HRESULT GetBackgroundImage(LYRString& image);
  HRESULT SetBackgroundImage(const LYRString& image);
  HRESULT GetDocAccessDir(LYRString& folder);
  HRESULT SetDocAccessDir(const LYRString& folder);
  HRESULT GetDocURLMappingFile(LYRString& file, const LYRString& messageKey);
  HRESULT SetDocURLMappingFile(const LYRString& file);
  HRESULT GetDocURLUserMappingFile(LYRString& file, const LYRString& messageKey);
  HRESULT GetLogonImage(LYRString& image);                                 // E_FAIL: the catalog has none
  HRESULT GetApplicationResource(const LYRString& key, LYRString& value);  // likewise

 protected:
  ~LYRApplicationFrame() override;

 private:
  l_LYRApplicationFrame* Letter() const;  // null as soon as the letter's end has begun
  const LYRString& ReadOnce(LYRString& value, const char* key) const;
  void StartPowerInput();

  LYRInteractiveApplication* _application;
  LYRHandle<l_LYRApplicationFrame> _letter;
  LYRString _resources, _icon, _splashScreen, _logo, _background, _dialogBoxBottom, _docAccessDir, _docMapping, _docUserMapping;
  LYRUnicodeString _name, _releaseName;
};
