/*
 * Connects a component of a page or a tree with the command selector and the selection of an
 * editor. Follow ties the controller to one editor at a time. Picks become notifications to the
 * father command, which can then ask through SendCommandSpecificObject for the path, mouse event,
 * viewer or multiple selection behind them. The tree controller turns events of its view into
 * these calls, so the current object has to be set before a notification leaves. Menus that a page
 * asks for take another way, through the context bar manager, and also control the pausing of a
 * replay.
 */
#include "LYRCAfrAdapterCAfrComponentController.h"

#include "LYRAfrContextBarManager.h"
#include "LYRAfrNotifications.h"
#include "LYRBoxedValue.h"
#include "LYRCmdContainer.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"
#include "LYRDeviceEvent.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRICAfrComponent.h"
#include "LYRPathElement.h"
#include "LYRRecord.h"
#include "LYRSelectionNotification.h"
#include "LYRSYP.h"
#include "LYRViewer.h"

LYR_DEFINE_CLASS(LYRCAfrAdapterCAfrComponentController, LYRCommand)
LYR_ADAPTER(LYRICAfrComponentController, LYRCAfrAdapterCAfrComponentController)

static constexpr char kActor[] = "AfrGenericCefActor_AfrCtxBar", kContext[] = "CefCtxMenu_CtxId";
// Counts the controllers whose behavior is MenusOfPage. With two such pages it goes 1, 2; when the
// first leaves it is 1 and the subscription stays, and at 0 it is dropped.
// SetCAfrControllerBehavior has to stay the one place that changes it.
static int pagesWithMenus = 0;  // one actor serves them all

// Without followsEditor the constructor ends early, so listensToEditors has no effect then. With
// it, a null editor means the current one, and listensToEditors decides whether the controller
// moves on when another editor is activated.
LYRCAfrAdapterCAfrComponentController::LYRCAfrAdapterCAfrComponentController(LYRCommand* father,
                                                                             const unsigned char& followsEditor,
                                                                             LYRFrmEditor* editor,
                                                                             const unsigned char& listensToEditors,
                                                                             const unsigned char& hasContext)
    : LYRCommand(father, "CAfrComponentController"), _followsEditor(followsEditor), _hasContext(hasContext) {
  typedef LYRCAfrAdapterCAfrComponentController Self;
  LYRAfrContextBarManager* manager = hasContext ? LYRAfrContextBarManager::GetInstance() : nullptr;
  if (manager) manager->SubcribeForCtxMenuContent("YVXImmersiveView_AfrCtxBar", "YVXObject_CtxId");
  if (!followsEditor) return;
  Follow(editor ? editor : LYRFrmEditor::GetCurrentEditor());
  LYRFrmLayout* layout = listensToEditors ? LYRFrmLayout::GetCurrentLayout() : nullptr;
  if (!layout) return;
  AddCallback(this, layout, LYRFrmEditor::EDITOR_ACTIVATED(), &Self::OnEditorActivate);
  AddCallback(this, layout, LYRFrmEditor::EDITOR_DEACTIVATED(), &Self::OnEditorDeactivate);
}
// Going back to None takes this page out of the shared count, so that the last page to go also
// ends the subscription.
LYRCAfrAdapterCAfrComponentController::~LYRCAfrAdapterCAfrComponentController() {
  DeleteCtxMenu();
  SetCAfrControllerBehavior(None);
}

// Setting the behavior it already has changes nothing, which keeps a page from being counted
// twice. The count is updated before the manager is looked up, so it stays right even when there
// is no manager.
void LYRCAfrAdapterCAfrComponentController::SetCAfrControllerBehavior(Behavior behavior) {
  if (std::exchange(_behavior, behavior) == behavior) return;
  pagesWithMenus += behavior == MenusOfPage ? 1 : -1;
  LYRAfrContextBarManager* manager = LYRAfrContextBarManager::GetInstance();
  if (!manager) return;
  if (behavior == MenusOfPage)
    manager->SubcribeForCtxMenuContent(kActor, kContext);
  else if (!pagesWithMenus)
    manager->UnSubcribeForCtxMenuContent(kActor, kContext);
}

HRESULT LYRCAfrAdapterCAfrComponentController::ComponentAction(LYRCAfrComponentControllerArg*) { return E_NOTIMPL; }

// Accepts just a "JSMessage" with exactly two items that both unbox to strings: the first names
// the request, the second carries the menu. The list counts from 1. It is enough that
// "displayMenu" occurs somewhere in the name; everything else gives E_FAIL.
HRESULT LYRCAfrAdapterCAfrComponentController::ComponentActionOnDisplayMenu(LYRCAfrComponentControllerArg* argument) {
  if (_behavior != MenusOfPage || !argument || argument->GetEventID() != "JSMessage") return E_FAIL;
  const LYRListValLYRBaseUnknown_var& items = argument->GetItems();
  LYRUnicodeString name, menu;
  if (items.Size() != 2 || FAILED(LYRUnbox(items[1], name)) || FAILED(LYRUnbox(items[2], menu))) return E_FAIL;
  return name.SearchSubString("displayMenu") >= 0 ? DisplayContextualMenuFromCef(menu) : E_FAIL;
}

HRESULT LYRCAfrAdapterCAfrComponentController::DisplayContextualMenuFromCef(const LYRUnicodeString& menu) {
  LYRAfrContextBarManager* manager = LYRAfrContextBarManager::GetInstance();
  if (!manager) return S_OK;
  // The state is saved before the menu is requested. In a replay the semaphore notification makes
  // RestoreState pause, and the replay waits until the page's own request arrives here and resumes
  // it below.
  LYRRecord::GetMain()->SaveState(this, LYRNew<LYRAfrReplaySemaphoreNotification>().Get());
  manager->ContextEventReceivedFromJS(kContext, menu, _page);
  if (_isReplayPaused) ResumeReplay();
  return S_OK;
}

static bool IsSemaphore(const LYRNotification* notification) {
  return notification && notification->IsAKindOf("LYRAfrReplaySemaphoreNotification");
}
int LYRCAfrAdapterCAfrComponentController::SaveState(LYRNotification* notification, LYRRecord*) {
  return IsSemaphore(notification) ? 1 : 2;
}
// Pauses just for the semaphore notification that DisplayContextualMenuFromCef saves. The replay
// then stands still until that method runs again, so a new return path there must not skip the
// resume.
int LYRCAfrAdapterCAfrComponentController::RestoreState(LYRNotification* notification, LYRRecord*) {
  if (!IsSemaphore(notification)) return 4;
  PauseReplay();
  return 3;
}
void LYRCAfrAdapterCAfrComponentController::PauseReplay() {
  LYRRecord::GetMain()->ReplaySuspend();
  _isReplayPaused = true;
}
void LYRCAfrAdapterCAfrComponentController::ResumeReplay() {
  LYRRecord::GetMain()->ReplayRestart();
  _isReplayPaused = false;
}

// The classic contextual menu

HRESULT LYRCAfrAdapterCAfrComponentController::DisplayContextualMenu(LYRCmdContainer*) { return E_NOTIMPL; }

// Null when there is no current window, or when it has no viewer.
LYRDlgContextualMenu* LYRCAfrAdapterCAfrComponentController::GetMenu() const {
  LYRViewer* viewer = GetViewer();
  return viewer ? viewer->GetContextualMenu() : nullptr;
}

LYRCmdContainer* LYRCAfrAdapterCAfrComponentController::GetCmdContainer() const { return _entries.Get(); }
// Setting other entries first destroys the menu representations of the old ones; setting the same
// container again leaves them alone.
void LYRCAfrAdapterCAfrComponentController::SetCmdContainer(LYRCmdContainer* entries) {
  if (entries != _entries) DeleteCtxMenu();
  _entries = entries;
}

// The entries are moved out of the member first, so the controller no longer refers to them while
// their representations are destroyed. A second call finds nothing and does no harm, and
// SetCmdContainer can call this before it stores the new container.
void LYRCAfrAdapterCAfrComponentController::DeleteCtxMenu() {
  const LYRHandle<LYRCmdContainer> entries = std::move(_entries);
  for (LYRCmdAccess* entry = entries ? entries->GetChild() : nullptr; entry; entry = entry->GetNext()) entry->DestroyCtxMenuRep();
}

// The editor

LYRFrmEditor* LYRCAfrAdapterCAfrComponentController::GetFrmEditor() const { return _editor.Get(); }

// The callback id is cleared even if the editor is gone, so it can't be used again on another
// editor. The editor itself is kept: GetFrmEditor still returns it after a deactivation.
void LYRCAfrAdapterCAfrComponentController::StopFollowing() {
  const LYRCallback selection = std::exchange(_selection, 0);
  if (LYRFrmEditor* editor = _editor.Get(); editor && selection) RemoveCallback(this, editor->GetCSO(), selection);
}

void LYRCAfrAdapterCAfrComponentController::Follow(LYRFrmEditor* editor) {
  // The old callback has to go before _editor changes, because it is removed from the CSO of the
  // editor it was added to.
  StopFollowing();
  _editor = editor;
  _selection = editor ? AddCallback(this, editor->GetCSO(), LYRCSOChangeNotification::ClassName(),
                                    &LYRCAfrAdapterCAfrComponentController::OnSO)
                      : 0;
}

// Besides the selection, the father changes to the command selector of the new editor, since Send
// delivers to the father. Without a current editor both stay as they were.
void LYRCAfrAdapterCAfrComponentController::OnEditorActivate(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return;
  Follow(editor);
  SetFather(editor->GetCommandSelector());
}

void LYRCAfrAdapterCAfrComponentController::OnEditorDeactivate(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  StopFollowing();
}

LYRViewer* LYRCAfrAdapterCAfrComponentController::GetViewer() const {
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  return window ? window->GetViewer() : nullptr;
}

LYRDeviceEvent* LYRCAfrAdapterCAfrComponentController::GetDeviceEvent() const {
  const LYRViewer* viewer = GetViewer();
  return viewer ? viewer->GetLastDeviceEvent() : nullptr;
}

// Falls back to the element itself when it has no "DataModel" property or the property is null, so
// the result is null just for a null element.
LYRBaseUnknown_var LYRCAfrAdapterCAfrComponentController::GetAppObject(const LYRBaseUnknown_var& element) const {
  LYRBaseUnknown_var object;
  return element && SUCCEEDED(LYRSYP::Get(element.Get(), "DataModel", object)) ? object : element;
}

// An object counts as selected under any path that ends with it.
int LYRCAfrAdapterCAfrComponentController::IsSelected(const LYRBaseUnknown_var& object) {
  if (!object) return 0;
  const LYRFrmEditor* editor = GetFrmEditor();
  if (!editor) return IsSelectedWithoutCSO(object);
  const LYRHandle<LYRPathElement> path = CreateObjectPath(object);
  const LYRBaseUnknown *itself = object->GetImpl(0), *leaf = path ? path->GetLeaf() : itself;
  for (int i = 1; i <= editor->GetCSO()->GetSize(); ++i) {
    LYRBaseUnknown* element = editor->GetCSO()->GetElement(i);
    const auto* way = LYRSysDynamicCast<LYRPathElement>(element);
    const LYRBaseUnknown* selected = way ? way->GetLeaf() : element->GetImpl(0);
    if (selected == leaf || selected == itself) return 1;
  }
  return 0;
}

// Telling the command selector what the user picks

template <class N>
void LYRCAfrAdapterCAfrComponentController::Send() {
  if (!_followsEditor) return;
  const LYRHandle<N> notification = LYRNew<N>();
  if (LYRDeviceEvent* event = GetDeviceEvent()) notification->SetDeviceEvent(event);
  SendNotification(GetFather(), notification.Get());
}

void LYRCAfrAdapterCAfrComponentController::NotifToSelector() {
  constexpr int kAdds = 1;
  const LYRDeviceEvent* event = GetDeviceEvent();
  // Tests one bit, so other modifiers don't matter: modifiers of 3 give 3 & 1 = 1 and a multiple
  // selection, modifiers of 2 give 0 and a plain activation.
  if (event && event->GetModifiers() & kAdds)
    NotifMultiToSelector();
  else
    Send<LYRActivate>();
}

void LYRCAfrAdapterCAfrComponentController::NotifRightClickToSelector() { Send<LYRContext>(); }

// The set has to be complete before the notification is sent, because the receiver may fetch it
// through SendCommandSpecificObject while handling it. Elements that yield no path are left out.
void LYRCAfrAdapterCAfrComponentController::NotifMultiToSelector() {
  if (!_followsEditor) return;
  _several = LYRNew<LYRSO>();
  LYRListValLYRBaseUnknown_var elements;
  GetSelectedElements(elements);
  for (const LYRBaseUnknown_var& element : elements)
    if (const LYRHandle<LYRPathElement> path = CreateObjectPath(element)) _several->AddElement(path.Get());
  Send<LYRMultiSel>();
}

LYRSO* LYRCAfrAdapterCAfrComponentController::GetMultiSelSO() const { return _several.Get(); }

LYRHandle<LYRPathElement> LYRCAfrAdapterCAfrComponentController::CreateObjectPath(const LYRBaseUnknown_var& object) {
  return object ? LYRNew<LYRPathElement>(object->GetImpl(0)) : nullptr;
}

// Answers what the father asks about a notification sent from here. Requests for other classes,
// and those where no object was found, go to the base class.
LYRBaseUnknown* LYRCAfrAdapterCAfrComponentController::SendCommandSpecificObject(const char* className,
                                                                                 LYRNotification* notification) {
  const LYRString name(className);
  LYRBaseUnknown_var object;
  if (_followsEditor && notification && name == "LYRPathElement") {
    // Detaching hands the set to the caller and empties _several, so it is given out once. A
    // further request for the same LYRMultiSel gets the path of the current object instead.
    if (_several && LYRSysDynamicCast<LYRMultiSel>(notification)) return _several.Detach();
    object = CreateObjectPath(GetCurrentObject());
  } else if (_followsEditor && notification && name == "LYRMouseEvent") {
    object = LYRSysDynamicCast<LYRMouseEvent>(GetDeviceEvent());
  } else if (_followsEditor && notification && name == "LYRViewer") {
    object = GetViewer();
  }
  return object ? object.Detach() : LYRCommand::SendCommandSpecificObject(className, notification);
}

// Trees

LYR_DEFINE_CLASS(LYRCAfrAdapterCAfrTreeController, LYRCAfrAdapterCAfrComponentController)

LYRCAfrAdapterCAfrTreeController::LYRCAfrAdapterCAfrTreeController(const LYRBaseUnknown_var& treeView, LYRCommand* father,
                                                                   const unsigned char& followsEditor, LYRFrmEditor* editor,
                                                                   const unsigned char& listensToEditors,
                                                                   const unsigned char& hasContext)
    : LYRCAfrAdapterCAfrComponentController(father, followsEditor, editor, listensToEditors, hasContext), _tree(treeView.Get()) {}

// The last item of the argument is the element concerned; with no items the object is null. An
// unknown event, or a right click without a context, returns S_OK and leaves the current object
// alone.
HRESULT LYRCAfrAdapterCAfrTreeController::ComponentAction(LYRCAfrComponentControllerArg* argument) {
  if (!argument || argument->GetEventID() == "ComponentRegistered") return E_FAIL;
  const LYRListValLYRBaseUnknown_var& items = argument->GetItems();
  const LYRBaseUnknown_var element = items.Size() ? items[items.Size()] : nullptr;
  const LYRBaseUnknown_var object = GetAppObject(element);
  const LYRHandle<LYRICAfrTreeView> tree = GetCAfrTreeView();
  const LYRString& event = argument->GetEventID();
  const bool isKnown = event == "SelectionChanged" || event == "OnExpand" || event == "OnCollapse" || event == "MoveOver" ||
                       event == "DoubleClick" || event == "EnterPressed" || (event == "RightClick" && HasContext());
  if (!isKnown) return S_OK;
  // Has to come before the notifications below: the path handed out for them is built from the
  // current object.
  SetCurrentObject(object);
  if (event == "SelectionChanged") {
    OnSelect(object);
    NotifToSelector();
  } else if (event == "OnExpand") {
    OnExpand(object);
    if (tree && object) tree->Expand(object->GetImpl(0));
  } else if (event == "OnCollapse") {
    OnCollapse(object);
    if (tree && object) tree->Collapse(object->GetImpl(0));
  } else if (event == "MoveOver") {
    OnMoveOver(element);
    Send<LYRPreactivate>();
  } else if (event == "RightClick") {
    OnContext(object);
    // An object that is already selected keeps the selection as it is, so a right click on one of
    // several selected objects doesn't reduce it to that one.
    if (!IsSelected(object)) NotifToSelector();
  } else {
    OnActivate(object);
  }
  return S_OK;
}

// Puts the parents above the object, nearest first, and then what the tree reports as its own
// path. For C below B below A, B is added first and then A. The loop relies on GetParent giving
// null at the top.
LYRHandle<LYRPathElement> LYRCAfrAdapterCAfrTreeController::CreateObjectPath(const LYRBaseUnknown_var& object) {
  const LYRHandle<LYRPathElement> path = LYRCAfrAdapterCAfrComponentController::CreateObjectPath(object);
  if (!path) return nullptr;
  for (LYRBaseUnknown_var parent = GetParent(object); parent; parent = GetParent(parent))
    path->AddFatherElement(parent->GetImpl(0));
  LYRListValLYRBaseUnknown_var above;
  if (const LYRHandle<LYRICAfrTreeView> tree = GetCAfrTreeView()) tree->GetPath(above);
  for (const LYRBaseUnknown_var& parent : above) path->AddFatherElement(parent.Get());
  return path;
}

// Leaves out objects that the CSO already holds: with A and B selected in the tree and A in the
// CSO, the list holds B. The list is cleared first, so it is empty if the tree is missing or the
// call fails.
void LYRCAfrAdapterCAfrTreeController::GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) {
  elements.RemoveAll();
  const LYRHandle<LYRICAfrList> list = GetCAfrTreeView();
  LYRListValLYRBaseUnknown_var selected;
  if (!list || FAILED(list->GetSelectedElements(selected))) return;
  for (const LYRBaseUnknown_var& element : selected) {
    const LYRBaseUnknown_var object = GetAppObject(element);
    if (!IsSelected(object)) elements.Append(object);
  }
}
