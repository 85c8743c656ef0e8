/*
 * Builds and shows a warning about one kind of help failure. The constructor has Describe compose
 * the text from a table row and a detail, shows the dialog, and ties both the close and the OK
 * notification to CloseCB, which requests destruction. Whoever creates the object therefore need
 * not keep or delete it.
 */
#include "LYRHelpNotify.h"

#include "LYRApplicationFrame.h"

LYR_DEFINE_CLASS(LYRHelpNotify, LYRDlgNotify)

namespace {

enum Detail { Never, WhenKnown, Always };
struct Message {
  const char *key, *text;
  Detail detail;
  const char *labelKey = nullptr, *label = nullptr;
};
// Indexed by LYRHelpNotify::Kind, so the rows must keep the order of that enum.
constexpr Message kMessages[] = {
    {"NoDocInstallPath.Title",
     "The technical documentation installation path is not valid.\nSpecify a valid path in the Preferences dialog box.",
     WhenKnown, "InvalidPath.Title", "Invalid path: "},
    {"NoOnlineDoc.Title",
     "The online technical documentation cannot be reached.\nSpecify an installation path in the Preferences dialog box.", Never},
    {"BrowserProblem.Title", "A problem occurred while trying to start the browser.\nThe web browser could not be started.",
     Always, "FailedToExecute.Title", "Failed to execute: "},
    {"FileAccessProblem.Title",
     "A problem occurred while trying to open the documentation file.\nPlease check that the related documentation is installed.",
     Always, "CannotFind.Title", "Cannot find: "},
    {"NoMappingTable.Title", "Mapping tables cannot be opened.\nSpecify an installation path in the Preferences dialog box.",
     Always, "InvalidPath.Title", "Invalid path: "},
    {"NotFoundInMappingTables.Title",
     "No topic associated with this action or control has been found.\nPlease check that the right documentation path is used.",
     Always, "LongHelpIdNotFound", "LongHelpId not found: "},
};

}  // namespace

LYRHelpNotify::LYRHelpNotify(int kind, const LYRUnicodeString& detail)
    : LYRDlgNotify(LYRApplicationFrame::FindMainWindow(), "NoDocNotify", LYRDlgWarning) {
  SetText(Describe(kind, detail));
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRHelpNotify::CloseCB);
  AddAnalyseNotificationCB(this, GetNotifyOKNotification(), &LYRHelpNotify::CloseCB);
  SetVisibility(LYRDlgShown);
}

const char* LYRHelpNotify::GetResourceFilename(int level) {
  // Level 0 names the resource file of this class; higher levels go to the base class, counted
  // down by one.
  return level <= 0 ? "LYRHelpNotify" : LYRDlgNotify::GetResourceFilename(level - 1);
}

LYRUnicodeString LYRHelpNotify::Describe(int kind, const LYRUnicodeString& detail) {
  if (kind < 0 || kind >= int(std::size(kMessages))) return {};
  const Message& message = kMessages[kind];
  LYRUnicodeString text = message.text, label = message.label;
  GetResourceValueFromKey(message.key, text);
  // Has to come before the label is looked up, since a Never row has no labelKey. NoDocInstallPath
  // with an empty detail ends here too, while NotFoundInMappingTables with "abc" goes on to add
  // "LongHelpId not found: abc" on a new line, unless the resources supply another label.
  if (message.detail == Never || (message.detail == WhenKnown && detail.IsEmpty())) return text;
  GetResourceValueFromKey(message.labelKey, label);
  return text + "\n" + label + detail;
}

void LYRHelpNotify::CloseCB(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }
