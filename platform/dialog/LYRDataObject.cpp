#include "LYRDataObject.h"

#include <QByteArray>
#include <QUrl>

LYR_DEFINE_CLASS(LYRDataObject, LYRBaseUnknown)

LYRDataObject::LYRDataObject() = default;
LYRDataObject::~LYRDataObject() = default;

void LYRDataObject::SetData(const LYRString& format, const LYRString& data) { _data[format] = data; }

HRESULT LYRDataObject::GetData(const LYRString& format, LYRString& data) const {
  const auto found = _data.find(format);
  if (found == _data.end()) return E_FAIL;
  data = found->second;
  return S_OK;
}

LYRListValLYRString LYRDataObject::GetFormats() const {
  LYRListValLYRString formats;
  for (const auto& [format, data] : _data) formats.Append(format);
  return formats;
}

LYRUnicodeString LYRGetStringFromDataObject(LYRDataObject* data) {
  LYRString text;
  if (data) data->GetData("text/plain", text);
  return LYRUnicodeString(text);
}

int LYRGetFilesFromDataObject(LYRDataObject* data, LYRListValLYRUnicodeString& files) {
  LYRString list;
  if (!data || FAILED(data->GetData("text/uri-list", list))) return 0;
  int count = 0;
  for (const QByteArray& line : QByteArray(list.CastToCharPtr()).split('\n')) {
    const QUrl address = QUrl::fromEncoded(line.trimmed());
    if (!address.isLocalFile()) continue;
    // A name that is no UTF-8 stays encoded: as a text it would lead to another file.
    const bool isReadable = QByteArray::fromPercentEncoding(address.path(QUrl::FullyEncoded).toLatin1()).isValidUtf8();
    const QString file = isReadable ? address.toLocalFile() : address.path(QUrl::PrettyDecoded);
    files.Append(LYRUnicodeString(file.toUtf8().constData()));
    ++count;
  }
  return count;
}
