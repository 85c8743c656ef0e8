#pragma once

#include "LYRDlgDocument.h"

class LYRAfrFrameLayoutServices;
class LYRDlgFrame;
class LYRDlgStatusBar;
class LYRFrameCtxMenu;
class LYRInteractiveApplication;
class LYRMessageLogDialog;
class LYRPathElement;
class l_LYRApplicationFrame;

// The main window: menu bar, status bar with the power input, and the area of the document windows. The workshops add the
// toolbars. There is one per process; the frame makes it. When it ends it takes the frame down with it.
class LYRApplicationDocument : public LYRDlgDocument {
  LYR_CLASS(LYRApplicationDocument)
 public:
  LYRApplicationDocument(LYRInteractiveApplication* application, l_LYRApplicationFrame* model);

  // The main window itself was moved or resized.
  LYR_EVENT(DOCUMENT_WINDOW_MOVED)
  LYR_EVENT(DOCUMENT_WINDOW_RESIZED)

  // The title has up to four parts: name of the release, administration or maintenance mode, " - " with a context, end title.
  // SetAppliTitle sets it without a context, and so does SetContextTitle with show 0.
  LYRUnicodeString SetAppliTitle();
  void SetContextTitle(const LYRUnicodeString& context, unsigned char show);
  // add 1: puts the text behind the title, unless there is an end title already. add 0: takes `text` away.
  void SetEndTitle(const LYRUnicodeString& text, unsigned char add);

  LYRUnicodeString GetTextWhenEmpty() override;              // shows while there is no document: New and Open, with their keys
  LYRListValLYRUnicodeString GetOffersWhenEmpty() override;  // the commands in that text, such as "New (Ctrl+N)"
  void TakeOfferWhenEmpty(const LYRUnicodeString& offer) override;  // starts the command

  void SetViewer(LYRDialog* viewer);  // the LYRFrmLayout, whose parent is GetViewerFrame()
  LYRDialog* GetViewer() const { return _viewer.Get(); }
  LYRDlgFrame* GetViewerFrame() const;  // hidden; parent of the LYRFrmLayout, but not of document windows
  LYRDlgStatusBar* GetStatusBar() const;
  LYRFrameCtxMenu* GetStatusBarFrmCtxMenu() const;
  // Shows the text `key` of the catalog "Dravo" in the status bar, with the file's name in it.
  static void TellAbout(const LYRUnicodeString& file, const char* key);
  int IsMessageLogVisible() const;
  void MessageLogCB(LYRCommand* from, LYRNotification* notification, void* clientData);  // shows or hides the log

  // Hand a text that is dragged over the window, or dropped, to the add-on that takes it (LYRIAfrDnDExternalText), and return its
  // answer. E_FAIL: nobody takes it. keys: LYRDlgShift, LYRDlgControl and LYRDlgAlt, as far as they are down.
  static HRESULT AnalyzeTextForDragEnterOrOver(const LYRUnicodeString& text, unsigned long keys);
  static HRESULT AnalyzeTextForDrop(const LYRUnicodeString& text, unsigned long keys, const LYRPathElement* targetOrNull);

  const char* GetResourceFilename(int level) override;
  int LogicalDeath() override;

 protected:
  ~LYRApplicationDocument() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;

 private:
  void BuildStatusBar(const LYRUnicodeString& title);
  void BuildMenuBar();
  void BuildViewerFrame();
  void Subscribe();

  void ExitCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void MoveCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void SizeCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void LogoCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void EscapeCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void AcceleratorCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void SessionCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void OnFileDropped(LYRCommand* from, LYRNotification* notification, void* clientData);
  void DragEnterCB(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void DragLeaveCB(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void PowerInputCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void LabelPromptCB(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void PromptCB(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void ShortPromptCB(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);

  LYRInteractiveApplication* _application;
  LYRHandle<l_LYRApplicationFrame> _model;
  LYRHandle<LYRAfrFrameLayoutServices> _layoutServices;
  LYRWeak<LYRMessageLogDialog> _messageLog;
  LYRWeak<LYRDialog> _viewer;
  LYRWeak<LYRDlgFrame> _viewerFrame;
  LYRWeak<LYRDlgStatusBar> _statusBar;
  LYRWeak<LYRFrameCtxMenu> _statusBarMenu;
  LYRUnicodeString _endTitle;
};
