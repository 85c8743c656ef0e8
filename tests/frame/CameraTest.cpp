// Cameras and the standard views: exact figures.
#include "EditorTest.h"
#include "LYR3DViewpoint.h"
#include "LYRFrmCameraServices.h"
#include "LYRNavigation3DViewer.h"
#include "LYRSettingRepository.h"
#include "LYRVisualizationRepository.h"

namespace {

// They give unit vectors for the oblique view: 3 * a * a = 1, and {-b, -b, 2 * b} has the square
// length 6 * b * b = 1. Its product with {-a, -a, -a} is 0, so the two are perpendicular.
constexpr double a = 0.57735026918962576, b = 0.40824829046386302;  // 1 / sqrt(3), 1 / sqrt(6)

void ExpectNear(const LYRMathPoint& found, const LYRMathPoint& expected, const std::string& what) {
  EXPECT_NEAR(Distance(found, expected), 0, 1e-6) << what << ": " << found.x << " " << found.y << " " << found.z;
}

TEST(Camera, ProjectionsShowTheSameSize) {
  const auto camera = LYRNew<LYRFrm3DCamera>("c");
  ExpectNear(camera->GetTarget(), {4.2, 0, 0}, "target");
  camera->SetType(LYRCameraConic);
  // Zoom 1 at the target distance 4.2 corresponds to atan(1 / 4.2) = 13.392 degrees, and the way
  // back gives zoom 1 again.
  EXPECT_NEAR(camera->GetViewAngle(), 13.392, 0.001);
  camera->SetType(LYRCameraCylindric);
  EXPECT_NEAR(camera->GetZoom(), 1, 1e-6);
  // No angle corresponds to a zoom of 0, so the switch has to come out at 13.5 instead of dividing
  // by it.
  camera->SetZoom(0);
  camera->SetType(LYRCameraConic);
  EXPECT_EQ(camera->GetViewAngle(), 13.5);
}

TEST(Camera, DirectionAndZenithStayPerpendicular) {
  // The given zenith leans along the direction. Without that part, {1, 0, 1} becomes {1, 0, 0}.
  const auto camera = LYRNew<LYRFrm3DCamera>("c", LYRMathPoint(), LYRMathDirection(0, 0, -1), LYRMathDirection(1, 0, 1));
  ExpectNear(camera->GetZenith(), {1, 0, 0}, "built");
  camera->SetZenith({0, 0, 1});
  ExpectNear(camera->GetDirection(), {1, 0, 0}, "the direction gives way");  // it was parallel to the new zenith
  // The target is 5 away, hence the direction {0.6, 0, 0.8}. The old zenith {0, 0, 1} loses its
  // part along it, which leaves {-0.48, 0, 0.36}, and at length 1 that is {-0.8, 0, 0.6}.
  camera->SetTarget({3, 0, 4});
  ExpectNear(camera->GetDirection(), {0.6, 0, 0.8}, "to the target");
  ExpectNear(camera->GetZenith(), {-0.8, 0, 0.6}, "the zenith gives way");
  camera->SetZenith({1, 0, 0});
  camera->SetTarget({-5, 0, 0});
  ExpectNear(camera->GetZenith(), {0, 0, 1}, "there was none left, and x is where it looks");
}

TEST(Camera, RecordsAreReadAsFarAsTheyGo) {
  // The record begins with the origin {1, 2, 3}, a direction of length 0 and the zenith {0, 0, 2}.
  // The 10 is the distance to the target, so that lies at 1 + 10 = 11 on x; the last double is the
  // zoom.
  const double values[] = {1, 2, 3, 0, 0, 0, 0, 0, 2, 10, 20, 30};
  std::string record(reinterpret_cast<const char*>(values), sizeof values);
  record += std::string("\1\0\0\0", 4);
  const auto camera = LYRNew<LYRFrm3DCamera>("c");
  camera->ReadFromStream(record.data(), unsigned(record.size()));
  ExpectNear(camera->GetDirection(), {1, 0, 0}, "none given");
  ExpectNear(camera->GetZenith(), {0, 0, 1}, "normalized");
  ExpectNear(camera->GetTarget(), {11, 2, 3}, "target");
  EXPECT_EQ(camera->GetZoom(), 30);
  EXPECT_EQ(LYRIReframeCamera_var(camera)->GetReframe(), 1);
  // 20 bytes hold two and a half doubles: x and y are read, while z and the distance count as 0,
  // which puts the target at the origin of the camera.
  camera->ReadFromStream(record.data(), 20);  // a damaged one
  ExpectNear(camera->GetTarget(), {1, 2, 0}, "cut");
}

TEST(Camera, StandardViews) {
  const struct {
    int orientation;
    LYRMathDirection looks[7][2];  // direction and zenith, in the order of the list
  } cases[] = {{LYRVisZUp,
                {{{-a, -a, -a}, {-b, -b, 2 * b}},
                 {{-1, 0, 0}, {0, 0, 1}},
                 {{1, 0, 0}, {0, 0, 1}},
                 {{0, 1, 0}, {0, 0, 1}},
                 {{0, -1, 0}, {0, 0, 1}},
                 {{0, 0, -1}, {-1, 0, 0}},
                 {{0, 0, 1}, {1, 0, 0}}}},
               {LYRVisYUp,
                {{{-a, -a, -a}, {-b, 2 * b, -b}},
                 {{0, 0, -1}, {0, 1, 0}},
                 {{0, 0, 1}, {0, 1, 0}},
                 {{1, 0, 0}, {0, 1, 0}},
                 {{-1, 0, 0}, {0, 1, 0}},
                 {{0, -1, 0}, {0, 0, -1}},
                 {{0, 1, 0}, {0, 0, 1}}}}};
  LYRSettingRepository* administrator = LYRSettingRepository::GetRepository("LYRStandardViewSetting");
  // Both rounds expect the same figures: the second one shows that an unknown number in the
  // setting changes nothing.
  for (const bool bySetting : {false, true}) {
    if (bySetting) administrator->Set("Iso_Sight", 99);  // there is no view 99, so the default counts
    for (const auto& [orientation, looks] : cases) {
      const LYRFrmCameraList cameras = CreateStandardCameraListFromSetting(orientation);
      ASSERT_EQ(cameras.Size(), 7);
      for (int i = 0; i < 7; ++i) {
        // The list counts from 1, the table from 0.
        const LYRI3DCamera_var camera = cameras[i + 1];
        ExpectNear(camera->GetDirection(), looks[i][0], camera->GetName().ConvertToChar());
        ExpectNear(camera->GetZenith(), looks[i][1], camera->GetName().ConvertToChar());
        EXPECT_EQ(LYRIReframeCamera_var(camera)->GetReframe(), 1);
      }
    }
  }
  // The repository outlives this test, so the 99 has to go, or later tests would find it.
  administrator->DeleteAttr("Iso_Sight");
}

class CameraInViewerTest : public EditorTest {
 protected:
  // Without animation the viewpoint has reached its new place when a call returns, so the tests
  // can compare figures at once. The destructor turns it on again for the tests that follow.
  CameraInViewerTest() { LYRSetViewpointAnimationMode(0); }
  ~CameraInViewerTest() override { LYRSetViewpointAnimationMode(1); }
  LYRNavigation3DViewer* viewer = new LYRNavigation3DViewer(window, "Viewer", 0, 300, 300);
  // It has to be declared after the viewer, since members are initialized in the order of their
  // declaration.
  LYR3DViewpoint& viewpoint = *viewer->GetMain3DViewpoint();
};

TEST_F(CameraInViewerTest, ThereAndBack) {
  const LYRICamera_var before = CreateCameraFromViewer(viewer);
  const LYRMathPointf origin = viewpoint.GetOrigin();
  const float zoom = viewpoint.GetZoom();
  // An unknown name is answered with 0 and leaves the viewpoint where it was.
  EXPECT_EQ(ApplyStandardCamera(viewer, "none"), 0);
  EXPECT_EQ(viewpoint.GetOrigin(), origin);
  EXPECT_EQ(ApplyStandardCamera(viewer, LYRFrmGetStandardViewName("TopView")), 1);
  ExpectNear(LYRMathPoint(viewpoint.GetSightDirection()), {0, 0, -1}, "top");
  ExpectNear(LYRMathPoint(viewpoint.GetTarget()), {0, 0, 0}, "target stays");
  // This brings the target close to the eye. The next view has to turn about this new point,
  // however short the distance.
  viewpoint.SetFocus(0.1f);
  const LYRMathPoint near(viewpoint.GetTarget());
  ApplyStandardCamera(viewer, LYRFrmGetStandardViewName("FrontView"));
  ExpectNear(LYRMathPoint(viewpoint.GetTarget()), near, "of a small model, too");
  // The camera taken at the start undoes both standard views and the changed focus.
  ApplyCameraToViewer(viewer, before.Get());
  EXPECT_NEAR(Distance(viewpoint.GetOrigin(), origin), 0, 1e-3);
  EXPECT_NEAR(viewpoint.GetZoom(), zoom, 1e-5);
}

TEST_F(CameraInViewerTest, OnlySoundNumbersReachTheViewer) {
  // The cases run in order on one viewpoint. An angle of 120 comes out as 85 and one of 0.5 as 1.
  // A target in the eye would mean a focus distance of 0, and 1 takes its place.
  const struct {
    const char* what;
    void (*damage)(LYRI3DCamera& camera);
    float angle, focus;
  } cases[] = {{"wide", [](LYRI3DCamera& c) { c.SetViewAngle(120); }, 85, 4.2f},
               {"narrow", [](LYRI3DCamera& c) { c.SetViewAngle(0.5); }, 1, 4.2f},
               {"target in the eye", [](LYRI3DCamera& c) { c.SetTarget(c.GetOrigin()); }, 13.5f, 1},
               {"not a number",
                [](LYRI3DCamera& c) {
                  // The case before left 13.5 and 1 in the viewpoint. So 13.39 and 4.2 show that
                  // it takes the figures of a plain camera, neither keeping the old ones nor using
                  // this camera's angle of 13.5.
                  c.SetOrigin({NAN, 0, 0});
                },
                13.39f, 4.2f}};
  for (const auto& [what, damage, angle, focus] : cases) {
    const LYRI3DCamera_var camera = LYRNew<LYRFrm3DCamera>("c");
    camera->SetType(LYRCameraConic);
    camera->SetViewAngle(13.5);
    damage(*camera.Get());
    ApplyCameraToViewer(viewer, camera.Get());
    EXPECT_NEAR(viewpoint.GetAngle(), angle, 0.01) << what;
    EXPECT_NEAR(viewpoint.GetFocusDistance(), focus, 0.01) << what;
  }
}

}  // namespace
