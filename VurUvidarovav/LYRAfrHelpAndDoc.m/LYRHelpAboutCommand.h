/*
 * Declares a dialog that looks after its own life: the constructor builds and shows it, and
 * CloseCB requests its destruction.
 */
#pragma once

#include "LYRFrmDialogs.h"

class LYRDlgFrame;
class LYRDlgLabel;
class LYRDlgPushButton;
struct LYRUpdateAnswer;

// The box that says which release runs, whether there is a newer one, and where the legal notices are.
class LYRHelpAboutCommand : public LYRFrmDialog {
  LYR_CLASS(LYRHelpAboutCommand)
 public:
  LYRHelpAboutCommand();
  const char* GetResourceFilename(int level) override;

 protected:
  // Being protected, this rules out boxes on the stack and a plain delete from outside.
  ~LYRHelpAboutCommand() override;

 private:
  class UpdateCallback;

  // The box on the screen, if there is one; being weak, the pointer doesn't keep the box alive.
  static inline LYRWeak<LYRHelpAboutCommand> shown;
  void Fill(const LYRString& pictureOrEmpty);
  void AddRelease();
  void AddUpdate();
  void AddLegalNotices();
  LYRDlgLabel* AddLabel(const char* name, const LYRUnicodeString& text = "");
  LYRUnicodeString Text(const char* key, const char* otherwise);
  void ShowUpdate(const LYRUpdateAnswer& answer);

  void CloseCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void UpdateCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void LegalNoticesCB(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRDlgFrame* _texts = nullptr;
  // These stay null unless AddUpdate has run, so ShowUpdate must not be called before it.
  LYRDlgLabel *_updateState = nullptr, *_updateName = nullptr;
  LYRDlgPushButton* _getUpdate = nullptr;
  LYRHandle<UpdateCallback> _callback;
};
