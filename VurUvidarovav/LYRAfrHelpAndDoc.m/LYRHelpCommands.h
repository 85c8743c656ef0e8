// The commands that show help, and then end. A text names the topic: the "long help id" of LYRAfrHelpServices.h.
#pragma once

#include "LYRCommand.h"

// Shows a topic. When nobody has said where the documentation is, it asks the user and then tries once more.
class LYRHelpCommand : public LYRCommand {
 protected:
  LYRHelpCommand(const LYRString& name, LYRCommandMode mode) : LYRCommand(nullptr, name, mode) {}
  void Show(const LYRUnicodeString& longHelpId);
  virtual HRESULT Display(const LYRUnicodeString& longHelpId);  // answers LYRHelpWithoutPath when Show has to ask the user

 private:
  void LocationSetCB(LYRCallbackEvent event, void* query, LYRNotification* n, void* clientData, LYRCallback id);
  void HelpNotificationCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void TryAgain();

  LYRUnicodeString _topic;
};

class LYRAfrHelpCommand : public LYRHelpCommand {  // shows the topic in the argument "LongHelpId" of its header
  LYR_CLASS(LYRAfrHelpCommand)
 public:
  LYRAfrHelpCommand();

 private:
  HRESULT Display(const LYRUnicodeString& longHelpId) override;
};

class LYRHtmlHelpCommand : public LYRHelpCommand {  // shows topicOrNull, else the argument of its header, else the contents
  LYR_CLASS(LYRHtmlHelpCommand)
 public:
  explicit LYRHtmlHelpCommand(const LYRString* topicOrNull);
};

class LYRHelpOnCurrentCommand : public LYRHelpCommand {  // F1: shows help for what the user is doing
  LYR_CLASS(LYRHelpOnCurrentCommand)
 public:
  LYRHelpOnCurrentCommand();

 private:
  void Work();
};

// Shift+F1: the user gets help on what he clicks next. If the header of this command has an argument, the command opens that at
// once: a file, a web address, or "%NONE%" for the contents.
class LYRContextualHelpCommand : public LYRCommand {
  LYR_CLASS(LYRContextualHelpCommand)
 public:
  LYRContextualHelpCommand();
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRString _argument;
};

class LYRAfrGetStartedHelpCommand : public LYRCommand {  // shows the page that introduces the application
  LYR_CLASS(LYRAfrGetStartedHelpCommand)
 public:
  LYRAfrGetStartedHelpCommand();
};

int LYRAfrActivateHelpAndDocTools();  // starts the command "HelpAndDocTools", for help authors; 1: no add-on brings it
int HelpRgIncr(int by);               // adds to a sum that all libraries share, and answers it; the frame does not use it
