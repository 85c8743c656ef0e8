// Headers of the frame that have a way of their own to start.
#pragma once

#include "LYRCheckHeader.h"

// Shows and hides the log of messages, and is on while that shows.
class LYRMessageLogHeader : public LYRCheckHeader {
  LYR_HEADER_KIND(LYRMessageLogHeader, LYRCheckHeader)
 public:
  explicit LYRMessageLogHeader(const LYRString& id);
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRMessageLogHeader(const LYRMessageLogHeader& source);

 private:
  void FollowLog();
  void LogCB(LYRCallbackEvent event, void* frame, LYRNotification* n, void* clientData, LYRCallback id);
};

// The properties of what is selected. A workshop may name another header for them; this one is available when that one is.
class LYREditPropertiesHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYREditPropertiesHeader, LYRCommandHeader)
 public:
  LYREditPropertiesHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, int state);
  bool IsBrought() override;
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYREditPropertiesHeader(const LYREditPropertiesHeader& source);

 private:
  void FollowContext();
  void ContextCB(LYRCallbackEvent event, void* context, LYRNotification* n, void* clientData, LYRCallback id);
  void AvailabilityCB(LYRCallbackEvent event, void* header, LYRNotification* n, void* clientData, LYRCallback id);
  void ShowAvailability();

  LYRWeak<LYRCommandHeader> _followed;
};

// Opens the settings at the page of one command.
class LYRCommandOptionsHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandOptionsHeader, LYRCommandHeader)
 public:
  explicit LYRCommandOptionsHeader(const LYRString& id) : LYRCommandHeader(id, 1) {}
  void SetPage(const LYRString& page) { _page = page; }  // empty: nothing starts
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRCommandOptionsHeader(const LYRCommandOptionsHeader& source) : LYRCommandHeader(source) {}

 private:
  LYRString _page;
};

// Repeats the last command, and is never itself the last one.
class LYRLastCommandHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRLastCommandHeader, LYRCommandHeader)
 public:
  LYRLastCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument)
      : LYRCommandHeader(id, library, className, argument, 1) {}
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
};
