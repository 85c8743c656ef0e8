#include <QPainter>

#include "LYRCatalogs.h"
#include "LYRDlgProcessQt.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRQtText.h"

// "edit-undo+emblem-warning": the second in a corner of the first.
static QIcon WithEmblem(const QString& picture, const QString& emblem) {
  QIcon icon;
  for (const int size : {16, 22, 32}) {
    QPixmap drawn = QIcon::fromTheme(picture).pixmap(size);
    QPainter(&drawn).drawPixmap(QRect(size / 2, size / 2, size - size / 2, size - size / 2),
                                QIcon::fromTheme(emblem).pixmap(size / 2));
    icon.addPixmap(drawn);
  }
  return icon;
}

// The name in the icon theme, or the name itself when the catalog does not know it. A name without a value is a blank.
static QIcon FromTheme(const LYRString& name) {
  const QString theme = LYRToQt(LYRRscCatalog::BuildResource("Icons", name, name));
  if (const qsizetype plus = theme.indexOf('+'); plus > 0) return WithEmblem(theme.left(plus), theme.mid(plus + 1));
  if (theme.isEmpty() && !name.IsEmpty()) {
    QPixmap blank(22, 22);
    blank.fill(Qt::transparent);
    return blank;
  }
  return QIcon::hasThemeIcon(theme) ? QIcon::fromTheme(theme) : QIcon();
}

QIcon LYRDlgIcon(const LYRString& name) {
  auto& icons = LYRDlgProcess::Get().icons;
  const QString key = LYRToQt(name);
  if (const auto known = icons.constFind(key); known != icons.constEnd()) return *known;

  LYRString plain = name;
  for (const char* ending : {".png", ".svg", ".bmp", ".gif", ".jpg"}) {
    const int stem = plain.GetLengthInChar() - 4;
    if (stem > 0 && plain.SubString(stem).Compare(ending)) plain.Remove(stem);
  }
  QIcon icon = FromTheme(plain);
  const int start = plain.SearchLastSubString("/") + 1;
  const LYRString variant = plain.SubString(start, 3);
  if (icon.isNull() && (variant == "IP_" || variant == "IF_"))
    icon = FromTheme(LYRString(plain).Remove(start + 1, 1));  // pressed, focused
  icons.insert(key, icon);
  return icon;
}

QPixmap LYRDlgImage(const LYRString& name) {
  if (name.IsEmpty()) return {};
  const char* folders = LYRGetEnv("LYRMsgCatalogPath");
  if (LYRGetMembers(name, "/\\").Size() == 1 && folders) {  // a plain name, from the program's own folders
    for (const char* ending : {"", ".png", ".svg", ".jpg"}) {
      const LYRUnicodeString path = LYRFindPath(LYRUnicodeString(name) + ending, folders);
      if (!path.IsEmpty()) return QPixmap(LYRToQt(path));
    }
  }
  const QIcon icon = LYRDlgIcon(name);
  const QList<QSize> sizes = icon.availableSizes();
  return icon.isNull() ? QPixmap() : icon.pixmap(sizes.isEmpty() ? QSize(64, 64) : sizes.last());
}
