/*
 * Translates between a viewer's numeric view mode and a named rendering style through one table,
 * and keeps the mode in the settings. Setting a style either hands a number to the journal object,
 * if the viewer has one, or puts the mode in the viewer itself; then the view headers are brought
 * up to date. The settings functions work on the viewer of the current window, so without one they
 * read 0 and write nothing.
 */
#include "LYRRenderingStyle.h"

#include <algorithm>

#include "LYRDocument.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRFrmWindow.h"
#include "LYRRecord.h"
#include "LYRViewer.h"
#include "LYRViewHeaders.h"
#include "LYRVisAmbiences.h"
#include "LYRVisualizationRepository.h"
#include "VORNAAutomation.h"

namespace {

constexpr int kHiddenEdges = 0x40, kRayTracing = 0x200000;

LYRViewer* CurrentViewer() {
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  return window ? window->GetViewer() : nullptr;
}

// Old records have a custom view mode for each kind of document.
LYRString NameOfCustomMode() {
  if (!LYRRecord::GetMain()->IsReplay() || LYRGetEnv("PWVPhase1")) return "";
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  LYRFrmEditor* editor = window ? window->GetEditor() : nullptr;
  return editor && editor->GetDocument() ? editor->GetDocument()->IsA() : "";
}

struct Style {
  const char* header;
  int inJournal, mode;
  bool withHiddenEdges;  // true: shows hidden edges, too, if the user wants to see them
  bool isKept;           // true: new windows begin with this style
};
// Searches by mode take the first row that fits, so the order matters: 0x43 fits the second row as
// it is and the third as 0x3 | 0x40, and must find the second.
constexpr Style kStyles[] = {
    {"Shading", 0, 0x1, false, true},
    {"ShadingWithEdgesAndHiddenEdges", 7, 0x43, false, true},
    {"ShadingWithEdges", 1, 0x3, true, true},  // with hidden edges, it is the one above
    {"Nhr", 2, 0x2, false, true},
    {"Hlr", 3, 0x10, false, true},
    {"Hrd", 4, 0x20, true, true},
    {"ShadingWithTexture", 5, 0x9, false, true},
    {"ShadingWithTextureAndEdges", 6, 0xb, false, false},
    {"ShadingWithEdgesWithoutSmoothEdges", 8, 0x2003, false, true},
    {"RayTracingWithMaterial", 23, 0x200009, false, false},
    {"RayTracingWithMaterialAndEdges", 24, 0x20000b, false, false},
};

// -1 has all bits set, so the first call addresses the whole mode; without it, bits of the
// previous style could stay beside the new ones.
void PutMode(LYRViewer& viewer, int mode) {
  viewer.SetViewMode(-1, 0);
  viewer.SetViewMode(mode, 1);
  viewer.Draw();
}

}  // namespace

int ReadRenderingStyleFromSettings() {
  const LYRViewer* viewer = CurrentViewer();
  return viewer ? VisViewModeServices::ReadDefaultViewModeFromSettings(viewer->GetSupport(), viewer->ViewMode(0x1003)) : 0;
}
void WriteRenderingStyleToSettings(int mode) {
  if (const LYRViewer* viewer = CurrentViewer()) VisViewModeServices::WriteDefaultViewModeToSettings(mode, viewer->GetSupport());
}
int ReadViewModeFromSettings() {
  const LYRViewer* viewer = CurrentViewer();
  return viewer ? VisViewModeServices::ReadCustomViewModeFromSettings(viewer->GetSupport(), NameOfCustomMode()) : 0;
}
void WriteViewModeToSettings(int mode) {
  const LYRViewer* viewer = CurrentViewer();
  if (viewer) VisViewModeServices::WriteCustomViewModeToSettings(mode, viewer->GetSupport(), NameOfCustomMode());
}

void LYRFrmSetViewMode(LYRViewer& viewer, int mode) {
  PutMode(viewer, mode);
  WriteRenderingStyleToSettings(viewer.ViewMode(-1));
}

// The whole mode must match, so one extra bit gives null. 0x60 is "Hrd" (0x20 | 0x40), but 0x50 is
// no style, because "Hlr" does not accept the hidden edges bit.
const char* LYRFrmGetRenderingStyle(const LYRViewer& viewer) {
  const int mode = viewer.ViewMode(-1);
  const auto* style = std::find_if(std::begin(kStyles), std::end(kStyles), [=](const Style& s) {
    return s.mode == mode || (s.withHiddenEdges && (s.mode | kHiddenEdges) == mode);
  });
  return style == std::end(kStyles) ? nullptr : style->header;
}

void LYRFrmSetRenderingStyle(LYRViewer& viewer, const char* header) {
  const auto* style =
      std::find_if(std::begin(kStyles), std::end(kStyles), [&](const Style& s) { return LYRString(s.header) == header; });
  if (style == std::end(kStyles)) return;
  if (style->mode & kRayTracing) LYRVisRenderingQualityManager::ShowRayTracingWarning(&viewer);
  if (const VORNAViewer3D_var journal = LYRGetJournal<VORNAViewer3D>(&viewer)) {
    journal->PutRenderingMode(style->inJournal);
  } else {
    // Ray tracing is enabled before the mode that needs it is put and drawn.
    if (style->mode & kRayTracing) LYRVisRenderingQualityManager::EnableRTVM(viewer.GetSupport());
    PutMode(viewer, style->mode | (style->withHiddenEdges && LYRGetHiddenEdgeMode() ? kHiddenEdges : 0));
    if (style->isKept) WriteRenderingStyleToSettings(viewer.ViewMode(-1));
  }
  // This reads the mode back from the viewer, so it has to follow both branches.
  LYRViewHeaders::ShowViewMode(viewer);
  if (LYRString("Hlr") == header) LYRViewHeaders::Select("ProjectionType", "CylindricView");
}
