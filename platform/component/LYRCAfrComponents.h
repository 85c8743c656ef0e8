#pragma once
#include "LYRAfrModelRoot.h"
#include "LYRSYP.h"

class LYRCAfrComponentControllerArg;

// A dialog box; after LYRICAfrComponent::SetViewParent(dialog) a panel in that dialog. If you make it by LYRNew, keep the handle:
// without one, the window is deleted. DialogButtons: "Apply;Accept;Reject", or some of these, set before the box shows; a panel
// has none. The property ContentVisibleFlag is for context bars: 0 hides the bar.
class LYRCAfrWindow : public LYRAfrModelRoot {
  LYR_CLASS(LYRCAfrWindow)
 public:
  const LYRString& GetIconName() const;
  void SetIconName(const LYRString& icon);
  int GetTitleBarVisibleFlag() const;
  void SetTitleBarVisibleFlag(int visible);
  const LYRString& GetDialogButtons() const;
  void SetDialogButtons(const LYRString& buttons);
  int GetMinimizeFlag() const;
  void SetMinimizeFlag(int minimized);  // 1: only the title is left, and opens the window again

 private:
  friend struct LYRCAfrWindowSYPMembers;
  LYRString _icon, _buttons;
  int _titleBar = 1, _minimized = 0, _contentVisible = 1;
};

class LYRCAfrToolbar : public LYRAfrModelRoot {  // shows its elements side by side
  LYR_CLASS(LYRCAfrToolbar)
};

// A list of elements. LYRSYP::Set can also set its int properties ExpandedFlag, DropFlag, DragFlag and ThumbnailsMode. Set
// DragFlag before the list shows. ThumbnailsMode is the number for LYRICAfrList::SetViewMode. ScrollableFlag has no effect.
class LYRCAfrList : public LYRAfrModelRoot {
  LYR_CLASS(LYRCAfrList)
 public:
  LYR_EVENT(SelectionChanged)
  void SetName(const LYRString& name) override;
  int GetRegisterFlag() const;   // 1: the list is registered as a component, under its name
  void SetRegisterFlag(int on);  // 0 does not take it out again
  const LYRUnicodeString& GetColumns() const;
  // "File;Folder": two columns, with these properties of each row. "": one column, with the caption of each row. Set it before
  // the list shows.
  void SetColumns(const LYRUnicodeString& properties);
  void BeginAdding();            // until EndAdding the list neither sorts nor tells its views
  void EndAdding(bool refresh);  // true: the views show the new elements now; false: with the next change
  LYRListValLYRBaseUnknown_var GetSelectedElements() const;                // in the order of the list
  void SetSelectedElements(const LYRListValLYRBaseUnknown_var& elements);  // without "SelectionChanged"
  void SetSelected(const LYRRawCollint& positions);                        // from 1; without "SelectionChanged"
  // notify 1: raises "SelectionChanged" as a click does, if the list has a view.
  void SetSelected(const LYRListValLYRBaseUnknown_var& elements, int notify);

 protected:
  void ItemsChanged() override;

 private:
  friend struct LYRCAfrListSYPMembers;
  int _expanded = 1, _drag = 0, _drop = 0, _scrollable = 1, _thumbnails = 7, _register = 0;
  bool _adding = false;
  LYRUnicodeString _columns;
  LYRListValLYRBaseUnknown_var _selected;
};

class LYRCAfrTree : public LYRCAfrList {  // lists in it are sections that the user can open and close
  LYR_CLASS(LYRCAfrTree)
};

class LYRCAfrListSYPEventArgs : public LYRSYPEventArgs {  // of the events that a list raises
  LYR_CLASS(LYRCAfrListSYPEventArgs)
 public:
  explicit LYRCAfrListSYPEventArgs(LYRBaseUnknown* origin = nullptr, LYRCAfrComponentControllerArg* argument = nullptr);
  LYRCAfrComponentControllerArg* GetControllerArg() const;

 private:
  LYRHandle<LYRCAfrComponentControllerArg> _argument;
};

// A web page. Scripts run in the order of the calls, once the page has loaded. While the page is on another site than
// the Url, scripts wait and LYRPost does nothing.
//
// LYRPost(name, text) in the page sends the controller "JSMessage" with both texts as items. LYRPost(text) sends
// "JavaScriptNotification" with the text as an LYRBinary in GetValue. LYRPost('displayMenu', json) counts only right after a
// click or key of the user; for the menu, see LYRCAfrAdapterCAfrComponentController. When he has chosen an entry, the page gets
// the events "commandFacet" and "exitMenu". tests/app/WebPageTest.cpp has such a page.
class LYRCAfrUrlViewer : public LYRAfrModelRoot {
  LYR_CLASS(LYRCAfrUrlViewer)
 public:
  LYRUnicodeString GetUrl() const;
  void SetUrl(const LYRUnicodeString& url);  // "": an empty page
  void RunScript(const LYRUnicodeString& script);
  // Does what RunScript does. With flag 0 the script runs again after each load of the page, and replaces the former script
  // with flag 0.
  void SetJavaScript(const LYRUnicodeString& script, int flag);

  // For the view. TakeScripts answers what is to run now, in the order of the calls; loaded: the page has just loaded.
  LYR_EVENT(ScriptAdded)
  LYRListValLYRUnicodeString TakeScripts(bool loaded);

 private:
  struct Script {
    LYRUnicodeString text;
    bool everyTime, hasRun = false;
  };
  LYRList<Script> _scripts;
  LYRUnicodeString _url;
};
