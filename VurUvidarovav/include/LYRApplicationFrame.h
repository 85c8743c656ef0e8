#pragma once

#include "LYRBase.h"

class LYRApplicationDocument;
class LYRDialog;
class LYRDlgFrame;
class LYRInteractiveApplication;
class l_LYRApplicationFrame;

// The application frame as the program and its add-ons see it: one object a process. It knows the names, pictures and texts of
// the application. All else is done by an l_LYRApplicationFrame, its letter; without one, functions do nothing and answer null.
class LYRApplicationFrame : public LYREventSubscriber {
  LYR_CLASS(LYRApplicationFrame)
 public:
  // Information and Prompt show in the same place of the status bar: the later text replaces the earlier one. ShortPrompt is the
  // tooltip of the status bar. Log and CommandState only go to the log.
  enum MessageType { Information, Prompt, Log, ShortPrompt, CommandState };

  // Builds the whole interface. `resources` is the name of the application's catalogs. A null application with the resources
  // "___DummyFrame___" makes a frame without a letter, and no interface.
  LYRApplicationFrame(LYRInteractiveApplication* application, const LYRString& resources);

  static LYRApplicationFrame* GetFrame();  // the first one made; null when none
  // As GetApplicationDocument and GetMainWindow of the frame; null while there is none.
  static LYRApplicationDocument* FindApplicationDocument();
  static LYRDialog* FindMainWindow();
  static void ReleaseFrame();  // called by the main window as it ends: releases the frame, and GetFrame answers null from then on
  void Destroy();              // the orderly end: saves what the user set, closes all windows and releases the frame

  // Windows
  void CreateMainWindow(LYRInteractiveApplication* application);  // only needed when the constructor got a null application
  LYRApplicationDocument* GetApplicationDocument() const;         // the main window
  LYRDialog* GetMainWindow() const;           // parent for boxes: the current editor's decorator, else the main window
  LYRDialog* GetPermanentDialogArea() const;  // the status bar
  LYRDialog* GetViewer() const;               // the LYRFrmLayout, which manages the document windows
  void SetViewer(LYRDialog* viewer);
  LYRDlgFrame* GetViewerFrame() const;        // hidden; holds no document window
  void SetVisibility(int visibility);         // of the main window: LYRDlgShown or LYRDlgHidden
  int ShowPalette(const LYRString& toolbar);  // 1: there is a toolbar of that name
  int HidePalette(const LYRString& toolbar);  // 1: there is a toolbar of that name
  void ShowKeyboard() {}
  void HideKeyboard() {}
  static void SetBusyCursor();  // until the program is back in its event loop

  // What the user works with
  LYRString GetCurrentWorkshop() const;  // name; empty: none. Without a letter: "LYRApplicationFrame::_letter is null"
  LYRString GetCurrentWorkbench() const;
  // SetCurrentWorkshop changes menus and toolbars, but opens no document. LYRAfrStartWorkbench enters a workbench as if the user
  // had clicked on it.
  void SetCurrentWorkshop(const LYRString& workshop);  // an unknown name makes an empty workshop, and a line on stderr
  void UnsetCurrentWorkshop();

  void SetMessage(MessageType type, const LYRUnicodeString& text);
  int GetDisplayAlertsMode() const;  // 0: nobody is there to answer a box
  void SetDisplayAlertsMode(int mode);
  LYRCallbackManager* GetDispatcher() const;  // the callback manager of LYRCmdWorkshop::GetGlobal()

  // Name of the workshop, workbench or add-in whose headers and accesses are being made; the frame sets it.
  LYRString GetAccessUnderConstruction() const;
  void SetAccessUnderConstruction(const LYRString& name);

  // Names, pictures and texts. Unless set, they come from the application's catalogs; what these lack is empty.
  HRESULT GetApplicationName(LYRUnicodeString& name);  // "VORNA" unless set
  // If the constructor's `resources` are empty or "Dravo", the first word of `name` replaces them.
  HRESULT SetApplicationName(const LYRUnicodeString& name);
  HRESULT GetReleaseName(LYRUnicodeString& name);        // begins the title of the main window
  HRESULT SetReleaseName(const LYRUnicodeString& name);  // call GetApplicationDocument()->SetAppliTitle() to show it
  HRESULT GetApplicationIcon(LYRString& icon);
  HRESULT SetApplicationIcon(const LYRString& icon);  // windows that are open already keep their icon
  HRESULT GetSplashScreen(LYRString& image);
  HRESULT SetSplashScreen(const LYRString& image);
  // Without an application the functions for the logo and the bottom of boxes answer E_FAIL, and so does SetBackgroundImage.
  HRESULT GetApplicationLogo(LYRString& image);
  HRESULT SetApplicationLogo(const LYRString& image);
  HRESULT GetDialogBoxBottom(LYRString& image);
  HRESULT SetDialogBoxBottom(const LYRString& image);
  HRESULT GetBackgroundImage(LYRString& image);
  HRESULT SetBackgroundImage(const LYRString& image);
  HRESULT GetDocAccessDir(LYRString& folder);  // of the documentation
  HRESULT SetDocAccessDir(const LYRString& folder);
  // Files that lead from help ids to pages. The application's catalog names them under messageKey. SetDocURLMappingFile counts
  // only while the constructor's `resources` are empty.
  HRESULT GetDocURLMappingFile(LYRString& file, const LYRString& messageKey);
  HRESULT SetDocURLMappingFile(const LYRString& file);
  HRESULT GetDocURLUserMappingFile(LYRString& file, const LYRString& messageKey);
  HRESULT GetLogonImage(LYRString& image);                                 // E_FAIL: the catalog has none
  HRESULT GetApplicationResource(const LYRString& key, LYRString& value);  // E_FAIL: the catalog has no such key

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
