// A selection trap is a shape that the user draws around objects. How it is drawn and what it catches is a mode; each mode has a
// header of its own, and one of them is on. While the switch LYRTrapOnGeometryHeader is on, traps may begin above an object, too.
#pragma once

#include "LYRCheckHeader.h"

struct LYRTrapMode {
  LYRString command;            // ID of the header that starts traps above objects
  int pickingStyle, trapStyle;  // given to SetMultiSelBehavior and SetTrapStyle of LYRBackgroundIndicator
  unsigned char onGeometry;     // 1: its traps may begin above an object without the switch

  static const LYRTrapMode* Of(LYRCommandHeader* headerOrNull);  // null: the header does not stand for a mode
};

// A mode that the header switches on and off itself.
class LYRTrapSelectionHeader : public LYRCheckHeader {
  LYR_HEADER_KIND(LYRTrapSelectionHeader, LYRCheckHeader)
 public:
  LYRTrapSelectionHeader(const LYRString& id, const LYRString& trapCommand, int pickingStyle, int trapStyle,
                         unsigned char onGeometry);
  const LYRTrapMode& GetMode() const { return _mode; }
  void SetChecked() override;
  void SetUnChecked() override;

 private:
  LYRTrapMode _mode;
};

// A mode that a command switches on and off: LYRTrapSelectionCmd. Used instead of LYRTrapSelectionHeader when the level
// "LYRSYPProject_AFR_APPOPTIONS_CID" is set.
class LYRTrapSelectionCommandHeader : public LYRCommandHeader {
  LYR_CLASS(LYRTrapSelectionCommandHeader)
 public:
  LYRTrapSelectionCommandHeader(const LYRString& id, const LYRString& trapCommand, int pickingStyle, int trapStyle,
                                unsigned char onGeometry);
  LYRCommandHeader* Clone() override { return new LYRTrapSelectionCommandHeader(*this); }
  LYRString GetResourceFile(int level) override;
  using LYRCommandHeader::GetResourceFile;
  const LYRTrapMode& GetMode() const { return _mode; }

 private:
  LYRTrapMode _mode;
};

class LYRTrapOnGeometryHeader : public LYRCheckHeader {
  LYR_CLASS(LYRTrapOnGeometryHeader)
 public:
  explicit LYRTrapOnGeometryHeader(const LYRString& id);
  LYRCommandHeader* Clone() override { return new LYRTrapOnGeometryHeader(*this); }
  LYRString GetResourceFile(int level) override;
  using LYRCheckHeader::GetResourceFile;
  void SetChecked() override;  // a click switches it on for one trap, a double click until it is switched off
  void SetUnChecked() override;
};

// Keeps one mode on, and tells the viewer. Each editor has one, found by the ID "TrapSelectionManager".
class LYRTrapSelectionManagerHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRTrapSelectionManagerHeader, LYRCommandHeader)
 public:
  explicit LYRTrapSelectionManagerHeader(const LYRString& id);
  static LYRTrapSelectionManagerHeader* Get();  // in the current table, or null

  long AddTrapHeader(const LYRString& id);                          // call it for each mode; E_FAIL: it is there already
  long SetDefaultTrapHeader(const LYRString& id);                   // this mode is on when no other is; always S_OK
  void SetRepeatTrapOnGeometry(unsigned char on) { _repeat = on; }  // 1: the switch stays on when its trap ends

  void SetTrapChecked(const LYRString& id);  // a mode calls it when it is switched on. To switch one on, start its header
  void SetTrapUnchecked(const LYRString& id);
  void StartTrapOnGeometry();  // the user can draw a trap that begins above an object, in the mode that is on
  void StopTrapOnGeometry();
  void LetClicksSelect();               // the user has pressed Select: switches off a mode with onGeometry 1
  void TrapSelectionBecomeAvailable();  // all modes
  void TrapSelectionBecomeUnavailable();

 protected:
  LYRTrapSelectionManagerHeader(const LYRTrapSelectionManagerHeader& source);

 private:
  void Subscribe();
  template <class F>
  void ForEachMode(F visit);
  LYRCommandHeader* GetModeThatIsOn();
  void ShowInViewer();
  void StartAgain();  // the trap above objects, when the mode or the switch wants one
  void TrapEndedCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  void ContextCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  LYRListValLYRString _modes;
  LYRString _default, _trapHeader;  // IDs: of the default mode, and of the header that started _trap
  LYRString _beingChecked;          // the mode that is about to be on
  LYRWeak<LYRCommand> _trap;        // above objects
  int _checkedCount = 0;
  bool _repeat = false;
  bool _restoringDefault = false;
};
