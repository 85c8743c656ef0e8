#pragma once

#include <map>
#include <QMainWindow>
#include <QPointer>
#include <QSize>
#include <QString>
#include <vector>

class LYRDlgToolBar;
class LYRDialog;
class QToolBar;

// Where a toolbar stands. Toolbars with the same `row` share a row, in which `order` sorts them. Both can be fractions, so that
// another toolbar fits between two.
struct LYRDlgToolBarPlace {
  unsigned long dock = 0;  // LYRDlgTop ... LYRDlgFloating
  double row = 0, order = 0;
  int x = 0, y = 0;   // on the screen, while it floats
  bool flows = true;  // true: not placed by the user, so Flow may move it to another row
  auto operator<=>(const LYRDlgToolBarPlace&) const = default;
};

// The places of the toolbars in all contexts ("General", a workshop, a workbench), by the toolbar's name. The repository "Dialog"
// holds those that the user chose. The context "" has his last choice for each toolbar, for contexts in which he has not moved
// it. When he moves a toolbar, the context kAround gets the places of the others, for the next start.
struct LYRDlgToolBarContexts {
  std::map<QString, std::map<QString, LYRDlgToolBarPlace>> places;
  QString current = "General";
  static constexpr char kAround[] = "*";
  void Load();
  // The place that counts now: the user's choice in the current context; else his last choice in any context; else the place that
  // Note has kept for the current context; else the one under kAround, if its dock is `dock`; else null.
  const LYRDlgToolBarPlace* Find(const QString& toolBar, unsigned long dock = 0) const;
  void Note(const QString& toolBar, const LYRDlgToolBarPlace& place);    // where a toolbar that flows stands now
  void Choose(const QString& toolBar, const LYRDlgToolBarPlace& place);  // where the user has put it in the current context
  // Stores the place in `places` and in the repository "Dialog". SaveRepository has to follow, to write the repository to disk.
  void Keep(const QString& context, const QString& toolBar, const LYRDlgToolBarPlace& place);
  void Forget(const QString& toolBar);
  void ForgetContext(const QString& context);
};

// Puts the toolbars of a main window into their places and knows where they are, hidden ones too.
class LYRDlgToolBarPlaces {
 public:
  explicit LYRDlgToolBarPlaces(QMainWindow* window) : _window(window) {}

  void Insert(QToolBar* toolBar, unsigned long long style);  // where a toolbar of its name was last, else where the style says
  void Remove(QToolBar* toolBar);                            // its place is kept
  void Dock(QToolBar* toolBar, unsigned long dock);          // moves it to an edge, or makes it float
  void Moved(QToolBar* toolBar);                             // keeps the place to which the user has just moved it
  static unsigned long DockOf(const QToolBar* toolBar);      // where it is now

  QToolBar* TopBar() const;                          // the bar of style LYRDlgFixedBar, if it stands at the top; else null
  void SetCompassZone(int widthOr0, int heightOr0);  // keeps an area free at the upper left; 0: unchanged

  void Flow();      // breaks rows that are full; needed after a change of buttons, visibility or the window's size
  void FlowSoon();  // calls Flow in the next turn, once for all changes until then
  void Note();      // notes the places of its toolbars for the current context
  // toolBars: those of the new context. This moves them to their places there, and neither shows nor hides any.
  void ChangeContext(const std::vector<QToolBar*>& toolBars, const QString& context);

 private:
  struct Known {
    QPointer<QToolBar> toolBar;
    LYRDlgToolBarPlace place;
    bool inContext = true;  // belongs to the current one
  };
  Known* Find(const QToolBar* toolBar);
  std::vector<QToolBar*> AllInArea(Qt::ToolBarArea area) const;
  std::vector<QToolBar*> InArea(unsigned long dock) const;  // docked there, row by row; hidden ones too
  std::vector<QToolBar*> Leading(QToolBar* toolBar) const;
  bool BeginsRow(QToolBar* toolBar) const;
  void JoinRowBefore(QToolBar* toolBar);
  double Behind(const LYRDlgToolBarPlace& place, double LYRDlgToolBarPlace::*key) const;
  void Read(Known& known);
  void Put(Known& known);
  void PutFixed();
  void PutAtFoot(QToolBar* toolBar);  // in a row of its own, below all others

  QMainWindow* _window;
  std::vector<Known> _known;
  bool _flowing = false;

  // The frame's own bars. With a compass zone, _compass stands in the zone, and _fixed beside it. While there is no _compass,
  // _emptyZone fills the zone. Without a compass zone, _compass and _fixed stand at the bottom.
  QPointer<QToolBar> _fixed, _compass, _emptyZone;
  QSize _zone;
};
