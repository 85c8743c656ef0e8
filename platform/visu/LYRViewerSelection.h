#pragma once

#include <vector>

#include "LYRDeviceEvent.h"
#include "LYRMath.h"
#include "LYRPathElement.h"
#include "LYRSO.h"

class LYRBackgroundIndicator;
class LYRCommand;
class LYRVizScene;
struct LYRViewerInside;

// Tells the running command what the user points at: a click, another object under the pointer, a trap, a right click.
class LYRViewerSelection {
 public:
  struct Pick {
    LYRHandle<LYRPathElement> path;     // empty over an empty place
    LYRWeak<LYRCommand> command;        // with which the object was attached
    LYRHandle<LYRViewpoint> viewpoint;  // in which it shows; over an empty place the main one
  };
  struct Spot {
    double x, y;
  };

  explicit LYRViewerSelection(LYRViewerInside& inside);
  ~LYRViewerSelection();

  bool active = true, picks = false, preselects = false;
  const LYRHandle<LYRBackgroundIndicator> indicator;

  void Press(int x, int y, int button, int clickCount, int modifiers);
  void Move(int x, int y, int modifiers);
  void Release(int button);
  void Leave();
  void Key(int modifiers);
  void OpenMenuByKey();  // that of what is selected, else that of an empty place
  bool Abandon();        // the trap that is being drawn; false: none

  Pick GetUnder(int x, int y) const;
  std::vector<LYRMathPoint> GetFaceUnder(int x, int y) const;  // its corners, in the world
  LYRDeviceEvent* GetLastEvent() const { return _last.Get(); }
  Spot GetPointer() const { return {double(_x), double(_y)}; }
  const std::vector<Spot>& GetTrap() const { return _trap; }  // the corners of the one that is being drawn
  LYRSO* GetCaught() const { return _caught.Get(); }          // by the last trap

 private:
  template <class N>
  LYRHandle<N> Send(const Pick& pick);  // a selection notification with the last event
  Pick Note(int x, int y, int button, int clickCount, int modifiers);
  Pick FindSelected();
  void Preselect(const Pick& pick);
  void PreselectNothing();
  void AbandonOldPolygon();
  bool IsFar() const;         // the pointer from there: a drag, no click
  bool CanBeginTrap() const;  // where the button went down
  void Click(bool right);
  void TurnView(int x, int y);
  void Draw(int x, int y);
  void Catch(bool last);

  LYRViewerInside& _inside;
  LYRHandle<LYRDeviceEvent> _last;
  LYRHandle<LYRPathElement> _under;  // what was announced last as preselected
  LYRHandle<LYRSO> _caught;
  std::vector<Spot> _trap;
  int _x = 0, _y = 0;

  int _button = 0;  // held now
  int _startX = 0, _startY = 0;
  Pick _pressed;  // where it went down
};

// The objects of a scene that a trap catches, by the picking style of the indicator.
std::vector<int> LYRCatchNodes(const LYRVizScene& scene, const std::vector<LYRViewerSelection::Spot>& trap, int pickingStyle);
