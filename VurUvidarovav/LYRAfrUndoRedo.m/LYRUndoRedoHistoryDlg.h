#pragma once

#include <functional>

#include "LYRDlgDialog.h"

class LYRDlgEditor;
class LYRDlgPushButton;
class LYRDlgSelectorList;

// The steps that can be undone and, beside them, those that can be redone, the next one first. Choosing one chooses all above it,
// too.
class LYRUndoRedoHistoryDlg : public LYRDlgDialog {
 public:
  LYRUndoRedoHistoryDlg(LYRDialog* parent, std::function<void()> onClose);  // onClose must hide the box
  void Refresh();                                                           // call it each time before the box shows

 private:
  struct Row;  // the texts and functions of one side
  struct Side {
    const Row* row;
    LYRDlgPushButton* button;
    LYRDlgSelectorList* steps;
  };
  static const Row kRows[2];

  void MakeSide(int column);
  static void Fill(const Side& side);
  void RefreshIfShown();

  // Refreshes the box when the program is idle, once for all changes of a click.
  void HistoryCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  void OnSelect(LYRCommand* list, LYRNotification* n, void* clientData);
  void OnActivate(LYRCommand* sender, LYRNotification* n, void* side);
  void OnFlush(LYRCommand* button, LYRNotification* n, void* clientData);
  void OnClose(LYRCommand* box, LYRNotification* n, void* clientData);

  const std::function<void()> _onClose;
  LYRDlgEditor* _document;
  Side _sides[2];
};
