#pragma once

#include "LYRBase.h"

class LYRVizViewer;

// What the new bars share: whether the user touches the screen, how dense it is, and a log.
class LYRXAfrServices {
 public:
  static LYRXAfrServices* GetXAfrServices();   // never null
  static bool IsModeDebug();                   // true with the level "MenuDebug": the frame prints which menu files it finds
  static void SetTouchFlag(unsigned char on);  // 1: the user works with fingers. Then the property TouchFlag of all menus is 1
  static unsigned char GetTouchFlag();
  static float GetDensityFromViewer(LYRVizViewer* viewer);  // its GetDensity(); 1 for null
  static void Log(const LYRUnicodeString& text);            // adds a line; the frame logs how it reads lists of apps
  static const LYRListValLYRUnicodeString& GetLog();        // the last 1000 lines
  void DisconnectXAfrView(const LYRString& view);           // deletes the component of that name, if there is one
};
