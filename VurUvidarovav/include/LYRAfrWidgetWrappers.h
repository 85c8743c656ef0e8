#pragma once

#include "LYRAfrWrapperInterfaces.h"

// Widgets of the top bar's entries. Each has an object that makes its widget, and asks it; the calls are those of the widget. An
// add-on may give that object: an element of a view of its own.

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

class LYRAfrGridWrapper : public LYRCommand {  // in which the other two stand side by side
  LYR_CLASS(LYRAfrGridWrapper)
 public:
  explicit LYRAfrGridWrapper(LYRCommand* father = nullptr, const LYRString& name = "");
  LYRIAfrGridWrapper* operator->() const { return _widget.Get(); }

 protected:
  ~LYRAfrGridWrapper() override { _widget->DeleteWidget(); }

 private:
  const LYRIAfrGridWrapper_var _widget;
};
