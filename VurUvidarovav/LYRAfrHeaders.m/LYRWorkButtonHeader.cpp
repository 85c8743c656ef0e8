#include "LYRWorkButtonHeader.h"

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrApp.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchReps.h"

LYR_DEFINE_CLASS(LYRWorkButtonHeader, LYRFileHeader)

LYRWorkButtonHeader::LYRWorkButtonHeader(const LYRString& id, const LYRString& library, const LYRString& className)
    : LYRToolbarOnlyHeader(id, library, className, nullptr, 1) {
  FollowWorkbench();
}
LYRWorkButtonHeader::LYRWorkButtonHeader(const LYRWorkButtonHeader& source) : LYRToolbarOnlyHeader(source) { FollowWorkbench(); }

LYRCommand* LYRWorkButtonHeader::ExecuteCommand() {
  if (LYRAfrIsGlobalAccessAuthorized("START") && LYRAfrIsGlobalAccessAuthorized("StartFavoriteWorkbenches"))
    return LYRFileHeader::ExecuteCommand();
  Announce(GetSharedCommandFailedEvt());
  return nullptr;
}

LYRCmdRep* LYRWorkButtonHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = new LYRWorkButtonRep(starter, parent, this);
  SetDragDropModeForCommand(parent, rep);
  return rep;
}

void LYRWorkButtonHeader::FollowWorkbench() {
  AddCallback(this, l_LYRApplicationFrame::GetFrame(), LYRAfrAccessChangedNotification::ClassName(),
              &LYRWorkButtonHeader::WorkbenchCB);
  ShowWorkbench();
}

void LYRWorkButtonHeader::WorkbenchCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ShowWorkbench(); }

namespace {

struct Signature {
  LYRUnicodeString title, help, shortHelp;
  LYRString brand;
  LYRString icons[3];  // normal, pressed, focused
};

// For a workshop or workbench that is not offered to the user, and so has no LYRWorkbench: reads its catalogs.
Signature ReadSignature(const LYRString& name) {
  const auto read = [&](const char* key, const LYRUnicodeString& otherwise) {
    const LYRUnicodeString text = GetNLSMessage(name, name + key);
    return text.IsEmpty() ? otherwise : text;
  };
  Signature signature;
  signature.title = read(".Title", name);
  signature.help = read(".Help", signature.title);
  signature.shortHelp = read(".ShortHelp", signature.help);
  signature.brand = LYRWorkbench::ToBrand(GetRSCMessage(name, name + ".Brand"));
  int i = 0;
  for (const char* key : {".Icon.NormalRep", ".Icon.PressedRep", ".Icon.FocusRep"})
    signature.icons[i++] = GetRSCMessage(name, name + key);
  return signature;
}

Signature GetSignature(const LYRString& name) {
  LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(name);
  if (!workbench) return ReadSignature(name);
  Signature signature{workbench->GetTitle(), workbench->GetHelp(), workbench->GetShortHelp(), workbench->GetBrand(), {}};
  for (int i = 0; i < 3; ++i) signature.icons[i] = workbench->GetIconName(LYRWorkbench::NormalRep + i);
  if (workbench->GetQuadrantPositions().Size() > 1) signature.brand = "";
  if (const LYRAfrApp* app = workbench->GetApp()) {
    signature.title = app->GetTitle();
    signature.help = app->GetTooltip();
    signature.brand = app->GetBrand();
  }
  return signature;
}

// The top bar shows the brand in front of the title. A help text that begins with the brand replaces the title.
void ShowInTopBar(Signature& signature, const LYRCmdWorkshop* workshop) {
  LYRCommandHeader* logo = LYRCommandHeader::GetHeaderFromList("RAZBarSignatureBrandLogoHdr", 0);
  const LYRUnicodeString brand = signature.brand.IsEmpty() ? LYRUnicodeString() : LYRUnicodeString(signature.brand) + " ";
  if (logo) logo->SetTitle(brand);
  if (!brand.IsEmpty() && signature.help.SearchSubString(brand) == 0) {
    signature.title = signature.help;
    signature.title.ReplaceSubString(brand, "");
  }
  if (LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar())
    bar->ShowSignature(workshop ? brand + signature.title : LYRUnicodeString());
}

}  // namespace

void LYRWorkButtonHeader::ShowWorkbench() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  const LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
  Signature signature;
  if (workshop) {
    signature = GetSignature(workshop->GetCurrentWorkbench() ? workshop->GetCurrentWorkbenchName() : workshop->GetName());
  } else {  // texts of the header itself
    GetResourceValue("Title", signature.title);
    GetResourceValue("Help", signature.help);
    GetResourceValue("ShortHelp", signature.shortHelp);
  }
  if (signature.icons[0].IsEmpty()) GetResourceValue("Icon.Normal", signature.icons[0]);
  if (signature.shortHelp.IsEmpty()) signature.shortHelp = signature.title;  // workbenches of users have none, and look alike
  if (LYRAfrBottomToolbar::IsNewSignatureActive()) ShowInTopBar(signature, workshop);
  SetTitle(signature.title);
  SetHelp(signature.help);
  if (frame && frame->GetBalloons()) SetShortHelp(signature.shortHelp);
  for (int i = 0; i < 3; ++i) SetIconName(signature.icons[i], 2 * i);
}
