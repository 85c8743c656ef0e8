#pragma once
#include "LYRBase.h"

class LYRAfrModelBase;
class LYRAfrModelView;
class LYRAfrSeparatorView;
class LYRAfrStarterView;

// A factory extends a representation type. Nothing registered means no view, silently.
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
  virtual LYRAfrModelView* CreateView(LYRAfrModelBase* element) = 0;
};
LYR_INTERFACE(LYRIAfrStarterViewFactory)
LYR_INTERFACE(LYRIAfrSeparatorViewFactory)
LYR_INTERFACE(LYRIAfrContainerViewFactory)

struct LYRAfrRepresentationTypesManager {
  enum Kind { Other, TopBar, Main, Section, Group, FlyOut, Menu, Starter };
  static Kind KindOf(LYRAfrModelBase* elementOrNull);           // what its type makes of it in a bar
  static bool IsOfFrame(LYRAfrModelBase* elementOrNull);        // its type is one of the frame's bars, not an add-on's
  static void GetName(const LYRString& type, LYRString& name);  // the type when a factory serves it, else "Unknown"
  static int IsGranted(LYRAfrModelBase* element);               // may be shown: always 1
};
