/*
 * Keeps the table of reactions for one command and calls those that match a notification. Table
 * and command point at each other: AddReaction ties the two, and the destructor unties them so
 * that the command does not keep a pointer to a table that is gone.
 */
#include "LYRCommandReactions.h"

#include "LYRCommand.h"

LYR_DEFINE_EXTENSION(LYRCommandReactions, LYRINotificationReactive, "LYRCommand")
LYR_ADAPTER(LYRINotificationReactive, LYRCommandReactions)

LYRCommandReactions::~LYRCommandReactions() {
  if (_command) _command->_reactions = nullptr;
}

void LYRCommandReactions::AddReaction(const char* notificationClass, const IID& itf, LYRReaction reaction, void* clientData) {
  // Removing first keeps a pair of class and itf single in the table; the replacement goes to the
  // end.
  RemoveReaction(notificationClass, itf);
  _reactions.push_back({notificationClass, itf, reaction, clientData});
  _command = static_cast<LYRCommand*>(GetImpl());
  _command->_reactions = this;
}

void LYRCommandReactions::RemoveReaction(const char* notificationClass, const IID& itf) {
  std::erase_if(_reactions, [&](const Reaction& r) { return r.itf == itf && r.notificationClass == notificationClass; });
}

bool LYRCommandReactions::React(LYRCommand* from, LYRNotification* n) {
  std::vector<Reaction> matching;  // a copy: a reaction may change the table
  for (const Reaction& r : _reactions) {
    if (n->IsAKindOf(r.notificationClass.CastToCharPtr())) matching.push_back(r);
  }
  for (const Reaction& r : matching) r.function(from, n, r.clientData);
  return !matching.empty();
}
