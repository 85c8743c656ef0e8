// XML, read as a row of events.
#pragma once

#include <utility>

#include "LYRBase.h"

typedef LYRList<std::pair<LYRUnicodeString, LYRUnicodeString>> LYRXMLAttributes;  // qualified name, and value

class LYRISAXErrorHandler : public LYRBaseUnknown {
 public:
  // The XML is damaged. The reading ends with a failure, whatever this answers. line: from 1.
  virtual HRESULT FatalError(const LYRUnicodeString& message, int line) = 0;
};
LYR_INTERFACE(LYRISAXErrorHandler)

class LYRISAXContentHandler : public LYRISAXErrorHandler {
 public:
  virtual HRESULT StartDocument() = 0;
  virtual HRESULT EndDocument() = 0;
  virtual HRESULT StartElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName,
                               const LYRUnicodeString& qualifiedName, const LYRXMLAttributes& attributes) = 0;
  virtual HRESULT EndElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName,
                             const LYRUnicodeString& qualifiedName) = 0;
  // May be called several times for one text, and also for blanks between elements.
  virtual HRESULT Characters(const LYRUnicodeString& text) = 0;
  virtual HRESULT ProcessingInstruction(const LYRUnicodeString& target, const LYRUnicodeString& data) = 0;
};
LYR_INTERFACE(LYRISAXContentHandler)

class LYRSAXDefaultHandler : public LYRISAXContentHandler {  // to derive from: all S_OK, FatalError E_FAIL
  LYR_CLASS(LYRSAXDefaultHandler)
 public:
  HRESULT FatalError(const LYRUnicodeString& message, int line) override;
  HRESULT StartDocument() override;
  HRESULT EndDocument() override;
  HRESULT StartElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName, const LYRUnicodeString& qualifiedName,
                       const LYRXMLAttributes& attributes) override;
  HRESULT EndElement(const LYRUnicodeString& uri, const LYRUnicodeString& localName,
                     const LYRUnicodeString& qualifiedName) override;
  HRESULT Characters(const LYRUnicodeString& text) override;
  HRESULT ProcessingInstruction(const LYRUnicodeString& target, const LYRUnicodeString& data) override;
};

// S_OK, or the first failure: a handler's negative answer stops the reading and is the result. What the handler built before
// stays. An unreadable file is E_FAIL, without FatalError.
HRESULT LYRParseXMLFile(const LYRUnicodeString& path, LYRISAXContentHandler* handler);
HRESULT LYRParseXMLText(const LYRUnicodeString& text, LYRISAXContentHandler* handler);  // an encoding that it declares is ignored
