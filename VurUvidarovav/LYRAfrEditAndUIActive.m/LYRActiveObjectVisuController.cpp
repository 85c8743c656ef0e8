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

// Object models call their products so.
bool IsProduct(const LYRBaseUnknown* object) {
  constexpr const char* kKinds[] = {"RQMOccurrence", "ASMPRODUCT", "PCCMemRQMReference", "RQMRootOccurrence"};
  return std::any_of(std::begin(kKinds), std::end(kKinds), [object](const char* kind) { return object->IsAKindOf(kind); });
}

int FindProduct(const LYRPathElement& path) {
  int i = path.GetSize();
  while (i > 0 && !IsProduct(path[i])) --i;
  return i;
}

LYRRep* RepOf(LYRBaseUnknown* object) {
  const LYRI3DGeoVisu_var visu = object;
  return visu ? visu->GiveRep() : nullptr;
}

void SetOff(LYRBaseUnknown* object, LYRRep::Depth depth) {
  if (LYRRep* rep = RepOf(object)) rep->SetIn3DBackground(depth);
}

void ShiftLook(LYRBaseUnknown* object, int steps) {
  LYRRep* rep = RepOf(object);
  if (!rep) return;
  constexpr uint32_t kShift = 8, kMask = 15;
  LYRGraphicAttributeSet look;
  rep->GetGraphicAttributeSet(look);
  const int lightness = std::clamp(int(look.words[0] >> kShift & kMask) + steps, 0, int(kMask));
  look.words[0] = (look.words[0] & ~(kMask << kShift)) | uint32_t(lightness) << kShift;
  rep->SetGraphicAttributeSet(look);
}

}  // namespace

LYRActiveObjectVisuController::LYRActiveObjectVisuController(LYRFrmEditor* editorOrNull) : _editor(editorOrNull) {
  AddCallback(this, editorOrNull, LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED(),
              &LYRActiveObjectVisuController::OnUIActiveChangeCompleted);
}

void LYRActiveObjectVisuController::OnUIActiveChangeCompleted(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (!_editor) return;
  const LYRPathElement active = _editor.Get()->GetUIActiveObject();
  if (!_outermost) _outermost = active.GetSize();
  if (_former.GetLeaf() != active.GetLeaf()) {
    if (_former.GetSize() > _outermost) ShiftLook(_former.GetLeaf(), -1);
    if (active.GetSize() > _outermost) ShiftLook(active.GetLeaf(), 1);
  }
  _former = active;
  UpdateBackground();
  FollowModelOf(_setOff.GetLeaf());
}

void LYRActiveObjectVisuController::FollowModelOf(LYRBaseUnknown* objectOrNull) {
  if (_dispatcher) RemoveSubscriberCallbacks(this, _dispatcher.Get());
  const LYRIModelEvents_var events = objectOrNull;
  _dispatcher = events ? events->GetDispatcher() : nullptr;
  if (_dispatcher) {
    AddCallback(this, _dispatcher.Get(), _dispatcher->GetConnexion(), &LYRActiveObjectVisuController::OnModelEvent);
  }
}

// Its representation may be a new one.
void LYRActiveObjectVisuController::OnModelEvent(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  const LYRBaseUnknown* active = _editor ? _editor.Get()->GetUIActiveObject().GetLeaf() : nullptr;
  if (active && IsProduct(active) && LYRSysDynamicCast<LYRModify>(n)) UpdateBackground();
}

// What was set off before looks again like all around it. Products above the one in front are pale, and what is in them with
// them.
void LYRActiveObjectVisuController::UpdateBackground() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  std::vector<LYRFrmWindow*> windows;
  for (LYRFrmWindow* window :
       layout ? layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored) : LYRListPtrLYRFrmWindow()) {
    if (window->GetEditor() == _editor.Get() && window->GetViewer()) windows.push_back(window);
  }
  const bool lowlight =
      std::any_of(windows.begin(), windows.end(), [](LYRFrmWindow* window) { return window->IsLowlightModeOn(); });
  if (!lowlight && !_setOff.GetSize()) return;

  for (int i = 1; i <= _setOff.GetSize(); ++i) SetOff(_setOff[i], LYRRep::AsFather);
  _setOff = lowlight ? _editor.Get()->GetUIActiveObject() : LYRPathElement(nullptr);
  const int front = FindProduct(_setOff);
  for (int i = 1; i <= front; ++i) {
    if (IsProduct(_setOff[i])) SetOff(_setOff[i], i < front ? LYRRep::InBackground : LYRRep::InFront);
  }
  for (LYRFrmWindow* window : windows) {
    window->GetViewer()->GetSupport()->SetBackground3DViewMode(window->IsLowlightModeOn());
    window->GetViewer()->Draw();
  }
}
