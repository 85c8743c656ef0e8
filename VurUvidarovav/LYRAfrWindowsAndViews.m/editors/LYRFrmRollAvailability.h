#pragma once

#include <vector>

#include "LYRRollAvailability.h"

class LYRCommand;
class LYRFrmEditor;

// Models may roll back while no editor is busy. An editor is busy unless its default command runs, and while an object is stacked
// on it.
class LYRFrmRollAvailability : public LYRRollAvailability {
  LYR_CLASS(LYRFrmRollAvailability)
 public:
  static LYRFrmRollAvailability* GetInstance();  // null when somebody has put another one in its place

  bool IsAvailable() override { return _busyEditors == 0; }
  bool IsBusy(const LYRFrmEditor* editor);
  void AddEditor(LYRFrmEditor* editor);  // busy at first
  void RemoveEditor(LYRFrmEditor* editor);
  void SetRunningCommand(LYRFrmEditor* editor, LYRCommand* defaultCommandOrNull);

 private:
  struct Record {
    LYRFrmEditor* editor;
    int busy;
    LYRWeak<LYRCommand> defaultCommand;
  };
  Record* Find(const void* editor);
  void Busier(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* editor, LYRCallback id);
  void LessBusy(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* editor, LYRCallback id);
  void EditorIdle();

  std::vector<Record> _records;
  int _busyEditors = 0;
};
