/*
 * Offers the component interface for a model root by passing the calls on to the adapted element,
 * while the adapter keeps the view parent and the controller. A view is made once a parent has
 * been set, which may be null, and the element is visible. SetVisibility and SetViewParent can
 * therefore come in either order, as both end in ShowView.
 */
#include "LYRICAfrComponent.h"

#include "LYRAfrModelRoot.h"
#include "LYRAfrModelView.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRCAfrComponentServices.h"
#include "LYRDlgWindow.h"
#include "LYRSYP.h"

LYR_DEFINE_EXTENSION(LYRCAfrComponentAdapter, LYRICAfrComponent, "LYRAfrModelRoot")
LYR_ADAPTER(LYRICAfrComponent, LYRCAfrComponentAdapter)

LYRAfrModelBase* LYRCAfrComponentAdapter::GetModelBase() { return LYRSysDynamicCast<LYRAfrModelBase>(GetImpl(0)); }

HRESULT LYRCAfrComponentAdapter::SetName(const LYRUnicodeString& name) {
  GetModelBase()->SetName(LYRString(name));
  return S_OK;
}
LYRUnicodeString LYRCAfrComponentAdapter::GetName() { return GetModelBase()->GetName(); }

HRESULT LYRCAfrComponentAdapter::SetVisibility(int visible) {
  GetModelBase()->SetVisibility(visible != 0);
  ShowView();
  return S_OK;
}
int LYRCAfrComponentAdapter::GetVisibility() { return GetModelBase()->GetVisibility(); }

HRESULT LYRCAfrComponentAdapter::SetTitle(const LYRUnicodeString& title) { return LYRSYP::Set(GetModelBase(), "Title", title); }
LYRUnicodeString LYRCAfrComponentAdapter::GetTitle() {
  LYRUnicodeString title;
  LYRSYP::Get(GetModelBase(), "Title", title);
  return title;
}

HRESULT LYRCAfrComponentAdapter::SetViewParent(const LYRBaseUnknown_var& viewerOrDialog) {
  const LYRWeak<LYRBaseUnknown> parent = viewerOrDialog ? viewerOrDialog->GetImpl(0) : nullptr;
  // A view that stands in another parent is removed first, so that ShowView makes it anew in the
  // right place.
  if (_viewParentSet && !(parent == _viewParent)) GetModelBase()->GenericRepDeletion();
  _viewParent = parent;
  // Tells a parent that was set to null from one that was never set.
  _viewParentSet = true;
  ShowView();
  return S_OK;
}
LYRBaseUnknown_var LYRCAfrComponentAdapter::GetViewParent() { return _viewParent.Get(); }

bool LYRCAfrComponentAdapter::ShowView() {
  // False without a parent set, for an invisible element, and when the view cannot be made; in the
  // first two cases nothing is created.
  return _viewParentSet && GetVisibility() && MakeView(LYRSysDynamicCast<LYRCommand>(_viewParent.Get()));
}
bool LYRCAfrComponentAdapter::MakeView(LYRCommand* parentOrNull) { return GetModelBase()->GenericRepCreation(parentOrNull); }

HRESULT LYRCAfrComponentAdapter::Refresh() {
  GetModelBase()->RefreshView();
  return S_OK;
}

HRESULT LYRCAfrComponentAdapter::DisplayView() {
  // Lets a component without any parent be displayed too.
  _viewParentSet = true;
  const HRESULT rc = SetVisibility(1);
  // SetVisibility has tried this already but does not tell the result, so it is asked for again to
  // choose the return value.
  const bool shows = ShowView();
  if (const LYRICAfrWindow_var window = GetModelBase()) window->ShowWindow();
  const LYRAfrModelView* view = GetModelBase()->GetModelView();
  const LYRDialog* widget = view ? view->GetWidget() : nullptr;
  if (auto* box = widget ? LYRSysDynamicCast<LYRDlgWindow>(widget->GetParentDialog()) : nullptr) box->BringToFront();
  return shows ? rc : E_FAIL;
}

LYRHandle<LYRAfrModelBase> LYRCAfrComponentAdapter::AddElement(const LYRString& className, const LYRString& name,
                                                               const LYRString& after, unsigned char /*flag*/,
                                                               LYRAfrPropertyBundle* properties) {
  // Names are unique among the children: a second call with the same name returns the present
  // element and ignores the class and the properties.
  if (LYRAfrModelBase* present = GetModelBase()->GetChildElement(name)) return present;
  const LYRHandle<LYRAfrModelBase> element = LYRSYP::Create(className.CastToCharPtr());
  if (!element) return nullptr;
  // Name and properties are set before the insertion, so whoever hears of the new element finds it
  // complete.
  element->SetName(name);
  if (properties) properties->FillProperties(element.Get());
  if (auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(GetModelBase())) {
    return SUCCEEDED(root->InsertElement(element.Get(), after)) ? element : nullptr;
  }
  element->AddRef();  // the reference that the parent keeps
  if (SUCCEEDED(GetModelBase()->AddChildElement(element.Get()))) return element;
  // The parent has not taken the element, so the reference meant for it is given back.
  element->Release();
  return nullptr;
}

HRESULT LYRCAfrComponentAdapter::RemoveElement(const LYRString& name) { return GetModelBase()->RemoveElement(name); }

// Outside a root, the first child is asked for anew each time, because Remove takes the current
// one out of the chain.
HRESULT LYRCAfrComponentAdapter::RemoveAll() {
  if (auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(GetModelBase())) return root->Clear();
  while (LYRAfrModelBase* child = GetModelBase()->GetFirstChildElement()) child->Remove();
  return S_OK;
}

LYRHandle<LYRAfrModelBase> LYRCAfrComponentAdapter::GetElement(const LYRString& name) {
  return GetModelBase()->GetChildElement(name);
}

HRESULT LYRCAfrComponentAdapter::GetElements(LYRListValLYRBaseUnknown_var& elements) {
  elements.RemoveAll();
  if (const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(GetModelBase())) {
    for (int i = 0; i < root->GetCount(); ++i) elements.Append(root->GetAt(i));
    return S_OK;
  }
  for (LYRAfrModelBase* child = GetModelBase()->GetFirstChildElement(); child; child = child->GetNextElement())
    elements.Append(child);
  return S_OK;
}

HRESULT LYRCAfrComponentAdapter::RegisterController(LYRICAfrComponentController* controller) {
  // Stored before the action is sent, so that its receivers already find the controller. Null
  // takes the controller away and sends nothing.
  _controller = controller;
  if (controller) LYRCAfrComponentServices::SendAction(GetModelBase(), "ComponentRegistered");
  return S_OK;
}
LYRHandle<LYRICAfrComponentController> LYRCAfrComponentAdapter::GetRegisterController() { return _controller; }
HRESULT LYRCAfrComponentAdapter::ChangeState(const LYRString& state) {
  return LYRSYP::Set(GetModelBase(), "ComponentState", state);
}
