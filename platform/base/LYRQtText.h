// Texts to and from Qt, for sources below platform/. No header includes this one.
#pragma once

#include <QString>

#include "LYRUnicodeString.h"

inline QString LYRToQt(const LYRUnicodeString& text) { return QString::fromUcs4(text.GetView().data(), text.GetLengthInChar()); }

inline LYRUnicodeString LYRFromQt(const QString& text) {
  const QByteArray utf8 = text.toUtf8();
  return LYRUnicodeString(utf8.constData(), size_t(utf8.size()));
}
