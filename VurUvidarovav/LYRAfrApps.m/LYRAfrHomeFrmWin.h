#pragma once

#include "LYRFrmWindow.h"

class LYRCommandHeader;
class LYRNavigation3DViewer;

// The home window, which the user sees before he opens a document: it shows the apps of the compass. Its editor has no document.
// LYRAfrCreateHomeWindow makes and fills it.
class LYRAfrHomeFrmWin : public LYRFrmWindow {
  LYR_CLASS(LYRAfrHomeFrmWin)
 public:
  // closesWhenLeft 1: closes itself, and the editor, when another window becomes the current one.
  LYRAfrHomeFrmWin(const LYRString& name, LYRFrmEditor* editor, const unsigned char& closesWhenLeft);
  static LYRAfrHomeFrmWin* Find();  // the open one, or null

  void BuildViewer();  // before ShowApps
  void ShowApps();
  LYRFrmWindow* DuplicateWindow() override { return nullptr; }
  void DeleteWindow() override;
  void ReadSettings() override {}  // background and view mode that the user chooses are for the windows of documents
  void WriteSettings() override {}
  void SetBackgroundColor(float, float, float) override {}

 private:
  void OnWindowDeactivated(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  void OnFavourites(LYRCallbackEvent event, void* list, LYRNotification* n, void* clientData, LYRCallback id);
  static void CloseUnlessBack(LYRFrmEditor* editor);

  LYRWeak<LYRNavigation3DViewer> _viewer;
  LYRHandle<LYRIAfrVIDCompass> _compass;
  std::vector<LYRWeak<LYRCommandHeader>> _leadHere;  // commands that open the apps: grey while this window shows them
};

// Makes a home window, and makes it the current window. There may be one already: LYRAfrCreateorGetStartWindow looks first.
// tryCoachMark 1: may show a page that introduces the application. E_FAIL: the look is classic, or there is no layout yet.
HRESULT LYRAfrCreateHomeWindow(LYRFrmWindow*& window, const unsigned char& tryCoachMark, const unsigned char& closesWhenLeft);
