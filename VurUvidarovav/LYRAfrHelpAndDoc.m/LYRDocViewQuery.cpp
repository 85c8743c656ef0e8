/*
 * Asks the user for the folder of the installed documentation, with one question open at a time.
 * Ask reuses the open question or makes a new one, whose Build shows the folder box. The OK,
 * cancel and window close notifications all end in CloseFileBox, which announces the end of the
 * question. The weak pointer behind Open is the shared state that ties these calls together.
 */
#include "LYRDocViewQuery.h"

#include "LYRAfrFrameUtilities.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRDlgFile.h"
#include "LYRDlgNotify.h"
#include "LYRFrmLayout.h"
#include "LYRHelpIdToURL.h"
#include "LYRInteractiveApplication.h"

LYR_DEFINE_CLASS(LYRDocViewQuery, LYRCommand)
LYR_DEFINE_CLASS(LYRHelpNotification, LYRNotification)
LYR_DEFINE_EVENT(LYRDocViewQuery, HELP_LOCATION_SET)

namespace {

LYRWeak<LYRDocViewQuery>& Open() {
  // The pointer is never deleted, so no destructor runs on it at program exit, when other static
  // objects may already be gone.
  static auto* const open = new LYRWeak<LYRDocViewQuery>;
  return *open;
}

LYRUnicodeString Text(const char* key, const char* otherwise) {
  return LYRMsgCatalog::BuildMessage("LYRDocViewQuery", key, nullptr, 0, otherwise);
}

}  // namespace

LYRDocViewQuery::LYRDocViewQuery(LYRDialog* parent) : LYRCommand(parent, "LYRDocViewQuery - father = LYRDialog") {
  Build(parent);
}
LYRDocViewQuery::LYRDocViewQuery(LYRInteractiveApplication* parent)
    : LYRCommand(parent, "LYRDocViewQuery - father = LYRInteractiveApplication") {
  Build(parent);
}

LYRDocViewQuery* LYRDocViewQuery::GetOpen() {
  LYRDocViewQuery* open = Open().Get();
  // The question can outlive its box, and without the box there is nothing to bring to the front.
  return open && open->_fileBox ? open : nullptr;
}

LYRDocViewQuery* LYRDocViewQuery::Ask() {
  if (LYRDocViewQuery* open = GetOpen()) {
    open->_fileBox.Get()->BringToFront();
    return open;
  }
  if (Open()) Open().Get()->RequestDelayedDestruction();  // its box has gone
  // The question belongs to the main window. Over a document window it would close with that, or hide behind another one.
  if (LYRDialog* window = LYRApplicationFrame::FindApplicationDocument()) return new LYRDocViewQuery(window);
  return new LYRDocViewQuery(LYRInteractiveApplication::Get());
}

void LYRDocViewQuery::Build(LYRCommand* parent) {
  Open() = this;
  auto* box = new LYRDlgFile(parent, "fileBox", LYRDlgFolder);
  _fileBox = box;
  box->SetFather(this);
  AddAnalyseNotificationCB(box, LYRDlgFile::GetFileOKNotification(), &LYRDocViewQuery::OKFileBox);
  AddAnalyseNotificationCB(box, LYRDlgFile::GetFileCancelNotification(), &LYRDocViewQuery::CloseFileBox);
  AddAnalyseNotificationCB(box, LYRDlgFile::GetWindCloseNotification(), &LYRDocViewQuery::CloseFileBox);
  box->SetTitle(Text("fileBox.Title", "Doc installation path"));
  box->SetVisibility(LYRDlgShown);
}

void LYRDocViewQuery::OKFileBox(LYRCommand* from, LYRNotification* n, void* clientData) {
  const LYRUnicodeString folder = _fileBox.Get()->GetSelection();
  // An empty selection is caught before the path is set; a negative result means that the folder
  // was refused.
  if (folder.IsEmpty() || LYRHelpIdToURL::SetLYRDocViewPath(ExpandDirectory(folder)) < 0) {
    auto* warning = new LYRDlgNotify(LYRApplicationFrame::FindMainWindow(), "BadDirectory", LYRDlgWarning);
    warning->DisplayBlocked(Text("BadDirectory.Text", "Bad directory"), Text("BadDirectory.Title", "Warning"));
    warning->RequestDelayedDestruction();
  }
  // The question closes after a bad folder too, so the user has to ask again to choose another.
  CloseFileBox(from, n, clientData);
}

void LYRDocViewQuery::CloseFileBox(LYRCommand*, LYRNotification*, void*) {
  // Cleared before the announcements, so that a listener calling Ask gets a new question and not
  // this one, which is on its way out.
  Open() = nullptr;
  if (LYRDlgFile* box = _fileBox.Get()) box->RequestDelayedDestruction();
  RequestDelayedDestruction();
  // This is sent after a cancel or a bad folder as well, so listeners must not take it as proof of
  // a new path.
  Announce(HELP_LOCATION_SET());
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) layout->Announce(HELP_LOCATION_SET());
}
