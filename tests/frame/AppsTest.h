// Apps that come from lists of the platform (LYROzoVozeAccess). Each test writes lists of its own.
#pragma once

#include "FrameTest.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYROzoVozeAccess.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"
#include "PrivateHome.h"

// Holds the level Look at 1 while it lives. The destructor sets 0, not the level found at the
// start, so one object must not live inside another.
struct NewLook {  // make it before the frame
  NewLook() { LYRAfrSetLevel("Look", 1); }
  ~NewLook() { LYRAfrSetLevel("Look", 0); }
};

class AppsTest : public FrameTest {
 protected:
  // The member lists is built before this body runs, so its path can already serve as the source.
  AppsTest() {
    StartWithoutFavourites();
    LYROzoVozeAccess::SetSource(lists.path.c_str());
    LYRAfrSetLevel("LYRAfrActivateeAppsManagementV2", 2);
  }
  // Members end after this body, so the folder is still there while the source is taken back.
  ~AppsTest() override {
    LYROzoVozeAccess::SetSource("");
    LYRCAfrComponentServices::LYRCAfrDeleteComponent("AfrCompassApps");
    LYRAfrSetLevel("LYRAfrActivateeAppsManagementV2", 0);
    StartWithoutFavourites();
  }
  static void StartWithoutFavourites() {
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCustomizeStartMenu");
    // Saved before LYRResetBase, so that the zero is in the repository when the reset comes.
    settings->Set("nb_fav", 0);
    settings->SaveRepository();
    LYRResetBase();
  }

  static std::string App(const std::string& name, const std::string& values) {
    return "<App><id>" + name + "</id>" + values + "</App>\n";
  }
  void Write(const char* file, const std::string& content) const {
    lists.Write(file, "<?xml version=\"1.0\"?>\n<CompassRich>\n" + content + "</CompassRich>\n");
  }
  static std::string Names(const LYRCAfrList* list) {
    std::string names;
    // A null list ends the loop at once and gives "", as an empty one does.
    for (int i = 0; list && i < list->GetCount(); ++i)
      names += std::string(i ? " " : "") + LYRHandle<LYRAfrModelBase>(list->GetAt(i))->GetName().CastToCharPtr();
    return names;
  }

  TestFolder lists;
};
