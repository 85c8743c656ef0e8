/*
 * Puts up the undo history's warnings, questions and errors as blocking boxes. The public
 * functions choose a style and the texts, and Show creates the window, waits for the answer and
 * has the window destroyed later. Texts are held as catalog entries and looked up only when a box
 * needs them. The limit warning and the lock question check for a frame first, and the two error
 * functions do not.
 */
#include "LYRUndoBoxes.h"

#include "LYRAfrFrameInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRDlgNotify.h"
#include "LYRProcess.h"

namespace {

// The lookup runs in the conversion, not in the constructor. So tables of messages can be
// constexpr, and each use fetches the text anew.
struct Message {
  const char *catalog, *key, *otherwise;
  operator LYRUnicodeString() const { return LYRMsgCatalog::BuildMessage(catalog, key, nullptr, 0, otherwise); }
};

// How the boxes look. Bits that LYRDlgValues.h has no name for are handed on with the others.
constexpr LYRDlgStyle kFirstWarning = 0x2004000;    // the icon of a warning, and OK
constexpr LYRDlgStyle kMayBeRefused = 0x2200000;    // the icon of a warning, OK and Cancel
constexpr LYRDlgStyle kUndoHasFailed = 0x10100000;  // the icon of an error, and OK

constexpr Message kWarning = {"UndoRedo", "UndoRedoWarningTitle", "Undo/Redo Warning"};

// Blocks until the user has closed the window. The answer is kept in a local, because the window
// is given up for destruction before the function returns.
int Show(const LYRString& name, LYRDlgStyle style, const LYRUnicodeString& text, const LYRUnicodeString& title) {
  auto* window = new LYRDlgNotify(LYRApplicationFrame::FindMainWindow(), name, style);
  const int answer = window->DisplayBlocked(text, title);
  window->RequestDelayedDestruction();
  return answer;
}

LYRUnicodeString Line(const char* key, const char* otherwise, const LYRUnicodeString& value) {
  return LYRUnicodeString(Message{"LYRDialogEnginePanelError", key, otherwise}) + value;
}

LYRUnicodeString Describe(const LYRError& error) {
  LYRUnicodeString message = error.GetMessageText();
  // An error without a message text is described by its request, diagnostic and advice instead,
  // one line each. The type, name and id go before either form.
  if (message.IsEmpty()) {
    message = Line("ErrorRequestMessageLabel.Title", "Request Message = ", error.GetRequest()) + "\n" +
              Line("ErrorDiagnosticMessageLabel.Title", "Diagnostic Message = ", error.GetDiagnostic()) + "\n" +
              Line("ErrorAdviceMessageLabel.Title", "Advice Message = ", error.GetAdvice());
  }
  return Line("ErrorTypeLabel.Title", "Error Type = ", error.IsA()) + "\n" +
         Line("ErrorNameLabel.Title", "Error Name = ", error.GetName()) + "\n" +
         Line("ErrorIdLabel.Title", "Error Id = ", LYRString(std::to_string(error.GetId()).c_str())) + "\n" + message;
}

}  // namespace

void LYRWarnUndoLimitReached(int warning, bool stepsAreLost) {
  if (!LYRApplicationFrame::GetFrame()) return;
  static constexpr Message lastChance = {
      "UndoRedo", "undoStackFullWarning1",
      "Undo limit reached.\nLast chance to withdraw the entire modifications since the last save for this window!\n"
      "To avoid losing Undo possibilities, either save the data or increase the Undo limit."};
  static constexpr Message tooLate = {
      "UndoRedo", "undoStackFullWarning2",
      "Undo limit reached.\nTo avoid losing Undo possibilities, either save the data or increase the Undo limit."};
  // The two arguments work independently: warning chooses only the style, stepsAreLost only the
  // text. With warning 2 and no steps lost, the box has the style LYRDlgWarning and the "last
  // chance" text.
  Show("warnStackFullNfy", warning == 1 ? kFirstWarning : LYRDlgWarning, stepsAreLost ? tooLate : lastChance, kWarning);
}

bool LYRConfirmUndoLock() {
  static constexpr Message question = {"UndoRedo", "lockTransactionWarning",
                                       "Running this command will empty the Undo/Redo stack."};
  // Without a frame the first operand is true and no window is made. Otherwise only the answer 2
  // refuses; every other value counts as consent.
  return !LYRApplicationFrame::GetFrame() || Show("lockTransactionsNfy", kMayBeRefused, question, kWarning) != 2;
}

void LYRShowUndoError(LYRAfrUndoRedoMode mode, LYRError* errorOrNull) {
  // Takes over the caller's reference, so the error is released on return, and also if something
  // below throws.
  const auto error = LYRHandle<LYRError>::Adopt(errorOrNull);
  if (LYRITaskController_var controller = LYRApplicationFrame::GetFrame()) controller->BeforeUndoError();
  static constexpr Message noText = {"LYRDialogEnginePanelError", "ErrorNoMessageLabel.Title",
                                     "There is no information linked to this Error."};
  static constexpr struct {
    const char* window;
    Message title;
  } undo = {"UndoErrorNfy", {"UndoRedo", "undoErrorNfyTitle", "Undo/Cancel Error"}},
    redo = {"RedoErrorNfy", {"UndoRedo", "redoErrorNfyTitle", "Redo Error"}};
  const auto& texts = mode == LYRAfrUndoRuns ? undo : redo;
  Show(texts.window, kUndoHasFailed, error ? Describe(*error.Get()) : noText, texts.title);
  // Comes after Show, so the user has read the error before the program ends. The handle still
  // holds the error here for the check of its class.
  if (error && error->IsAKindOf("OmbUndoRedoLYRError")) LYRExit(666);  // the models contradict each other
}

void LYRShowModelError(OmbUndoRedoErrorId error) {
  static constexpr char kCatalog[] = "LYRDialogEngine";
  static constexpr struct {
    OmbUndoRedoErrorId error;
    LYRDlgStyle style;
    Message text, title;
  } rows[] = {
      {OMBUNDO_REVERSIBLE_ERROR,
       LYRDlgError,
       {kCatalog, "LYRDialogEngine.OMBUNDO_IRREVERSIBLE_OPERATION_Message",
        "An error occurred.\nThe previous action will be cancelled."},
       {kCatalog, "LYRDialogEngine.OMBUNDO_ERROR_Title", "Undo/Redo Checker"}},
      {OMBUNDO_EDITABILITY_ERROR,
       LYRDlgWarning,
       {kCatalog, "LYRDialogEngine.OMBUNDO_EDITABILITY_ERROR_Message",
        "Editability rules have been violated.\nThe previous action will be cancelled."},
       {kCatalog, "LYRDialogEngine.OMBUNDO_EDITABILITY_ERROR_Title", "Editability Checker"}},
      {OMBUNDO_IRREVERSIBLE_EDITABILITY_ERROR,
       LYRDlgError,
       {kCatalog, "LYRDialogEngine.OMBUNDO_IRREVERSIBLE_EDITABILITY_ERROR_Message",
        "Editability rules have been violated.\nNo Undo is possible.\nYou must exit the session."},
       {kCatalog, "LYRDialogEngine.OMBUNDO_EDITABILITY_ERROR_Title", "Editability Checker"}},
  };
  // Counts the boxes shown in this process, so that each window gets a name of its own: the first
  // one ends in 1, the next in 2.
  static int number = 0;
  // The rows have different ids, so at most one box appears. An error that has no row is passed
  // over silently.
  for (const auto& row : rows) {
    if (row.error == error) Show(LYRString("DegURSNotifyClose").Append(++number), row.style, row.text, row.title);
  }
}
