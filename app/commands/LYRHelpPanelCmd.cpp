#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHelpServices.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommand.h"
#include "LYRCommandHeader.h"
#include "LYRWebPages.h"

namespace {

constexpr char kPanel[] = "AfrHelpPanel", kPage[] = "AfrHelpPanel.AfrHelpPanelPage", kLinks[] = "AfrHelpPanel.AfrHelpPanelLinks";

// Shows a page of the documentation in a panel beside the document; where pages can't show, in the user's browser.
class LYRHelpPanelCmd : public LYRCommand {
  LYR_CLASS(LYRHelpPanelCmd)
 public:
  LYRHelpPanelCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRUnicodeString page = GetPage();
    if (page.IsEmpty()) return;
    if (!LYRCanShowWebPages() || !Show(page))
      LYRAfrDisplayURL(page);
    else
      OfferWebPage(page);
  }

 private:
  static LYRUnicodeString GetArgument(const char* name) {
    LYRUnicodeString page;
    const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find(name);
    if (argument) LYRUnbox(argument->GetValue(), page);
    return page;
  }
  static LYRUnicodeString GetPage() {
    for (const char* name : {"AppWebHelp", "PanelHelp", "WebHelp"})
      if (const LYRUnicodeString page = GetArgument(name); !page.IsEmpty()) return page;
    return "";
  }

  // A topic may have a longer page, too, which a button opens in the browser.
  static void OfferWebPage(const LYRUnicodeString& shown) {
    const LYRUnicodeString page = GetArgument("WebHelp");
    const LYRHandle<LYRCommandHeader> header = LYRCommandHeader::GetHeaderFromList("UAWebHelpHdr", 0);
    const LYRICAfrComponent_var links = LYRCAfrComponentServices::LYRCAfrGetComponent(kLinks);
    if (!header || !links) return;
    header->SetArgument(LYRString(page));
    links->SetVisibility(!page.IsEmpty() && page != shown);
  }

  static bool Show(const LYRUnicodeString& page) {
    LYRICAfrComponent_var panel = LYRCAfrComponentServices::LYRCAfrGetComponent(kPanel);
    if (!panel) panel = LYRCAfrComponentServices::LYRCAfrInstantiateComponent("AfrHelpPanel.xml", kPanel, kPanel);
    const LYRICAfrComponent_var inside = LYRCAfrComponentServices::LYRCAfrGetComponent(kPage);
    auto* viewer = inside ? LYRSysDynamicCast<LYRCAfrUrlViewer>(inside->GetImpl(0)) : nullptr;
    if (!viewer) return false;
    viewer->SetUrl("");  // else the same address would not load again: one file redirects to all topics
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
