// What the frame keeps from one session to the next: the place of the main window, and whether buttons have tooltips.
#include <cstdio>

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUserCommands.h"
#include "LYRAfrUserToolbars.h"
#include "LYRApplicationDocument.h"
#include "LYRDlgNotify.h"
#include "LYRInteractiveApplication.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRUserWorkbenches.h"

namespace {

LYRTrace trace("FRAME", "Application Frame");
int balloons = 1;

LYRSettingRepository* General() { return LYRSettingRepository::GetRepository("FrameGeneral"); }

// Replays of records from the time of the larger window need its size.
LYRAfrFrameGeometry DefaultGeometry() {
  const LYRRecord* record = LYRRecord::GetMain();
  LYRAfrFrameGeometry geometry;
  if (record->IsReplay() && record->GetSoftwareRecordLevel("IADRecordLevel") >= 3 &&
      !LYRAfrGetLevel("AfrResizeRecordCIDFrame", 1)) {
    geometry.width = 1024;
    geometry.height = 768;
  }
  return geometry;
}

int AtLeastOne(int position) { return position ? position : 1; }  // 0 reads as "never stored" in older versions

// Most settings were saved when the user made his choice. Those that could not be written then are tried once more. If that
// fails, too, he is told.
void SaveRepositories(bool tellUser) {
  LYRUnicodeString unsaved;
  for (const LYRString& name : LYRSettingRepository::SaveAll()) {
    std::fprintf(stderr, "Settings that could not be saved: %s\n", name.CastToCharPtr());
    unsaved += "\n" + LYRUnicodeString(name);
  }
  if (unsaved.IsEmpty() || !tellUser) return;
  LYRMessageBox(GetNLSMessage("ApplicationFrame", "SettingsNotSaved.Text") + unsaved,
                GetNLSMessage("ApplicationFrame", "SettingsNotSaved.Title"), LYRDlgError);
}

}  // namespace

void l_LYRApplicationFrame::ReadPreferences() {
  const LYRSettingRepository* general = General();
  _geometry = DefaultGeometry();
  _geometry.maximized = general->Get("FrameMaximized", 0) != 0;
  if (general->IsPresent("FrameWidthPosition", "int")) _geometry.x = AtLeastOne(general->Get("FrameWidthPosition", 1));
  if (general->IsPresent("FrameHeightPosition", "int")) _geometry.y = AtLeastOne(general->Get("FrameHeightPosition", 1));
  if (const int width = general->Get("FrameWidth", 0); width > 0) _geometry.width = width;
  if (const int height = general->Get("FrameHeight", 0); height > 0) _geometry.height = height;
  SetBalloons(general->Get("Balloons", 1));
  LYRAfrUserCommands(*this).Read();  // toolbars may show them
  LYRAfrUserToolbars(*this).Read();
}

int l_LYRApplicationFrame::SavePreferences() {
  LYRSettingRepository* general = General();
  if (const LYRApplicationDocument* window = _wasShown ? GetApplicationDocument() : nullptr) {
    _geometry.maximized = window->IsMaximized();
    general->Keep("FrameMaximized", int(_geometry.maximized), 0);
    if (!_geometry.maximized) {  // else its rectangle is the screen's, and "restore" would change nothing after the next start
      const LYRDlgRect place = window->GetRectDimensions();
      _geometry.width = place.width;
      _geometry.height = place.height;
      if (LYRDlgPlacesAreKnown()) {
        _geometry.x = AtLeastOne(place.x);
        _geometry.y = AtLeastOne(place.y);
        general->Set("FrameWidthPosition", *_geometry.x);
        general->Set("FrameHeightPosition", *_geometry.y);
      }
      general->Set("FrameWidth", place.width);
      general->Set("FrameHeight", place.height);
    }
  }
  // The customising box saves toolbars when it closes. Here it may still be open, or code has changed a workbench of the user.
  if (LYRFrmCustomizeMode || !LYRUserWorkbench::ReadAll().empty()) LYRAfrUserToolbars(*this).Save();
  SaveRepositories(_wasShown && _displayAlerts);
  trace.PutLine("Frame General Settings saved");
  return 0;
}

int l_LYRApplicationFrame::GetBalloons() const { return balloons; }

void l_LYRApplicationFrame::SetBalloons(int on) {
  balloons = on;
  General()->Keep("Balloons", on, 1);
}
