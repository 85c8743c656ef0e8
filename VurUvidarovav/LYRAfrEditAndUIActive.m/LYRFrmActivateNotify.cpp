#include "LYRFrmActivateNotify.h"

#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRDlgEditor.h"

LYR_DEFINE_CLASS(LYRFrmActivateNotify, LYRDlgDialog)

namespace {

constexpr char kMessage[] =
    "Caution ! You are editing an element which is already\nbeing edited in another editor. Please terminate the\ncurrent "
    "editing "
    "command in order to be able to keep\non editing safely.";

LYRWeak<LYRFrmActivateNotify>& Shown() {  // one at a time
  static auto* const shown = new LYRWeak<LYRFrmActivateNotify>;
  return *shown;
}

}  // namespace

void LYRFrmActivateNotify::ShowWarning() {
  if (!Shown()) {
    LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument();
    if (!window) return;
    Shown() = new LYRFrmActivateNotify(window);
  }
  Shown().Get()->SetVisibility(LYRDlgShown);
}

LYRFrmActivateNotify::LYRFrmActivateNotify(LYRDialog* mainWindow) : LYRDlgDialog(mainWindow, "uiactivation_notify", LYRDlgOK) {
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRFrmActivateNotify::CloseCB);
  auto* text = new LYRDlgEditor(this, "label", LYRDlgReadOnly | LYRDlgLines);
  const LYRUnicodeString message = LYRMsgCatalog::BuildMessage(ClassName(), "Message");
  text->SetText(message.IsEmpty() ? kMessage : message);
  text->SetMaxCharacterWidth(360);
  text->SetVisibleTextHeight(5);
  text->SetVisibleTextWidth(60);
  Attach4Sides(text);
}

void LYRFrmActivateNotify::CloseCB(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

const char* LYRFrmActivateNotify::GetResourceFilename(int level) {
  return level <= 0 ? ClassName() : LYRDlgDialog::GetResourceFilename(level - 1);
}
