// The commands behind the selection traps. Each runs beside the selection command for one trap, which may begin above an object.
// It sets how the viewer catches objects; its end brings back what was set before.
#include "LYRCommand.h"
#include "LYRViewer.h"
#include "LYRVizViewer.h"

namespace {

// The constructor saves three settings of the background indicator and replaces them, and
// LogicalDeath puts them back. In between the command only waits for the end of the trap.
class LYRTrapCmd : public LYRCommand {
  LYR_CLASS(LYRTrapCmd)
 public:
  LYRTrapCmd(const char* name, int pickingStyle, int trapStyle) : LYRCommand(nullptr, name) {
    LYRViewer* viewer = LYRViewer::GetCurrentViewer();
    // _indicator stays null on this path, which tells LogicalDeath that nothing was changed.
    if (!viewer) RequestDelayedDestruction();
    if (!viewer) return;
    _indicator = viewer->GetVizViewer()->GetBackgroundIndicator();
    // All three have to be read before Set, which overwrites them.
    _formerPickingStyle = _indicator->GetMultiSelBehavior();
    _formerTrapStyle = _indicator->GetTrapStyle();
    _beganAboveObjects = _indicator->BeginsAboveObjects();
    Set(pickingStyle, trapStyle, true);
    AddCallback(this, _indicator.Get(), LYRBackgroundIndicator::TRAP_ENDED(), &LYRTrapCmd::OnTrapEnded);
  }
  int LogicalDeath() override {
    // Uses the indicator kept since the start, not that of the current viewer, which may be
    // another one by now.
    if (_indicator) Set(_formerPickingStyle, _formerTrapStyle, _beganAboveObjects);
    // Cleared so that a second call cannot overwrite settings made after this command.
    _indicator = nullptr;
    return LYRCommand::LogicalDeath();
  }

 private:
  void Set(int pickingStyle, int trapStyle, bool aboveObjects) {
    _indicator->SetMultiSelBehavior(pickingStyle);
    _indicator->SetTrapStyle(trapStyle);
    _indicator->SetBeginsAboveObjects(aboveObjects);
  }
  void OnTrapEnded(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { RequestDelayedDestruction(); }

  LYRHandle<LYRBackgroundIndicator> _indicator;
  int _formerPickingStyle = 0, _formerTrapStyle = 0;
  bool _beganAboveObjects = false;
};
LYR_DEFINE_CLASS(LYRTrapCmd, LYRCommand)

enum PickingStyle { Inside = 1, Touching = 2, Outside = 3, NotInside = 4, InsideOrTouching = 9 };
// These numbers go unchanged to SetTrapStyle, and those of PickingStyle to SetMultiSelBehavior, so
// they must stay as the indicator understands them.
enum TrapStyle { Rectangle = 1, Polygon = 2, FreeHand = 3 };

// Makes a class that differs from LYRTrapCmd only in its name and two numbers: LYRPolygonSelect,
// for instance, passes 1 for Inside and 2 for Polygon.
#define LYR_TRAP_COMMAND(X, pickingStyle, trapStyle)          \
  class X : public LYRTrapCmd {                               \
    LYR_CLASS(X)                                              \
   public:                                                    \
    X() : LYRTrapCmd(ClassName(), pickingStyle, trapStyle) {} \
  };                                                          \
  LYR_DEFINE_CLASS(X, LYRTrapCmd)                             \
  LYR_CREATOR(X)
// The rectangle comes with each of the five picking styles, the polygon and the free line with
// Inside alone.
LYR_TRAP_COMMAND(LYRTrapSelect, Inside, Rectangle)
LYR_TRAP_COMMAND(LYRTrapSelectIntersect, Touching, Rectangle)
LYR_TRAP_COMMAND(LYRPolygonSelect, Inside, Polygon)
LYR_TRAP_COMMAND(LYRLassoSelect, Inside, FreeHand)
LYR_TRAP_COMMAND(LYRTrapSelectOutside, Outside, Rectangle)
LYR_TRAP_COMMAND(LYRTrapSelectNoInside, NotInside, Rectangle)
LYR_TRAP_COMMAND(LYRTrapSelectInsideDual, InsideOrTouching, Rectangle)

}  // namespace
