#pragma once

#include "LYRCheckHeader.h"

// Shows and hides the log of messages, and is on while that shows.
class LYRMessageLogHeader : public LYRCheckHeader {
  LYR_HEADER_KIND(LYRMessageLogHeader, LYRCheckHeader)
 public:
  explicit LYRMessageLogHeader(const LYRString& id);
  int IsChecked() override;
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRMessageLogHeader(const LYRMessageLogHeader& source);

 private:
  void FollowLog();
  void LogCB(LYRCallbackEvent event, void* frame, LYRNotification* n, void* clientData, LYRCallback id);
};
