// What the session does in its first idle moments.
#include <algorithm>
#include <cstdio>
#include <optional>

#include "Dravo.h"
#include "LYRAfrStartAppCmd.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRDlgNotify.h"
#include "LYRProcess.h"
#include "LYRTextArgument.h"
#include "LYRWorkbench.h"

namespace {

// Hears from a header whether it has started its command.
class StartEar : public LYRBaseUnknown {
 public:
  explicit StartEar(LYRCommandHeader* header) {
    AddCallback(this, header, LYRCommandHeader::CommandStarted(), &StartEar::OnStarted);
    AddCallback(this, header, LYRCommandHeader::CommandFailed(), &StartEar::OnFailed);
  }
  std::optional<bool> hasStarted;  // the header's first answer: Undo announces CommandFailed after each start

 private:
  void OnStarted(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { hasStarted = hasStarted.value_or(true); }
  void OnFailed(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { hasStarted = hasStarted.value_or(false); }
};

// Calls `start`, which starts the header, and answers whether that has worked. Undo, switches and others do their work without a
// command, so it is no failure when `start` answers null, unless no add-on brings what a switch should start.
template <class F>
bool HasStarted(LYRCommandHeader& header, F start) {
  const bool canStart = header.IsAvailable() && header.IsBrought();
  const auto ear = LYRNew<StartEar>(&header);
  return start() || ear->hasStarted.value_or(canStart);
}

// Starts the header with this text as its argument. Afterwards it gets its own argument back: a button may start it next.
bool StartWithText(LYRCommandHeader& header, const LYRString& text) {
  const LYRTextArgument argument(header.GetClass(), header.GetName(), text);
  if (argument.IsRefused()) {
    std::fprintf(stderr, "%s takes no text: it is not started\n", header.GetID());
    return false;
  }
  const LYRHandle<LYRCommandHeader> alive(&header);  // the command may leave the workbench that it belongs to
  const LYRString own = header.GetArgument();
  header.SetArgument(text);
  const bool hasStarted = HasStarted(header, [&] { return header.StartWith(argument.Get()); });
  header.SetArgument(own);
  return hasStarted;
}

// Workshops, then the workbenches of each, then those that stand in several.
LYRListValLYRString GetWorkshopsAndWorkbenches() {
  typedef LYRAfrWorkbenchPrivateServices Services;
  LYRListValLYRString workshops, names;
  Services::GetWorkshops(workshops);
  names.Append(workshops);
  for (const LYRString& workshop : workshops)
    Services::GetWorkbenches(workshop, Services::GetWorkbenchInterface(workshop), names);
  Services::GetMultiWorkshopWorkbenches(names);
  return names;
}

}  // namespace

void Dravo::StartCommand(LYRCommandHeader* header, const LYRUnicodeString& argument) {
  if (!header) return;
  const LYRHandle<LYRCommandHeader> alive(header);
  const bool hasStarted = argument.IsEmpty() ? HasStarted(*header, [header] { return header->StartCommand(); })
                                             : StartWithText(*header, LYRString(argument));
  if (hasStarted || !_commandLine.batch) return;
  LYRMessageBox(LYRUnicodeString(header->GetID()) + " is an unaccessible command. \n", _applicationName, LYRDlgError);
  LYRExit(1);
}

void Dravo::BeginIdleWork() {
  const bool isPlaceRequested = !_commandLine.workbench.IsEmpty() || !_commandLine.app.IsEmpty();
  _idleStep = isPlaceRequested ? FirstDocument : Commands;
  WaitForIdle();
}

void Dravo::QueueCommands(const std::deque<LYRAfrQueuedStart>& starts) {
  _commandLine.starts.insert(_commandLine.starts.begin(), starts.begin(), starts.end());
  WaitForIdle();
}

// Calls TakeIdleStep in each idle moment, as long as something waits to be started.
void Dravo::WaitForIdle() {
  const auto takeStep = [](LYRBaseUnknown* application, void*) { static_cast<Dravo*>(application)->TakeIdleStep(); };
  if (_idleStep == Commands && _commandLine.starts.empty())
    RemoveSubscribe(2, this, takeStep);
  else
    Subscribe(2, this, takeStep);
}

void Dravo::TakeIdleStep() {
  switch (_idleStep) {
    case FirstDocument:
      return StartDocument();
    case RequestedPlace:
      return EnterRequested();
    case Commands:
      return StartNextCommand();
  }
}

// The entry leaves the queue before it is started: the command may show a box, and the program be idle again meanwhile.
LYRAfrQueuedStart Dravo::TakeStart(std::deque<LYRAfrQueuedStart>::iterator entry) {
  LYRAfrQueuedStart start = *entry;
  _commandLine.starts.erase(entry);
  WaitForIdle();
  return start;
}

void Dravo::StartNextCommand() {
  const LYRAfrQueuedStart start = TakeStart(_commandLine.starts.begin());
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(start.header, 0);
  StartCommand(header ? header : new LYRCommandHeader(start.header, 1), start.argument);
}

void Dravo::StartDocument() {
  _idleStep = RequestedPlace;
  std::deque<LYRAfrQueuedStart>& queue = _commandLine.starts;
  const auto last = std::find_if(queue.rbegin(), queue.rend(), [](const LYRAfrQueuedStart& start) {
    return start.header == "FileNew" || start.header == "FileOpen";
  });
  if (last == queue.rend()) return EnterRequested();
  const LYRAfrQueuedStart start = TakeStart(std::prev(last.base()));
  if (start.header == "FileNew" && !_commandLine.workbench.IsEmpty()) return EnterRequested();  // the workbench makes a document
  StartCommand(LYRCommandHeader::GetHeaderFromList(start.header, 1), start.argument);
}

void Dravo::EnterRequested() {
  _idleStep = Commands;
  WaitForIdle();
  if (_commandLine.app.IsEmpty())
    EnterRequestedWorkbench();
  else
    LYRAfrStartAppCmd::StartApp(_commandLine.app);
}

// The user may have given the name of the workbench or its title.
void Dravo::EnterRequestedWorkbench() {
  for (const LYRString& name : GetWorkshopsAndWorkbenches()) {
    const LYRUnicodeString title = LYRMsgCatalog::BuildMessage(name, name + ".Title");
    if (LYRUnicodeString(name) != _commandLine.workbench && title != _commandLine.workbench) continue;
    const LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
    const bool isCurrent = workshop && workshop->GetCurrentWorkbenchName() == name;
    if (!isCurrent && !LYRWorkbench::IsTransient(name.CastToCharPtr())) LYRWorkbench::DoTransition(name);
    return;
  }
  std::fprintf(stderr, "No workbench has this name: %s\n", _commandLine.workbench.ConvertToChar());
  NoteFailure();
}

// Called while the session begins, so that the user does not see an empty window first.
void Dravo::StartLoadFromWeb() {
  std::deque<LYRAfrQueuedStart>& queue = _commandLine.starts;
  const auto last = std::find_if(queue.rbegin(), queue.rend(),
                                 [](const LYRAfrQueuedStart& start) { return start.header == "LYRUNILoadFromWebCmdHdr"; });
  if (last == queue.rend()) return;
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(last->header, 1))
    StartCommand(header, TakeStart(std::prev(last.base())).argument);
}
