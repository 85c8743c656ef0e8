// Bases of the views of components. For this library's own sources.
#pragma once

#include "LYRAfrModelView.h"
#include "LYRDlgEditor.h"
#include "LYRSYP.h"

// Base of views without a rep: they follow their element by themselves.
class LYRComponentView : public LYRAfrModelView {
 public:
  LYRComponentView() : LYRAfrModelView(this) {}
  void Refresh() override;  // calls Fill and Dress, not Select

 protected:
  virtual void Dress();                                         // after a change of the element itself: shows or hides the widget
  virtual void Fill() {}                                        // after elements came or went
  virtual void Select() {}                                      // after a change of the selected elements
  virtual LYRUnicodeString GetFilter() const;                   // what the user has typed to search the component, in lower case
  virtual void FollowFilter();                                  // the filter has changed: dresses this view and those below it
  LYRDialog* MakeDefaultPlace(const LYRString& name) override;  // a box of its own

 private:
  void OnElement(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void OnCloseBox(LYRCommand* box, LYRNotification* notification, void* clientData);
  bool _follows = false;
  LYRWeak<LYRDialog> _box;  // from MakeDefaultPlace; shows while the element is visible
};

// Shows the elements of a root, each with its own view. Without a father view, elements one under the other can be scrolled.
class LYRRootView : public LYRComponentView {
 public:
  explicit LYRRootView(int orientation = 0) : _orientation(orientation) {}  // 0 one under the other, 1 side by side
  LYRDialog* GetPanel() const override;

 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;
  void Fill() override;
  void Dress() override;
  LYRUnicodeString GetFilter() const override;

 private:
  void ShowMessage();
  void ShowSearch();
  void OnSearch(LYRCommand* field, LYRNotification* notification, void* clientData);

  int _orientation;
  LYRWeak<LYRDlgFrame> _elements;
  LYRWeak<LYRDlgEditor> _search;  // above the elements, when the component says that they are many
  LYRWeak<LYRDlgLabel> _message;  // below the elements: GetViewErrorsMsg, or "..." while they load
};
