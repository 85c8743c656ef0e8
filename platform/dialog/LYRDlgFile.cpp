#include "LYRDlgFile.h"

#include <QApplication>
#include <QFileDialog>
#include <QHeaderView>
#include <QKeyEvent>
#include <QLineEdit>
#include <QStandardPaths>
#include <QTreeView>

#include "LYRCatalogs.h"
#include "LYRDlgButtonFaceQt.h"
#include "LYRDlgNotify.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgWindowFaceQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgFile, LYRDlgWindow)

namespace {

class FileFace;

// The folder of the last file; at first that of the user's documents, not the one from which the program was started.
QString& CurrentFolder() {
  static QString folder = QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation);
  if (!QFileInfo(folder).isDir()) folder = QDir::homePath();
  return folder;
}

// Nothing hides it but the program.
class FileBox : public QFileDialog {
 public:
  FileFace* face = nullptr;
  void accept() override;
  void done(int result) override { _valid = result == QDialog::Accepted; }
  void reject() override;

 protected:
  void keyPressEvent(QKeyEvent* event) override;

 private:
  bool _valid = false;
};

class FileFace : public LYRDlgWindowFace {
 public:
  explicit FileFace(LYRDlgFile* dialog) : LYRDlgWindowFace(dialog, new FileBox) {
    const LYRDlgStyle style = Asked().style;
    Box()->setDirectory(CurrentFolder());
    Box()->face = this;
    Box()->setOption(QFileDialog::DontUseNativeDialog);
    Box()->setOption(QFileDialog::DontConfirmOverwrite);  // MayReplace asks
    if (style & LYRDlgFolder) {
      Box()->setFileMode(QFileDialog::Directory);
      Box()->setOption(QFileDialog::ShowDirsOnly);
    } else if (style & LYRDlgSaveFile) {
      Box()->setAcceptMode(QFileDialog::AcceptSave);
      Box()->setLabelText(QFileDialog::LookIn, LYRToQt(LYRMsgCatalog::BuildMessage("Dialog", "SaveIn", nullptr, 0, "Save in:")));
      Box()->setFileMode(QFileDialog::AnyFile);
    } else {
      Box()->setFileMode(QFileDialog::ExistingFile);
    }
    ArrangeColumns();
  }

  FileBox* Box() const { return static_cast<FileBox*>(Widget()); }

  void ShowTitle() override {
    if (!Title().IsEmpty()) LYRDlgWindowFace::ShowTitle();
  }

  void Chosen() {
    Handle([this](LYRDialog* dialog) {
      const LYRWeak<LYRDialog> alive(dialog);
      const QString path = GetChosenPath();
      const bool saves = Asked().style & LYRDlgSaveFile;
      if (saves && !LYRDlgFile::MayReplace(Dialog(), LYRFromQt(path), LYRFromQt(Box()->windowTitle()))) return;
      if (!alive) return;
      selection = LYRFromQt(path);
      CurrentFolder() = QFileInfo(path).absolutePath();
      dialog->SendNotification(dialog, LYRDlgFile::GetFileOKNotification());
    });
  }

  void Cancelled() {
    selection = LYRUnicodeString();
    Send(LYRDlgFile::GetFileCancelNotification());
  }

  LYRUnicodeString selection;

 protected:
  void CloseWanted() override {
    selection = LYRUnicodeString();
    LYRDlgWindowFace::CloseWanted();
  }

 private:
  // Sizes and dates show whole. The filter names the type already; a right click on the header brings its column back.
  void ArrangeColumns() {
    enum Column { Name, Size, Type, Date };
    QHeaderView* header = Box()->findChild<QTreeView*>("treeView")->header();
    header->hideSection(Type);
    for (const Column column : {Size, Date}) header->setSectionResizeMode(column, QHeaderView::ResizeToContents);
    header->setStretchLastSection(false);
    header->setSectionResizeMode(Name, QHeaderView::Stretch);
  }
  // Qt gives the filter's ending only to names without a point: "bolt 1.5" would be asked about under another name than the
  // one under which it is saved.
  QString GetChosenPath() const {
    const QString path = Box()->selectedFiles().value(0), ending = "." + Box()->defaultSuffix();
    const bool complete = !(Asked().style & LYRDlgSaveFile) || ending == "." || path.endsWith(ending);
    return complete ? path : path + ending;
  }
};

// Qt checks the choice first, with message boxes of its own. Its list of completions would stay, and take all keys.
void FileBox::accept() {
  if (QWidget* completions = QApplication::activePopupWidget()) completions->close();
  // While the user types a path, Qt may select folders above it, and would take the first one.
  const QString typed = directory().absoluteFilePath(findChild<QLineEdit*>("fileNameEdit")->text());
  const QStringList selected = selectedFiles();
  if (selected.size() > 1 || typed.startsWith(selected.value(0) + '/'))
    findChild<QTreeView*>("treeView")->selectionModel()->clearSelection();
  _valid = false;
  {
    const LYRDlgBlockingLoop loop;
    QFileDialog::accept();
  }
  if (std::exchange(_valid, false)) face->Chosen();
}

void FileBox::reject() { face->Cancelled(); }

// Enter presses the button to which Tab has led, such as that of the folder above. Qt would save, too.
void FileBox::keyPressEvent(QKeyEvent* event) {
  if (!LYRDlgPressByEnter(event->key())) QFileDialog::keyPressEvent(event);
}

}  // namespace

LYRDlgFile::LYRDlgFile(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style)
    : LYRDlgWindow(parentOrNull, name, style) {
  LYRDlgSetFace(this, new FileFace(this));
}

void LYRDlgFile::SetFilter(const LYRUnicodeString& patterns, const LYRUnicodeString& title) {
  auto* face = LYRDlgFaceOf<FileFace>(this);
  if (!face) return;
  const QStringList all = LYRToQt(patterns).split(';', Qt::SkipEmptyParts);
  const QString named = LYRToQt(title) + " (" + all.join(' ') + ")";
  face->Box()->setNameFilter(title.IsEmpty() ? all.join(' ') : named);
  const bool hasOneEnding = all.size() == 1 && all[0].startsWith("*.");
  face->Box()->setDefaultSuffix(hasOneEnding ? all[0].mid(2) : QString());
}

void LYRDlgFile::SetSelection(const LYRUnicodeString& name) {
  if (auto* face = LYRDlgFaceOf<FileFace>(this)) face->Box()->selectFile(LYRToQt(name));
}

LYRUnicodeString LYRDlgFile::GetSelection() const {
  auto* face = LYRDlgFaceOf<FileFace>(this);
  return face ? face->selection : LYRUnicodeString();
}

bool LYRDlgFile::MayReplace(LYRDialog* asker, const LYRUnicodeString& path, const LYRUnicodeString& title) {
  const QFileInfo file(LYRToQt(path));
  if (!file.exists()) return true;
  const LYRUnicodeString name = LYRFromQt(file.fileName());
  const LYRUnicodeString text =
      LYRMsgCatalog::BuildMessage("Dialog", "ReplaceFile", &name, 1, "\"/p1\" already exists. Replace it?");
  const LYRHandle<LYRDlgNotify> question = new LYRDlgNotify(asker, "ReplaceFile", LYRDlgWarning | LYRDlgYesNo);
  question->SetButtons(LYRMsgCatalog::BuildMessage("Dialog", "ReplaceFile.Buttons", nullptr, 0, "Replace;Cancel"));
  const int answer = question->DisplayBlocked(text, title);
  LYRCommandDeletion(question.Get());
  return answer == 1;
}
