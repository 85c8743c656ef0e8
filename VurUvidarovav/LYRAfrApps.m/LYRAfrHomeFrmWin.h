#pragma once

#include "LYRFrmWindow.h"

class LYRCommandHeader;
class LYRNavigation3DViewer;

// What the user meets before there is a document: the apps of the compass, on an editor without a document. It leaves when
// another window comes to the front.
class LYRAfrHomeFrmWin : public LYRFrmWindow {
  LYR_CLASS(LYRAfrHomeFrmWin)
 public:
  LYRAfrHomeFrmWin(const LYRString& name, LYRFrmEditor* editor, const unsigned char& closesWhenLeft);
  static LYRAfrHomeFrmWin* Find();  // the open one, or null

  void BuildViewer();
  void ShowApps();
  LYRFrmWindow* DuplicateWindow() override { return nullptr; }
  void DeleteWindow() override;
  void ReadSettings() override {}  // it looks the same for everybody, and is no example for the windows of documents
  void WriteSettings() override {}
  void SetBackgroundColor(float, float, float) override {}

 private:
  void OnWindowDeactivated(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  void OnFavourites(LYRCallbackEvent event, void* list, LYRNotification* n, void* clientData, LYRCallback id);
  static void CloseUnlessBack(LYRFrmEditor* editor);

  LYRWeak<LYRNavigation3DViewer> _viewer;
  LYRHandle<LYRIAfrVIDCompass> _compass;
  std::vector<LYRWeak<LYRCommandHeader>> _leadHere;  // commands that are grey meanwhile
};

// Makes the home window and the current one of it, in the new look only.
HRESULT LYRAfrCreateHomeWindow(LYRFrmWindow*& window, const unsigned char& tryCoachMark, const unsigned char& closesWhenLeft);
