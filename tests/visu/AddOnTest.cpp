/*
 * Registers a panel and a camera with the macros that add-ons use, then looks them up as an
 * application would. The camera is reached through interfaces that it does not inherit, so calls
 * pass through its adapters to the one object behind them. A last test, on the display context,
 * settles who owns the array of segments.
 */
#include <gtest/gtest.h>

#include "LYRICamera.h"
#include "LYRVizBaseCodeExtension.h"
#include "LYRVizDisplayContext.h"

namespace {

class AddOnPanel : public LYRVizBaseCodeExtension {
  LYR_CLASS(AddOnPanel)
 public:
  // Null is enough here, since the panel is only looked up and never built.
  LYRDlgDialog* BuildPanel(LYRDialog*, LYRViewer*) override { return nullptr; }
  LYRViewer* GetPanelViewer() override { return nullptr; }
};
LYR_DEFINE_EXTENSION(AddOnPanel, LYRBaseUnknown, "AddOnPanelName")
LYR_ADAPTER(LYRVizBaseCodeExtension, AddOnPanel)

// Does not derive from the camera interfaces: LYRTie forwards their calls.
class AddOnCamera : public LYRBaseUnknown {
  LYR_CLASS(AddOnCamera)
 public:
  const LYRUnicodeString& GetName() { return _name; }
  void SetName(const LYRUnicodeString& name) { _name = name; }
  LYRCameraType GetType() { return LYRCamera2D; }
  void WriteToStream(void*&, unsigned& size) { size = 0; }
  void ReadFromStream(const void*, unsigned) {}
  void CopyFrom(LYRICamera* source) { _name = source->GetName(); }
  LYRMathPoint2D GetOrigin() { return _origin; }
  void SetOrigin(const LYRMathPoint2D& origin) { _origin = origin; }
  double GetScale() { return _scale; }
  void SetScale(double scale) { _scale = scale; }

 private:
  LYRUnicodeString _name;
  LYRMathPoint2D _origin;
  double _scale = 1;
};
LYR_DEFINE_CLASS(AddOnCamera, LYRBaseUnknown)
LYR_ADAPTER(LYRICamera, AddOnCamera)
LYR_ADAPTER(LYRI2DCamera, AddOnCamera)

}  // namespace

TEST(AddOns, APanelIsFoundByItsNameAndItsProtocol) {
  EXPECT_TRUE(LYRVizBaseCodeExtension::GetExt("AddOnPanelName", LYRVisProtocolUIPanels));
  // The name is right but the protocol is not; both must match.
  EXPECT_FALSE(LYRVizBaseCodeExtension::GetExt("AddOnPanelName", 7));
  EXPECT_FALSE(LYRVizBaseCodeExtension::GetExt("LYRMagnifierPanel", LYRVisProtocolUIPanels));
}

TEST(AddOns, ACameraAnswersTheInterfacesThatItRegisters) {
  const LYRHandle<AddOnCamera> camera = LYRNew<AddOnCamera>();
  const LYRI2DCamera_var flat = camera;
  ASSERT_TRUE(flat);
  flat->SetOrigin({3, 4});
  flat->SetName("Graph");
  EXPECT_EQ(camera->GetOrigin(), (LYRMathPoint2D{3, 4}));
  // Goes from one interface to the other and must reach the same camera, whose name was set
  // through the first.
  EXPECT_EQ(LYRICamera_var(flat)->GetName(), LYRUnicodeString("Graph"));
  // No adapter is registered for this interface, so the conversion gives null.
  EXPECT_FALSE(LYRI3DCamera_var(camera));
}

TEST(DisplayContext, SegmentsAreTheCallersAndNoneIsNull) {
  const LYRHandle<LYRVizDisplayContext> context = LYRNew<LYRVizDisplayContext>();
  // Starts at a value that is not expected, so that a call which leaves it alone is noticed.
  int count = 7;
  float* values = nullptr;
  const float segments[] = {1, 0.5f};
  context->SetLinetypeSegments(3, 2, segments);
  context->GetLinetypeSegments(3, count, values);
  ASSERT_EQ(count, 2);
  EXPECT_EQ(values[1], 0.5f);
  // The getter hands over a new array, which the caller must free.
  delete[] values;
  context->SetLinetypeSegments(3, 0, nullptr);
  // The pointer still holds the freed address here, so the check for null shows that the getter
  // has overwritten it.
  context->GetLinetypeSegments(3, count, values);
  EXPECT_EQ(count, 0);
  EXPECT_EQ(values, nullptr);
}
