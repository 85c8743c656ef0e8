/*
 * Shows the log of LYRMessages in a read-only editor with a limited number of lines. Each
 * LogChanged event adds its text through OnLog, whether the window is visible or not. Opening and
 * closing both go through Toggle, so that each change of visibility made here is announced on the
 * frame.
 */
#include "LYRMessageLogDialog.h"

#include <algorithm>

#include "l_LYRApplicationFrame.h"
#include "LYRDlgEditor.h"
#include "LYRMessages.h"

LYR_DEFINE_CLASS(LYRMessageLogDialog, LYRFrmDialog)
LYR_DEFINE_EVENT(LYRMessageLogDialog, SHOWN_OR_HIDDEN)

LYRMessageLogDialog::LYRMessageLogDialog(LYRDialog* parent, LYRMessages* messages, int lineLimit)
    : LYRFrmDialog(parent, "MessageLog", LYRDlgOK),
      _lines(new LYRDlgEditor(this, "Messages", LYRDlgReadOnly | LYRDlgLines)),
      _lineLimit(std::max(lineLimit, 1)) {
  Attach4Sides(_lines);
  _lines->SetVisibleTextWidth(30);
  _lines->SetVisibleTextHeight(20);
  AddCallback(this, messages, LYRMessages::LogChanged(), &LYRMessageLogDialog::OnLog);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRMessageLogDialog::OnClose);
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRMessageLogDialog::OnClose);
}

void LYRMessageLogDialog::OnLog(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  const auto* message = LYRSysDynamicCast<LYRFrameMessageNotification>(notification);
  if (!message) return;
  _lines->SetLine(message->GetMessage());
  while (_lines->GetLineCount() > _lineLimit) _lines->ClearLine(0);
  ShowLastLine();
}

void LYRMessageLogDialog::OnClose(LYRCommand*, LYRNotification*, void*) { Toggle(); }

void LYRMessageLogDialog::Toggle() {
  const bool show = GetVisibility() != LYRDlgShown;
  if (show) ShowLastLine();
  SetVisibility(show ? LYRDlgShown : LYRDlgHidden);
  if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) frame->Announce(SHOWN_OR_HIDDEN());
}

void LYRMessageLogDialog::ShowLastLine() {
  // Lines count from 0, and an empty editor has no last line to scroll to.
  if (const int count = _lines->GetLineCount()) _lines->SetFirstVisibleLine(count - 1);
}
