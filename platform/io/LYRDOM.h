#pragma once

#include <memory>

#include "LYRSAX.h"

struct LYRDOMTree;

// A handle on one node; keeps the whole document alive. Empty when a creation or a look-up failed: then it answers empty
// values and changes nothing.
class LYRDOMNode {
 public:
  explicit operator bool() const { return _node != nullptr; }
  bool operator==(const LYRDOMNode& other) const { return _node == other._node; }  // the same node

  LYRDOMNode CreateElement(const LYRUnicodeString& name);  // belongs to the document, stands nowhere yet
  LYRDOMNode CreateTextNode(const LYRUnicodeString& text);
  LYRDOMNode GetDocumentElement() const;
  // Below this node, any namespace, in document order.
  LYRList<LYRDOMNode> GetElementsByLocalName(const LYRUnicodeString& name) const;

  LYRUnicodeString GetNodeName() const;
  LYRUnicodeString GetNodeValue() const;  // of a text; an element has none
  void SetNodeValue(const LYRUnicodeString& value);
  LYRUnicodeString GetAttribute(const LYRUnicodeString& name) const;  // "" when absent
  // A new one comes last, one that exists keeps its place.
  void SetAttribute(const LYRUnicodeString& name, const LYRUnicodeString& value);
  LYRXMLAttributes GetAttributes() const;

  LYRDOMNode GetParentNode() const;
  LYRDOMNode GetFirstChild() const;
  LYRDOMNode GetNextSibling() const;
  LYRList<LYRDOMNode> GetChildNodes() const;
  bool HasChildNodes() const;
  // AppendChild, InsertBefore and RemoveChild answer the child, or an empty node when that is not possible. A node of
  // another document cannot be put in: make a new one with CreateElement.
  LYRDOMNode AppendChild(LYRDOMNode child);                    // moves it when it stands elsewhere
  LYRDOMNode InsertBefore(LYRDOMNode child, LYRDOMNode next);  // next empty: at the end
  LYRDOMNode RemoveChild(LYRDOMNode child);                    // can be put in again

 private:
  friend struct LYRDOMTree;
  std::shared_ptr<LYRDOMTree> _tree;
  void* _node = nullptr;
};
typedef LYRDOMNode LYRIDOMDocument_var, LYRIDOMNode_var, LYRIDOMElement_var;

// Answers a new document with a root element named `rootName`. With "" it has no root element.
LYRDOMNode LYRCreateXMLDocument(const LYRUnicodeString& rootName = "");
HRESULT LYRReadXMLDocument(const LYRUnicodeString& file, LYRDOMNode& document);  // never validates; E_FAIL: `document` stays
// Writes the file whole or not at all. indentation: blanks for each level; 0 adds no line breaks.
HRESULT LYRWriteXMLDocument(const LYRDOMNode& node, const LYRUnicodeString& file, int indentation = 0);
