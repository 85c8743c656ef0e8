// The commands that show help. Each does its work when it is made, and ends.
#pragma once

#include "LYRCommand.h"

// Shows a topic. When nobody has said where the documentation is, it asks the user and then tries once more.
class LYRHelpCommand : public LYRCommand {
 protected:
  LYRHelpCommand(const LYRString& name, LYRCommandMode mode) : LYRCommand(nullptr, name, mode) {}
  void Show(const LYRUnicodeString& longHelpId);
  virtual HRESULT Display(const LYRUnicodeString& longHelpId);

 private:
  void LocationSetCB(LYRCallbackEvent event, void* query, LYRNotification* n, void* clientData, LYRCallback id);
  void HelpNotificationCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void TryAgain();

  LYRUnicodeString _topic;
};

class LYRAfrHelpCommand : public LYRHelpCommand {  // the named argument "LongHelpId" of its header
  LYR_CLASS(LYRAfrHelpCommand)
 public:
  LYRAfrHelpCommand();

 private:
  HRESULT Display(const LYRUnicodeString& longHelpId) override;
};

class LYRHtmlHelpCommand : public LYRHelpCommand {  // the contents, or the topic that its header was started with
  LYR_CLASS(LYRHtmlHelpCommand)
 public:
  explicit LYRHtmlHelpCommand(const LYRString* topicOrNull);
};

class LYRHelpOnCurrentCommand : public LYRHelpCommand {  // F1: what the user is doing
  LYR_CLASS(LYRHelpOnCurrentCommand)
 public:
  LYRHelpOnCurrentCommand();

 private:
  void Work();
};

// Shift+F1: the next click asks for help. With the text of a file or address: opens that; "%NONE%": the contents.
class LYRContextualHelpCommand : public LYRCommand {
  LYR_CLASS(LYRContextualHelpCommand)
 public:
  LYRContextualHelpCommand();
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRString _argument;
};

class LYRAfrGetStartedHelpCommand : public LYRCommand {  // the page that introduces the application
  LYR_CLASS(LYRAfrGetStartedHelpCommand)
 public:
  LYRAfrGetStartedHelpCommand();
};

int LYRAfrActivateHelpAndDocTools();  // for writers of help; 1: nobody has brought them
int HelpRgIncr(int by);               // adds up, for other libraries; answers the sum
