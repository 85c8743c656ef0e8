#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHelpServices.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommand.h"
#include "LYRWebPages.h"

namespace {

constexpr char kPanel[] = "AfrHelpPanel", kPage[] = "AfrHelpPanel.AfrHelpPanelPage";

// Shows a page of the documentation in a panel beside the document; where pages can't show, in the user's browser.
class LYRHelpPanelCmd : public LYRCommand {
  LYR_CLASS(LYRHelpPanelCmd)
 public:
  LYRHelpPanelCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRUnicodeString page = GetPage();
    if (page.IsEmpty()) return;
    if (!LYRCanShowWebPages() || !Show(page)) LYRAfrDisplayURL(page);
  }

 private:
  static LYRUnicodeString GetPage() {
    LYRUnicodeString page;
    for (const char* name : {"AppWebHelp", "PanelHelp", "WebHelp"}) {
      const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find(name);
      if (argument && SUCCEEDED(LYRUnbox(argument->GetValue(), page)) && !page.IsEmpty()) break;
    }
    return page;
  }

  static bool Show(const LYRUnicodeString& page) {
    LYRICAfrComponent_var panel = LYRCAfrComponentServices::LYRCAfrGetComponent(kPanel);
    if (!panel) panel = LYRCAfrComponentServices::LYRCAfrInstantiateComponent("AfrHelpPanel.xml", kPanel, kPanel);
    const LYRICAfrComponent_var inside = LYRCAfrComponentServices::LYRCAfrGetComponent(kPage);
    auto* viewer = inside ? LYRSysDynamicCast<LYRCAfrUrlViewer>(inside->GetImpl(0)) : nullptr;
    if (!viewer) return false;
    viewer->SetUrl("");  // local pages come by way of one file, whose name stays
    viewer->SetUrl(GetAddress(page));
    panel->SetVisibility(1);
    panel->SetViewParent(nullptr);
    if (const LYRICAfrWindow_var window = panel) window->ShowWindow();
    return true;
  }

  static LYRUnicodeString GetAddress(LYRUnicodeString page) {
    if (page[0] != '/') return page;
    for (const auto& [sign, code] : {std::pair{"%", "%25"}, {"#", "%23"}, {"?", "%3F"}}) page.ReplaceSubString(sign, code);
    return "file://" + page;
  }
};
LYR_DEFINE_CLASS(LYRHelpPanelCmd, LYRCommand)
LYR_CREATOR(LYRHelpPanelCmd)

}  // namespace
