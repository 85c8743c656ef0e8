/*
 * Marks in the viewers where an editor is working, by two independent means: a lighter look for
 * the entered object, and depths for the products on its path. The editor's event for a completed
 * change starts an update and picks the object whose model events are followed. Those events, and
 * the activation of one of the editor's windows, repeat the update. An update first takes back
 * what the former one applied, so _lighter, _lightness and _lowlightPath have to describe what is
 * applied at the moment.
 */
#include "LYRActiveObjectVisuController.h"

#include <algorithm>

#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRIGeoVisu.h"
#include "LYRModelEvents.h"
#include "LYRSupport.h"
#include "LYRViewer.h"

LYR_DEFINE_CLASS(LYRActiveObjectVisuController, LYREventSubscriber)

namespace {

// True for the classes that object models have for products.
bool IsProduct(const LYRBaseUnknown* object) {
  constexpr const char* kKinds[] = {"RQMOccurrence", "ASMPRODUCT", "PCCMemRQMReference", "RQMRootOccurrence"};
  return std::any_of(std::begin(kKinds), std::end(kKinds), [object](const char* kind) { return object->IsAKindOf(kind); });
}

// Paths count from 1, so 0 means that there is no product; the loop in ApplyLowlight then does
// nothing.
int FindProduct(const LYRPathElement& path) {
  int i = path.GetSize();
  while (i > 0 && !IsProduct(path[i])) --i;
  return i;
}

LYRRep* RepOf(LYRBaseUnknown* object) {
  const LYRI3DGeoVisu_var visu = object;
  return visu ? visu->GiveRep() : nullptr;
}

void SetDepth(LYRBaseUnknown* object, LYRRep::Depth depth) {
  if (LYRRep* rep = RepOf(object)) rep->SetIn3DBackground(depth);
}

constexpr uint32_t kLightnessShift = 8, kLightest = 15;

int GetLightness(LYRRep& rep) {
  LYRGraphicAttributeSet look;
  rep.GetGraphicAttributeSet(look);
  return int(look.words[0] >> kLightnessShift & kLightest);
}

// The set is read first so that the other attributes survive. The lightness must be 0 to 15, or it
// spills into bit 12 and above. With 4, a first word 0x325 is masked to 0x025 and becomes 0x425.
void SetLightness(LYRRep& rep, int lightness) {
  LYRGraphicAttributeSet look;
  rep.GetGraphicAttributeSet(look);
  look.words[0] = (look.words[0] & ~(kLightest << kLightnessShift)) | uint32_t(lightness) << kLightnessShift;
  rep.SetGraphicAttributeSet(look);
}

}  // namespace

LYRActiveObjectVisuController::LYRActiveObjectVisuController(LYRFrmEditor* editorOrNull) : _editor(editorOrNull) {
  AddCallback(this, editorOrNull, LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED(),
              &LYRActiveObjectVisuController::OnUIActiveChangeCompleted);
  AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmWindow::WINDOW_ACTIVATED(),
              &LYRActiveObjectVisuController::OnWindowActivated);
}

void LYRActiveObjectVisuController::OnUIActiveChangeCompleted(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (!_editor) return;
  const LYRPathElement& active = _editor.Get()->GetUIActiveObject();
  // Zero stands for "not known yet", so an empty path leaves it open. If the first path has 2
  // objects, one of length 3 gets its leaf followed and lightened, and a return to 2 ends that.
  if (!_outermost) _outermost = active.GetSize();
  UpdateLook();
  FollowModelOf(active.GetSize() > _outermost ? active.GetLeaf() : nullptr);
}

void LYRActiveObjectVisuController::FollowModelOf(LYRBaseUnknown* objectOrNull) {
  // The former object goes first: its events would otherwise still cause updates, and following
  // the same object again would subscribe twice.
  if (_dispatcher) RemoveSubscriberCallbacks(this, _dispatcher.Get());
  const LYRIModelEvents_var events = objectOrNull;
  _dispatcher = events ? events->GetDispatcher() : nullptr;
  if (_dispatcher) {
    AddCallback(this, _dispatcher.Get(), _dispatcher->GetConnexion(), &LYRActiveObjectVisuController::OnModelEvent);
  }
}

// The object may have a new representation.
void LYRActiveObjectVisuController::OnModelEvent(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  if (_editor && LYRSysDynamicCast<LYRModify>(n)) UpdateLook();
}

// The window may be a new one.
void LYRActiveObjectVisuController::OnWindowActivated(LYRCallbackEvent, void* window, LYRNotification*, void*, LYRCallback) {
  if (_editor && _lowlightPath.GetSize() && static_cast<LYRFrmWindow*>(window)->GetEditor() == _editor.Get()) UpdateLook();
}

void LYRActiveObjectVisuController::UpdateLook() {
  const LYRPathElement active = _editor.Get()->GetUIActiveObject();
  MakeLighter(active);

  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  std::vector<LYRFrmWindow*> windows;
  for (LYRFrmWindow* window :
       layout ? layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored) : LYRListPtrLYRFrmWindow()) {
    if (window->GetEditor() == _editor.Get() && window->GetViewer()) windows.push_back(window);
  }
  const bool lowlight =
      std::any_of(windows.begin(), windows.end(), [](LYRFrmWindow* window) { return window->IsLowlightModeOn(); });
  // If the mode has just been switched off, _lowlightPath still holds a path. The code then goes
  // on with an empty one, which restores the depths.
  if (!lowlight && !_lowlightPath.GetSize()) return;
  ApplyLowlight(lowlight ? active : LYRPathElement(nullptr));
  for (LYRFrmWindow* window : windows) {
    window->GetViewer()->GetSupport()->SetBackground3DViewMode(window->IsLowlightModeOn());
    window->GetViewer()->Draw();
  }
}

// An object that was deleted and restored meanwhile has its own lightness again: then nothing is taken back.
void LYRActiveObjectVisuController::MakeLighter(const LYRPathElement& path) {
  LYRRep* const former = RepOf(_lighter.Get());
  // An object entered with lightness 4 was set to 5 and 5 was remembered; finding 5 here gives 4
  // back.
  if (former && GetLightness(*former) == _lightness) SetLightness(*former, _lightness - 1);
  _lighter = nullptr;
  LYRRep* const entered = path.GetSize() > _outermost ? RepOf(path.GetLeaf()) : nullptr;
  // At 15 the object is not remembered, so no step is taken back later that was never given.
  if (!entered || GetLightness(*entered) == int(kLightest)) return;
  _lighter = path.GetLeaf();
  _lightness = GetLightness(*entered) + 1;
  SetLightness(*entered, _lightness);
}

// Objects of the former path look like those around them again. Then the last product of the path is in front, and the
// products above it are pale, with all that they contain.
void LYRActiveObjectVisuController::ApplyLowlight(const LYRPathElement& path) {
  // This must come before _lowlightPath is replaced, for it is the only record of the objects
  // whose depth was set.
  for (int i = 1; i <= _lowlightPath.GetSize(); ++i) SetDepth(_lowlightPath[i], LYRRep::AsFather);
  _lowlightPath = path;
  const int front = FindProduct(path);
  // For a path of product, product, part and sketch, front is 2: the first product goes to the
  // background, the second in front, and the part and the sketch are not touched.
  for (int i = 1; i <= front; ++i) {
    if (IsProduct(path[i])) SetDepth(path[i], i < front ? LYRRep::InBackground : LYRRep::InFront);
  }
}
