// What the program adds to every workshop: the headers of its own commands, and entries of the menus Start and File.
#include "LYRAfrAccessFactory.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeaderWithCSO.h"
#include "LYRFileMRUHeader.h"
#include "LYRPasteHeader.h"

namespace {

// There is no panel that shows the clipboard, so this command of the frame gets no entry.
class LYRClipboardHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRClipboardHeader, LYRCommandHeader)
 public:
  LYRClipboardHeader() : LYRCommandHeader("CCPClipboardCmd", ClassName(), 0) { SetVisibility(0); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  LYRCmdRep* CreateMenuRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
};
LYR_DEFINE_CLASS(LYRClipboardHeader, LYRCommandHeader)

class AppCommandsAddin : public LYRIAfrGeneralWksAddin {
  LYR_CLASS(AppCommandsAddin)
 public:
  void CreateCommands() override {
    for (const char* id : {"Cut", "Copy", "Delete"}) Add(new LYRCommandHeaderWithCSO(id, "LYREditSelectionCmd", id, 1));
    Add(new LYRPasteHeader);
    Add(new LYRClipboardHeader);
    if (LYRAfrUILevelManager::IsPhase2UILevelOn()) {  // the older interface has headers of its own for this
      for (const char* id : {"RAZToolbarSearch5", "FileOpen"}) Add(new LYRCommandHeader(id, "OpenBox", 1));
      new LYRFileMRUHeader("FileMRU", "", "OpenBox");
    }
    Add(new LYRCommandHeader("UAPanelHelpHdr", "LYRHelpPanelCmd", 1));
    Add(new LYRCommandHeader("UAWebHelpHdr", "LYRContextualHelpCommand", 1));
    // Not in lists of commands: FileMRU is a list itself, and the others do nothing without an argument.
    for (const char* id :
         {"FileMRU", "UAPanelHelpHdr", "UAWebHelpHdr", "AfrStartApp", "AfrStartCommand", "AfrStartWorkbench", "LYRAfrPanelioHdr"})
      if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0)) header->SetVisibility(0);
  }
  LYRCmdAccess* CreateToolbars() override {
    auto* addin = new LYRCmdContainer("AppCommands", LYRCmdAccess::Code);
    if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) return addin;  // the frame's menus have all of it
    auto* menuBar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Code);
    auto* start = new LYRCmdContainer("START", LYRCmdAccess::Code);
    start->SetAnchorName("RAZ");
    if (LYRAfrIsGlobalAccessAuthorized("StartFavoriteWorkbenches")) AddEntry(start, "Work", "Workbenches");
    if (LYRAfrIsGlobalAccessAuthorized("StartUserCategories")) AddEntry(start, "UcDwb", "UserCategories");
    if (LYRAfrIsGlobalAccessAuthorized("StartMarketSolutions")) AddEntry(start, "Sol", "MarketSolutions");
    menuBar->AddChild(start);
    auto* file = new LYRCmdContainer("RAZ", LYRCmdAccess::Code);
    const bool hasNoFileMenu = LYRAfrIsMenuRemovalOn();  // of the frame
    if (hasNoFileMenu) {
      file->SetCustomerName("RAZ");
      for (const char* id : {"RAZNew", "RAZToolbarSearch5", "FileClose"}) AddEntry(file, id, id);
      file->AddChild(LYRAfrAccessFactory::NewAccess("LYRCmdSeparator", "SaveSeparator"));
      for (const char* id : {"RazPropagateAddin4", "FileSaveAs", "RazPropagateAll"}) AddEntry(file, id, id);
      file->AddChild(LYRAfrAccessFactory::NewAccess("LYRCmdSeparator", "ExitSeparator"));
    } else {
      AddEntry(file, "SaveAs", "FileSaveAs")->SetAnchorName("RAZ166");  // before Save All
    }
    AddEntry(file, "WMRU", "FileMRU");
    if (hasNoFileMenu) AddEntry(file, "EXIT", "FileExit");  // what add-ons bring stands before this name
    menuBar->AddChild(file);
    addin->SetMenu(menuBar);
    return addin;
  }

 private:
  static LYRCmdStarter* AddEntry(LYRCmdContainer* menu, const char* name, const char* header) {
    auto* entry = new LYRCmdStarter(name, LYRCmdAccess::Code);
    entry->SetCommand(header);
    menu->AddChild(entry);
    return entry;
  }
  static void Add(LYRCommandHeader* header) { header->SetResourceFile("AppCommands"); }
};
LYR_DEFINE_EXTENSION(AppCommandsAddin, LYRIAfrGeneralWksAddin, "AppCommands")
LYR_ADAPTER(LYRIAfrGeneralWksAddin, AppCommandsAddin)

}  // namespace
