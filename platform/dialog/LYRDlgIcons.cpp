#include <QPainter>

#include "LYRCatalogs.h"
#include "LYRDlgDrawnIconQt.h"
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

// "#8a5a2b": a square in that colour.
static QIcon Square(const QColor& color) {
  return QIcon(new LYRDlgDrawnIcon([color](QPainter& painter, const QRect& all, const QColor&) {
    const int margin = (all.width() + 4) / 8;
    const QRect square = all.adjusted(margin, margin, -margin, -margin);
    painter.fillRect(square, QColor(0x80, 0x80, 0x80));
    painter.fillRect(square.adjusted(1, 1, -1, -1), color);
  }));
}

// "cube-front": a cube seen from the front and a little from the upper right, with that face filled; "cube-corner": the nearest
// corner.
static QIcon Cube(const QString& face) {
  static const QHash<QString, QPolygonF> kFaces = {
      {"front", QPolygonF({{1, 5}, {11, 5}, {11, 15}, {1, 15}})}, {"back", QPolygonF({{5, 1}, {15, 1}, {15, 11}, {5, 11}})},
      {"left", QPolygonF({{1, 5}, {5, 1}, {5, 11}, {1, 15}})},    {"right", QPolygonF({{11, 5}, {15, 1}, {15, 11}, {11, 15}})},
      {"top", QPolygonF({{1, 5}, {5, 1}, {15, 1}, {11, 5}})},     {"bottom", QPolygonF({{1, 15}, {5, 11}, {15, 11}, {11, 15}})},
      {"corner", QPolygonF({{6, 5}, {13.5, 2.5}, {11, 10}})},
  };
  if (!kFaces.contains(face)) return {};
  return QIcon(new LYRDlgDrawnIcon([face](QPainter& painter, const QRect& square, const QColor& pen) {
    painter.setRenderHint(QPainter::Antialiasing);
    painter.translate(square.topLeft());
    painter.scale(square.width() / 16.0, square.height() / 16.0);
    painter.setPen(Qt::NoPen);
    QColor dark = pen;
    dark.setAlphaF(0.7f);
    painter.setBrush(dark);
    painter.drawPolygon(kFaces[face]);
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(pen, 0.8));
    for (const char* seen : {"front", "right", "top"}) painter.drawPolygon(kFaces[seen]);
  }));
}

// The icon that the catalog "Icons" has for the name; without an entry, the theme's icon of that name. An empty entry is a blank.
static QIcon FromTheme(const LYRString& name) {
  const QString theme = LYRToQt(LYRRscCatalog::BuildResource("Icons", name, name));
  if (theme.startsWith('#')) return Square(QColor(theme));
  if (theme.startsWith("cube-")) return Cube(theme.mid(5));
  if (const qsizetype plus = theme.indexOf('+'); plus > 0) return WithEmblem(theme.left(plus), theme.mid(plus + 1));
  if (theme.isEmpty() && !name.IsEmpty()) {
    QPixmap blank(22, 22);
    blank.fill(Qt::transparent);
    return blank;
  }
  return QIcon::hasThemeIcon(theme) ? QIcon::fromTheme(theme) : QIcon();
}

// A file of that name in the program's own folders, which stands beside the catalogs. None: an empty path.
static QString FindImageFile(const LYRString& name) {
  const char* folders = LYRGetEnv("LYRMsgCatalogPath");
  if (LYRGetMembers(name, "/\\").Size() != 1 || !folders) return {};
  for (const char* ending : {"", ".png", ".svg", ".jpg"}) {
    const LYRUnicodeString path = LYRFindPath(LYRUnicodeString(name) + ending, folders);
    if (!path.IsEmpty()) return LYRToQt(path);
  }
  return {};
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
    icon = FromTheme(LYRString(plain).Remove(start + 1, 1));  // pressed or focused: the normal icon, "I_"
  if (const QString file = icon.isNull() ? FindImageFile(name) : QString(); !file.isEmpty()) icon = QIcon(file);
  if (icon.isNull() && !name.IsEmpty()) std::fprintf(stderr, "There is no icon %s\n", name.CastToCharPtr());
  icons.insert(key, icon);
  return icon;
}

QPixmap LYRDlgImage(const LYRString& name) {
  if (name.IsEmpty()) return {};
  if (const QString file = FindImageFile(name); !file.isEmpty()) return QPixmap(file);
  const QIcon icon = LYRDlgIcon(name);
  const QList<QSize> sizes = icon.availableSizes();
  return icon.isNull() ? QPixmap() : icon.pixmap(sizes.isEmpty() ? QSize(64, 64) : sizes.last());
}
