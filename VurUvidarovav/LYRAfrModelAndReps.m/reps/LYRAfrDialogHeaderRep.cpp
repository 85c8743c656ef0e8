/*
 * Hosts controls that an add-on builds for a toolbar, menu or contextual menu. The constructor
 * finds a maker, has it create an object for the wanted kind and lets that object build its
 * controls; the destructor ends the object.
 */
#include "LYRAfrDialogHeaderRep.h"

#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDialog.h"
#include "LYRFrmContext.h"

LYR_DEFINE_CLASS(LYRAfrDialogHeaderRep, LYRCmdStarterRep)

LYRAfrDialogHeaderRep::LYRAfrDialogHeaderRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header,
                                             const LYRString& lateType, LYRCmdAccess::LYRAfrAccessRepTypeDef kind)
    : LYRCmdStarterRep(starter, parent, header) {
  LYRIAfrCommandHeaderRep_var maker = header;
  if (!maker && !lateType.IsEmpty()) maker = LYRExtensionOf<LYRIAfrCommandHeaderRep>("LYRAfrDialogHeaderRep" + lateType);
  if (!maker) return;
  LYRAfrCommandHeaderRep* built = nullptr;
  const HRESULT rc = kind == LYRCmdAccess::ToolbarRep ? maker->CreateToolbarRep(parent, &built)
                     : kind == LYRCmdAccess::MenuRep  ? maker->CreateMenuRep(parent, &built)
                                                      : maker->CreateCtxMenuRep(parent, &built);
  // Kept even when the call failed, so that the destructor ends whatever was handed out.
  _built = built;
  if (built && SUCCEEDED(rc)) built->BuildRep();
}

int LYRAfrDialogHeaderRep::ContextCanChange() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  // Without a frame context, or in a transaction that lacks the Workbench bit, the rep does not
  // stay.
  return context && (context->GetTransaction() & LYRFrmContext::Workbench);
}
int LYRAfrDialogHeaderRep::UpdateContext() { return GetStarter() && GetHeader() && GetStarter()->GetHeader(1) == GetHeader(); }

LYRAfrDialogHeaderRep::~LYRAfrDialogHeaderRep() { LYRCommandDeletion(_built.Get()); }
