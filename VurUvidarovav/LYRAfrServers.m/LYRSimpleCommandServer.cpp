/*
 * Turns command texts from other programs into commands of the running application. The DDE
 * service and the message bus both end in Obey, which parses the text and gives verb and argument
 * to StartCommand. That runs the request at once or, while IsBusy, puts it into the queue of the
 * shared ServerState, which a timer works off in order of arrival. Open requests still queued at
 * Disconnect go to a newly started program.
 */
#include "LYRSimpleCommandServer.h"

#include <cstdio>
#include <deque>

#include "Dravo.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrFrameServices.h"
#include "LYRApplicationDocument.h"
#include "LYRCommandHeader.h"
#include "LYRCommunicator.h"
#include "LYRDdeServer.h"
#include "LYRDocument.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRFrmEditor.h"
#include "LYRJson.h"
#include "LYRScopedValue.h"
#include "LYRShell.h"
#include "LYRSimpleCommandMessage.h"

namespace {

constexpr char kService[] = "V2EZI", kTopic[] = "System";
constexpr char kBusName[] = "VORNASimpleCommandServer", kMessageClass[] = "LYRSimpleCommandMessage";

LYRTrace trace("OLEFRM");

struct Request {
  int verb;
  LYRUnicodeString argument;
};
struct ServerState {
  LYRHandle<LYRICommunicator> bus;
  LYRIMessageReceiver_var receiver;
  bool isStarting = false;
  LYRUnicodeString toPrint;     // a file that has been asked for, and is being opened
  std::deque<Request> waiting;  // commands that came while IsBusy
};
ServerState& State() {
  // Made at first use and never deleted, so timers and callbacks that run late in the exit still
  // find it.
  static auto* const state = new ServerState;
  return *state;
}

void ConnectBackboneServer() {
  ServerState& state = State();
  state.bus = LYRHandle<LYRICommunicator>::Adopt(LYRGetBackboneConnection(LYRGetDefaultBus(), 0));
  if (!state.bus) return trace.Print("unable to contact backbone bus \n");
  if (FAILED(state.bus->DeclareApplication(kBusName)))
    return trace.Print("Unable to declare the application on the backbone bus \n");
  state.receiver = LYRNew<LYRSimpleCommandMessageHandler>();
  if (FAILED(state.bus->AssociateHandler(state.receiver.Get(), kBusName, kMessageClass)))
    trace.Print("Unable to associate Handler to the backbone bus \n");
}

void DisconnectBackboneServer() {
  ServerState& state = State();
  // The receiver is null when the declaration failed. The handler is taken off the bus before both
  // references go.
  if (state.bus && state.receiver) state.bus->DissociateHandler(state.receiver.Get(), kBusName, kMessageClass);
  state.receiver = nullptr;
  state.bus = nullptr;
}

bool Refuse(const char* reason, const LYRUnicodeString& command) {  // quoted: it comes from outside, and may hold anything
  std::printf("LYRSimpleCommandServer/ %s :%s\n", reason, LYRQuoteJson(command).ConvertToChar());
  return false;
}

// Takes the two characters off the ends of the text. False: it does not begin and end with them.
bool TakeBetween(char first, char last, LYRUnicodeString& text) {
  const int length = text.GetLengthInChar();
  // Below two characters both ends would be the same character, or none at all. "(a)" has length 3
  // and leaves SubString(1, 1), which is "a".
  if (length < 2 || text[0] != LYRUnicodeChar(first) || text[length - 1] != LYRUnicodeChar(last)) return false;
  text = text.SubString(1, length - 2);
  return true;
}

void Start(Dravo& application, const char* id, const LYRUnicodeString& argument) {
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
  application.StartCommand(header ? header : new LYRCommandHeader(id, 1), argument);
}

// Opening takes a while, and may fail: only the file that was asked for is printed, not what else stands in front.
void PrintWhenOpen(LYRBaseUnknown* application, void*) {
  auto& dravo = *static_cast<Dravo*>(application);
  // Unsubscribed first, so that one Print request prints once at most. Emptying toPrint ends
  // IsPrinting and lets the waiting requests go on, even when another document stands in front.
  dravo.RemoveSubscribe(2, application, &PrintWhenOpen);
  const LYRUnicodeString file = std::exchange(State().toPrint, "");
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const LYRDocument* document = editor ? editor->GetDocument() : nullptr;
  if (document && document->StorageName() == file) Start(dravo, "ImmediatePrint", "");
}

bool IsWebDocument(const LYRUnicodeString& file) {
  for (const char* ending : {".TSLVWebDoc", ".TSLVWebDoc2", ".RAZMsgDoc"}) {
    // For "a.TSLVWebDoc2", 13 characters, the first ending of 11 would start at 2 and does not
    // match; the second, of 12, starts at 1 and does. A negative start means that the name is
    // shorter than the ending.
    const int start = file.GetLengthInChar() - int(std::string_view(ending).size());
    if (start >= 0 && file.SubString(start) == ending) return true;
  }
  return false;
}

void CarryOut(Dravo& application, const Request& request) {
  typedef LYRSimpleCommandServer Server;
  ServerState& state = State();
  // IsBusy answers true until this function returns, so a command that arrives while Start runs is
  // queued instead of nested.
  const LYRScopedValue<bool> starting(state.isStarting, true);
  const LYRUnicodeString& argument = request.argument;
  const bool isWebDocument = IsWebDocument(argument);
  switch (request.verb) {
    case Server::Open:
      return Start(application, isWebDocument ? "OpenFromWebTop" : "FileOpen", argument);
    case Server::Print:
      Start(application, "FileOpen", argument);
      state.toPrint = argument;
      LYRGetRealPath(argument, state.toPrint);  // the name of the document is the real path, too
      application.Subscribe(2, &application, &PrintWhenOpen);
      return;
    case Server::Play:
    case Server::Macro:
      return Start(application, "LYRScriptBatchCmd", argument);
    case Server::Insert:
      return Start(application, isWebDocument ? "OpenFromWebTop" : "LYRInsertExistingComponent", argument);
    case Server::Exit:
      return Start(application, "FileExit", argument);
  }
}

bool IsPrinting() { return !State().toPrint.IsEmpty(); }
// True when the program is about to end: a file that it opens now would be closed with it.
bool IsEnding() {
  const Dravo* application = Dravo::Get();
  return LYRAfrIsExitInProgress() || !application || application->IsStopped();
}
// An ending program counts as busy too: its requests stay in the queue until Disconnect passes
// them to OpenElsewhere.
bool IsBusy() { return LYRDlgAModalWindowIsDisplayed() || State().isStarting || IsPrinting() || IsEnding(); }

// Carries out the waiting requests one by one.
void CarryOutLater(Dravo& application) {
  constexpr int kMilliseconds = 100;
  const auto next = [](LYRBaseUnknown* client, void*) {
    auto& dravo = *static_cast<Dravo*>(client);
    std::deque<Request>& waiting = State().waiting;
    if (!waiting.empty() && !IsBusy()) {
      // Copied and taken out before it runs, because a command that arrives meanwhile may change
      // the queue.
      const Request request = waiting.front();
      waiting.pop_front();
      CarryOut(dravo, request);
    }
    if (!waiting.empty()) CarryOutLater(dravo);
  };
  application.AddTimeOut(kMilliseconds, &application, next);
}

// Opens the files that were asked for while the program ended: starts it again with them.
void OpenElsewhere(const std::deque<Request>& left) {
  LYRUnicodeString program = "/proc/self/exe";
  // /proc/self/exe means the program of whichever process reads it, so the new process gets the
  // resolved path.
  LYRGetRealPath(program, program);
  LYRListValLYRString words{LYRString(program), "-KRVMLOpen"};
  for (const Request& request : left)
    if (request.verb == LYRSimpleCommandServer::Open) words.Append(LYRString(request.argument));
  // Two words are the program and its option alone: without an Open request left, nothing is
  // started.
  if (words.Size() > 2) LYRStartProcess(words);
}

}  // namespace

bool LYRSimpleCommandServer::Connect() {
  const bool connected = LYRDdeServer::Connect(kService, kTopic, &Obey);
  if (LYRGetEnv("LYRSimpleCommandServer")) ConnectBackboneServer();
  return connected;
}

bool LYRSimpleCommandServer::Disconnect() {
  const bool disconnected = LYRDdeServer::Disconnect();
  DisconnectBackboneServer();
  // Comes after the service has been given up, because Connect answers false while another program
  // holds it. The exchange leaves the queue empty, so a second Disconnect does not open the same
  // files again.
  OpenElsewhere(std::exchange(State().waiting, {}));
  return disconnected;
}

void LYRSimpleCommandServer::Obey(const LYRUnicodeString& command) {
  int verb = Nothing;
  LYRUnicodeString argument;
  if (ParseExecuteString(command, verb, argument)) StartCommand(verb, argument);
}

// Peels the text from outside in. [OPEN("/a b")] loses its brackets, matches index 0 and gives
// found 1, which is Open; the rest, ("/a b"), loses parentheses and quotes and leaves /a b. verb
// is set last, so a refusal leaves it at Nothing and Obey starts no command.
bool LYRSimpleCommandServer::ParseExecuteString(const LYRUnicodeString& command, int& verb, LYRUnicodeString& argument) {
  static constexpr const char* kVerbs[] = {"OPEN", "PRINT", "PLAY", "INSERT", "MACRO", "EXIT"};
  verb = Nothing;
  argument = "";
  LYRUnicodeString text = command.Strip();
  if (text.GetLengthInChar() < 3) return Refuse("incorrect command string", command);
  if (!TakeBetween('[', ']', text)) return Refuse("command string not enclosed with brackets", command);
  int found = 0;
  // Index plus one is the Verb, so the names must keep the order of the enum: "EXIT" at index 5
  // gives 6, Exit.
  for (int i = 0; i < int(std::size(kVerbs)) && !found; ++i)
    if (text.SubString(0, int(std::string_view(kVerbs[i]).size())).Compare(kVerbs[i])) found = i + 1;
  if (!found) return Refuse("command name not found", command);
  text = text.SubString(int(std::string_view(kVerbs[found - 1]).size())).Strip();
  if (text.IsEmpty()) return true;
  if (!TakeBetween('(', ')', text)) return Refuse("parameters not enclosed with parenthesis", command);
  text = text.Strip();
  TakeBetween('"', '"', text);
  argument = text.Strip();
  verb = found;
  return true;
}

void LYRSimpleCommandServer::StartCommand(int verb, const LYRUnicodeString& argument) {
  Dravo* application = Dravo::Get();
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!application || !frame || verb == Nothing) return;
  const bool needsWindow = verb == Open || verb == Print || verb == Insert;
  if (needsWindow) application->SetVisibility(1);
  if (frame->GetApplicationDocument()) frame->GetApplicationDocument()->BringToFront();  // with the box, if one waits
  if (LYRDlgAModalWindowIsDisplayed()) {
    if (needsWindow) LYRApplicationDocument::TellAbout(argument, verb == Open ? "OpensAfterBox" : "BoxWaits");
    if (verb != Open) return;
  }
  std::deque<Request>& waiting = State().waiting;
  // A request runs at once only if none waits; otherwise an Exit could overtake an Open that came
  // earlier.
  if (waiting.empty() && !IsBusy()) return CarryOut(*application, {verb, argument});
  waiting.push_back({verb, argument});
  // The request that enters an empty queue starts the timer, which renews itself while requests
  // are left.
  if (waiting.size() == 1) CarryOutLater(*application);
}
