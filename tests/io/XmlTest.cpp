/*
 * Checks the XML reader that reports events and the tree that is built, changed and written back.
 * The listener gathers what the reader reports and can stop it by returning an error, which the
 * parse function passes on as its own result. The tree tests go through node handles: a handle
 * that tests false means that an operation was refused or there is no such node, and calls on it
 * are still allowed.
 */
#include <gtest/gtest.h>

#include "LYRDOM.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

namespace {

// Writes down the events of the reader. The element `refused` ends the reading.
class Listener : public LYRSAXDefaultHandler {
 public:
  HRESULT StartElement(const LYRUnicodeString&, const LYRUnicodeString&, const LYRUnicodeString& name,
                       const LYRXMLAttributes& attributes) override {
    elements += name + " ";
    for (const auto& [key, value] : attributes) elements += key + "=" + value + " ";
    return name == refused ? E_ACCESSDENIED : S_OK;
  }
  HRESULT Characters(const LYRUnicodeString& piece) override {
    // A text may arrive in several pieces, so they are joined.
    text += piece;
    return S_OK;
  }
  HRESULT FatalError(const LYRUnicodeString&, int) override {
    ++errors;
    return E_FAIL;
  }

  LYRUnicodeString elements, text, refused;
  int errors = 0;
};

TEST(XmlEvents, PiecesOfATextAreTheWholeText) {
  Listener listener;
  // The text is already in memory as UTF-8, so the encoding named in its header must not be
  // applied; otherwise é would come out as two characters. The entity, the x and the CDATA section
  // join to "é <x<b>", and the comment adds nothing.
  EXPECT_EQ(LYRParseXMLText("<?xml version='1.0' encoding='ISO-8859-1'?><a c='1' b='2'>é &lt;<!-- no -->x<![CDATA[<b>]]></a>",
                            &listener),
            S_OK);
  EXPECT_EQ(listener.text, "é <x<b>");
  EXPECT_EQ(listener.elements, "a c=1 b=2 ");
}

TEST(XmlEvents, TheHandlersRefusalEndsTheReading) {
  Listener listener;
  listener.refused = "c";
  // The document lacks its closing tag, but the refusal at c ends the reading before that can be
  // noticed. So the handler's own error comes back and FatalError is not called.
  EXPECT_EQ(LYRParseXMLText("<a><b/><c/><d/>", &listener), E_ACCESSDENIED);
  EXPECT_EQ(listener.elements, "a b c ");
  EXPECT_EQ(listener.errors, 0);
}

TEST(XmlEvents, FilesCountTheirEncoding) {
  TestFolder folder;
  Listener listener;
  // In a file the declared encoding does count: the single byte E9 is é in ISO-8859-1.
  EXPECT_EQ(LYRParseXMLFile(folder.Write("a.xml", "<?xml version='1.0' encoding='ISO-8859-1'?><a>\xe9</a>"), &listener), S_OK);
  EXPECT_EQ(listener.text, "é");
  // A file that cannot be read is reported by the result alone, without a call of FatalError.
  EXPECT_EQ(LYRParseXMLFile(folder / "none.xml", &listener), E_FAIL);
  EXPECT_EQ(listener.errors, 0);
}

TEST(XmlEvents, HostileDocumentsLoadNothingAndEndQuickly) {
  TestFolder folder;
  const std::string secret = folder.Write("secret", "secret").ConvertToChar();
  std::string laughs = "<!DOCTYPE a [<!ENTITY e0 'ha'>", deep;
  // Each entity holds the one before it twice, so e29 stands for 2 to the power of 29 copies of
  // "ha", over a thousand million characters from a document of a few kilobytes.
  for (int i = 1; i < 30; ++i) {
    const std::string inner = "&e" + std::to_string(i - 1) + ";";
    laughs += "<!ENTITY e" + std::to_string(i) + " '" + inner + inner + "'>";
  }
  for (int i = 0; i < 100000; ++i) deep += "<a>";
  for (const std::string& text :
       {"<!DOCTYPE a [<!ENTITY e SYSTEM 'file://" + secret + "'>]><a>&e;</a>", laughs + "]><a>&e29;</a>", deep}) {
    Listener listener;
    EXPECT_EQ(LYRParseXMLText(text.c_str(), &listener), E_FAIL);
    EXPECT_EQ(listener.errors, 1);
    EXPECT_EQ(listener.text, "");
    LYRDOMNode document;
    // The tree reader may refuse such a document or accept it. If it accepts, the text must still
    // begin with the reference itself.
    if (SUCCEEDED(LYRReadXMLDocument(folder.Write("a.xml", text), document))) {
      EXPECT_EQ(document.GetDocumentElement().GetFirstChild().GetNodeValue()[0], U'&');  // the entity is not expanded
    }
  }
}

TEST(XmlTree, AttributesKeepTheirOrderAndFilesTheirText) {
  TestFolder folder;
  LYRDOMNode document = LYRCreateXMLDocument("root"), root = document.GetDocumentElement();
  // Setting "a" a second time changes its value but keeps its place between c and b. The character
  // 1 is not allowed in XML and is missing from the file below.
  for (const char* name : {"c", "a", "b", "a"}) root.SetAttribute(name, "1\n<\x01\"");
  root.SetAttribute("a", "é");
  LYRDOMNode child = root.AppendChild(document.CreateElement("syp:child"));
  // A text of one space is content, not indentation, and has to survive both reading and indented
  // writing.
  child.AppendChild(document.CreateTextNode(" "));
  root.AppendChild(document.CreateElement("empty"));

  // Writing what was read must give the same file again. The indented round comes last because the
  // comparison after the loop expects its first.xml.
  for (int indentation : {0, 2}) {
    ASSERT_EQ(LYRWriteXMLDocument(document, folder / "first.xml", indentation), S_OK);
    LYRDOMNode read;
    ASSERT_EQ(LYRReadXMLDocument(folder / "first.xml", read), S_OK);
    ASSERT_EQ(LYRWriteXMLDocument(read, folder / "second.xml", indentation), S_OK);
    EXPECT_EQ(folder.Read("first.xml"), folder.Read("second.xml"));
  }
  EXPECT_EQ(folder.Read("first.xml"),
            "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n"
            "<root c=\"1&#10;&lt;&quot;\" a=\"é\" b=\"1&#10;&lt;&quot;\">\n"
            "  <syp:child> </syp:child>\n"
            "  <empty />\n"
            "</root>\n");
  EXPECT_EQ(root.GetElementsByLocalName("child").Size(), 1);
  EXPECT_EQ(LYRWriteXMLDocument(document, folder / "first.xml/below", 0), E_FAIL);
}

TEST(XmlTree, AWalkMayTakeNodesOutAndPutThemBack) {
  LYRDOMNode document = LYRCreateXMLDocument("root"), root = document.GetDocumentElement();
  for (const char* name : {"a", "b", "c", "d", "e"}) root.AppendChild(document.CreateElement(name));
  // Children count from 1, so this is e. It marks the end of the walk, which would otherwise go on
  // to the nodes that are appended behind it.
  const LYRDOMNode last = root.GetChildNodes()[5];
  bool second = false;
  for (LYRDOMNode child = root.GetFirstChild(); child; second = !second) {
    // The next node is fetched first, because a removed child no longer has a sibling. Every
    // second node moves to the end: after b the order is acdeb, after d it is acebd.
    LYRDOMNode next = child == last ? LYRDOMNode() : child.GetNextSibling();
    if (second) {
      EXPECT_EQ(root.RemoveChild(child), child);
      EXPECT_FALSE(child.GetParentNode() || child.GetNextSibling());
      EXPECT_EQ(root.AppendChild(child), child);
    }
    child = next;
  }
  LYRUnicodeString order;
  for (const LYRDOMNode& child : root.GetChildNodes()) order += child.GetNodeName();
  EXPECT_EQ(order, "acebd");
}

TEST(XmlTree, WhatCannotStandSomewhereStaysWhereItIs) {
  LYRDOMNode document = LYRCreateXMLDocument("root"), root = document.GetDocumentElement();
  LYRDOMNode child = root.AppendChild(document.CreateElement("child"));
  EXPECT_FALSE(child.AppendChild(root));                                      // an element cannot stand below itself
  EXPECT_FALSE(document.AppendChild(document.CreateElement("second")));       // a document has one element
  EXPECT_FALSE(root.AppendChild(LYRCreateXMLDocument().CreateElement("x")));  // of another document
  EXPECT_FALSE(document.CreateElement("a b"));
  // Calls on an empty handle return another empty handle, so a chain needs no check in between.
  EXPECT_FALSE(LYRDOMNode().GetFirstChild().AppendChild(child));
  EXPECT_EQ(root.GetFirstChild(), child);
  EXPECT_EQ(document.GetChildNodes().Size(), 1);
}

}  // namespace
