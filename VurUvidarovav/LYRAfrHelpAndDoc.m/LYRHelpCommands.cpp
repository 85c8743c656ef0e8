/*
 * Runs the help commands as short-lived objects. The subclasses of LYRHelpCommand settle on a
 * topic in their constructors and hand it to Show, which calls the virtual Display. When Display
 * finds no documentation path, the command stays alive, waits for one of two events and tries once
 * more through TryAgain; otherwise it asks for its own destruction at once. The contextual command
 * instead keeps its header argument and does its work in Activate.
 */
#include "LYRHelpCommands.h"

#include "LYRAfrCoachMark.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrTraces.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRBoxedValue.h"
#include "LYRCommandHelp.h"
#include "LYRDocViewQuery.h"
#include "LYRFrmEditor.h"
#include "LYRHelpIdToURL.h"

LYR_DEFINE_CLASS(LYRAfrHelpCommand, LYRCommand)
LYR_DEFINE_CLASS(LYRHtmlHelpCommand, LYRCommand)
LYR_DEFINE_CLASS(LYRHelpOnCurrentCommand, LYRCommand)
LYR_DEFINE_CLASS(LYRContextualHelpCommand, LYRCommand)
LYR_DEFINE_CLASS(LYRAfrGetStartedHelpCommand, LYRCommand)
LYR_CREATOR(LYRAfrHelpCommand)
LYR_CREATOR(LYRHtmlHelpCommand, LYRString*)
LYR_CREATOR(LYRHelpOnCurrentCommand)
LYR_CREATOR(LYRContextualHelpCommand)
LYR_CREATOR(LYRAfrGetStartedHelpCommand)

namespace {
constexpr char kNoHelp[] = "%NONE%";
}

// Runs from the constructors of the subclasses. During construction a virtual call goes no further
// down than the class whose constructor is running, so LYRAfrHelpCommand::Display is reached
// because that class calls Show in its own constructor body; a call from the base constructor
// would miss it.
void LYRHelpCommand::Show(const LYRUnicodeString& longHelpId) {
  _topic = longHelpId;
  if (Display(_topic) != LYRHelpWithoutPath) return RequestDelayedDestruction();
  AddCallback(this, LYRDocViewQuery::Ask(), LYRDocViewQuery::HELP_LOCATION_SET(), &LYRHelpCommand::LocationSetCB);
  AddAnalyseNotificationCB(nullptr, LYRHelpNotification::ClassName(), &LYRHelpCommand::HelpNotificationCB);
}

HRESULT LYRHelpCommand::Display(const LYRUnicodeString& longHelpId) { return LYRAfrDisplayLongHelp(longHelpId); }

void LYRHelpCommand::LocationSetCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { TryAgain(); }
void LYRHelpCommand::HelpNotificationCB(LYRCommand*, LYRNotification*, void*) { TryAgain(); }

void LYRHelpCommand::TryAgain() {
  // _topic is still read after this request, which works because the destruction is delayed. The
  // result of the second Display is ignored, so another failure does not ask the user again.
  RequestDelayedDestruction();
  if (!LYRHelpIdToURL::GetLYRDocViewPath().IsEmpty()) Display(_topic);
}

// Help on a topic that the caller or the header names

LYRAfrHelpCommand::LYRAfrHelpCommand() : LYRHelpCommand("AfrHelpCommand", LYRCommandShared) {
  LYRUnicodeString id;
  if (const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find("LongHelpId")) LYRUnbox(argument->GetValue(), id);
  Show(id);
}

// Shows the page that the topic names, even if the current app has another one in its place.
HRESULT LYRAfrHelpCommand::Display(const LYRUnicodeString& longHelpId) {
  const LYRLongHelpId id = LYRAfrDecodeLongHelpId(longHelpId);
  // The first part that is filled wins: mainHelpId, then mainHelp, then webHelp. An id with none
  // of them goes on whole to LYRAfrDisplayLongHelp.
  if (!id.mainHelpId.IsEmpty()) return LYRAfrDisplayMainHelpId(id.mainHelpId, id.docModule);
  const LYRUnicodeString& page = id.mainHelp.IsEmpty() ? id.webHelp : id.mainHelp;
  if (!page.IsEmpty()) return LYRAfrDisplayWebHelp(page, id.helpRscValue, id.componentId);
  return LYRAfrDisplayLongHelp(longHelpId);
}

LYRHtmlHelpCommand::LYRHtmlHelpCommand(const LYRString* topicOrNull) : LYRHelpCommand("HtmlHelpCommand", LYRCommandBackground) {
  LYRString topic = topicOrNull ? *topicOrNull : LYRString(LYRHelpContents);
  // The header argument also replaces a topic that the caller gave explicitly as LYRHelpContents.
  // With a null topic and the argument "%NONE%", topic becomes "%NONE%" here and the contents
  // again below.
  if (topic == LYRHelpContents && !LYRCommandHeader::GetCurrentArgument().IsEmpty())
    topic = LYRCommandHeader::GetCurrentArgument();
  Show(topic == kNoHelp ? LYRString(LYRHelpContents) : topic);
}

// F1

LYRHelpOnCurrentCommand::LYRHelpOnCurrentCommand() : LYRHelpCommand("CurrentCommandHelpCmd", LYRCommandBackground) {
  LYRUnicodeString application;
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetApplicationName(application);
  if (LYRDocViewQuery::GetOpen()) {
    LYRAfrWarningTrace.PutLine("!!! Wait for end of previous contextual help request");
    RequestDelayedDestruction();
  } else if (application == "LYRUTIL") {
    RequestDelayedDestruction();
  } else {
    Work();
  }
}

void LYRHelpOnCurrentCommand::Work() {
  LYRUnicodeString topic;
  if (LYRAfrGetTooltipHelpId(topic) == S_OK) return Show(topic);
  const LYRCommand* command = LYRSysGetLastActiveCommand();
  // This command may itself be the last active one; the command that stopped last is then taken
  // instead.
  if (command == this) command = LYRSysGetLastStoppedCommand();
  if (!LYRFrmEditor::GetCurrentEditor() && (!command || command->GetName().IsEmpty())) return Show(LYRHelpContents);
  topic = LYRHelpIdToURL::GetRegisteredHelpId();
  if (!topic.IsEmpty()) return Show(topic);

  // The question lives on the stack, so it has to be answered before SendNotification returns. An
  // answer ends this command without Show; no answer leads to the contents.
  LYRCurrentCommandHelpNotification question;
  SendNotification(GetFather(), &question);
  if (!question.isAnswered) return Show(LYRHelpContents);
  RequestDelayedDestruction();
}

// Shift+F1

LYRContextualHelpCommand::LYRContextualHelpCommand()
    : LYRCommand(nullptr, "ContextualHelpCmd", LYRCommandShared), _argument(LYRCommandHeader::GetCurrentArgument()) {}

LYRStatusChangeRC LYRContextualHelpCommand::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  // For "%NONE%" the test below calls GetURL, which overwrites topic with the address of the
  // contents; if that fails, nothing is displayed. Other texts skip GetURL and are opened as they
  // stand.
  LYRUnicodeString topic = _argument;
  if (topic.IsEmpty()) {
    if (LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument()) window->QueryHelpOnContext();
  } else if (topic != kNoHelp || LYRHelpIdToURL::GetURL(topic, LYRHelpContents) == 0) {
    LYRAfrDisplayURL(topic);
  }
  return 0;
}

LYRAfrGetStartedHelpCommand::LYRAfrGetStartedHelpCommand() : LYRCommand(nullptr, "LYRAfrGetStartedHelpCommand") {
  LYRAfrDisplayCoachMark(1);
  RequestDelayedDestruction();
}

int LYRAfrActivateHelpAndDocTools() {
  LYRCommand* helpAndDocToolsCmd = nullptr;
  LYRAfrStartCommand("HelpAndDocTools", helpAndDocToolsCmd);
  return LYR_CHECK(helpAndDocToolsCmd, "Creation of the helpAndDocToolsCmd failed") ? 0 : 1;
}

int HelpRgIncr(int by) {
  // Keeps its value between calls: starting from 0, calls with 2 and then -1 answer 2 and 1.
  // Passing 0 reads the sum unchanged.
  static int sum = 0;
  return sum += by;
}
