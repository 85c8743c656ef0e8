#pragma once
#include "LYRPanelCommand.h"

class LYRDocument;
class LYRFrmEditor;

// What the commands of the File menu have in common. Texts stand in the catalog "AppCommands".
struct LYRAppDocuments {
  static LYRListValLYRString GetTypes();                         // of documents that can be shown
  static LYRUnicodeString GetTitle(const LYRString& type);       // as the user calls them
  static LYRUnicodeString GetFiles(const LYRString& type);       // likewise, many of them
  static void Show(LYRDocument* document);                       // in a window, which is made or comes to the front
  static LYRFrmEditor* FindEditor(const LYRDocument* document);  // null when it has none
  static void Remember(const LYRDocument* document);             // among the recent files
  // A message box in the name of the program; /p1 and /p2 in the text are name and more. The text key + ".Buttons" names the
  // buttons of a question, and the Enter key presses the one at that position. Answers like LYRDlgNotify.
  static int Tell(const LYRString& key, const LYRUnicodeString& name, LYRDlgStyle style = LYRDlgError, int enter = 1,
                  const LYRUnicodeString& more = "");
  enum Changes { SaveChanges = 1, DropChanges };
  struct Question {
    LYRWeak<LYRDocument> document;
    bool stands = false;
    int answer = 0;
  };
  // Another answer: it stays open. The caller hears that also when the exit has begun while the question stood: LYRPLMExitCmd
  // does what the user has answered.
  static int AskToSave(LYRDocument* document);
  static Question& LastQuestion();  // of AskToSave
  // In the status bar, once the running command has ended: the prompt of the next one would take its place.
  static void TellBelow(const LYRString& key, const LYRUnicodeString& name);
};

// Saves documents, one after the other. The first time, the user says where. One that is embedded in a document of another
// program is saved there, and in a file only when that has gone or refuses.
class LYRSavingCmd : public LYRPanelCommand {
  LYR_CLASS(LYRSavingCmd)
 protected:
  explicit LYRSavingCmd(const LYRString& name, LYRCommandMode mode = LYRCommandExclusive, LYRCommand* father = nullptr)
      : LYRPanelCommand(name, mode, father) {}
  void Save(const LYRList<LYRDocument*>& documents);
  void SaveAs(const LYRList<LYRDocument*>& documents, const LYRUnicodeString& proposal = "");  // the user says where, in any case
  static bool SaveIn(LYRDocument* document, const LYRUnicodeString& file);  // which may exist; says so when it fails
  virtual void Done() { RequestDelayedDestruction(); }                      // what is modified now was not saved
  static void ShowQuestion();  // the box that asks, also for a file, if one does: other windows may cover it

 private:
  void SaveNext();
  static HRESULT SaveInPlace(LYRDocument* document);
  static void Saved(const LYRDocument* document);
  void AskForFile(LYRDocument* document);
  void EndFormerQuestion();
  bool Apply() override;
  void OnRemoved(LYRCallbackEvent, void* session, LYRNotification* document, void*, LYRCallback);

  std::vector<LYRWeak<LYRDocument>> _waiting;  // the next one last
  bool _asksAlways = false;
  LYRUnicodeString _proposal;  // empty: the present name
};
