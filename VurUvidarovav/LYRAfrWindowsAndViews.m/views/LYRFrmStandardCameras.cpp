// The standard views of a viewer, as the settings orient them.
#include "LYR2DViewpoint.h"
#include "LYR3DViewer.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRCatalogs.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmEditor.h"
#include "LYRFrmWindow.h"
#include "LYRPathElement.h"
#include "LYRSettingRepository.h"

namespace {

constexpr double kDiagonal = 0.57735026918962576;  // 1 / sqrt(3)
// Settings store a direction as its index in this table, so the order must not change. 0 to 5 are
// the axes, each followed by its opposite; 6 to 13 are the eight diagonals.
constexpr LYRMathDirection kDirections[] = {{1, 0, 0},
                                            {-1, 0, 0},
                                            {0, 1, 0},
                                            {0, -1, 0},
                                            {0, 0, 1},
                                            {0, 0, -1},
                                            {-kDiagonal, -kDiagonal, -kDiagonal},
                                            {kDiagonal, -kDiagonal, -kDiagonal},
                                            {kDiagonal, -kDiagonal, kDiagonal},
                                            {-kDiagonal, -kDiagonal, kDiagonal},
                                            {-kDiagonal, kDiagonal, -kDiagonal},
                                            {kDiagonal, kDiagonal, -kDiagonal},
                                            {kDiagonal, kDiagonal, kDiagonal},
                                            {-kDiagonal, kDiagonal, kDiagonal}};

// The views in their order, by the header that applies them.
struct StandardView {
  const char* header;
  const char* otherwise;              // its name without a catalog
  const char *sight, *up;             // keys of the administrator's settings; up null: see LookOfAdministrator
  int sightAtFirst[2], upAtFirst[2];  // by world orientation: z or y up
};
// The row number is the view number for LookOf, whose array must keep the same order, and the
// order of the cameras in the list. The last two columns are indexes in kDirections: FrontView has
// {1, 5}, so by default it looks along -x with z up and along -z with y up.
constexpr StandardView kViews[] = {
    {"IsoView", "* iso", "Iso_Sight", nullptr, {6, 6}, {4, 2}},
    {"FrontView", "* front", "Front_Sight", "Front_Up", {1, 5}, {4, 2}},
    {"BackView", "* back", "Rear_Sight", "Rear_Up", {0, 4}, {4, 2}},
    {"LeftView", "* left", "Left_Sight", "Left_Up", {2, 0}, {4, 2}},
    {"RightView", "* right", "Right_Sight", "Right_Up", {3, 1}, {4, 2}},
    {"TopView", "* top", "Top_Sight", "Top_Up", {5, 3}, {1, 5}},
    {"BottomView", "* bottom", "Bottom_Sight", "Bottom_Up", {4, 2}, {0, 4}},
};

const LYRSettingRepository* ViewSettings() { return LYRSettingRepository::GetRepository("NamedViews"); }
const LYRSettingRepository* AdminSettings() { return LYRSettingRepository::GetRepository("LYRStandardViewSetting"); }

// A number outside the table counts as missing.
const LYRMathDirection& ReadDirection(const LYRSettingRepository* settings, const char* key, int otherwise) {
  // Null settings give the default as well. An index of 14 or -1 is replaced by otherwise, which
  // is not checked itself and must lie from 0 to 13. The result refers to the constant table, so
  // callers may keep the reference.
  const int index = settings ? settings->Get(key, otherwise) : otherwise;
  return kDirections[index >= 0 && index < int(std::size(kDirections)) ? index : otherwise];
}

struct Look {
  LYRMathDirection direction, zenith;
};

// sight points from the model towards the viewer of the front view, which therefore looks along
// -sight. With sight +x, right +y and up +z, the iso view looks along -(1, 1, 1) / sqrt(3), entry
// 6 of kDirections, and the top view along -z with -x upwards.
Look LookOf(int view, const LYRMathDirection& sight, const LYRMathDirection& right, const LYRMathDirection& up) {
  const Look looks[] = {
      {Normalized(-(sight + right + up)), up}, {-sight, up}, {sight, up}, {right, up}, {-right, up}, {-up, -sight}, {up, sight}};
  return looks[view];
}

Look LookOfAdministrator(int view, bool yUp) {
  const StandardView& row = kViews[view];
  const LYRSettingRepository* settings = AdminSettings();
  const LYRMathDirection& direction = ReadDirection(settings, row.sight, row.sightAtFirst[yUp]);
  if (row.up) return {direction, ReadDirection(settings, row.up, row.upAtFirst[yUp])};
  const LYRMathDirection up = Normalized(LYRMathDirection(
      settings->Get("Iso_Up_X", 0.0), settings->Get("Iso_Up_Y", yUp ? 1.0 : 0.0), settings->Get("Iso_Up_Z", yUp ? 0.0 : 1.0)));
  // The up direction need not be perpendicular to the sight, so the part along the sight is
  // removed. Looking along -(1, 1, 1) with up (0, 0, 1) gives the zenith (-1, -1, 2) / sqrt(6),
  // about (-0.41, -0.41, 0.82).
  return {direction, Normalized(Cross(Cross(direction, up), direction))};
}

LYRICamera_var MakeCamera(const LYRUnicodeString& name, const LYRMathPoint& origin, const Look& look) {
  const auto camera = LYRNew<LYRFrm3DCamera>(name, origin, look.direction, look.zenith);
  LYRIReframeCamera_var(camera)->SetReframe(1);
  return camera;
}

// The axes to which the standard views belong

LYRMathAxis AxisFromSettings() {
  double first[] = {1, 0, 0}, second[] = {0, 1, 0};
  // The administrator's FirstAxis decides for both axes; without it, the view settings are read
  // per coordinate, for example Y_FirstAxis with default 0 and Y_SecondAxis with default 1.
  if (AdminSettings()->IsPresent("FirstAxis", "double")) {
    AdminSettings()->ReadSetting("FirstAxis", first, 3);
    AdminSettings()->ReadSetting("SecondAxis", second, 3);
  } else {
    const char* const keys[] = {"X_", "Y_", "Z_"};
    for (int i = 0; i < 3; ++i) {
      first[i] = ViewSettings()->Get(LYRString(keys[i]) + "FirstAxis", first[i]);
      second[i] = ViewSettings()->Get(LYRString(keys[i]) + "SecondAxis", second[i]);
    }
  }
  const LYRMathDirection x(first[0], first[1], first[2]), y(second[0], second[1], second[2]);
  LYRMathAxis axis;
  axis.SetDirections(x, y, Cross(x, y));
  return axis;
}

// Takes the editor's current axis system, with its third axis recomputed from the other two, and
// carries it through the sites of the active object unless it is absolute already.
LYRMathAxis LocalAxis(LYRFrmEditor& editor) {
  LYRMathAxis axis = editor.GetCurrentLocalAxisSystem();
  LYRMathDirection first, second, third;
  axis.GetDirections(first, second, third);
  axis.SetDirections(first, second, Normalized(Cross(first, second)));
  LYRUnicodeString name;
  int isAbsolute = 0;
  editor.GetCurrentLocalAxisSystemInfo(name, isAbsolute);
  if (isAbsolute == 1) return axis;

  // The axis system is given in the axes of the active object.
  LYRMathTransformation place;
  bool moved = false;
  const LYRPathElement& path = editor.GetUIActiveObject();
  for (int i = 1; i <= path.GetSize(); ++i) {
    const LYRInPlace3DSite_var site = path[i];
    LYRMathTransformation own;
    if (!site || !LYRInPlaceSite_var(path[i]) || !LYRIUIActivate_var(path[i]) || FAILED(site->GetLocalTransfo(own, nullptr)))
      continue;
    // Each later site's transformation is multiplied on the right, so it acts before those of the
    // earlier ones: for sites A and B, place is A * B.
    place = place * own;
    moved = true;
  }
  return moved ? (place * LYRMathTransformation(LYRMathOIJK, axis)).MoveAxis(LYRMathOIJK) : LYRMathOIJK;
}

// The two settings count in opposite ways: in the view settings 0 means the local axes and 1 those
// from the settings, while the administrator's value, which wins if present, means local when it
// is not 0. Any other mode, or local without an editor, gives the absolute axes.
LYRMathAxis GetStandardViewAxis() {
  enum { Local, FromSettings };
  int mode = ViewSettings()->Get("UseLocalAxis", int(Local));
  if (AdminSettings()->IsPresent("UseLocalAxis", "int")) mode = AdminSettings()->Get("UseLocalAxis", 1) ? Local : FromSettings;
  if (mode == FromSettings) return AxisFromSettings();
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  LYRFrmEditor* editor = window ? window->GetEditor() : nullptr;
  return mode == Local && editor ? LocalAxis(*editor) : LYRMathOIJK;
}

}  // namespace

LYRUnicodeString LYRFrmGetStandardViewName(const LYRString& headerId) {
  for (const StandardView& view : kViews) {
    if (headerId != view.header) continue;
    LYRUnicodeString name = view.otherwise;
    LYRAfrGetHelpResource("LYRStandardNamedViews", headerId, "Title", name);
    LYRAfrFormatHelpText(name);
    return name;
  }
  return "";
}

LYRFrmCameraList CreateStandardCameraListFromSetting(int worldOrientation) {
  const bool yUp = worldOrientation == LYRVisYUp;
  // With y up the stored directions are not read: null settings make the defaults apply, with the
  // front view looking along -z, +x to the right and +y up.
  const LYRSettingRepository* settings = yUp ? nullptr : ViewSettings();
  const LYRMathDirection& sight = ReadDirection(settings, "FrontView_Sight", yUp ? 4 : 0);
  const LYRMathDirection& right = ReadDirection(settings, "FrontView_Right", yUp ? 0 : 2);
  const LYRMathDirection& up = ReadDirection(settings, "FrontView_Up", yUp ? 2 : 4);
  // This one key decides for all seven views; a missing one then falls back to its row in kViews.
  const bool byAdministrator = AdminSettings()->IsPresent("Iso_Sight", "int");
  LYRFrmCameraList cameras;
  for (int view = 0; view < int(std::size(kViews)); ++view) {
    const Look look = byAdministrator ? LookOfAdministrator(view, yUp) : LookOf(view, sight, right, up);
    cameras.Append(MakeCamera(LYRFrmGetStandardViewName(kViews[view].header), {}, look));
  }
  return cameras;
}

LYRFrmCameraList CreateStandardCameraList3DViewer(int worldOrientation) {
  // Maps the absolute axes to those of the standard views. The origins go through it as points,
  // while sight and zenith go through it as directions.
  const LYRMathTransformation place(LYRMathOIJK, GetStandardViewAxis());
  LYRFrmCameraList cameras;
  for (const LYRICamera_var& camera : CreateStandardCameraListFromSetting(worldOrientation)) {
    const LYRI3DCamera_var from = camera;
    const Look look = {Normalized(place.MoveDirection(from->GetDirection())), Normalized(place.MoveDirection(from->GetZenith()))};
    cameras.Append(MakeCamera(from->GetName(), place.MovePoint(from->GetOrigin()), look));
  }
  return cameras;
}

LYRFrmCameraList CreateStandardCameraList2DViewer() {
  // Each box gives left, right, bottom and top as fractions: top-left has x from 0 to 0.5 and y
  // from 0.5 to 1.
  constexpr struct {
    const char *name, *key;
    float box[4];
  } kParts[] = {{"* center", "View2D.Center", {0, 1, 0, 1}},
                {"* top-left", "View2D.TopLeft", {0, 0.5, 0.5, 1}},
                {"* top-right", "View2D.TopRight", {0.5, 1, 0.5, 1}},
                {"* bottom-left", "View2D.BottomLeft", {0, 0.5, 0, 0.5}},
                {"* bottom-right", "View2D.BottomRight", {0.5, 1, 0, 0.5}}};
  LYRFrmCameraList cameras;
  for (const auto& [name, key, box] : kParts) {
    const LYRUnicodeString title = LYRMsgCatalog::BuildMessage("LYRFrmViewManager", key);
    // The fallback names already carry the star; a title from the catalog gets it here.
    const auto camera = LYRNew<LYRFrm2DCamera>(title.IsEmpty() ? LYRUnicodeString(name) : "* " + title);
    const LYRIReframeCamera_var data = camera;
    data->SetReframe(1);
    data->Set2DBoundingBox(box[0], box[1], box[2], box[3]);
    cameras.Append(camera);
  }
  return cameras;
}

// Index 1 is the top-left entry of kParts, so a change of their order would change this view.
LYRFrmCameraList CreateStandardCameraListGraphViewer() { return {CreateStandardCameraList2DViewer()[1]}; }

LYRFrmCameraList CreateStandardCameraList(LYRViewer* viewer) {
  if (!viewer) return {};
  if (viewer->IsAKindOf("LYR2DViewer")) return CreateStandardCameraList2DViewer();
  if (!viewer->IsAKindOf("LYR3DViewer")) return {};
  // A 3D viewer can have a 2D main viewpoint; it then gets the single 2D view instead of the
  // seven.
  if (LYRSysDynamicCast<LYR2DViewpoint>(viewer->GetMainViewpoint())) return CreateStandardCameraListGraphViewer();
  return CreateStandardCameraList3DViewer(viewer->GetWorldOrientation());
}
