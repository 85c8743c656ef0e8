#include "LYRClipboard.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QMimeData>

#include "LYRApplication.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRClipboard, LYRCallbackManager)
LYR_DEFINE_EVENT(LYRClipboard, CHANGED)

LYRClipboard& LYRClipboard::Get() {
  static auto* const clipboard = new LYRClipboard;
  return *clipboard;
}

LYRClipboard::LYRClipboard() {
  QObject::connect(QGuiApplication::clipboard(), &QClipboard::dataChanged, [this] {
    _formats.reset();
    LYRApplication::RunEvent([this] { Announce(CHANGED()); });
  });
}

bool LYRClipboard::Has(const LYRString& format) const {
  if (!_formats) {
    const QMimeData* mime = QGuiApplication::clipboard()->mimeData();
    _formats.emplace();
    for (const QString& each : mime ? mime->formats() : QStringList()) _formats->Append(LYRString(LYRFromQt(each)));
  }
  return _formats->Locate(format) > 0;
}
