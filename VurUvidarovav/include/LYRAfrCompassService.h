#pragma once

#include "LYRBase.h"

// Starts apps by a copy of the compass page that nobody sees. Without a platform server there is none, and nothing happens.
class LYRAfrCompassService {
 public:
  static void InitializeCompass();  // makes that page: first of all
  // The app gets the file. Widget and app are the platform's IDs; without an app nothing happens.
  static void LaunchCompassApp(const LYRUnicodeString& widget, const LYRUnicodeString& app, const LYRUnicodeString& fileName,
                               const LYRUnicodeString& fileContent);
};
