// The menus that web pages ask for. A page describes its menu as JSON; each entry becomes a header that tells the page.
#include <utility>
#include <vector>

#include "LYRAfrBarInterfaces.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRBoxedValue.h"
#include "LYRICAfrComponent.h"
#include "LYRJson.h"

namespace {

constexpr char kCommand[] = "LYRAfrGenericCefCtxCmd";
constexpr int kMostEntries = 300;  // a page may send any number, and the user would wait for them

// The headers of the latest menu. They end when the next one is asked for.
std::vector<LYRWeak<LYRCommandHeader>>& HeadersOfMenu() {
  static auto* headers = new std::vector<LYRWeak<LYRCommandHeader>>;
  return *headers;
}

class LYRAfrGenericCefActorCtxBar : public LYRAdapterAfrCtxBar {
  LYR_CLASS(LYRAfrGenericCefActorCtxBar)
 public:
  HRESULT SetCefMenuData(const LYRUnicodeString& menu, const LYRUnicodeString& component) override {
    _menu = LYRJson::Parse(menu);
    _page = component;
    return S_OK;
  }
  HRESULT FillContextMenu(const LYRString&) override {
    for (const LYRWeak<LYRCommandHeader>& header : std::exchange(HeadersOfMenu(), {}))
      if (header) header.Get()->Release();  // the table's reference
    _entries = 0;
    LYRICAfrComponent* found = nullptr;
    GetComponent("AfrContextBarMenu", found);
    AddItems(LYRHandle<LYRICAfrComponent>::Adopt(found), _menu["children"]);
    return S_OK;
  }

 private:
  void AddItems(const LYRHandle<LYRICAfrComponent>& into, const LYRJson& items) {
    for (int i = 1; into && i <= items.Size() && _entries < kMostEntries; ++i, ++_entries) {
      const LYRJson item = items[i];
      const LYRString id(item["id"].GetText()), type(item["type"].GetText());
      LYRAfrPropertyBundle properties;
      if (item.Has("children")) {
        properties.PutLYRUnicodeString("Title", item["label"].GetText());
        AddItems(into->AddElement("LYRCmdContainer", id, "", 0, &properties), item["children"]);
      } else if (type == "separator") {
        into->AddElement("LYRCmdSeparator", id);
      } else if (type == "command") {
        const LYRCommandHeader* header = FindOrMakeHeader(item, id);
        if (!header) continue;
        properties.PutLYRString("Command", header->GetID());
        into->AddElement("LYRCmdStarter", id, "", 0, &properties);
      }
    }
  }

  // A page may offer the program's commands, but neither change nor add any: headers made for a page end in "_AfrHdr".
  LYRCommandHeader* FindOrMakeHeader(const LYRJson& item, const LYRString& itemId) {
    const LYRString known(item["lyrcommand"].GetText());
    const LYRString id = known.IsEmpty() ? itemId + "_AfrHdr" : known;
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
    if (header ? header->GetClass() != kCommand : !known.IsEmpty()) return header;
    if (!header) {
      header = CreateCmdHdrArgs(id, "LYRVurUvidarovav", kCommand, nullptr, "", LYR_FRAMEWORK, 1);
      HeadersOfMenu().emplace_back(header);
    }
    if (header) Describe(*header, item, itemId);
    return header;
  }
  void Describe(LYRCommandHeader& header, const LYRJson& item, const LYRString& itemId) {
    const bool isCheck = item.Has("checked");
    header.SetBehavior(isCheck ? LYRCommandHeader::LYRAfrHeaderCheck : LYRCommandHeader::LYRAfrHeaderStandard);
    header.SetSwitchedOn(item["checked"].GetFlag());
    header.SetIconName(LYRString(item["icon"].GetText()));
    header.SetTitle(item["label"].GetText());
    header.SetShortHelp(item["title"].GetText());
    if (item["disabled"].GetFlag())
      header.BecomeUnavailable();
    else
      header.BecomeAvailable();
    const LYRHandle<LYRAfrCommandHeaderArgs> arguments = header.GetArgs();
    arguments->RemoveAll();
    arguments->Set("HeaderID", LYRBox(LYRUnicodeString(header.GetID())));
    arguments->Set("MenuID", LYRBox(_menu["menuId"].GetText()));
    arguments->Set("CmdID", LYRBox(LYRUnicodeString(itemId)));
    arguments->Set("CefComponentName", LYRBox(_page));
  }

  LYRJson _menu;
  int _entries = 0;
  LYRUnicodeString _page;
};
LYR_DEFINE_EXTENSION(LYRAfrGenericCefActorCtxBar, LYRAdapterAfrCtxBar, "AfrGenericCefActor_AfrCtxBar")
LYR_ADAPTER(LYRIAfrCtxBar, LYRAfrGenericCefActorCtxBar)

}  // namespace
