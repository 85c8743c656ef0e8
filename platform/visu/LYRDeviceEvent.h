#pragma once

#include "LYRBase.h"

class LYRPathElement;
class LYRViewpoint;

// What the user did in a viewer. The mouse makes an LYRMouseEvent, a key a plain LYRDeviceEvent. Viewers send neither of them:
// take them from LYRPicked or LYRViewer::GetLastDeviceEvent.
class LYRDeviceEvent : public LYRNotification {
  LYR_CLASS(LYRDeviceEvent)
 public:
  explicit LYRDeviceEvent(int modifiers = 0) : _modifiers(modifiers) {}
  int GetModifiers() const { return _modifiers; }  // 0x1 add to the selection (Control), 0x4 Shift, 0x20 Alt

 private:
  int _modifiers;
};

class LYRViewerEvent : public LYRDeviceEvent {
  LYR_CLASS(LYRViewerEvent)
 public:
  explicit LYRViewerEvent(int modifiers = 0, LYRPathElement* under = nullptr, LYRViewpoint* viewpoint = nullptr);
  ~LYRViewerEvent() override;
  LYRPathElement* GetPickPathUnder() const;  // null over an empty place
  LYRViewpoint* GetViewpoint() const;

 private:
  LYRHandle<LYRPathElement> _under;
  LYRHandle<LYRViewpoint> _viewpoint;
};

class LYRMouseEvent : public LYRViewerEvent {
  LYR_CLASS(LYRMouseEvent)
 public:
  LYRMouseEvent(int x, int y, int button, int clickCount, int modifiers, LYRPathElement* under, LYRViewpoint* viewpoint);
  void GetPosition(int& x, int& y) const;
  int GetButton() const { return _button; }          // 0 none, 1 left, 2 middle, 3 right
  int GetClickCount() const { return _clickCount; }  // 0: no button; 2: the second click of a double click; else 1

 private:
  int _x, _y, _button, _clickCount;
};

class LYRVisContextualManager : public LYRBaseUnknown {
  LYR_CLASS(LYRVisContextualManager)
 public:
  static LYRVisContextualManager* GetContextualManager();
  // The object on which the user has opened a viewer's contextual menu. Null: on an empty place, or he has clicked since.
  LYRHandle<LYRPathElement> GetSelection() const;
};
