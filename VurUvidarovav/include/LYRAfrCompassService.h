#pragma once

#include "LYRBase.h"

// Starts apps of the platform through a hidden page of the compass. Without a platform server there is no page: nothing happens.
class LYRAfrCompassService {
 public:
  static void InitializeCompass();  // makes the hidden page. Call it first
  // Starts the app and sends it a file with this name and content. The file need not exist on this machine. `widget` and `app`
  // are IDs of the platform. An empty `app` starts nothing.
  static void LaunchCompassApp(const LYRUnicodeString& widget, const LYRUnicodeString& app, const LYRUnicodeString& fileName,
                               const LYRUnicodeString& fileContent);
};
