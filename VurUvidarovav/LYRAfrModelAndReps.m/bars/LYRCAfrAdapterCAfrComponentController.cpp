#include "LYRCAfrAdapterCAfrComponentController.h"

#include "LYRAfrContextBarManager.h"
#include "LYRBoxedValue.h"

LYR_DEFINE_CLASS(LYRCAfrAdapterCAfrComponentController, LYRCommand)
LYR_ADAPTER(LYRICAfrComponentController, LYRCAfrAdapterCAfrComponentController)

static constexpr char kActor[] = "AfrGenericCefActor_AfrCtxBar", kContext[] = "CefCtxMenu_CtxId";
static int pagesWithMenus = 0;  // one actor serves them all

LYRCAfrAdapterCAfrComponentController::LYRCAfrAdapterCAfrComponentController(LYRCommand* father)
    : LYRCommand(father, "CAfrComponentController") {}
LYRCAfrAdapterCAfrComponentController::~LYRCAfrAdapterCAfrComponentController() { SetCAfrControllerBehavior(None); }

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

HRESULT LYRCAfrAdapterCAfrComponentController::ComponentActionOnDisplayMenu(LYRCAfrComponentControllerArg* argument) {
  if (_behavior != MenusOfPage || !argument || argument->GetEventID() != "JSMessage") return E_FAIL;
  const LYRListValLYRBaseUnknown_var& items = argument->GetItems();
  LYRUnicodeString name, menu;
  if (items.Size() != 2 || FAILED(LYRUnbox(items[1], name)) || FAILED(LYRUnbox(items[2], menu))) return E_FAIL;
  return name.SearchSubString("displayMenu") >= 0 ? DisplayContextualMenuFromCef(menu) : E_FAIL;
}

HRESULT LYRCAfrAdapterCAfrComponentController::DisplayContextualMenuFromCef(const LYRUnicodeString& menu) {
  if (LYRAfrContextBarManager* manager = LYRAfrContextBarManager::GetInstance())
    manager->ContextEventReceivedFromJS(kContext, menu, _page);
  return S_OK;
}
