#pragma once

#include "LYRAfrWrapperInterfaces.h"

// Widgets of the top bar's entries. Each owns the object that makes its widget, and asks it; the calls are those of the widget.

class LYRAfrButtonWrapper : public LYRCommand {
  LYR_CLASS(LYRAfrButtonWrapper)
 public:
  LYRAfrButtonWrapper(LYRBaseUnknown* parent, const LYRString& name, LYRDlgStyle style = 0);
  LYRIAfrButtonWrapper* operator->() const { return _widget.Get(); }

 protected:
  ~LYRAfrButtonWrapper() override { _widget->DeleteWidget(); }

 private:
  const LYRIAfrButtonWrapper_var _widget;
};

class LYRAfrComboWrapper : public LYRCommand {
  LYR_CLASS(LYRAfrComboWrapper)
 public:
  LYRAfrComboWrapper(LYRBaseUnknown* parent, const LYRString& name, bool editable, bool icons, LYRDlgStyle style = 0);
  LYRIAfrComboWrapper* operator->() const { return _widget.Get(); }

 protected:
  ~LYRAfrComboWrapper() override { _widget->DeleteWidget(); }

 private:
  const LYRIAfrComboWrapper_var _widget;
};
