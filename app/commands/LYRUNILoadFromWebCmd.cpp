#include "Dravo.h"
#include "LYRAppDocuments.h"
#include "LYREnvironment.h"

namespace {

// Opens the session argument "file", then starts the app "AppName". For an "object", says that there is no server for it.
class LYRUNILoadFromWebCmd : public LYRCommand {
  LYR_CLASS(LYRUNILoadFromWebCmd)
 public:
  LYRUNILoadFromWebCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRUnicodeString file = Take("file"), object = Take("object"), app = Take("AppName");
    if (!object.IsEmpty()) LYRAppDocuments::Tell("NoServer", object);
    Dravo* application = Dravo::Get();
    if (!application || file.IsEmpty()) return;
    application->QueueCommands({{"FileOpen", file}, {"AfrStartApp", app}});
  }

 private:
  static LYRUnicodeString Take(const char* name) {
    LYRUnicodeString value;
    ZNYSysTSGetArg(name, value);
    ZNYSysTSAddArg(name, "");
    return value;
  }
};
LYR_DEFINE_CLASS(LYRUNILoadFromWebCmd, LYRCommand)
LYR_CREATOR(LYRUNILoadFromWebCmd)

}  // namespace
