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

// Tells the running command about clicks, right clicks, another object under the pointer, and traps drawn around objects.
class LYRViewerSelection {
 public:
  struct Pick {
    LYRHandle<LYRPathElement> path;     // null over an empty place
    LYRWeak<LYRCommand> command;        // the one that LYRVisManager::AttachTo was given for the object
    LYRHandle<LYRViewpoint> viewpoint;  // shows the object; over an empty place the main one
  };
  struct Spot {
    double x, y;
  };

  explicit LYRViewerSelection(LYRViewerInside& inside);
  ~LYRViewerSelection();

  bool active = true, picks = false, preselects = false;  // LYRViewer::SetActivity, SetPickEditor, SetPreselectModeOn
  const LYRHandle<LYRBackgroundIndicator> indicator;

  void Press(int x, int y, int button, int clickCount, int modifiers);
  void Move(int x, int y, int modifiers);
  void Release(int button);
  void Leave();
  void Key(int modifiers);
  void OpenMenuByKey();  // the contextual menu of the first selected object; without one, that of an empty place
  bool Abandon();        // drops the trap that is being drawn; false: there is none

  Pick GetUnder(int x, int y) const;
  std::vector<LYRMathPoint> GetFaceUnder(int x, int y) const;  // see LYR3DViewer::GetFaceUnder
  LYRDeviceEvent* GetLastEvent() const { return _last.Get(); }
  Spot GetPointer() const { return {double(_x), double(_y)}; }
  const std::vector<Spot>& GetTrap() const { return _trap; }  // corners of the trap that is being drawn
  LYRSO* GetCaught() const { return _caught.Get(); }          // the paths that the last trap caught

 private:
  template <class N>
  LYRHandle<N> Send(const Pick& pick);  // sends a new N to pick.command, or else to the viewer's father
  Pick Note(int x, int y, int button, int clickCount, int modifiers);
  Pick FindSelected();
  void Preselect(const Pick& pick);
  void PreselectNothing();
  void AbandonOldPolygon();
  bool IsDrag() const;        // the pointer is too far from where the button went down for a click
  bool CanBeginTrap() const;  // a trap may begin where the button went down
  void Click(bool right);
  void TurnView(int x, int y);
  void Draw(int x, int y);
  void Catch(bool last);  // last false: the user goes on drawing the trap

  LYRViewerInside& _inside;
  LYRHandle<LYRDeviceEvent> _last;
  LYRHandle<LYRPathElement> _under;  // null, or the object that was preselected last
  LYRHandle<LYRSO> _caught;
  std::vector<Spot> _trap;
  int _x = 0, _y = 0;

  int _button = 0;      // held now
  int _clickCount = 0;  // of its press: a double click stays one when the mouse slips
  int _startX = 0, _startY = 0;
  Pick _pressed;  // what lay under the pointer when the button went down
};

// What a trap catches, as indices in LYRVizTree::nodes. Its corners are in pixels of the scene. pickingStyle is one of
// LYRBackgroundIndicator::GetMultiSelBehavior; for 9 give 1 or 2, by the direction in which the user drew.
std::vector<int> LYRCatchNodes(const LYRVizScene& scene, const std::vector<LYRViewerSelection::Spot>& trap, int pickingStyle);
