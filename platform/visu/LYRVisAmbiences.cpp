/*
 * Offers the named ambiences and styles, stores the chosen name in a viewer's support and works
 * out the background colours from it. Both tables go through the same two helpers: InCategory
 * lists names, Known checks one before it is stored. SetDefaultEnv and SetStyle tell the viewer
 * after storing, and GetBackdrop reads the ambience back when the colours are needed.
 */
#include "LYRVisAmbiences.h"

#include <algorithm>
#include <QGuiApplication>

#include "LYRDlgStyleQt.h"
#include "LYRViewerInside.h"
#include "LYRVisualizationRepository.h"

namespace {

struct Ambience {
  const char* name;
  const char* categories;  // between blanks
  uint32_t top, bottom;    // of the background; both 0: the viewer's own colour
};
constexpr Ambience kAmbiences[] = {
    {"LightBlue", " VORNA VORNAWork VORNADesign ", 0xB4CDE6, 0xF2F7FC},
    {"DarkBlue", " VORNA VORNAWork VORNADesign ", 0x1E2D50, 0x6E82A5},
    {"Shiny", " VORNA VORNAWork VORNADesign ", 0xFFFFFF, 0xC8CCD2},
    {"None", " VORNA VORNAWork VORNADesign ", 0, 0},
};

struct Style {
  const char* name;
  const char* categories;
};
constexpr Style kStyles[] = {{"None", " VORNA "}, {"Flat", " VORNA "}};

template <class Rows>
LYRListValLYRString InCategory(const Rows& rows, const LYRString& category) {
  // The blanks around the category make whole words match: "VORNA" is not found inside
  // "VORNAWork", and "VORNAWork" finds the four ambiences but no style. That is why the lists in
  // the tables begin and end with a blank.
  LYRListValLYRString names;
  for (const auto& row : rows)
    if (category.IsEmpty() || LYRString(row.categories).SearchSubString(" " + category + " ") >= 0) names.Append(row.name);
  return names;
}

// The name when it is known and not "None", else an empty one.
template <class Rows>
LYRString Known(const Rows& rows, const LYRString& name) {
  const bool known = std::any_of(std::begin(rows), std::end(rows), [&](const auto& row) { return name == row.name; });
  return known && name != "None" ? name : LYRString();
}

uint32_t Packed(float red, float green, float blue) {
  // Adding 0.5 rounds to the nearest step, and the clamp keeps a part from spilling into its
  // neighbour: (1, 0.5, 0) gives 0xFF8000.
  const auto part = [](float value) { return uint32_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
  return part(red) << 16 | part(green) << 8 | part(blue);
}

}  // namespace

// The first rule that applies wins: a dark desktop if the viewer follows it, then the ambience,
// then the viewer's own background.
LYRViewerInside::Backdrop LYRViewerInside::GetBackdrop() const {
  const QPalette desktop = QGuiApplication::palette();  // the viewer's own may have the light background
  if (darkensWithDesktop && LYRDlgIsDark(desktop)) {
    // The mask drops the alpha byte of rgb(), so the value has the same form as the colours in the
    // table.
    const uint32_t empty = LYRDlgEmptyColor(desktop).rgb() & 0xFFFFFF;
    return {empty, empty};
  }
  for (const Ambience& ambience : kAmbiences)
    if (support->_ambience == ambience.name) return {ambience.top, ambience.bottom};
  const auto [red, green, blue] = background;
  // A graduated background goes 70 percent of the way to white at the bottom: a part of 0.2
  // becomes 0.2 + 0.8 * 0.7 = 0.76. Without it both colours are equal.
  const float paler = graduated ? 0.7f : 0;
  return {Packed(red, green, blue), Packed(red + (1 - red) * paler, green + (1 - green) * paler, blue + (1 - blue) * paler)};
}

LYRListValLYRString LYRVisInfiniteEnvironmentFactory::GetPredefinedList(const LYRString& category) {
  return InCategory(kAmbiences, category);
}

LYRString LYRVisInfiniteEnvironmentFactory::GetCustomAmbianceId() { return "Custom"; }

int LYRVisInfiniteEnvironmentFactory::IsCustomAmbianceDefined() { return 0; }

int LYRVisInfiniteEnvironmentFactory::ArePrototypeAmbiancesActivated() { return 0; }

int LYRVisInfiniteEnvironmentFactory::AreMoreAmbiancesActivated(LYRViewer*) { return 0; }

void LYRVisInfiniteEnvironmentFactory::GenerateMoreAmbiances(LYRViewer*) {}

void LYRVisInfiniteEnvironment::SetDefaultEnv(const LYRString& ambience, LYRSupport* support) {
  if (!support) return;
  // Unknown names and "None" are stored alike, so switching between them ends at the comparison
  // below and the viewer is not told.
  const LYRString known = Known(kAmbiences, ambience);
  if (known == support->_ambience) return;
  // Stored even without a viewer.
  support->_ambience = known;
  if (LYRViewer* viewer = support->_viewer.Get()) LYRViewerInside::Of(viewer).BackgroundChanged();
}

LYRListValLYRString LYRVisStyleFactory::GetPredefinedList(const LYRString& category) { return InCategory(kStyles, category); }

void LYRVisRenderingQualityManager::SetStyle(LYRSupport* support, const LYRString& style) {
  if (!support) return;
  // Unlike SetDefaultEnv, this repaints even when the style stays the same.
  support->_style = Known(kStyles, style);
  if (LYRViewer* viewer = support->_viewer.Get()) viewer->Draw();
}

LYRString LYRVisRenderingQualityManager::GetStyle(LYRSupport* support) { return support ? support->_style : LYRString(); }

int LYRVisRenderingQualityManager::IsRayTracingViewModeAvailable() {
  return LYRGetVisualizationMode("RayTracingViewModeAvailable", 0);
}

void LYRVisRenderingQualityManager::ShowRayTracingWarning(LYRViewer*) {}

void LYRVisRenderingQualityManager::EnableRTVM(LYRSupport*) {}

void VisQualityServices::InitViewer(LYRVizViewer*, int) {}
