/*
 * Shows a separator through a view that a factory makes for its representation type.
 * CreateSeparatorView replaces the view of an earlier call, and the destructor deletes the last
 * one.
 */
#include "LYRCmdSeparatorRep.h"

#include "LYRActionBarReport.h"
#include "LYRAfrModelView.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrViewFactories.h"
#include "LYRCmdSeparator.h"

LYR_DEFINE_CLASS(LYRCmdSeparatorRep, LYRCommand)

LYRCmdSeparatorRep::LYRCmdSeparatorRep(LYRCmdSeparator* separator, LYRCommand* parent) : LYRCmdRep(separator, parent) {}
LYRCmdSeparatorRep::~LYRCmdSeparatorRep() { DeleteSeparatorView(); }

LYRCommand* LYRCmdSeparatorRep::CreateSeparatorView(LYRCommand* parent) {
  LYRCmdAccess* separator = GetAccess();
  // Names the base class to call its own GetVisibility, past any override.
  if (!separator || !separator->LYRAfrModelBase::GetVisibility()) return nullptr;
  LYRString type;
  if (SUCCEEDED(GetAccessRepresentationType(type))) {
    // Comes before the early return below, so a separator whose type has become a section loses
    // its former line too.
    DeleteSeparatorView();
    if (type.SearchSubString("AfrActionBar") >= 0) LYRReportSeparator(*separator);
    // The action bar parts its groups by containers.
    if (type == "AfrActionBarSection" || (type == "ProtoActionBarStarter2" && IsActionBarProtoOneRootCtnActivated()))
      return nullptr;
    const auto factory = LYRExtensionOf<LYRIAfrSeparatorViewFactory>(type);
    if (factory) SetAccessView(factory->CreateView(separator));
  }
  LYRAfrModelView* view = GetAccessView();
  // Without a factory for the type there is no view, and so no line.
  if (!view) return nullptr;
  view->SetFather(this);
  LYRCommand* widget = view->InitWidget(parent, separator->GetCustomerName());
  view->SetTitle(separator->GetTitle());
  return widget;
}

void LYRCmdSeparatorRep::DeleteSeparatorView() { DeleteAccessView(); }
