#pragma once

#include "LYRAfrWrapperInterfaces.h"

// Widgets for entries of the top bar. They end with their wrapper. Call their functions with ->, as in (*combo)->ClearLine().
// Unless `parent` or `father` is an LYRDialog, the frame makes no widget, and calls do nothing.
// givenOrNull: an add-on's object, whose CreateWidget makes the widget instead.

class LYRAfrButtonWrapper : public LYRCommand {
  LYR_CLASS(LYRAfrButtonWrapper)
 public:
  LYRAfrButtonWrapper(LYRBaseUnknown* parent, const LYRString& name, const LYRIAfrButtonWrapper_var& givenOrNull = nullptr);
  LYRIAfrButtonWrapper* operator->() const { return _widget.Get(); }

 protected:
  ~LYRAfrButtonWrapper() override { _widget->DeleteWidget(); }

 private:
  const LYRIAfrButtonWrapper_var _widget;
};

class LYRAfrComboWrapper : public LYRCommand {
  LYR_CLASS(LYRAfrComboWrapper)
 public:
  LYRAfrComboWrapper(LYRBaseUnknown* parent, const LYRString& name, bool editable, bool icons,
                     const LYRIAfrComboWrapper_var& givenOrNull = nullptr);
  LYRIAfrComboWrapper* operator->() const { return _widget.Get(); }

 protected:
  ~LYRAfrComboWrapper() override { _widget->DeleteWidget(); }

 private:
  const LYRIAfrComboWrapper_var _widget;
};

// Places widgets side by side. Make each widget with GetOriginalGrid() as parent, then pass its GetWrappedButton() or
// GetWrappedCombo() to SetConstraints.
class LYRAfrGridWrapper : public LYRCommand {
  LYR_CLASS(LYRAfrGridWrapper)
 public:
  explicit LYRAfrGridWrapper(LYRCommand* father = nullptr, const LYRString& name = "");
  LYRIAfrGridWrapper* operator->() const { return _widget.Get(); }

 protected:
  ~LYRAfrGridWrapper() override { _widget->DeleteWidget(); }

 private:
  const LYRIAfrGridWrapper_var _widget;
};
