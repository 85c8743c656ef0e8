/*
 * Wraps Qt's JSON values in a small shared handle, and quotes text as JSON. Look-ups go through
 * Value::Of, which turns Qt's undefined value into an empty LYRJson, so chained look-ups need no
 * checks in between.
 */
#include "LYRJson.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

#include "LYRQtText.h"

struct LYRJson::Value {
  QJsonValue json;

  static LYRJson Of(const QJsonValue& json) {
    LYRJson value;
    if (!json.isUndefined()) value._value = std::make_shared<const Value>(Value{json});
    return value;
  }
};

LYRJson LYRJson::Parse(const LYRUnicodeString& text) {
  // An array at the top also gives an empty object here, although LYRIsValidJson accepts it.
  return Value::Of(QJsonDocument::fromJson(LYRToQt(text).toUtf8()).object());
}

// A key whose value is null counts as present.
bool LYRJson::Has(const char* key) const { return _value && _value->json.toObject().contains(QString::fromUtf8(key)); }

LYRJson LYRJson::operator[](const char* key) const {
  return _value ? Value::Of(_value->json[QString::fromUtf8(key)]) : LYRJson();
}

int LYRJson::Size() const { return _value ? int(_value->json.toArray().size()) : 0; }

// Position 1 is Qt's index 0. Positions outside the array, 0 included, give an empty value.
LYRJson LYRJson::operator[](int position) const { return _value ? Value::Of(_value->json[position - 1]) : LYRJson(); }

LYRUnicodeString LYRJson::GetText() const { return _value ? LYRFromQt(_value->json.toString()) : LYRUnicodeString(); }
bool LYRJson::GetFlag() const { return _value && _value->json.toBool(); }
double LYRJson::GetNumber() const { return _value ? _value->json.toDouble() : 0; }

bool LYRIsValidJson(const LYRUnicodeString& text) { return !QJsonDocument::fromJson(LYRToQt(text).toUtf8()).isNull(); }

LYRUnicodeString LYRQuoteJson(const LYRUnicodeString& text) {
  // Beside what JSON forbids: what would end a script element, and the line ends that only scripts know.
  const QString special = QString::fromUtf8("\"\\<>&\u2028\u2029");
  QString quoted = "\"";
  for (QChar c : LYRToQt(text)) {
    if (c < QChar(' ') || special.contains(c)) {
      quoted += "\\u" + QString::number(c.unicode(), 16).rightJustified(4, '0');
    } else {
      quoted += c;
    }
  }
  return LYRFromQt(quoted + '"');
}
