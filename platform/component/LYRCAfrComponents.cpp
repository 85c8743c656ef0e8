/*
 * Keeps the state of windows, toolbars, lists and trees, makes it reachable by property name, and
 * answers the list and tree interfaces through small adapters that hold no state of their own. A
 * list keeps its selection itself and mirrors it in the "SelectedFlag" of the elements. Item
 * events take one path: subscribers of the component hear them first, then the controller. Filling
 * a list through its interface suspends change notices, so a caller has to finish with EndAdd.
 */
#include "LYRCAfrComponents.h"

#include "LYRAfrModelView.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponentServices.h"
#include "LYRComponentEvents.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCAfrWindow, LYRAfrModelRoot)
LYR_DEFINE_CLASS(LYRCAfrToolbar, LYRAfrModelRoot)
LYR_DEFINE_CLASS(LYRCAfrList, LYRAfrModelRoot)
LYR_DEFINE_EVENT(LYRCAfrList, SelectionChanged)
LYR_DEFINE_CLASS(LYRCAfrTree, LYRCAfrList)
LYR_DEFINE_CLASS(LYRCAfrListSYPEventArgs, LYRSYPEventArgs)

LYR_MEMBERS(LYRCAfrWindow, LYRAfrModelRoot) {
  Creator();
  Property("IconName", &LYRCAfrWindow::GetIconName, &LYRCAfrWindow::SetIconName);
  Property("TitleBarVisibleFlag", &LYRCAfrWindow::GetTitleBarVisibleFlag, &LYRCAfrWindow::SetTitleBarVisibleFlag, "bool");
  Property("DialogButtons", &LYRCAfrWindow::GetDialogButtons, &LYRCAfrWindow::SetDialogButtons);
  Property("MinimizeFlag", &LYRCAfrWindow::GetMinimizeFlag, &LYRCAfrWindow::SetMinimizeFlag, "bool");
  // Bound straight to the member, as the class has no accessor for it; other code reads and sets
  // it by this name.
  Field("ContentVisibleFlag", &LYRCAfrWindow::_contentVisible);
}

LYR_MEMBERS(LYRCAfrToolbar, LYRAfrModelRoot) { Creator(); }

LYR_MEMBERS(LYRCAfrList, LYRAfrModelRoot) {
  Creator();
  Field("ExpandedFlag", &LYRCAfrList::_expanded);
  Field("DragFlag", &LYRCAfrList::_drag);
  Field("DropFlag", &LYRCAfrList::_drop);
  Field("ScrollableFlag", &LYRCAfrList::_scrollable);
  Field("ThumbnailsMode", &LYRCAfrList::_thumbnails);
  Property("Columns", &LYRCAfrList::GetColumns, &LYRCAfrList::SetColumns);
  Property("RegisterFlag", &LYRCAfrList::GetRegisterFlag, &LYRCAfrList::SetRegisterFlag);
  Event("SelectionChanged", &LYRCAfrList::SelectionChanged);
}

LYR_MEMBERS(LYRCAfrTree, LYRCAfrList) { Creator(); }

const LYRString& LYRCAfrWindow::GetIconName() const { return _icon; }
// The name passed to Change has to match the one in LYR_MEMBERS, since properties are addressed by
// name.
void LYRCAfrWindow::SetIconName(const LYRString& icon) { LYRSYP::Change(this, _icon, icon, "IconName"); }
int LYRCAfrWindow::GetTitleBarVisibleFlag() const { return _titleBar; }
void LYRCAfrWindow::SetTitleBarVisibleFlag(int visible) { LYRSYP::Change(this, _titleBar, visible, "TitleBarVisibleFlag"); }
const LYRString& LYRCAfrWindow::GetDialogButtons() const { return _buttons; }
void LYRCAfrWindow::SetDialogButtons(const LYRString& buttons) { LYRSYP::Change(this, _buttons, buttons, "DialogButtons"); }
int LYRCAfrWindow::GetMinimizeFlag() const { return _minimized; }
void LYRCAfrWindow::SetMinimizeFlag(int minimized) { LYRSYP::Change(this, _minimized, minimized, "MinimizeFlag"); }

const LYRUnicodeString& LYRCAfrList::GetColumns() const { return _columns; }
void LYRCAfrList::SetColumns(const LYRUnicodeString& properties) { LYRSYP::Change(this, _columns, properties, "Columns"); }

void LYRCAfrList::BeginAdding() {
  // A flag, not a counter: after several calls of BeginAdding a single EndAdding is enough.
  // AddItem of the list adapter relies on this, as it calls BeginAdding for each item.
  _adding = true;
  SortLater(true);
}
void LYRCAfrList::EndAdding(bool refresh) {
  // Cleared before ItemsChanged is called below, which would otherwise hold back this notice too.
  _adding = false;
  SortLater(false);
  if (refresh) ItemsChanged();
}
void LYRCAfrList::ItemsChanged() {
  // Notices that come during adding are dropped, not counted; EndAdding(true) replaces them with
  // one.
  if (!_adding) LYRAfrModelRoot::ItemsChanged();
}

LYRListValLYRBaseUnknown_var LYRCAfrList::GetSelectedElements() const {
  LYRListValLYRBaseUnknown_var selected;
  // Walks the list and not _selected, which gives the order of the list and leaves out selected
  // elements that are no longer in it. With A, B, C in the list and C, A selected, the answer is
  // A, C.
  for (int i = 0; i < GetCount(); ++i) {
    if (_selected.Locate(GetAt(i))) selected.Append(GetAt(i));
  }
  return selected;
}

void LYRCAfrList::SetSelectedElements(const LYRListValLYRBaseUnknown_var& elements) { SetSelected(elements, 0); }

void LYRCAfrList::SetSelected(const LYRRawCollint& positions) {
  LYRListValLYRBaseUnknown_var elements;
  for (int position : positions) {
    // Positions count from 1 and GetAt from 0, so position 1 reads GetAt(0). Positions without an
    // element are skipped.
    if (const LYRBaseUnknown_var element = GetAt(position - 1)) elements.Append(element);
  }
  SetSelected(elements, 0);
}

void LYRCAfrList::SetSelected(const LYRListValLYRBaseUnknown_var& elements, int notify) {
  // The new selection is stored before any flag changes, so code that reacts to a flag and asks
  // the list already gets the new state.
  const LYRListValLYRBaseUnknown_var former = std::exchange(_selected, elements);
  for (const LYRBaseUnknown_var& element : former) {
    // Only elements that drop out are cleared. From A, B to B, C: A gets 0, then B and C get 1,
    // and B is never 0 in between.
    if (!elements.Locate(element)) LYRSYP::Set(element.Get(), "SelectedFlag", 0);
  }
  for (const LYRBaseUnknown_var& element : elements) LYRSYP::Set(element.Get(), "SelectedFlag", 1);
  LYRSYP::Modified(this, "SelectedElements");
  // Sends the selection as the list reports it, in list order, rather than the elements passed in.
  if (notify && GetModelView()) LYRRaiseItemEvent(this, "SelectionChanged", GetSelectedElements());
}

int LYRCAfrList::GetRegisterFlag() const { return _register; }
void LYRCAfrList::SetRegisterFlag(int on) {
  _register = on;
  if (_register) LYRCAfrComponentServices::RegisterComponent(this, GetName());
}
void LYRCAfrList::SetName(const LYRString& name) {
  // The name is stored first, because SetRegisterFlag registers the list under what GetName
  // answers.
  LYRAfrModelRoot::SetName(name);
  SetRegisterFlag(_register);  // attributes come in any order
}

LYRCAfrListSYPEventArgs::LYRCAfrListSYPEventArgs(LYRBaseUnknown* origin, LYRCAfrComponentControllerArg* argument)
    : LYRSYPEventArgs(origin), _argument(argument) {}
LYRCAfrComponentControllerArg* LYRCAfrListSYPEventArgs::GetControllerArg() const { return _argument.Get(); }

void LYRRaiseItemEvent(LYRAfrModelBase* component, const char* eventId, const LYRListValLYRBaseUnknown_var& items) {
  // Keeps the component alive to the end: a subscriber may release it during Announce, and the
  // controller call below still needs it.
  const LYRHandle<LYRAfrModelBase> alive = component;
  const auto argument = LYRNew<LYRCAfrComponentControllerArg>(eventId, component);
  LYRListValLYRString ids;
  // A null entry gets an empty name, so that names and items stay in step by position.
  for (const LYRHandle<LYRAfrModelBase> element : items) ids.Append(element ? element->GetName() : LYRString());
  argument->SetItems(items);
  argument->SetItemsId(ids);
  // Without an event of this name the announcement is skipped, but the controller is still told.
  // Both receive the same argument object.
  if (const LYRCallbackEvent event = LYRSYP::GetEvent(component, eventId)) {
    LYRCAfrListSYPEventArgs args(component, argument.Get());
    component->Announce(event, &args);
  }
  LYRTellController(component, argument.Get());
}

namespace {

// How a list answers LYRICAfrList. After RemoveAll and AddItem its views wait for EndAdd.
class LYRCAfrListFace : public LYRICAfrList {
  LYR_CLASS(LYRCAfrListFace)
 public:
  void RemoveAll() override {
    // Comes before the removal, so that the views are not told of the emptied list.
    List()->BeginAdding();
    List()->RemoveAll();
  }
  void AddItem(const LYRString& name, LYRAfrPropertyBundle* properties) override {
    const auto item = LYRNew<LYRAfrListItem>();
    item->SetName(name);
    // Without properties the item has just its name. Otherwise the same bundle fills both the item
    // and its data object.
    if (properties) {
      properties->FillProperties(item.Get());
      properties->FillProperties(item->GetData());
    }
    List()->BeginAdding();
    List()->Append(item.Get());
  }
  void EndAdd(bool refresh) override { List()->EndAdding(refresh); }
  HRESULT GetSelection(LYRRawCollint& positions) override {
    positions.RemoveAll();
    const LYRListValLYRBaseUnknown_var selected = List()->GetSelectedElements();
    for (int i = 0; i < List()->GetCount(); ++i) {
      // Answers positions from 1, as SetSelected takes them: with the second and fourth element
      // selected, 2 and 4.
      if (selected.Locate(List()->GetAt(i))) positions.Append(i + 1);
    }
    return S_OK;
  }
  HRESULT GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) override {
    elements = List()->GetSelectedElements();
    return S_OK;
  }
  void SetViewMode(int mode) override { LYRSYP::Set(List(), "ThumbnailsMode", mode); }

 private:
  // The unchecked cast relies on the registration below, which ties this adapter to LYRCAfrList;
  // trees derive from it.
  LYRCAfrList* List() const { return static_cast<LYRCAfrList*>(GetImpl(0)); }
};
LYR_DEFINE_EXTENSION(LYRCAfrListFace, LYRICAfrList, "LYRCAfrList")
LYR_ADAPTER(LYRICAfrList, LYRCAfrListFace)

// How a tree answers LYRICAfrTree, also as a section of another tree.
class LYRCAfrTreeFace : public LYRICAfrTree {
  LYR_CLASS(LYRCAfrTreeFace)
 public:
  int IsExpanded() override {
    int expanded = 0;
    LYRSYP::Get(GetImpl(0), "ExpandedFlag", expanded);
    return expanded;
  }
  void ToggleExpanded() override {
    const int expanded = !IsExpanded();
    // Set before the event is raised, so subscribers find the new state.
    LYRSYP::Set(GetImpl(0), "ExpandedFlag", expanded);
    LYRListValLYRBaseUnknown_var path;
    // Inserting at the front turns the climb into a path from the root down: T, then S T, then R S
    // T. The toggled element comes last.
    for (LYRHandle<LYRAfrModelBase> element = GetImpl(0); element; element = element->GetParentElement())
      path.InsertAt(1, element);
    LYRRaiseItemEvent(static_cast<LYRAfrModelBase*>(GetImpl(0)), expanded ? "OnExpand" : "OnCollapse", path);
  }
};
LYR_DEFINE_EXTENSION(LYRCAfrTreeFace, LYRICAfrTree, "LYRCAfrTree")
LYR_ADAPTER(LYRICAfrTree, LYRCAfrTreeFace)

class LYRCAfrTreeViewFace : public LYRICAfrTreeView {
  LYR_CLASS(LYRCAfrTreeViewFace)
 public:
  // Acts on the object passed in, not on the tree, and unlike ToggleExpanded raises no item event
  // here.
  HRESULT Expand(LYRBaseUnknown* object) override { return LYRSYP::Set(object, "ExpandedFlag", 1); }
  HRESULT Collapse(LYRBaseUnknown* object) override { return LYRSYP::Set(object, "ExpandedFlag", 0); }
  HRESULT GetPath(LYRListValLYRBaseUnknown_var& fromLeaf) override {
    fromLeaf.RemoveAll();
    // Starts with the tree itself and ends at the root, the reverse of the path that
    // ToggleExpanded sends.
    for (LYRHandle<LYRAfrModelBase> element = GetImpl(0); element; element = element->GetParentElement())
      fromLeaf.Append(element);
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(LYRCAfrTreeViewFace, LYRICAfrTreeView, "LYRCAfrTree")
LYR_ADAPTER(LYRICAfrTreeView, LYRCAfrTreeViewFace)

}  // namespace
