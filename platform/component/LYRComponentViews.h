// Bases of the views of components. For this library's own sources.
#pragma once

#include "LYRAfrModelView.h"
#include "LYRDlgEditor.h"
#include "LYRSYP.h"

// Any view that follows its element. Its own father, it stands in no tree: its end is not that of a command.
class LYRComponentView : public LYRAfrModelView {
 public:
  LYRComponentView() : LYRAfrModelView(this) {}
  void Refresh() override;

 protected:
  virtual void Dress();                        // after a change of the element itself: shows or hides the widget
  virtual void Fill() {}                       // after elements came or went
  virtual void Select() {}                     // after a change of the selected elements
  virtual LYRUnicodeString GetFilter() const;  // what the user looks for in the component; in small letters
  virtual void FollowFilter();
  LYRDialog* MakeDefaultPlace(const LYRString& name) override;  // a box of its own

 private:
  void OnElement(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void OnCloseBox(LYRCommand* box, LYRNotification* notification, void* clientData);
  bool _follows = false;
  LYRWeak<LYRDialog> _box;  // shows and goes with the element
};

// The elements of a root, each with its own view. Those that stand one under the other scroll when there is no room for all.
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
  LYRWeak<LYRDlgEditor> _search;  // above them, when the component says that they are many
  LYRWeak<LYRDlgLabel> _message;  // what the component has to say, below them
};
