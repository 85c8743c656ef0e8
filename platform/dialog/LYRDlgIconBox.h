#pragma once

#include "LYRDialog.h"

// Its children are buttons: one shows, an arrow opens them all.
class LYRDlgIconBox : public LYRDialog {
  LYR_CLASS(LYRDlgIconBox)
 public:
  LYRDlgIconBox(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  int GetSelect() const;                                   // from 0; -1: none, and the first visible button shows
  void SetSelect(int position, int notify);                // notify 1: sends IBoxSelect
  void SetSelect(const LYRString& childName, int notify);  // an unknown name changes nothing

  LYR_SENDS(IBoxSelect)  // the user has clicked a button, which has sent its own notification first

 private:
  friend class LYRDlgIconBoxFace;
  LYRWeak<LYRDialog> _selected;
};
