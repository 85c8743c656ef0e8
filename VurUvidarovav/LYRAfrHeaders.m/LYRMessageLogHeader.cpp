/*
 * Shows the visibility of the frame's message log as a check mark. The frame holds the real state:
 * a start only toggles the log, and the frame's notification then updates the mark.
 */
#include "LYRMessageLogHeader.h"

#include "l_LYRApplicationFrame.h"
#include "LYRMessageLogDialog.h"

LYR_DEFINE_CLASS(LYRMessageLogHeader, LYRCheckHeader)

LYRMessageLogHeader::LYRMessageLogHeader(const LYRString& id) : LYRCheckHeader(id) { FollowLog(); }
LYRMessageLogHeader::LYRMessageLogHeader(const LYRMessageLogHeader& source) : LYRCheckHeader(source) { FollowLog(); }

void LYRMessageLogHeader::FollowLog() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // Without a frame there is nothing to follow; IsChecked then answers 0 and a start does nothing.
  if (!frame) return;
  SetCheck(frame->IsMessageLogVisible(), 0);
  AddCallback(this, frame, LYRMessageLogDialog::SHOWN_OR_HIDDEN(), &LYRMessageLogHeader::LogCB);
}

void LYRMessageLogHeader::LogCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetCheck(l_LYRApplicationFrame::GetFrame()->IsMessageLogVisible(), 0);
}

// Asks the frame directly, so the answer does not depend on the stored check mark.
int LYRMessageLogHeader::IsChecked() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  return frame && frame->IsMessageLogVisible();
}

LYRCommand* LYRMessageLogHeader::StartCommand() {
  if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) frame->ToggleMessageLog();
  return nullptr;
}
