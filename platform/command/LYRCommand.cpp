/*
 * Holds commands in a tree, sends notifications through it and ends commands. SendNotification
 * turns the three standard codes into status changes; another notification goes to the listeners
 * or up the tree, from the receiver to its fathers, until one answers 1. The end has two parts:
 * LogicalDeath announces it and takes the command out of tree, tables and selector, while the
 * memory lasts until the last reference goes. The maker owns one reference, and _makerGone records
 * that it has been given up, so that it is not released twice.
 */
#include "LYRCommand.h"

#include <algorithm>

#include "LYRCommandProcess.h"
#include "LYRCommandReactions.h"
#include "LYRCommandStandardMsg.h"
#include "LYRSideRecord.h"

LYR_DEFINE_CLASS(LYRCommand, LYREventSubscriber)
LYR_DEFINE_EVENT(LYRCommand, Activate)
LYR_DEFINE_EVENT(LYRCommand, Desactivate)
LYR_DEFINE_EVENT(LYRCommand, Cancel)
LYR_DEFINE_EVENT(LYRCommand, Delete)

LYRCommand::LYRCommand(LYRCommand* father, const LYRString& name, int mode)
    : _name(name),
      _bornIn(LYRCommandProcess::Get().loops.back().event),
      _startMode(mode),
      _birth(LYRCommandProcess::Get().loops.back().births) {
  // A command named as its own father stays outside the tree. Without a father, or with a dead
  // one, it goes below the default selector.
  if (father != this) EnterTree(father && !father->_dead ? father : LYRCommandSelector::GetDefaultCommandSelectorInstance());
  if (mode == LYRCommandExclusive) {
    RequestStatusChange(LYRCommandTakeOver);
  } else if (mode != LYRCommandBackground) {
    RequestStatusChange(LYRCommandActivate);
  }
}

LYRCommand::~LYRCommand() {
  // Keeps LogicalDeath from asking for the destruction of an object that is already being
  // destroyed.
  _makerGone = true;
  if (!_dead) {  // it was a local variable, or a constructor has thrown. The derived class is gone: end its subscriptions first
    StopHearing();
    LYRCommand::LogicalDeath();
  }
  // The entry holds a plain pointer to this command, which would outlive it.
  if (_destructionAsked) LYRCommandProcess::Get().destructions.erase(_destructionAsked);
}

// The tree

void LYRCommand::EnterTree(LYRCommand* father) {
  _father = father;
  // The new command becomes the last child, so children stand in the order in which they entered.
  _previous = father->_lastChild;
  (_previous ? _previous->_next : father->_firstChild) = this;
  father->_lastChild = this;
}

void LYRCommand::LeaveTree() {
  // LeaveTree sets _father to null, so a second call does nothing.
  if (!_father) return;
  (_previous ? _previous->_next : _father->_firstChild) = _next;
  (_next ? _next->_previous : _father->_lastChild) = _previous;
  _father = _previous = _next = nullptr;
}

void LYRCommand::SetFather(LYRCommand* orNull) {
  if (_dead) return;
  // Walks up from the new father. If this command stood there, the tree would close to a ring and
  // walks such as FindSelector would not end.
  for (const LYRCommand* above = orNull; above && orNull != this; above = above->_father) {
    if (!LYR_CHECK(above != this, "LYRCommand::SetFather: the father stands below this command")) return;
  }
  LeaveTree();
  // For null, the command itself or a dead father, the command stays outside the tree.
  if (orNull && orNull != this && !orNull->_dead) EnterTree(orNull);
  if (_waiting) LYRCommandProcess::Get().WakeTurn();  // another selector may serve the request now
}

LYRCommandSelector* LYRCommand::FindSelector() const {
  // Starts at the father, so a selector finds the one above it and not itself.
  LYRCommand* above = _father;
  while (above && !above->_isSelector) above = above->_father;
  return static_cast<LYRCommandSelector*>(above);
}

// What derived classes override or ask

LYRStatusChangeRC LYRCommand::Activate(LYRCommand*, LYRNotification*) { return 0; }
LYRStatusChangeRC LYRCommand::Desactivate(LYRCommand*, LYRNotification*) { return 0; }
LYRStatusChangeRC LYRCommand::Cancel(LYRCommand*, LYRNotification*) { return 0; }
// 0 lets SendNotification go on to the father; only 1 stops it.
LYRNotifPropagationMode LYRCommand::AnalyseNotification(LYRCommand*, LYRNotification*) { return 0; }
LYRBaseUnknown* LYRCommand::SendCommandSpecificObject(const char*, LYRNotification*) { return nullptr; }
int LYRCommand::SaveState(LYRNotification*, LYRRecord*) { return 2; }
int LYRCommand::RestoreState(LYRNotification*, LYRRecord*) { return 4; }
int LYRCommand::IsCapture() const { return LYRRecord::GetMain()->IsCapture(); }
int LYRCommand::IsReplay() const { return LYRRecord::GetMain()->IsReplay(); }

// Notifications

void LYRCommand::SendNotification(LYRCommand* to, LYRNotification* n) {
  if (!n) return;
  LYRNotifierTransaction transaction;
  // Comes before the test of `to`, so that the notification is also deleted when there is no
  // receiver.
  if (n->GetMode() == -1) LYRCleaner::DeleteOnTransactionEnd(n);
  if (!to) return;
  // The code called below may release the notification, the sender or the receiver. These handles
  // keep them until the function returns.
  LYRHandle<LYRNotification> sent = n;
  LYRHandle<LYRCommand> sender = this;
  LYRHandle<LYRCommand> receiver = to;

  const auto* standard = LYRSysDynamicCast<LYRCommandStandardMsg>(n);
  switch (standard ? standard->GetCode() : -1) {
    case LYRNotifyActivateCode:
      return to->BecomeActive(this, n);
    case LYRNotifyDesactivateCode:
      return to->BecomeSuspended(this, n);
    case LYRNotifyCancelCode:
      return to->BecomeCancelled(this, n);
  }

  LYRCommandProcess& process = LYRCommandProcess::Get();
  LYRCommandProcess::Analysis analysis{n, process.Depth(), process.analysis, {}, {}};
  // When the same notification is sent on from inside its own handling, in the same loop, it takes
  // over the list of listeners that have had it. They are not called a second time.
  for (LYRCommandProcess::Analysis* outer = analysis.outer; outer; outer = outer->outer) {
    if (outer->notification == n && outer->loop == analysis.loop) {
      analysis.seen = outer->seen;
      break;
    }
  }
  // `analysis` lives on the stack, so the pointer to it must be put back before this function
  // ends.
  LYRScopedValue<LYRCommandProcess::Analysis*> innermost(process.analysis, &analysis);

  // If a listener was called, the tree does not get the notification. Otherwise the walk reads
  // _father after each Receive; a command that has died meanwhile has left the tree, and the walk
  // ends there.
  if (!standard && process.CallListeners(this, n)) return;
  while (receiver && receiver->Receive(this, n) != 1) receiver = receiver->_father;
}

// Lets this command react to the notification, or else analyse it. SendNotification goes on to the father, a selector does not.
LYRNotifPropagationMode LYRCommand::Receive(LYRCommand* from, LYRNotification* n) {
  if (_dead) return 0;
  // React may end this command. The handle keeps the object, so that _dead can still be read
  // afterwards.
  LYRHandle<LYRCommand> alive = this;
  LYRCommandProcess::Analysis* analysis = LYRCommandProcess::Get().analysis;
  if (analysis && analysis->notification == n) analysis->receivers.push_back(this);
  if (_reactions && _reactions->React(from, n)) return 1;
  return _dead ? 0 : AnalyseNotification(from, n);
}

LYRCallback LYRCommand::Listen(LYRCommand* sender, const char* notificationClass, LYRCommandMethod method, void* clientData) {
  if (_dead || !notificationClass) return 0;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // Ids only grow, so both lists below stay ascending, as the binary search in StopListening
  // needs. A null sender subscribes to the notifications of all commands.
  const LYRCallback id = ++process.lastListening;
  process.listenings.emplace(id, LYRCommandProcess::Listening{this, sender, notificationClass, method, clientData});
  process.listenedTo[sender].push_back(id);
  process.listensBy[this].push_back(id);
  return id;
}

void LYRCommand::RemoveAnalyseNotificationCB(LYRCallback id) { LYRCommandProcess::Get().StopListening(id); }

void LYRCommand::RemoveAnalyseNotificationCB(LYRCommand* sender, LYRNotification* prototype) {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  const auto mine = process.listensBy.find(this);
  if (!prototype || mine == process.listensBy.end()) return;
  // Works on a copy, since StopListening changes the list and erases it when it becomes empty.
  for (LYRCallback id : std::vector<LYRCallback>(mine->second)) {
    const LYRCommandProcess::Listening& listening = process.listenings.at(id);
    if (listening.sender == sender && listening.notificationClass == prototype->IsA()) process.StopListening(id);
  }
}

void LYRCommandProcess::StopListening(LYRCallback id) {
  const auto found = listenings.find(id);
  if (found == listenings.end()) return;
  // Each listening stands in two lists, under its sender and under the command that listens. Both
  // must lose the id before the entry itself goes, because the entry supplies the keys.
  for (auto [list, key] : {std::pair(&listenedTo, found->second.sender), std::pair(&listensBy, found->second.who)}) {
    const auto ids = list->find(key);
    ids->second.erase(std::lower_bound(ids->second.begin(), ids->second.end(), id));
    if (ids->second.empty()) list->erase(ids);
  }
  listenings.erase(found);
}

void LYRCommandProcess::StopListening(LYRCommand* command) {
  // Ends the command's listenings both as sender and as listener. The list is looked up anew each
  // time, as it disappears with its last id; that also ends the loop.
  for (auto* list : {&listenedTo, &listensBy}) {
    while (list->count(command)) StopListening(list->at(command).back());
  }
}

bool LYRCommandProcess::HasReceived(const LYRCommand* command, const LYRNotification* n) const {
  return analysis && analysis->notification == n &&
         std::find(analysis->receivers.begin(), analysis->receivers.end(), command) != analysis->receivers.end();
}

bool LYRCommandProcess::CallListeners(LYRCommand* from, LYRNotification* n) {
  std::vector<LYRCallback> ids;  // those who subscribe during the calls do not get this notification
  for (LYRCommand* sender : {from, static_cast<LYRCommand*>(nullptr)}) {
    if (const auto found = listenedTo.find(sender); found != listenedTo.end()) {
      ids.insert(ids.end(), found->second.begin(), found->second.end());
    }
  }
  // Listeners to this sender and listeners to all are called in the order of subscription: 3 and 8
  // from one list and 5 from the other give 3, 5, 8.
  std::sort(ids.begin(), ids.end());

  std::vector<LYRCallback>& seen = *analysis->seen;
  bool heard = false;
  for (LYRCallback id : ids) {
    // Looked up again, since a listener called before may have ended this subscription.
    const auto found = listenings.find(id);
    if (found == listenings.end() || std::find(seen.begin(), seen.end(), id) != seen.end()) continue;
    // A copy, because the method may end its own subscription and so destroy the entry.
    const Listening listening = found->second;
    if (!n->IsAKindOf(listening.notificationClass.CastToCharPtr())) continue;
    heard = true;
    // Noted before the call, so that the listener does not get the notification again if it sends
    // it on itself.
    seen.push_back(id);
    LYRHandle<LYRCommand> who = listening.who;
    (who.Get()->*listening.method)(from, n, listening.clientData);
  }
  return heard;
}

// Destruction

void LYRCommand::RequestDelayedDestruction() {
  if (_makerGone) return;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // One entry is enough. 0 means not asked, which is why the number is raised before it is used. A
  // repeated request only wakes the turn.
  if (!_destructionAsked) {
    _destructionAsked = ++process.lastDestruction;
    process.destructions.emplace(_destructionAsked, LYRCommandProcess::Destruction{this, process.Depth()});
  }
  process.WakeTurn();
}

int LYRCommand::LogicalDeath() {
  if (_dead) return 0;
  // Set before anything else, so that a call coming back here from the code below returns at once.
  _dead = true;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  process.DropRequest(this);
  // The selector has to be found while the command is still in the tree. It is told of the end
  // only if the command took a place or is its direct child.
  if (LYRCommandSelector* selector = _place ? _place : FindSelector(); selector && (_tookPlace || _father == selector)) {
    if (_place) _place->Free(this);
    // A command that was made in answer to NoMoreActivatedLYRCommand and ends at once does not bring that event again.
    process.NoteEnd(selector, _birth == Ordinary || (_birth == MadeByAnswer && _wasActive), process.Depth());
    process.WakeTurn();
  }
  // The object may outlive its logical death, so these weak references would not become null by
  // themselves in time.
  for (LYRWeak<LYRCommand>* last : {&process.lastActive, &process.lastStopped}) {
    if (last->Get() == this) *last = nullptr;
  }
  const bool makerGone = std::exchange(_makerGone, true);  // so that no subscriber of Delete can destroy it once more
  // Subscribers are told while the command still has its father, its children and its own
  // subscriptions.
  AnnounceStatus(Delete());
  _makerGone = makerGone;
  StopHearing();  // now, since running code may keep the object for a while
  // Children do not die with their father. Those of a selector move to the selector's own father,
  // if it has one; others stay without a father until somebody gives them one.
  while (LYRCommand* child = _firstChild) {
    child->LeaveTree();
    if (_isSelector && _father) child->EnterTree(_father);
  }
  LeaveTree();
  // The maker still has its reference, so its release is asked for. Release and Destroy set
  // _makerGone beforehand and do not come here.
  if (!_makerGone) RequestDelayedDestruction();
  return 0;
}

unsigned LYRCommand::Release() {
  // The last reference is about to go while the maker's has not been given up. The logical death
  // runs now, because the derived class is still whole; in the destructor it would be too late for
  // its overrides.
  if (GetRefCount() == 1 && !_makerGone) {
    _makerGone = true;
    LogicalDeath();
  }
  return LYREventSubscriber::Release();
}

void LYRCommand::StopHearing() {
  LYRCommandProcess::Get().StopListening(this);
  if (LYRSideRecord* side = LYRSideRecord::Get(this)) side->StopHearing();
}

void LYRCommand::Destroy() {
  if (_makerGone) return;
  _makerGone = true;
  // Takes over the maker's reference without counting it again and releases it when the function
  // returns. Until then the object is sure to exist, even if LogicalDeath makes others let go of
  // it.
  const LYRHandle<LYRCommand> makers = LYRHandle<LYRCommand>::Adopt(this);
  // A destruction asked for earlier is carried out here, so its entry must not stay for a later
  // turn.
  if (_destructionAsked) LYRCommandProcess::Get().destructions.erase(_destructionAsked);
  LogicalDeath();
}

void LYRCommandDeletion(LYRCommand* command) {
  if (command) command->Destroy();
}
