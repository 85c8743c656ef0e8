#pragma once

#include <QMainWindow>
#include <QMdiArea>
#include <vector>

#include "LYRDlgDocument.h"
#include "LYRDlgWindowFaceQt.h"

class LYRDlgDocumentWindowFace;
class LYRDlgToolBarPlaces;
class QLabel;
class QToolButton;

// The Qt side of the main window: bars at the edges, document windows in the middle. Any other widget in it covers the
// document windows.
class LYRDlgMainFace : public LYRDlgWindowFace {
 public:
  explicit LYRDlgMainFace(LYRDlgDocument* dialog);
  ~LYRDlgMainFace() override;
  static LYRDlgMainFace* Of(const LYRDialog* dialog);  // of the dialog's main window, else of the program's; may be null

  QMainWindow* Window() const { return static_cast<QMainWindow*>(Widget()); }
  QMdiArea* MdiArea() const { return _mdiArea; }
  QWidget* Area() override { return _middle; }
  void Insert(LYRDlgFace* child) override;
  void Remove(LYRDlgFace* child) override;
  void ShowChild(LYRDlgFace* child, bool shown) override;
  void End() override;
  QString TitleOnScreen() const override;  // while a document is maximized, its title comes first: "Part1 - Dravo"
  bool TakeKey(QKeyCombination key);       // Escape, F6, F10 and Enter, when no widget wants them. False: nothing happened
  bool StepFocus(bool next);               // Tab
  bool StepPart(bool next);                // F6: to the next bar or panel, or back to the document
  void GiveKeysToDocument(Qt::FocusReason reason = Qt::OtherFocusReason);  // to the document's widget that had them last
  void ShowDocumentTitle();                                                // updates title and buttons of a maximized document

  std::unique_ptr<LYRDlgToolBarPlaces> toolBarPlaces;
  void SetPrompt(const QString& prompt);
  void ShowDecorations();  // logo and background of the application

  // Document windows, in order of creation.
  std::vector<LYRDlgDocumentWindowFace*> documentWindows;
  void Forget(const LYRDlgDocumentWindowFace* document);  // it closes
  bool documentsMaximized = false;
  LYRDlgDocumentWindowFace* ActiveDocument() const;
  std::vector<LYRDlgDocumentWindowFace*> VisibleDocuments() const;  // minimized ones, too
  // Ends the maximized state of all document windows, and the minimized state of the given one.
  void RestoreDocuments(LYRDlgDocumentWindowFace* minimizedOneOrNull);
  enum class Arrangement { Icons, Cascade, Rows, Columns, Grid };  // each also puts the minimized windows at the bottom
  void ArrangeDocuments(Arrangement arrangement);
  void FitTiles();  // after a change of the area's size: tiled windows fill it again, unless one was moved or opened meanwhile
  QRect CascadePlace(int number) const;
  int FreeCascadeNumber() const;  // the lowest that no window has, so that none lies exactly on another
  void ActivateNeighbour(int step);
  bool TakesWindowButtons();  // makes a bar show the buttons of maximized documents; false: none can, so they keep a title bar

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;
  void PutOnScreen(bool shown) override;

 private:
  void FitOntoScreens();
  void KeepDocumentInFront();
  void ShowFloatingBars();
  void PlaceDocuments(Arrangement arrangement);
  typedef std::vector<std::pair<const LYRDlgDocumentWindowFace*, QRect>> Places;
  Places PlacesOfDocuments() const;                           // of document windows that are neither hidden nor minimized
  std::vector<QWidget*> FindStops(const QWidget* now) const;  // where Tab stops; includes `now`
  QWidget* FindEntranceOfDocument() const;  // the widget that had the keys last, else the view or the first stop

  QMdiArea* _mdiArea;
  QWidget* _middle;
  QPointer<QLabel> _prompt;
  QPointer<QToolButton> _logo;
  QString _promptText;
  QPointer<QAction> _windowButtons;
  Arrangement _tiling = Arrangement::Icons;
  Places _tiles;  // of the tiled document windows; empty: they are not tiled
};

// Tells screen readers a new message of the status bar, if it stays for a moment. Does nothing before Qt 6.8.
void LYRDlgSay(QLabel& message);
