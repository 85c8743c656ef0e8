/*
 * Gives a command its contextual help. SetContextualHelp stores a long help id and makes the
 * command react to two notifications, and both reactions end in Show. Show passes the id as an
 * argument to the "HelpTopics" command and reports whether that command's header was found.
 */
#include "LYRCommandHelp.h"

#include "LYRAfrHelpServices.h"
#include "LYRCommandHeader.h"
#include "LYRHelpCommands.h"
#include "LYRINotificationReactive.h"

LYR_DEFINE_CLASS(LYRCurrentCommandHelpNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRCurrentCommandPanelHelpNotification, LYRNotification)
LYR_DEFINE_EXTENSION(LYRCommandHelp, LYRICCHelp, "LYRCommand")
LYR_ADAPTER(LYRICCHelp, LYRCommandHelp)
LYR_ADAPTER(LYRIHelp, LYRCommandHelp)

void LYRCommandHelp::SetContextualHelp(const LYRUnicodeString& id) {
  // An empty id or that of a help command changes nothing: an id set earlier stays in place.
  if (id.IsEmpty() || LYRAfrIsHelpCommandId(id)) return;
  _help = id;
  const LYRINotificationReactive_var command = this;
  if (!command) return;
  command->AddReaction(
      LYRCurrentCommandHelpNotification::ClassName(), IID_LYRICCHelp,
      [](LYRCommand* from, LYRNotification* n, void* help) {
        // help is the this pointer given as the last argument of AddReaction; a lambda without
        // captures has no other way to reach the object.
        static_cast<LYRCommandHelp*>(help)->CurrentCommandHelpCB(from, n, help);
      },
      this);
  command->AddReaction(
      LYRCurrentCommandPanelHelpNotification::ClassName(), IID_LYRICCHelp,
      [](LYRCommand* from, LYRNotification* n, void* help) {
        static_cast<LYRCommandHelp*>(help)->CurrentCommandPanelHelpCB(from, n, help);
      },
      this);
}

void LYRCommandHelp::CurrentCommandHelpCB(LYRCommand*, LYRNotification* n, void*) {
  const bool isShown = Show();
  // The sender reads the answer from the notification itself.
  if (auto* question = LYRSysDynamicCast<LYRCurrentCommandHelpNotification>(n)) question->isAnswered = isShown;
}

void LYRCommandHelp::CurrentCommandPanelHelpCB(LYRCommand*, LYRNotification*, void*) { Show(); }

// Adds the documentation module to a plain id. The form ":HelpRsc:" has no place for one, and "%NONE%" needs none.
static LYRString WithModule(const LYRUnicodeString& id, const LYRString& module) {
  // For example, id "abc" with module "m" becomes "abc:DOCM:m".
  const bool isPlain = id.SearchSubString(":HelpRsc:") < 0 && id != "%NONE%";
  return LYRString(module.IsEmpty() || !isPlain ? id : id + ":DOCM:" + module);
}

bool LYRCommandHelp::Show() const {
  const LYRHandle<LYRCommandHeader> topics(LYRCommandHeader::GetHeaderFromList("HelpTopics", 1));
  if (!topics) return false;
  const LYRString topic = WithModule(_help, _docModule);
  topics->SetArgument(topic);
  if (!topics->StartCommand()) new LYRHtmlHelpCommand(&topic);  // the header may be locked while this command runs
  // Clears the argument so that a later start of the same header does not open this topic again.
  topics->SetArgument("");
  return true;
}
