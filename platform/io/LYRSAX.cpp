/*
 * Turns XML from a file or a string into calls on a handler, one token at a time. Both entry
 * points build a QXmlStreamReader and pass it to Parse, which calls Tell until the input ends or a
 * handler fails. Failures take two ways: a handler's negative answer is returned at once, while an
 * error in the XML, or one raised here, stays in the reader and reaches FatalError after the loop.
 */
#include "LYRSAX.h"

#include <QXmlStreamReader>

#include "LYRFiles.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRSAXDefaultHandler, LYRISAXContentHandler)
LYR_ADAPTER(LYRISAXErrorHandler, LYRSAXDefaultHandler)
LYR_ADAPTER(LYRISAXContentHandler, LYRSAXDefaultHandler)

HRESULT LYRSAXDefaultHandler::FatalError(const LYRUnicodeString&, int) { return E_FAIL; }
HRESULT LYRSAXDefaultHandler::StartDocument() { return S_OK; }
HRESULT LYRSAXDefaultHandler::EndDocument() { return S_OK; }
HRESULT LYRSAXDefaultHandler::StartElement(const LYRUnicodeString&, const LYRUnicodeString&, const LYRUnicodeString&,
                                           const LYRXMLAttributes&) {
  return S_OK;
}
HRESULT LYRSAXDefaultHandler::EndElement(const LYRUnicodeString&, const LYRUnicodeString&, const LYRUnicodeString&) {
  return S_OK;
}
HRESULT LYRSAXDefaultHandler::Characters(const LYRUnicodeString&) { return S_OK; }
HRESULT LYRSAXDefaultHandler::ProcessingInstruction(const LYRUnicodeString&, const LYRUnicodeString&) { return S_OK; }

namespace {

constexpr int kDeepest = 1000;  // so that the trees which handlers build can be walked by recursion

LYRUnicodeString Text(QStringView text) { return LYRFromQt(text.toString()); }

LYRXMLAttributes Attributes(const QXmlStreamReader& reader) {
  LYRXMLAttributes attributes;
  for (const QXmlStreamAttribute& one : reader.attributes()) attributes.Append({Text(one.qualifiedName()), Text(one.value())});
  return attributes;
}

// Reads one token and passes it on. `depth` belongs to Parse and counts the open elements from
// call to call.
HRESULT Tell(QXmlStreamReader& reader, int& depth, LYRISAXContentHandler& handler) {
  switch (reader.readNext()) {
    case QXmlStreamReader::StartDocument:
      return handler.StartDocument();
    case QXmlStreamReader::EndDocument:
      return handler.EndDocument();
    case QXmlStreamReader::StartElement:
      // The root has depth 1, so an element at depth 1001 is the first to be refused, and the
      // handler never hears of it.
      if (++depth > kDeepest) {
        // raiseError makes atEnd() true. The S_OK below therefore only leads back to Parse, which
        // ends its loop and reports the error.
        reader.raiseError("Elements are nested too deeply.");
        return S_OK;
      }
      return handler.StartElement(Text(reader.namespaceUri()), Text(reader.name()), Text(reader.qualifiedName()),
                                  Attributes(reader));
    case QXmlStreamReader::EndElement:
      --depth;
      return handler.EndElement(Text(reader.namespaceUri()), Text(reader.name()), Text(reader.qualifiedName()));
    case QXmlStreamReader::Characters:
      return handler.Characters(Text(reader.text()));
    case QXmlStreamReader::ProcessingInstruction:
      return handler.ProcessingInstruction(Text(reader.processingInstructionTarget()), Text(reader.processingInstructionData()));
    case QXmlStreamReader::DTD:  // other files are not read, and without them the text would have a gap
      // The declaration alone ends the reading, even if the text never uses the entity.
      for (const QXmlStreamEntityDeclaration& entity : reader.entityDeclarations())
        if (!entity.systemId().isEmpty()) reader.raiseError("Entity '" + entity.name().toString() + "' stands in another file.");
      return S_OK;
    case QXmlStreamReader::EntityReference:
      reader.raiseError("Entity '" + reader.name().toString() + "' is not known.");
      return S_OK;
    // Comments are passed over without a call. Damaged XML gives an Invalid token, which also
    // lands here: its error is already in the reader, so Parse finds it.
    default:
      return S_OK;
  }
}

HRESULT Parse(QXmlStreamReader& reader, LYRISAXContentHandler* handler) {
  if (!LYR_CHECK(handler)) return E_FAIL;
  int depth = 0;
  while (!reader.atEnd()) {
    HRESULT rc = Tell(reader, depth, *handler);
    if (FAILED(rc)) return rc;
  }
  if (!reader.hasError()) return S_OK;
  HRESULT rc = handler->FatalError(LYRFromQt(reader.errorString()), int(reader.lineNumber()));
  // A handler that answers S_OK to FatalError still gets E_FAIL, while a failure code of its own
  // is kept.
  return FAILED(rc) ? rc : E_FAIL;
}

}  // namespace

HRESULT LYRParseXMLFile(const LYRUnicodeString& path, LYRISAXContentHandler* handler) {
  LYRBinary content;
  if (FAILED(LYRReadFile(path, content))) return E_FAIL;
  // fromRawData doesn't copy the bytes, so `content` must outlive the reader. As raw bytes they
  // are decoded by the reader, which follows the encoding that the XML declares.
  QXmlStreamReader reader(QByteArray::fromRawData(content.GetData(), qsizetype(content.GetSize())));
  return Parse(reader, handler);
}

HRESULT LYRParseXMLText(const LYRUnicodeString& text, LYRISAXContentHandler* handler) {
  QXmlStreamReader reader(LYRToQt(text));
  return Parse(reader, handler);
}
