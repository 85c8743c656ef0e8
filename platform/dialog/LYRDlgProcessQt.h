#pragma once

#include <memory>
#include <QHash>
#include <QIcon>
#include <QPointer>
#include <QSplashScreen>
#include <QString>
#include <vector>

#include "LYRDlgDocument.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgFaceQt.h"
#include "LYRDlgToolBarPlacesQt.h"
#include "LYRNotifier.h"

class LYRDlgSession;
struct LYRDlgNotifyAnswer;

// State of the process. Made on first use and never destroyed; LYRResetDialog empties it.
struct LYRDlgProcess {
  static LYRDlgProcess& Get();

  std::vector<LYRDialog*> topWindows;  // without a parent, in order of creation
  LYRWeak<LYRDlgDocument> mainWindow;
  QHash<const QObject*, LYRDlgFace*> faces;    // by Qt widget
  std::vector<QPointer<LYRDlgFace>> newFaces;  // for which SettleNewFaces will call Complete
  QHash<QString, QIcon> icons;
  LYRDlgToolBarContexts toolBarContexts;
  int blockedWindows = 0;  // LYRDlgBlockingLoops that run
  int userInputs = 0;      // presses and releases of mouse buttons and keys that are being handled
  int programCalls = 0;    // LYRDlgProgramCalls that exist
  bool UserActs() const { return userInputs > 0 && programCalls == 0; }
  // The last press of a mouse button. A widget that the first click of a double click has brought must not get the second.
  struct Press {
    QPointer<QObject> widget;
    ulong time = 0;
    QPoint place;
    bool endsDoubleClick = false;  // the second press of a double click that began on another widget; false after its release
  } press;
  void NotePress(QObject* widget, const QMouseEvent& event);
  LYRDlgNotifyAnswer* answer = nullptr;      // set by a test: messages take this answer and do not show
  LYRDlgSession* session = nullptr;          // not null while the desktop asks whether the session may end
  LYRString logo, background, dialogBitmap;  // images that the application has set, also for windows that are made later
  std::unique_ptr<QSplashScreen> splashScreen;
  bool helpButtons = false;  // true: each new LYRDlgDialog has the "?" button
  bool busyCursor = false;
  void SetBusy(bool busy);  // a second true changes nothing: one false ends it
  void BeBusyUntilIdle();

  LYRDlgDragState drag;

  // Qt objects whose widgets ended in a nested loop. They live until it returns: their events may still run.
  struct Grave {
    QPointer<QObject> object;
    int loopDepth;  // LYRNestedLoop::Depth() when the object was made
  };
  std::vector<Grave> graves;
  void Bury(QObject* object, int loopDepth);
  void EmptyGraves();

  void Announce(LYRDlgFace* face);  // a new face: SettleNewFaces completes it in the next turn
  void SettleNewFaces();

  LYRUnicodeString keys;     // what is pressed, during an LYRDlgKeyboardEarlyNotification; else empty
  bool keyConsumed = false;  // a handler has used the keys: nobody else gets them
  bool showsKeys = false;    // a frame shows which control has the keyboard

  void EndWindows();      // at once, the main window last
  void ForgetPictures();  // icons and splash screen; call it before the Qt application ends
  void Reset();
};

// While one exists, changes of document windows count as the program's own, not the user's: they send no MDI notification.
struct LYRDlgProgramCall {
  LYRDlgProgramCall() { ++LYRDlgProcess::Get().programCalls; }
  ~LYRDlgProgramCall() { --LYRDlgProcess::Get().programCalls; }
  LYRDlgProgramCall(const LYRDlgProgramCall&) = delete;
  LYRDlgProgramCall& operator=(const LYRDlgProgramCall&) = delete;
};

// Make one before you run the event loop of a window that blocks the others. It is an LYRNestedLoop, with the arrow as cursor.
class LYRDlgBlockingLoop {
 public:
  LYRDlgBlockingLoop();
  ~LYRDlgBlockingLoop();
  LYRDlgBlockingLoop(const LYRDlgBlockingLoop&) = delete;
  LYRDlgBlockingLoop& operator=(const LYRDlgBlockingLoop&) = delete;

 private:
  bool _busy;
  std::unique_ptr<LYRNestedLoop> _loop;
};
