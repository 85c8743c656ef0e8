#pragma once
#include "LYRDlgDialog.h"

class LYRDlgCheckButton;
class LYRDlgEditor;
class LYRDlgMultiList;
class LYRDlgPushButton;
class LYRDlgShortcut;
class LYRWorkbench;

// The box in which users choose their favourite workbenches, hide others, and make some of their own.
class LYRWorkbenchesBox : public LYRDlgDialog {
  LYR_CLASS(LYRWorkbenchesBox)
 public:
  static void Open(LYRDialog* parent);  // or brings the open box to the front
  const char* GetResourceFilename(int level) override;

 private:
  struct Row {
    LYRString name;  // empty: hidden when the program started, so only its title is known
    LYRUnicodeString title;
  };
  explicit LYRWorkbenchesBox(LYRDialog* parent);
  void MakeList();
  void MakeChoices();
  void MakeOwn();
  void Fill(const LYRUnicodeString& selected);
  void ShowSelected();
  const Row* GetSelected() const;
  LYRWorkbench* GetWorkbench() const;  // of the selected row, or null
  void Move(int step);

  void OnSelect(LYRCommand*, LYRNotification*, void*) { ShowSelected(); }
  void OnFavourite(LYRCommand*, LYRNotification*, void*);
  void OnUp(LYRCommand*, LYRNotification*, void*) { Move(-1); }
  void OnDown(LYRCommand*, LYRNotification*, void*) { Move(1); }
  void OnShown(LYRCommand*, LYRNotification*, void*);
  void OnKeys(LYRCommand*, LYRNotification*, void*);
  void OnRemoveKeys(LYRCommand*, LYRNotification*, void*);
  void OnTitle(LYRCommand*, LYRNotification*, void*) { ShowSelected(); }
  void OnNew(LYRCommand*, LYRNotification*, void*);
  void OnDelete(LYRCommand*, LYRNotification*, void*);
  void OnClose(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  static inline LYRWeak<LYRWorkbenchesBox> box;
  std::vector<Row> _rows;
  LYRDlgMultiList* _list;
  LYRDlgCheckButton *_favourite, *_shown;
  LYRDlgPushButton *_up, *_down, *_removeKeys, *_new, *_delete;
  LYRDlgShortcut* _keys;
  LYRDlgEditor* _title;
};
