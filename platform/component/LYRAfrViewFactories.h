#pragma once
#include "LYRBase.h"

class LYRAfrModelBase;
class LYRAfrModelView;
class LYRAfrSeparatorView;
class LYRAfrStarterView;

// Factories of views. Each is an extension of the representation types that it serves:
//   LYR_DEFINE_EXTENSION(MyButtons, LYRIAfrStarterViewFactory, "MyButton")
//   LYR_ADAPTER(LYRIAfrStarterViewFactory, MyButtons)
// CreateView makes a view, calls its SetElement(element) and answers it; the caller sets the father and calls InitWidget.
// An element whose type has no factory gets no view, without an error.
class LYRIAfrStarterViewFactory : public LYRBaseUnknown {
 public:
  virtual LYRAfrStarterView* CreateView(LYRAfrModelBase* element) = 0;
};
class LYRIAfrSeparatorViewFactory : public LYRBaseUnknown {
 public:
  virtual LYRAfrSeparatorView* CreateView(LYRAfrModelBase* element) = 0;
};
class LYRIAfrContainerViewFactory : public LYRBaseUnknown {
 public:
  virtual LYRAfrModelView* CreateView(LYRAfrModelBase* element) = 0;  // for entries of menus and bars: an LYRAfrContainerView
};
LYR_INTERFACE(LYRIAfrStarterViewFactory)
LYR_INTERFACE(LYRIAfrSeparatorViewFactory)
LYR_INTERFACE(LYRIAfrContainerViewFactory)

struct LYRAfrRepresentationTypesManager {
  enum Kind { Other, TopBar, Main, Section, Group, FlyOut, Menu, Starter };
  static Kind KindOf(LYRAfrModelBase* elementOrNull);           // what the element is in a bar, by its representation type
  static bool IsOfFrame(LYRAfrModelBase* elementOrNull);        // whether the type is one of the frame's bars, not of an add-on
  static void GetName(const LYRString& type, LYRString& name);  // the type when a factory serves it, else "Unknown"
  static int IsGranted(LYRAfrModelBase* element);               // may be shown: always 1
};
