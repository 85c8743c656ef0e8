/*
 * Offers the command "OtherSelections" in the contextual menu of 3D viewers. The header subscribes
 * to the viewers of the current editor and to their arrival and removal. When a viewer reports a
 * context over an object while something is selected, an item is added to its menu. Activating
 * that item looks up the command's header and starts it.
 */
#include "LYROtherSelectionHeader.h"

#include "LYR3DViewer.h"
#include "LYR3DViewpoint.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCSO.h"
#include "LYRDeviceEvent.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRISO.h"
#include "LYRSelectionNotification.h"
#include "LYRSO.h"

LYR_DEFINE_CLASS(LYROtherSelectionHeader, LYRFrameHeader)

namespace {

// Looked up afresh at each use, because the header may be missing or may have been replaced
// meanwhile.
LYRCommandHeader* GetOffered() { return LYRCommandHeader::GetHeaderFromList("OtherSelections", 0); }

class LYROtherSelectionItem : public LYRDlgPushItem {
  LYR_CLASS(LYROtherSelectionItem)
 public:
  LYROtherSelectionItem(LYRDialog* menu, const LYRUnicodeString& title) : LYRDlgPushItem(menu, "OtherSelection") {
    SetTitle(title);
    // Needs the offered header to exist; ContextCB checks this before it makes an item.
    SetIconName(GetOffered()->GetIconName(0));
    AddAnalyseNotificationCB(this, GetMenuIActivateNotification(), &LYROtherSelectionItem::ActivateCB);
  }

 private:
  // The command is started even when it is unavailable: the object for which the menu offers it is selected.
  void ActivateCB(LYRCommand*, LYRNotification*, void*) {
    // The handle keeps the header alive through the start, since its availability is put back
    // afterwards.
    const LYRHandle<LYRCommandHeader> header = GetOffered();
    if (!header) return;
    const bool wasAvailable = header->IsAvailable();
    header->BecomeAvailable();
    header->StartCommand();
    // Only a header that was unavailable before is switched back; one that was available is left
    // as the start leaves it.
    if (!wasAvailable) header->BecomeUnavailable();
  }
};
LYR_DEFINE_CLASS(LYROtherSelectionItem, LYRDlgPushItem)

bool IsOverObject(LYRNotification* n) {
  const auto* context = LYRSysDynamicCast<LYRContext>(n);
  const auto* event = context ? LYRSysDynamicCast<LYRViewerEvent>(context->GetDataNotification()) : nullptr;
  // Each cast gives null for another kind of object, so a notification without a viewer event, a
  // picked path or a 3D viewpoint counts as not over an object.
  return event && event->GetPickPathUnder() && LYRSysDynamicCast<LYR3DViewpoint>(event->GetViewpoint());
}

bool IsSomethingSelected() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return false;
  // One entry in either set is enough, and a missing set counts as empty.
  return (editor->GetCSO() && editor->GetCSO()->GetSize()) || (editor->GetPSO() && editor->GetPSO()->GetSize());
}

}  // namespace

LYROtherSelectionHeader::LYROtherSelectionHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                                 void* argument)
    : LYRFrameHeader(id, library, className, argument, 1) {
  FollowViewers();
}
LYROtherSelectionHeader::LYROtherSelectionHeader(const LYROtherSelectionHeader& source) : LYRFrameHeader(source) {
  FollowViewers();
}

void LYROtherSelectionHeader::FollowViewers() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  LYRISO* viewers = editor ? editor->GetISO() : nullptr;
  // An editor is taken only once, when the header is made or copied. Without one, no viewer is
  // followed.
  if (!viewers) return;
  AddCallback(this, viewers, LYRISOAdd3DViewer::ClassName(), &LYROtherSelectionHeader::ViewerCB);
  AddCallback(this, viewers, LYRISORemove3DViewer::ClassName(), &LYROtherSelectionHeader::ViewerCB);
  // Viewers that are already open will not be announced as added, so they are subscribed to here.
  viewers->Init3DViewerList();
  while (LYRViewer* viewer = viewers->GetNext3DViewer())
    AddCallback(this, viewer, LYRContext::ClassName(), &LYROtherSelectionHeader::ContextCB);
}

void LYROtherSelectionHeader::ViewerCB(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  auto* viewer = LYRSysDynamicCast<LYR3DViewer>(static_cast<LYRISOViewerNotification*>(n)->GetViewer());
  if (!viewer) return;
  // Removal comes first for both notifications: a leaving viewer loses its callback, and an added
  // one cannot have it twice.
  RemoveSubscriberCallbacks(this, viewer);
  if (n->IsAKindOf(LYRISOAdd3DViewer::ClassName()))
    AddCallback(this, viewer, LYRContext::ClassName(), &LYROtherSelectionHeader::ContextCB);
}

void LYROtherSelectionHeader::ContextCB(LYRCallbackEvent, void* publisher, LYRNotification* n, void*, LYRCallback) {
  constexpr unsigned kUnlocked = 0x2;
  auto* viewer = LYRSysDynamicCast<LYR3DViewer>(static_cast<LYRViewer*>(publisher));
  const LYRCommandHeader* offered = GetOffered();
  if (!viewer || !offered || !offered->GetAvailability(kUnlocked) || !IsOverObject(n) || !IsSomethingSelected()) return;
  if (LYRAfrUILevelManager::Is3DRAZNavOn() || LYRGetEnv("LYRAfrNewInfraCtxMenu")) return;  // other menus offer the command then

  // The weak pointer is shared by all these headers. When two of them receive the same context,
  // the first adds the item and the second finds it alive and adds none. Once the item is gone,
  // the next context can add a new one.
  static auto* const shown = new LYRWeak<LYROtherSelectionItem>;  // several tables have such a header
  LYRDlgContextualMenu* menu = viewer->GetContextualMenu();
  if (menu && !*shown) *shown = new LYROtherSelectionItem(menu, GetTitle());
}
