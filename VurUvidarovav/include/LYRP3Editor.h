#pragma once

#include <vector>

#include "LYRCommandSelector.h"

class LYRFrmEditor;

// The selector of the P3 commands: see LYRP3Editor.
class LYRCommandSelectorP3 : public LYRCommandSelector {
  LYR_CLASS(LYRCommandSelectorP3)
 public:
  using LYRCommandSelector::LYRCommandSelector;

  LYR_EVENT(P3CommandActivated)
  LYR_EVENT(P3CommandCanceled)
  LYR_EVENT(P3CommandsEnabled)
  LYR_EVENT(P3CommandsDisabled)

  int SelectorReceiveNotification(LYRCommand* sender, LYRNotification* n) override;
  // The P3 command that gets clicks and focus. During P3CommandCanceled the one that has ended.
  LYRCommand* GetCurrentCommand() const { return _current ? _current.Get() : GetActivatedCommand(); }
  void TellFather(int message);  // called by LYRP3Editor

 private:
  int ReceiveOther(LYRCommand* senderOrNull, LYRNotification* n);

  LYRWeak<LYRCommand> _current;  // the command of the last P3CommandActivated or P3CommandCanceled; null once it is destroyed
  bool _handsOn = false;         // ReceiveOther is passing on a notification, which the current command may send back
};

// An ordinary selector below LYRCommandSelectorP3, for add-ons. Call GetActivatedCommand to get the command that runs:
// GetCurrentCommand can answer null although one runs.
class LYRCommandSelectorTOM : public LYRCommandSelector {
  LYR_CLASS(LYRCommandSelectorTOM)
 public:
  using LYRCommandSelector::LYRCommandSelector;
  int SelectorReceiveNotification(LYRCommand* sender, LYRNotification* n) override;
  LYRCommand* GetCurrentCommand() const { return _current.Get(); }

 private:
  LYRWeak<LYRCommand> _current;
};

// The P3 commands of an editor: those whose father is GetP3CommandSelector. A new P3 command suspends the one before, even if the
// new one is exclusive. Ordinary commands of the editor interrupt a P3 command without calling its Desactivate or Cancel.
//
// An exclusive ordinary command disables the P3 commands until GrabFocus or the next P3 command. While they are disabled, the
// editor's default command is "LYRP3DefaultCmd": your add-on has to make that header. Get the LYRP3Editor from
// LYRFrmEditor::GetP3Editor.
class LYRP3Editor : public LYREventSubscriber {
  LYR_CLASS(LYRP3Editor)
 public:
  explicit LYRP3Editor(LYRFrmEditor* editor);

  LYR_EVENT(DestroyP3Commands)  // none is left, or the editor closes
  LYR_EVENT(DisableP3Commands)
  LYR_EVENT(EnableP3Commands)

  // Sent by add-ons only
  LYR_EVENT(P3BeginTransaction)
  LYR_EVENT(P3Commit)
  LYR_EVENT(P3DeclineTransaction)
  LYR_EVENT(P3DoTransaction)
  LYR_EVENT(P3EndTransaction)
  LYR_EVENT(P3Redo)
  LYR_EVENT(P3RequestTransaction)
  LYR_EVENT(P3Undo)
  LYR_EVENT(P3Update)
  LYR_EVENT(P3UpdateUI)

  LYRCommandSelectorP3* GetP3CommandSelector() const { return _p3Selector.Get(); }
  LYRCommandSelectorTOM* GetTOMCommandSelector() const { return _tomSelector.Get(); }
  void GrabFocus();  // P3 commands take over from the editor's current command
  void Close();      // called by the editor when it closes

 protected:
  ~LYRP3Editor() override;

 private:
  void NoMoreCommandsCB(LYRCallbackEvent event, void* selector, LYRNotification* n, void* clientData, LYRCallback id);
  void ActivatedCB(LYRCallbackEvent event, void* selector, LYRNotification* n, void* clientData, LYRCallback id);
  void CanceledCB(LYRCallbackEvent event, void* selector, LYRNotification* n, void* clientData, LYRCallback id);
  void DisabledCB(LYRCallbackEvent event, void* selector, LYRNotification* n, void* clientData, LYRCallback id);
  void EnabledCB(LYRCallbackEvent event, void* selector, LYRNotification* n, void* clientData, LYRCallback id);
  void UIActiveChangedCB(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
  void ActivateFirst();
  void ReplaceDefaultCommand();

  LYRWeak<LYRFrmEditor> _editor;
  LYRWeak<LYRCommandSelectorP3> _p3Selector;
  LYRWeak<LYRCommandSelectorTOM> _tomSelector;
  std::vector<LYRWeak<LYRCommand>> _commands;  // P3 commands that were activated and have not ended; the oldest first
  LYRString _defaultCommand;                   // the editor's own default command, while LYRP3DefaultCmd stands in its place
  LYRCallback _uiActiveChanged = 0;
};
