/*
 * Stores the received app documents in the web cache in two forms. The first file is a plain
 * concatenation of the documents. The second one takes the content of each document that the page
 * does not know yet, and is then read back as XML to fill in texts and pictures from the installed
 * workbenches. The second file is written only after the first has succeeded, and completed only
 * after it has been written itself.
 */
#include "LYRAfrCompassDocuments.h"

#include <utility>

#include "LYRAfrAppEnum.h"
#include "LYRAfrPlatformServer.h"
#include "LYRCAfrComponentServices.h"
#include "LYRDOM.h"
#include "LYRWorkbench.h"

static constexpr char kBegin[] = "<WebCompassCustomApps>", kEnd[] = "</WebCompassCustomApps>";

static LYRUnicodeString GetText(const LYROzoVozeInfo& document) {
  return LYRUnicodeString(document.xml.GetData(), document.xml.GetSize());
}

// The content of the root element, whose name some documents write with capitals.
static LYRUnicodeString GetContent(const LYRUnicodeString& document) {
  // The lower-case copy serves only for the search; its positions are then used in the original
  // text. In "<CompassRich><app/></CompassRich>" begin is 12 and end is 19, which gives the 6
  // characters "<app/>". A document without such a root, or without its closing tag, adds nothing.
  LYRUnicodeString small = document;
  small.ToLower();
  const int root = small.SearchSubString("<compassrich"), end = small.SearchLastSubString("</compassrich");
  const int begin = root < 0 ? -1 : small.SearchSubString(">", root);
  return begin >= 0 && end > begin ? document.SubString(begin + 1, end - begin - 1) : "";
}

static LYRUnicodeString InOneLine(LYRUnicodeString text) {
  for (const char* lineBreak : {"\r\n", "\n", "\r"}) text.ReplaceSubString(lineBreak, " ");
  return text;
}

// The apps of all documents but the platform's first one, whose apps the page of the compass knows already.
static LYRUnicodeString DeriveCustomAppsDocument(const LYROzoVozeInfos& documents) {
  LYRUnicodeString apps;
  bool isPlatformKnown = false;
  for (const LYROzoVozeInfo& document : documents) {
    // The exchange runs only for documents of the platform: the first one yields false and is left
    // out, later ones yield true. Documents of another origin do not touch the flag.
    const bool isOwn = document.origin != LYRAfrAppEnum::Platform || std::exchange(isPlatformKnown, true);
    if (isOwn) apps += GetContent(GetText(document));
  }
  return InOneLine(kBegin + apps + kEnd);
}

static LYRDOMNode FindChild(const LYRDOMNode& element, const char* name) {
  for (const LYRDOMNode& child : element.GetChildNodes())
    if (child.GetNodeName() == name) return child;
  return {};
}

static void AddText(LYRDOMNode element, const char* name, const LYRUnicodeString& text) {
  element.AppendChild(element.CreateElement(name)).AppendChild(element.CreateTextNode(text));
}

static void SetText(const LYRDOMNode& element, const char* name, const LYRUnicodeString& text) {
  // An empty text leaves the element as it is, so a workbench without title or help does not wipe
  // out what the document says.
  if (text.IsEmpty()) return;
  LYRDOMNode child = FindChild(element, name);
  if (!child) return AddText(element, name, text);
  if (LYRDOMNode former = child.GetFirstChild()) return former.SetNodeValue(text);
  child.AppendChild(child.CreateTextNode(text));
}

static LYRUnicodeString GetPicture(LYRWorkbench& workbench) {
  const LYRString& icon = workbench.GetIconName(LYRWorkbench::NormalPanel);
  // The icon of the panel comes first; the one of the representation is used only where the panel
  // has none.
  return LYRCAfrComponentServices::ConvertIconToBase64(icon.IsEmpty() ? workbench.GetIconName(LYRWorkbench::NormalRep) : icon);
}

// Gives the stored apps the title, help and picture of the workbenches that they start.
static void CompleteCustomAppsDocument() {
  LYRUnicodeString path, text;
  LYRDOMNode document;
  if (!GetServerWebCacheFilePath(GetWebCacheFilePath(), kCustomAppsCache, path) || FAILED(LYRReadXMLDocument(path, document)))
    return;
  for (const LYRDOMNode& app : document.GetElementsByLocalName("app")) {
    const LYRUnicodeString name = FindChild(app, "workbench").GetFirstChild().GetNodeValue().Strip();
    LYRWorkbench* workbench = name.IsEmpty() ? nullptr : LYRWorkbench::GetWorkbench(LYRString(name));
    // Apps that name no workbench, or one that is not found, keep their stored texts.
    if (!workbench) continue;
    SetText(app, "title", workbench->GetTitle());
    SetText(app, "tooltip", workbench->GetHelp());
    if (const LYRUnicodeString picture = GetPicture(*workbench); !picture.IsEmpty()) AddText(app, "icon", picture);
  }
  if (FAILED(LYRWriteXMLDocument(document, path)) || FAILED(ReadWebCache(kCustomAppsCache, text))) return;
  // The text is read again because LYRWriteXMLDocument has written it anew, and is cut and put on
  // one line like the first version. If the exact opening tag is not found, the file stays as
  // LYRWriteXMLDocument left it.
  const int begin = text.SearchSubString(kBegin);  // behind the declaration
  if (begin >= 0) WriteWebCache(kCustomAppsCache, InOneLine(text.SubString(begin)));
}

void KeepCompassDocuments(const LYROzoVozeInfos& documents) {
  LYRUnicodeString all = "<?xml version=\"1.0\" encoding=\"UTF - 8\" standalone=\"yes\"?><WebCompassIntegration>";
  for (const LYROzoVozeInfo& document : documents) all += GetText(document);
  if (FAILED(WriteWebCache("RichClientCompassApps", all + "</WebCompassIntegration>"))) return;
  if (SUCCEEDED(WriteWebCache(kCustomAppsCache, DeriveCustomAppsDocument(documents)))) CompleteCustomAppsDocument();
}
