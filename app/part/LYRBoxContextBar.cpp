// What the context bar offers for the selected boxes.
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRICAfrComponent.h"
#include "LYRPartSelection.h"
#include "LYRViewer.h"

namespace {

// Fills the context bar for the selected boxes. With a selection, FillContextBar lets AddRow put
// one starter for each of three commands into the bar's first row. Without one the bar gets
// nothing, and FillContextMenu asks for a new contextual menu for the current viewer instead.
class BoxContextBar : public LYRAdapterAfrCtxBar {
  LYR_CLASS(BoxContextBar)
 public:
  HRESULT FillContextBar() override {
    if (LYRPartSelection::GetBoxes().Size() == 0) return S_OK;
    AddRow("AfrContextBarRow1", {"MoveBoxes", "ResizeBoxes", "Delete"});
    return S_OK;
  }
  HRESULT FillContextMenu(const LYRString&) override {
    if (LYRPartSelection::GetBoxes().Size() == 0) LYRFrmAmbianceManager::CreateNewContextualMenu(LYRViewer::GetCurrentViewer());
    return S_OK;
  }

 private:
  void AddRow(const char* name, std::initializer_list<const char*> headers) {
    // Stays null if GetComponent sets no row; the test in the loop then skips the headers instead
    // of calling through null.
    LYRICAfrComponent* found = nullptr;
    GetComponent(name, found);
    const auto row = LYRHandle<LYRICAfrComponent>::Adopt(found);
    for (const char* header : headers) {
      LYRAfrPropertyBundle properties;
      properties.PutLYRString("Command", header);
      if (row) row->AddElement("LYRCmdStarter", LYRString("ContextBar") + header, "", 0, &properties);
    }
  }
};
LYR_DEFINE_EXTENSION(BoxContextBar, LYRAdapterAfrCtxBar, "BoxWorkshop_AfrCtxBar")
LYR_ADAPTER(LYRIAfrCtxBar, BoxContextBar)

}  // namespace
