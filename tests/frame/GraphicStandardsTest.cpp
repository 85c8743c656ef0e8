/*
 * Checks how line thicknesses and line types pass between a standard, which stores them under keys
 * with a prefix, and a 3D viewer. The first test applies an incomplete list and then a complete
 * one. The second sends line types from "Iso" to the viewer and reads them back under "Own", so
 * the values found there can only have come through the viewer.
 */
#include <gtest/gtest.h>

#include "LYR3DViewer.h"
#include "LYRGraphicStandards.h"
#include "LYRIStandard.h"
#include "LYRSettingRepository.h"
#include "LYRVizDisplayContext.h"
#include "PrivateHome.h"

namespace {

// Lends out the standard without owning it, so the standard has to outlive the panel.
class Panel : public LYRIStandardUIObject {
 public:
  LYRIStandardManager* GetStandardManager() override { return &standard; }
  LYRAfrStandard& standard;
  explicit Panel(LYRAfrStandard& of) : standard(of) {}
};

TEST(GraphicStandards, ThicknessesComeAllOrNone) {
  const LYRHandle<LYRAfrStandard> standard = LYRNew<LYRAfrStandard>("ThicknessTest");
  LYRSettingRepository* values = LYRSettingRepository::GetRepository("ThicknessTest");
  auto* viewer = new LYR3DViewer(nullptr, "Viewer", 0, 50, 50);
  const std::vector<int> numbers(55, 1);
  const std::vector<double> lengths(55, 0.5);
  values->WriteSetting("Iso.LineThickness.Availability", numbers.data(), 55);
  values->WriteSetting("Iso.LineThickness.Pixel", numbers.data(), 55);
  // The short list has to come first: a display context made by the complete one could still be
  // there and hide that 54 lengths were refused.
  for (const int count : {54, 55}) {
    values->WriteSetting("Iso.LineThickness.mm", lengths.data(), count);
    LYRSetStandard(standard.Get(), "Iso", viewer);
    EXPECT_EQ(viewer->GetDisplayContext() != nullptr, count == 55);
  }
  LYRDialogProtected::Deletion(viewer);
}

TEST(GraphicStandards, LineTypesGoToTheViewerAndBack) {
  const TestFolder folder;
  setenv("LYRTemp", folder.path.c_str(), 1);
  const LYRHandle<LYRAfrStandard> standard = LYRNew<LYRAfrStandard>("LineTypeTest");
  const double lengths[] = {3, 1.5};
  standard->SetInt("Iso.LineTypes.LineType1.Pattern", 0xF0);
  standard->SetInt("Iso.LineTypes.LineType2.Type", 1);
  standard->SetInt("Iso.LineTypes.LineType2.Ratio", 7);
  standard->SetReals("Iso.LineTypes.LineType2.Segment", 2, lengths);
  standard->SetString("Iso.LineTypes.font", "dash 3 1.5");
  auto* viewer = new LYR3DViewer(nullptr, "Viewer", 0, 50, 50);
  LYRSetLineTypeStandard(standard.Get(), "Iso", viewer);
  unsetenv("LYRTemp");
  ASSERT_TRUE(viewer->GetDisplayContext());

  // These keys make the two line types known under "Own" before they are filled. "Missing" gets
  // none, and the last call fails for it.
  for (const char* key : {"Own.LineTypes.LineType1.Type", "Own.LineTypes.LineType2.Type"}) standard->SetInt(key, 0);
  Panel panel(*standard.Get());
  EXPECT_EQ(LYRSetStandardFromViewer(&panel, "Own", viewer), S_OK);
  int pattern = 0, ratio = 0, count = 0;
  // There is room for three numbers although two were stored, so a count of 2 is the length of the
  // stored list and not that of the array.
  double back[3] = {};
  LYRUnicodeString font;
  standard->GetInt("Own.LineTypes.LineType1.Pattern", 1, pattern);
  standard->GetInt("Own.LineTypes.LineType2.Ratio", 1, ratio);
  standard->GetReals("Own.LineTypes.LineType2.Segment", 3, back, count);
  standard->GetString("Own.LineTypes.font", 1, font);
  EXPECT_EQ(pattern, 0xF0);
  EXPECT_EQ(ratio, 7);
  EXPECT_EQ(count, 2);
  EXPECT_EQ(back[1], 1.5);
  EXPECT_EQ(font, "dash 3 1.5");
  EXPECT_EQ(LYRSetStandardFromViewer(&panel, "Missing", viewer), E_FAIL);
  LYRDialogProtected::Deletion(viewer);
}

}  // namespace
