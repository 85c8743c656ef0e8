#include <cstring>

#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"

namespace {

// Opens an object or file in an app, as a page of the platform asks: "object:App", or "...;file:App".
class AfrLoadProductFromWebCmd : public LYRCommand {
  LYR_CLASS(AfrLoadProductFromWebCmd)
 public:
  explicit AfrLoadProductFromWebCmd(LYRString* requestOrNull) : LYRCommand(nullptr, ClassName()) {
    const LYRUnicodeString request = requestOrNull ? LYRUnicodeString(*requestOrNull) : LYRUnicodeString();
    const int colon = request.SearchLastSubString(":"), semicolon = request.SearchSubString(";");
    if (colon >= 0 && colon + 1 < request.GetLengthInChar() && semicolon < colon) {
      _kind = semicolon < 0 ? "object" : "file";
      _what = request.SubString(semicolon + 1, colon - semicolon - 1);
      _app = request.SubString(colon + 1);
    }
    RequestStatusChange(LYRCommandMsg(1));
  }

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    RequestDelayedDestruction();
    if (LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument()) window->BringToFront();
    OpenProductInWorkbench();
    return 0;
  }

 private:
  HRESULT OpenProductInWorkbench() const {
    if (!_kind || FAILED(ZNYSysTSAddArg(_kind, _what))) return E_FAIL;
    if (!std::strcmp(_kind, "object") && FAILED(ZNYSysPushRAZIdInSession())) return E_FAIL;
    ZNYSysTSAddArg("AppName", _app);
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("LYRUNILoadFromWebCmdHdr", 1);
    if (!header) return E_FAIL;
    header->StartCommand();
    return S_OK;
  }

  const char* _kind = nullptr;  // null: there is nothing to do
  LYRUnicodeString _what, _app;
};
LYR_DEFINE_CLASS(AfrLoadProductFromWebCmd, LYRCommand)
LYR_CREATOR(AfrLoadProductFromWebCmd, LYRString*)

}  // namespace
