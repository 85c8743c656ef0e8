#pragma once

#include <QHash>
#include <QIcon>
#include <QPointer>
#include <QString>
#include <vector>

#include "LYRDlgDocument.h"
#include "LYRDlgFaceQt.h"

struct LYRDlgNotifyAnswer;

// State of the process. Made on first use and never destroyed; LYRResetDialog empties it.
struct LYRDlgProcess {
  static LYRDlgProcess& Get();

  std::vector<LYRDialog*> topWindows;  // without a parent, in order of creation
  LYRWeak<LYRDlgDocument> mainWindow;
  QHash<const QObject*, LYRDlgFace*> faces;    // by Qt widget
  std::vector<QPointer<LYRDlgFace>> newFaces;  // made in this turn: titles and first sizes are due
  QHash<QString, QIcon> icons;
  int blockedWindows = 0;
  LYRDlgNotifyAnswer* answer = nullptr;

  // Qt objects of widgets that ended inside a nested loop, but whose events may still run below it.
  struct Grave {
    QPointer<QObject> object;
    int loopDepth;
  };
  std::vector<Grave> graves;
  void Bury(QObject* object, int loopDepth);
  void EmptyGraves();

  void Announce(LYRDlgFace* face);  // a new face
  void SettleNewFaces();
};
