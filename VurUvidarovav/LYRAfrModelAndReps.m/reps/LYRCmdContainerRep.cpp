/*
 * Keeps the widgets of a container in step with its tree of entries. The constructor subscribes to
 * the container and its children, and their events end or make the reps from the changed child
 * onwards, with the subscriptions moving along. In a transaction the children's own events are
 * ignored, and the view is built again once at its end. For an icon box the rep also passes
 * questions about the context to the buttons and sends their drag steps on.
 */
#include "LYRCmdContainerRep.h"

#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRep.h"
#include "LYRCommandHeader.h"
#include "LYRFrameDnDNotification.h"
#include "LYRFrmMenus.h"
#include "LYRPalette.h"

LYR_DEFINE_CLASS(LYRCmdContainerRep, LYRCommand)

LYRCmdContainerRep::LYRCmdContainerRep(LYRCmdContainer* container, LYRCommand* parent) : LYRCmdRep(container, parent) {
  AddCallback(this, container, nullptr, &LYRCmdContainerRep::ContainerCB);
  Follow(GetFirstChild());
}

void LYRCmdContainerRep::Own(LYRCmdContainer* container) { _owned = LYRHandle<LYRCmdContainer>::Adopt(container); }

LYRCmdContainerRep::~LYRCmdContainerRep() {
  if (!_owned) return;
  // Comes before the deletions, so that events which they raise no longer reach this rep.
  RemCBs();
  for (LYRCmdAccess* child = _owned->GetChild(); child; child = child->GetNext()) child->RepDeletion(LYRCmdAccess::ToolbarRep);
}

LYRCmdAccess* LYRCmdContainerRep::GetFirstChild() const { return GetAccess() ? GetAccess()->GetChild() : nullptr; }

void LYRCmdContainerRep::SetDialog(LYRDialog* widgetOrNull) {
  SetDialogMember(widgetOrNull);
  if (auto* box = LYRSysDynamicCast<LYRFrmIBox>(widgetOrNull)) box->SetFather(this);  // a toolbar has its LYRPalette as father
}

void LYRCmdContainerRep::TellOpenings(LYRDlgSubMenu& menu) {
  menu.TellOpenings();
  AddAnalyseNotificationCB(&menu, LYRDialog::GetVisibilityNotification(), &LYRCmdContainerRep::OpeningCB);
}

void LYRCmdContainerRep::OpeningCB(LYRCommand*, LYRNotification* n, void*) {
  // The handle holds the container until OnOpen or OnClose has returned.
  const LYRHandle<LYRCmdContainer> container = static_cast<LYRCmdContainer*>(GetAccess());
  const auto* visibility = LYRSysDynamicCast<LYRDlgVisibilityNotification>(n);
  if (!container || !visibility) return;
  visibility->GetVisibility() == LYRDlgShown ? container->OnOpen() : container->OnClose();
}

// Following the tree

void LYRCmdContainerRep::Follow(LYRCmdAccess* first) {
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) {
    // A child may be followed already, for instance when RecreateView starts at it again. Removing
    // first keeps it at one call of ChildCB for an event.
    RemoveSubscriberCallbacks(this, child);
    AddCallback(this, child, nullptr, &LYRCmdContainerRep::ChildCB);
  }
}

void LYRCmdContainerRep::RemCBs() {
  // The flag makes a second call do nothing.
  if (!std::exchange(_following, false)) return;
  RemoveSubscriberCallbacks(this, GetAccess());
  for (LYRCmdAccess* child = GetFirstChild(); child; child = child->GetNext()) RemoveSubscriberCallbacks(this, child);
}

// A StopTransaction without a start, and a SetChildEvent within a transaction, fall through to
// ContainerChanged, which does not touch the children.
void LYRCmdContainerRep::ContainerCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  if (event == LYRCmdContainer::StartTransaction()) {
    DeleteView(GetFirstChild());
    _inTransaction = true;
  } else if (event == LYRCmdContainer::StopTransaction() && std::exchange(_inTransaction, false)) {
    RecreateView(GetFirstChild());
  } else if (event == LYRCmdContainer::SetChildEvent() && !_inTransaction) {
    RecreateView(GetFirstChild());
  } else {
    ContainerChanged(event);
  }
}

void LYRCmdContainerRep::ChildCB(LYRCallbackEvent event, void* publisher, LYRNotification*, void*, LYRCallback) {
  if (_inTransaction) return;
  auto* child = static_cast<LYRCmdAccess*>(publisher);
  if (event == LYRCmdAccess::UnsetNextEvent() || event == LYRCmdAccess::UnsetChildEvent()) {
    // Ends the publisher's rep and those behind it, whereas SetNextEvent makes only those behind
    // the publisher.
    DeleteView(child);
  } else if (event == LYRCmdAccess::SetNextEvent()) {
    RecreateView(child->GetNextVisible());
  } else if (event == LYRCmdStarter::SetCommandEvent() || (event == LYRCmdContainer::SetChildEvent() && ComesOrGoes(*child))) {
    // DeleteView runs to the end of the list, so RecreateView has to start at the same child to
    // bring back the ones behind it too.
    DeleteView(child);
    RecreateView(child);
  }
}

// True: the child has to appear or disappear now.
bool LYRCmdContainerRep::ComesOrGoes(const LYRCmdAccess& child) const {
  // A child that has got entries appears if it has no rep yet. One that has lost them goes, unless
  // it may show empty.
  return child.GetChild() ? !child.GetRep() : !ShowsEmptyMenu(child, GetDialog());
}

bool LYRCmdContainerRep::ShowsEmptyMenu(const LYRCmdAccess& menu, LYRDialog* parent) {
  return menu.IsAKindOf("LYRCAfrMenu") || !LYRSysDynamicCast<LYRFrmBarMenu>(parent);
}

void LYRCmdContainerRep::ContainerChanged(LYRCallbackEvent event) {
  if (event == LYRCmdAccess::SetTitleEvent() && GetDialog() && GetAccess()) GetDialog()->SetTitle(GetAccess()->GetTitle());
}

static LYRCmdAccess::LYRAfrAccessRepTypeDef KindOf(LYRDialog* widget) {
  return LYRSysDynamicCast<LYRDlgMenu>(widget) ? LYRCmdAccess::MenuRep : LYRCmdAccess::ToolbarRep;
}

void LYRCmdContainerRep::RecreateView(LYRCmdAccess* first) {
  if (!first) return;
  // Corrects the first child alone; those behind it are taken as they are.
  if (first->GetParent() != GetAccess()) first->SetParent(GetAccess());
  for (LYRCmdAccess* child = first; child && GetDialog(); child = child->GetNextVisible())
    child->RepCreation(GetDialog(), KindOf(GetDialog()));
  // Runs even without a widget, so that later changes are still noticed. It also covers children
  // that GetNextVisible skips.
  Follow(first);
  const auto* container = LYRSysDynamicCast<LYRCmdContainer>(GetAccess());
  if (LYRPalette* toolbar = container ? container->GetPalette() : nullptr) toolbar->ButtonsChanged();
}

void LYRCmdContainerRep::DeleteView(LYRCmdAccess* first) {
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) {
    // Without a widget the subscriptions end all the same, but no rep is deleted.
    RemoveSubscriberCallbacks(this, child);
    if (GetDialog()) child->RepDeletion(KindOf(GetDialog()));
  }
}

void LYRCmdContainerRep::ShowUsableCommand() {
  auto* box = LYRSysDynamicCast<LYRFrmIBox>(GetDialog());
  if (!box) return;
  // The first child whose rep has a widget and an available header wins. Children without such a
  // rep, like separators or nested containers, are passed over.
  for (LYRCmdAccess* child = GetFirstChild(); child; child = child->GetNext()) {
    auto* rep = LYRSysDynamicCast<LYRCmdStarterRep>(child->GetRep());
    if (rep && rep->GetDialog() && rep->GetHeader() && rep->GetHeader()->IsAvailable())
      return box->SetSelect(rep->GetDialog()->GetName(), 0);
  }
  box->SetSelect(0, 0);
}

// An icon box in a toolbar that stays while the workshop changes

template <class F>
static int AllChildReps(LYRCmdAccess* first, F ask) {
  int all = 1;
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) {
    // ask stands before all, so each rep is asked even after another has said no; the other way
    // round, && would skip it. Answers of 1, 0 and 1 give 0 after three calls. A child without a
    // rep has no say, and an empty list gives 1.
    if (LYRCmdRep* rep = child->GetRep()) all = ask(rep) && all;
  }
  return all;
}

int LYRCmdContainerRep::ContextCanChange() {
  // An owned container stands in no tree, so its rep does not stay.
  return !_owned && AllChildReps(GetFirstChild(), [](LYRCmdRep* rep) { return rep->ContextCanChange(); });
}
int LYRCmdContainerRep::ForgetContext() {
  // The answers do not matter here, because UpdateContext decides whether the box can stay.
  AllChildReps(GetFirstChild(), [](LYRCmdRep* rep) { return rep->ForgetContext(); });
  return 1;
}
int LYRCmdContainerRep::UpdateContext() {
  return GetDialog() && AllChildReps(GetFirstChild(), [](LYRCmdRep* rep) { return rep->UpdateContext(); });
}

// Steps of a drag that come from the buttons of an icon box go on as its own.
LYRNotifPropagationMode LYRCmdContainerRep::AnalyseNotification(LYRCommand*, LYRNotification* n) {
  auto* step = LYRSysDynamicCast<LYRFrameDnDNotification>(n);
  if (!step || step->GetType() == LYRFrameDnDNotification::Repeated) return 0;
  const int type = step->GetType() == LYRFrameDnDNotification::DragStarted ? LYRFrameDnDNotification::DragStartedInIconBox
                   : step->GetType() == LYRFrameDnDNotification::DropEnded ? LYRFrameDnDNotification::DropEndedInIconBox
                                                                           : 0;
  // Other steps of a drag are taken without being sent on. Repeated ones have returned 0 above.
  if (!type) return 1;
  const auto own = LYRNew<LYRFrameDnDNotification>(type, step->GetDropState());
  own->SetAccess(GetAccess());
  SendNotification(GetFather(), own.Get());
  return 1;
}
