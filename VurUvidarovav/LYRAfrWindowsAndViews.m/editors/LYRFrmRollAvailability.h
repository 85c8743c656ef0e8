#pragma once

#include <vector>

#include "LYRRollAvailability.h"

class LYRCommand;
class LYRFrmEditor;

// Models may roll back only while no editor is busy. An editor is busy while an object is stacked in it
// (LYRActiveObject::StackObject), or while neither its default command nor its repeated one is active.
class LYRFrmRollAvailability : public LYRRollAvailability {
  LYR_CLASS(LYRFrmRollAvailability)
 public:
  static LYRFrmRollAvailability* GetInstance();  // null when an add-on has installed a class of its own

  bool IsAvailable() override { return _busyEditors == 0; }
  bool IsBusy(const LYRFrmEditor* editor);
  void AddEditor(LYRFrmEditor* editor);  // the editor is busy until its default or repeated command becomes active
  void RemoveEditor(LYRFrmEditor* editor);
  // Call it when the editor has made its default or repeated command, but before that becomes active: else the editor stays busy.
  // Null: the command could not be made.
  void SetRunningCommand(LYRFrmEditor* editor, LYRCommand* defaultCommandOrNull);

 private:
  struct Record {
    LYRFrmEditor* editor;
    int busy;  // how many reasons there are; 0: not busy
    LYRWeak<LYRCommand> defaultCommand;
  };
  Record* Find(const void* editor);
  void Busier(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* editor, LYRCallback id);
  void LessBusy(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* editor, LYRCallback id);
  void EditorIdle();

  std::vector<Record> _records;
  int _busyEditors = 0;
};
