/*
 * Puts a DOM interface on pugixml. An LYRDOMNode holds a shared pointer to its LYRDOMTree and a
 * raw pugixml node, so one handle keeps the whole document in memory. The functions unwrap a
 * handle by Node, work on the pugixml node and wrap the result by Handle. New nodes start on the
 * shelf; AppendChild and InsertBefore move them into place, and RemoveChild moves them back. No
 * function here frees a single node, which is why the raw pointers stay good.
 */
#include "LYRDOM.h"

#include <pugixml.hpp>
#include <string>

#include "LYRFiles.h"

// pugixml moves nodes only within a document. So nodes without a parent hang under a hidden element, `shelf`, always the last of
// the document: a node that is taken out leaves every handle valid.
struct LYRDOMTree {
  pugi::xml_document document;
  pugi::xml_node shelf;

  static pugi::xml_node Node(const LYRDOMNode& handle) {
    return pugi::xml_node(static_cast<pugi::xml_node_struct*>(handle._node));
  }
  static LYRDOMNode Handle(const std::shared_ptr<LYRDOMTree>& tree, pugi::xml_node node) {
    LYRDOMNode handle;
    // Hides the shelf from callers: a loose node seems to have no parent, and the last node of the
    // document no next sibling.
    if (!node || node == tree->shelf) return handle;
    handle._tree = tree;
    handle._node = node.internal_object();
    return handle;
  }
  // Call it once for each tree, after loading: load_buffer clears the document and would take the
  // shelf with it.
  static LYRDOMNode Root(const std::shared_ptr<LYRDOMTree>& tree) {
    tree->shelf = tree->document.append_child("shelf");
    return Handle(tree, tree->document);
  }

  // A node inside a loose element counts as placed, because its siblings are real ones.
  bool IsPlaced(pugi::xml_node node) const { return node.parent() != shelf; }
  pugi::xml_node GetDocumentElement() const {
    // pugixml gives the first element, which is the shelf if the document has no root.
    pugi::xml_node element = document.document_element();
    return element == shelf ? pugi::xml_node() : element;
  }
  // A document holds one element, and no text beside it.
  bool MayStandIn(pugi::xml_node parent, pugi::xml_node child) const {
    if (parent != document) return true;
    // The root itself may be moved, say to before a comment; a second element is refused.
    if (child.type() == pugi::node_element) return !GetDocumentElement() || GetDocumentElement() == child;
    return child.type() != pugi::node_pcdata && child.type() != pugi::node_cdata;
  }
};

namespace {

constexpr int kDeepest = 1000;  // so that callers can walk the tree by recursion

bool IsName(const LYRUnicodeString& text) {
  // The arithmetic is unsigned, so one comparison tests both ends of a range. 'Q' is 81, with bit
  // 32 it is 113, and less 97 that leaves 16: a letter. For '5' the difference wraps round to a
  // huge number.
  auto isLetter = [](char32_t c) { return (c | 32) - 'a' < 26u || c == '_' || c == ':' || c >= 0x80; };
  for (char32_t c : text.GetView())
    if (!isLetter(c) && c != '-' && c != '.' && c - '0' >= 10u) return false;
  // The loop lets digits, '-' and '.' pass anywhere, so "2nd" fails only here.
  return isLetter(text[0]);
}

// Without the control characters that no XML file can hold.
std::string Writable(const LYRUnicodeString& text) {
  std::string utf8 = text.ConvertToChar();
  // The parameter is unsigned so that the bytes of characters beyond ASCII, which are 128 or more,
  // are not taken for negative numbers and erased.
  std::erase_if(utf8, [](unsigned char c) { return c < 32 && c != '\t' && c != '\n' && c != '\r'; });
  return utf8;
}

// Goes to the first child, else to the next sibling, else to that of the nearest ancestor that has
// one, and never leaves top. If A holds B and D, and B holds C, the walk from A is B, C, D: from C
// it climbs to B to find D, and from D it reaches A and ends.
pugi::xml_node NextInDocumentOrder(pugi::xml_node node, pugi::xml_node top) {
  if (node.first_child()) return node.first_child();
  while (node != top && !node.next_sibling()) node = node.parent();
  return node == top ? pugi::xml_node() : node.next_sibling();
}

bool IsTooDeep(pugi::xml_document& document) {
  struct Walker : pugi::xml_tree_walker {
    // A false ends the traversal. The root element has depth 0, so 1000 levels pass and the next
    // one does not.
    bool for_each(pugi::xml_node&) override { return depth() < kDeepest; }
  } walker;
  return !document.traverse(walker);
}

struct StringWriter : pugi::xml_writer {
  std::string text;
  void write(const void* data, size_t size) override { text.append(static_cast<const char*>(data), size); }
};

}  // namespace

LYRDOMNode LYRDOMNode::CreateElement(const LYRUnicodeString& name) {
  if (!_node || !IsName(name)) return {};
  // The element stays on the shelf until it is placed. Any node of the document can be asked, as
  // only its tree matters.
  return LYRDOMTree::Handle(_tree, _tree->shelf.append_child(name.ConvertToChar()));
}

LYRDOMNode LYRDOMNode::CreateTextNode(const LYRUnicodeString& text) {
  if (!_node) return {};
  LYRDOMNode node = LYRDOMTree::Handle(_tree, _tree->shelf.append_child(pugi::node_pcdata));
  node.SetNodeValue(text);
  return node;
}

LYRDOMNode LYRDOMNode::GetDocumentElement() const {
  return _node ? LYRDOMTree::Handle(_tree, _tree->GetDocumentElement()) : LYRDOMNode();
}

LYRList<LYRDOMNode> LYRDOMNode::GetElementsByLocalName(const LYRUnicodeString& name) const {
  LYRList<LYRDOMNode> found;
  if (!_node) return found;
  const std::string wanted = name.ConvertToChar();
  const pugi::xml_node top = LYRDOMTree::Node(*this);
  // The node itself is not among the results. Seen from the document, all that follows the shelf's
  // start is loose, so the search ends there.
  for (pugi::xml_node node = top; (node = NextInDocumentOrder(node, top)) && node != _tree->shelf;) {
    const std::string_view qualified = node.name();
    // Without a colon, find gives npos, and adding 1 makes it 0: the whole name is compared.
    // "x:row" is compared as "row".
    if (node.type() == pugi::node_element && qualified.substr(qualified.find(':') + 1) == wanted)
      found.Append(LYRDOMTree::Handle(_tree, node));
  }
  return found;
}

LYRUnicodeString LYRDOMNode::GetNodeName() const {
  const pugi::xml_node node = LYRDOMTree::Node(*this);
  switch (node.type()) {
    case pugi::node_document:
      return "#document";
    case pugi::node_pcdata:
      return "#text";
    case pugi::node_cdata:
      return "#cdata-section";
    case pugi::node_comment:
      return "#comment";
    default:
      return node.name();
  }
}

LYRUnicodeString LYRDOMNode::GetNodeValue() const { return LYRDOMTree::Node(*this).value(); }
// Does nothing on an element, whose text is in child nodes, or on an empty handle.
void LYRDOMNode::SetNodeValue(const LYRUnicodeString& value) { LYRDOMTree::Node(*this).set_value(Writable(value).c_str()); }

LYRUnicodeString LYRDOMNode::GetAttribute(const LYRUnicodeString& name) const {
  // An attribute that is missing and one that is empty both give an empty string.
  return LYRDOMTree::Node(*this).attribute(name.ConvertToChar()).value();
}

void LYRDOMNode::SetAttribute(const LYRUnicodeString& name, const LYRUnicodeString& value) {
  if (!_node || !LYR_CHECK(IsName(name))) return;
  pugi::xml_node node = LYRDOMTree::Node(*this);
  pugi::xml_attribute attribute = node.attribute(name.ConvertToChar());
  if (!attribute) attribute = node.append_attribute(name.ConvertToChar());
  attribute.set_value(Writable(value).c_str());
}

LYRXMLAttributes LYRDOMNode::GetAttributes() const {
  LYRXMLAttributes attributes;
  for (pugi::xml_attribute one : LYRDOMTree::Node(*this).attributes()) attributes.Append({one.name(), one.value()});
  return attributes;
}

LYRDOMNode LYRDOMNode::GetParentNode() const {
  return _node ? LYRDOMTree::Handle(_tree, LYRDOMTree::Node(*this).parent()) : LYRDOMNode();
}

LYRDOMNode LYRDOMNode::GetFirstChild() const {
  return _node ? LYRDOMTree::Handle(_tree, LYRDOMTree::Node(*this).first_child()) : LYRDOMNode();
}

LYRDOMNode LYRDOMNode::GetNextSibling() const {
  const pugi::xml_node node = LYRDOMTree::Node(*this);
  // Loose nodes lie side by side on the shelf by chance, so they must not appear as siblings.
  return _node && _tree->IsPlaced(node) ? LYRDOMTree::Handle(_tree, node.next_sibling()) : LYRDOMNode();
}

LYRList<LYRDOMNode> LYRDOMNode::GetChildNodes() const {
  LYRList<LYRDOMNode> children;
  // The list is complete before the caller gets it, so nodes can be moved while going through it.
  for (LYRDOMNode child = GetFirstChild(); child; child = child.GetNextSibling()) children.Append(child);
  return children;
}

bool LYRDOMNode::HasChildNodes() const { return bool(GetFirstChild()); }

LYRDOMNode LYRDOMNode::AppendChild(LYRDOMNode child) {
  // Also refuses an empty child, whose tree is null. A child that already has a place is moved,
  // not copied.
  if (!_node || _tree != child._tree) return {};
  pugi::xml_node parent = LYRDOMTree::Node(*this), node = LYRDOMTree::Node(child);
  if (!_tree->MayStandIn(parent, node)) return {};
  // In the document, the shelf has to stay last, so the node goes before it. pugixml refuses to
  // move a node into itself or its own descendants; the result is then an empty handle.
  return LYRDOMTree::Handle(_tree,
                            parent == _tree->document ? parent.insert_move_before(node, _tree->shelf) : parent.append_move(node));
}

LYRDOMNode LYRDOMNode::InsertBefore(LYRDOMNode child, LYRDOMNode next) {
  if (!next) return AppendChild(child);
  if (!_node || _tree != child._tree || next.GetParentNode() != *this) return {};
  // pugixml would refuse to move a node before itself, and the caller would see a failure.
  if (child == next) return child;
  pugi::xml_node parent = LYRDOMTree::Node(*this), node = LYRDOMTree::Node(child);
  if (!_tree->MayStandIn(parent, node)) return {};
  return LYRDOMTree::Handle(_tree, parent.insert_move_before(node, LYRDOMTree::Node(next)));
}

LYRDOMNode LYRDOMNode::RemoveChild(LYRDOMNode child) {
  if (!_node || !child || child.GetParentNode() != *this) return {};
  // The node stays usable and can be placed again. Its memory is freed with the whole tree.
  return LYRDOMTree::Handle(_tree, _tree->shelf.append_move(LYRDOMTree::Node(child)));
}

LYRDOMNode LYRCreateXMLDocument(const LYRUnicodeString& rootName) {
  LYRDOMNode document = LYRDOMTree::Root(std::make_shared<LYRDOMTree>());
  // A bad name gives an empty element, which AppendChild refuses, so the caller gets an empty
  // handle.
  if (!rootName.IsEmpty() && !document.AppendChild(document.CreateElement(rootName))) return {};
  return document;
}

HRESULT LYRReadXMLDocument(const LYRUnicodeString& file, LYRDOMNode& document) {
  LYRBinary content;
  if (FAILED(LYRReadFile(file, content))) return E_FAIL;
  // Blanks between elements are layout; blanks alone in an element are its text.
  constexpr unsigned options = pugi::parse_default | pugi::parse_comments | pugi::parse_pi | pugi::parse_ws_pcdata_single;
  auto tree = std::make_shared<LYRDOMTree>();
  if (!tree->document.load_buffer(content.GetData(), content.GetSize(), options) || IsTooDeep(tree->document)) return E_FAIL;
  // Set only now: after E_FAIL the caller still has the document from before.
  document = LYRDOMTree::Root(tree);
  return S_OK;
}

HRESULT LYRWriteXMLDocument(const LYRDOMNode& node, const LYRUnicodeString& file, int indentation) {
  if (!node) return E_FAIL;
  const unsigned layout = indentation > 0 ? pugi::format_indent : pugi::format_raw;
  const std::string blanks(size_t(std::max(indentation, 0)), ' ');
  StringWriter writer;
  // Added by hand, since print writes a node without a declaration.
  writer.text = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>";
  if (indentation > 0) writer.text += '\n';
  auto write = [&](const LYRDOMNode& one) {
    LYRDOMTree::Node(one).print(writer, blanks.c_str(), layout | pugi::format_no_declaration, pugi::encoding_utf8);
  };
  if (node.GetNodeName() != "#document") {
    write(node);
  } else {
    // Printing the document node in one go would write the shelf and its loose nodes too.
    for (const LYRDOMNode& child : node.GetChildNodes()) write(child);
  }
  return SUCCEEDED(LYRWriteFile(file, LYRBinary(writer.text.data(), writer.text.size()))) ? S_OK : E_FAIL;
}
