#pragma once
#include "LYRPanelCommand.h"

class LYRDocument;
class LYRFrmEditor;

// What the commands of the File menu have in common. Texts stand in the catalog "AppCommands". Only GetTitle and GetFiles read
// the catalog of the type: LYRPart.Title and LYRPart.Files in LYRPart.msg.
struct LYRAppDocuments {
  static LYRListValLYRString GetTypes();                         // of documents that can be shown
  static LYRUnicodeString GetTitle(const LYRString& type);       // as the user calls the type: "Part"
  static LYRUnicodeString GetFiles(const LYRString& type);       // and its files: "Parts"
  static void Show(LYRDocument* document);                       // in a window, which is made or comes to the front
  static LYRFrmEditor* FindEditor(const LYRDocument* document);  // null when it has none
  static void Remember(const LYRDocument* document);             // among the recent files
  // A message box in the name of the program; /p1 and /p2 in the text are name and more. Answers like LYRDlgNotify. For a
  // question, the text key + ".Buttons" names the buttons, and `enter` is the position of the one that the Enter key presses.
  // In a batch run no box shows: Tell returns the last button, and the return code of the program will be 1.
  static int Tell(const LYRString& key, const LYRUnicodeString& name, LYRDlgStyle style = LYRDlgError, int enter = 1,
                  const LYRUnicodeString& more = "");
  static bool ShowStandingBox();  // brings the box of Tell that waits for an answer to the front; false: there is none
  enum Changes { SaveChanges = 1, DropChanges };
  static int AskToSave(const LYRDocument& document);  // before it closes. An answer not in Changes: leave it open
  // Shows a message in the status bar a moment later. If it came at once, the prompt of the next command would replace it.
  static void TellBelow(const LYRString& key, const LYRUnicodeString& name);
};

// Saves documents, one after the other, and asks for the file of those that have none. A document that is embedded in one of
// another program is saved there; only when that program has gone or refuses, Save asks for a file.
class LYRSavingCmd : public LYRPanelCommand {
  LYR_CLASS(LYRSavingCmd)
 protected:
  explicit LYRSavingCmd(const LYRString& name, LYRCommandMode mode = LYRCommandExclusive, LYRCommand* father = nullptr)
      : LYRPanelCommand(name, mode, father) {}
  void Save(const LYRList<LYRDocument*>& documents);
  // Asks for the file of each document, but saves embedded ones like Save.
  void SaveAs(const LYRList<LYRDocument*>& documents, const LYRUnicodeString& proposal = "");
  // Saves in this file, also when it exists already. false: that failed, and the user was told.
  static bool SaveIn(LYRDocument* document, const LYRUnicodeString& file);
  // Called at the end, but not when the user cancels the file box. A document that is still modified was not saved.
  // An override has to end the command itself, by RequestDelayedDestruction.
  virtual void Done() { RequestDelayedDestruction(); }
  static void ShowQuestion();  // brings the file box that is open to the front, if there is one

 private:
  void SaveNext();
  static HRESULT SaveInPlace(LYRDocument* document);
  static void Saved(const LYRDocument* document);
  void AskForFile(LYRDocument* document);
  void EndFormerQuestion();
  bool Apply() override;
  void OnRemoved(LYRCallbackEvent, void* session, LYRNotification* document, void*, LYRCallback);

  std::vector<LYRWeak<LYRDocument>> _waiting;  // documents to save, the next one last
  bool _asksAlways = false;
  LYRUnicodeString _proposal;  // for the file box; empty: the present name
};
