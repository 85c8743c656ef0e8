#include "LYRAfrBarInterfaces.h"

#include "LYRCAfrComponentServices.h"

LYR_DEFINE_CLASS(LYRCAfrMenuEntryPointAdapter, LYRICAfrMenuEntryPoint)
LYR_DEFINE_CLASS(LYRAdapterAfrCtxBar, LYRIAfrCtxBar)

HRESULT LYRCAfrMenuEntryPointAdapter::OnMenuHeadersLoaded() { return E_NOTIMPL; }
HRESULT LYRCAfrMenuEntryPointAdapter::OnMenuCreated(LYRICAfrComponent*) { return E_NOTIMPL; }
HRESULT LYRCAfrMenuEntryPointAdapter::OnMenuDeployed(LYRICAfrComponent*) { return E_NOTIMPL; }
HRESULT LYRCAfrMenuEntryPointAdapter::OnMenuItemAdded(LYRAfrModelBase*) { return E_NOTIMPL; }

HRESULT LYRAdapterAfrCtxBar::FillContextBar() { return S_OK; }
HRESULT LYRAdapterAfrCtxBar::FillContextBar(const LYRString&) { return E_NOTIMPL; }
HRESULT LYRAdapterAfrCtxBar::FillContextMenu(const LYRString&) { return S_OK; }
HRESULT LYRAdapterAfrCtxBar::SetCefMenuData(const LYRUnicodeString&, const LYRUnicodeString&) { return S_OK; }
HRESULT LYRAdapterAfrCtxBar::PreselectedItemEventCB(LYRBaseUnknown*) { return S_OK; }

HRESULT LYRAdapterAfrCtxBar::GetComponent(const LYRUnicodeString& name, LYRICAfrComponent*& part) {
  part = LYRCAfrComponentServices::LYRCAfrGetComponent("AfrContextBar." + name).Detach();
  return part ? S_OK : E_FAIL;
}
