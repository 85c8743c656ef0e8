/*
 * Brings the headers of view commands in line with the state of a viewer or viewpoint. The Show
 * methods work through Select, SetOn and SetAvailable, which look up the header by its ID at each
 * call, so no pointer to a header is kept between calls.
 */
#include "LYRViewHeaders.h"

#include "LYR3DViewpoint.h"
#include "LYRFrmRadioHeader.h"
#include "LYRRenderingStyle.h"
#include "LYRViewer.h"

void LYRViewHeaders::SetAvailable(const LYRString& id, bool available) {
  LYRCommandHeader* header = Find(id);
  if (!header || header->GetAvailability(1) == int(available)) return;
  if (available) {
    header->BecomeAvailable();
  } else {
    header->BecomeUnavailable();
  }
}

void LYRViewHeaders::SetOn(const LYRString& id, bool on) {
  if (LYRCommandHeader* header = Find(id)) header->SetSwitchedOn(on);
}

void LYRViewHeaders::Start(const LYRString& id) {
  if (LYRCommandHeader* header = Find(id)) header->StartCommand();
}

bool LYRViewHeaders::Select(const LYRString& radioId, const LYRString& itemId, bool start) {
  auto* radio = LYRSysDynamicCast<LYRFrmRadioHeader>(Find(radioId));
  // Positions in the list count from 1, which leaves 0 for a missing radio header or item.
  const int item = radio ? radio->GetCmdList().Locate(itemId) : 0;
  // With start, an item that is already selected is set again, so that its command runs; without
  // it, a repeated selection is skipped.
  if (item && (start || radio->GetSelected() != item)) radio->SetSelect(item, start);
  return item != 0;
}

void LYRViewHeaders::ShowProjection(const LYR3DViewpoint* viewpointOrNull) {
  constexpr char kProjection[] = "ProjectionType";
  if (!viewpointOrNull) return SetAvailable(kProjection, false);
  const bool conic = viewpointOrNull->GetProjectionType() == 1;
  Select(kProjection, conic ? "ConicView" : "CylindricView");
  SetOn("ConicView", conic);
  SetOn("CylindricView", !conic);
  SetAvailable(kProjection, !viewpointOrNull->IsProjectionLocked());
}

void LYRViewHeaders::ShowHistory(const LYRViewer& viewer) {
  SetAvailable("PreviousView", viewer.IsPreviousViewpoint());
  SetAvailable("NextView", viewer.IsNextViewpoint());
}

void LYRViewHeaders::ShowViewMode(const LYRViewer& viewer) {
  constexpr char kStyles[] = "ViewModeOption";
  const char* style = LYRFrmGetRenderingStyle(viewer);
  // These are not in the list, which switches off its own items alone.
  for (const char* id : {"Hlr", "Hrd", "ShadingWithTextureAndEdges"}) SetOn(id, style && LYRString(style) == id);
  SetOn("CustomerViewOption", !style);
  // A style that the list lacks, such as "Hlr", falls through to "CustomizeViewMode", and if that
  // is missing too, the old selection is cleared so that the list shows no wrong style.
  if (style && Select(kStyles, style)) return;
  if (Select(kStyles, "CustomizeViewMode")) return;
  auto* list = LYRSysDynamicCast<LYRFrmRadioHeader>(Find(kStyles));
  if (list && list->GetSelected()) list->SetSelect(0, 0);  // no item: it is none of these styles
}

void LYRViewHeaders::LockForFlying(bool locked) {
  for (const char* id : {"Rotate", "Recenter", "TurnHead", "Translate", "ZoomIn", "ZoomOut", "QuickView", "IsoView", "FrontView",
                         "BackView", "LeftView", "RightView", "TopView", "BottomView", "Zoom", "ZoomArea"}) {
    SetAvailable(id, !locked);
  }
}
