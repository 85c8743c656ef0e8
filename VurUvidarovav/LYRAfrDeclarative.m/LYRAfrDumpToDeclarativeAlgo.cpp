/*
 * Turns the tree of a loaded workshop, workbench or add-in into an XML document of templates.
 * DumpToDeclarativeFile writes the interfaces, opens the list of headers, then lets Traverse walk
 * through the toolbars and the menu bar. On its way Traverse puts the header of each starter it
 * writes into that list, once per ID. Containers that stay empty are removed before the file is
 * saved. The IDs already written are not cleared between dumps, so a second dump with the same
 * object would lack those headers.
 */
#include "LYRAfrDumpToDeclarativeAlgo.h"

#include "LYRAfrCodeFactory.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRBoxedValue.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDeclarativeChildren.h"
#include "LYRPalette.h"
#include "LYRSYPStyleProcessor.h"
#include "LYRSYPValues.h"

static LYRDOMNode AddElement(LYRDOMNode into, const LYRUnicodeString& name) { return into.AppendChild(into.CreateElement(name)); }

// Leaves the attribute out rather than writing an empty one.
static void SetIfAny(LYRDOMNode element, const char* attribute, const LYRUnicodeString& value) {
  if (!value.IsEmpty()) element.SetAttribute(attribute, value);
}

// Removes containers without children, the innermost first.
static void RemoveEmptyContainers(LYRDOMNode node) {
  for (LYRDOMNode child : node.GetChildNodes()) {
    RemoveEmptyContainers(child);
    if (!child.HasChildNodes() && child.GetNodeName() == "LYRCmdContainer") node.RemoveChild(child);
  }
}

int LYRAfrDumpToDeclarativeAlgo::DumpToDeclarativeFile(const LYRUnicodeString& filePath, const LYRUnicodeString& name,
                                                       AfrElementType kind, LYRCmdAccess* access, int forceRepType) {
  // AfrElementType is the index into this table, so both must keep the same order.
  static constexpr struct {
    const char *element, *panelEnding;
  } kKinds[] = {{"LYRCmdWorkshop", "_Ws"}, {"LYRCmdWorkbench", "_Wb"}, {"LYRCmdAddin", "_Addin"}};

  // Null as well when the access is no container, which the third check below then reports.
  auto* owner = access ? LYRSysDynamicCast<LYRCmdContainer>(access) : nullptr;
  if (!LYR_CHECK(!filePath.IsEmpty(), "The filepath of the element to dump is not set.") ||
      !LYR_CHECK(!name.IsEmpty(), "The name of the element to dump is not set.") ||
      !LYR_CHECK(owner, "The pointer on the element to dump is NULL."))
    return 0;
  _name = LYRString(name);
  _kind = kind;
  _document = LYRCreateXMLDocument("Styles");
  _document.GetDocumentElement().SetAttribute("xmlns:syp", LYRSYPStyleProcessor::GetNamespace());
  // The file is written by the last step only, so a failure here leaves none behind.
  if (!LYR_CHECK(AddInterfaces(), "Error in the creation of the LYRCmdInterface section.")) return 0;
  // Must exist before the first Traverse, because DumpHeader appends to it.
  _headers = AddTemplate("Headers", "LYRCmdHeadersList");
  LYRDOMNode top = AddTemplate("Access", kKinds[kind].element);
  top.SetAttribute("Name", name);

  LYRDOMNode toolbars = top;
  // The panel becomes a level of its own around the toolbars: for the workbench "Box" it is called
  // "Box_Wb", and its toolbars start at depth 2.
  if (forceRepType) {
    toolbars = AddElement(top, "LYRCmdContainer");
    toolbars.SetAttribute("Name", name + kKinds[kind].panelEnding);
    toolbars.SetAttribute("RepresentationType", "AfrRep3LevelCascadeFirstLevel");
  }
  for (LYRCmdAccess* toolbar = owner->GetChild(); toolbar; toolbar = toolbar->GetNext()) {
    LYRString addin;
    // The left side runs first and fills `addin`, which the right side reads. A workshop or
    // workbench takes toolbars that belong to no add-in; an add-in takes those that bear its name.
    if (toolbar->GetAddin(addin) == (kind == Addin) && (kind != Addin || addin == _name))
      Traverse(toolbar, toolbars, forceRepType ? 2 : 0);
  }
  LYRDOMNode menuBar = AddElement(top, "LYRCmdContainer");
  menuBar.SetAttribute("Name", kDeclarativeMenuBar);
  const LYRCmdContainer* menu = owner->GetMenu();
  // Menus are never part of the panel, so they start at depth 0. Without a menu the bar stays
  // empty.
  for (LYRCmdAccess* entry = menu ? menu->GetChild() : nullptr; entry; entry = entry->GetNext()) Traverse(entry, menuBar, 0);
  // This also takes away the panel and the menu bar if nothing was put into them.
  RemoveEmptyContainers(top);

  constexpr int kIndentation = 2;
  return LYR_CHECK(SUCCEEDED(LYRWriteXMLDocument(_document, filePath, kIndentation)),
                   "Error in the process of writing to the file.");
}

LYRDOMNode LYRAfrDumpToDeclarativeAlgo::AddTemplate(const char* ending, const char* target) {
  LYRDOMNode one = AddElement(_document.GetDocumentElement(), "Template");
  // For "Box" and the ending "Headers" the template is called "BoxHeaders".
  one.SetAttribute("syp:name", _name + ending);
  one.SetAttribute("Target", target);
  return AddElement(one, target);
}

bool LYRAfrDumpToDeclarativeAlgo::AddInterfaces() {
  // An add-in has no template for interfaces; that counts as success.
  if (_kind == Addin) return true;
  LYRDOMNode element = AddTemplate("Interface", "LYRCmdInterface");
  // The interface of this workshop is fixed here, so no object is created to ask for it.
  if (_name == "GlobalWorkshop") {
    element.SetAttribute("AdnWksInterface", "LYRIAfrGeneralWksAddin");
  } else if (_kind == Workshop) {
    // The names of the interfaces are known only to the code of the workshop, so an object of it
    // is created and asked.
    const LYRIWorkshop_var code = LYRAfrCreateFromCode(_name, "LYRIWorkshop");
    if (!code) return false;
    element.SetAttribute("WkbInterface", LYRString(code->GetWorkbenchInterface()));
    element.SetAttribute("AdnWksInterface", LYRString(code->GetAddinInterface()));
  } else {
    const LYRIWorkbench_var code = LYRAfrCreateFromCode(_name, "LYRIWorkbench");
    if (!code) return false;
    element.SetAttribute("AdnWkbInterface", LYRString(code->GetAddinInterface()));
  }
  return true;
}

// Entries of add-ins are left out. An add-in is written with its own entries only, and with containers, which may hold some.
bool LYRAfrDumpToDeclarativeAlgo::MustBeDumped(LYRCmdAccess* access) const {
  LYRString addin;
  const bool ofAddin = access->GetAddin(addin);
  // Containers that pass here without holding an entry of the add-in are removed at the end by
  // RemoveEmptyContainers.
  return _kind == Addin ? (ofAddin && addin == _name) || access->IsAKindOf("LYRCmdContainer") : !ofAddin;
}

void LYRAfrDumpToDeclarativeAlgo::Traverse(LYRCmdAccess* access, LYRDOMNode into, int depth) {
  const bool known =
      LYRIsExactly(access, "LYRCmdStarter") || LYRIsExactly(access, "LYRCmdContainer") || LYRIsExactly(access, "LYRCmdSeparator");
  // Objects of derived classes are left out, and their children with them, since the walk stops
  // here.
  if (!known || !MustBeDumped(access)) return;
  LYRDOMNode element = AddElement(into, access->IsA());
  element.SetAttribute("Name", access->GetName());
  if (auto* container = LYRSysDynamicCast<LYRCmdContainer>(access)) {
    DumpContainer(container, element, depth);
  } else {
    auto* starter = LYRSysDynamicCast<LYRCmdStarter>(access);
    if (starter) element.SetAttribute("Command", starter->GetCommand());
    SetIfAny(element, "RepresentationType", access->GetRepresentationType());
    if (starter) DumpHeader(starter);
  }
  if (!LYRIsExactly(access, "LYRCmdSeparator")) SetIfAny(element, "Anchor", access->GetAnchorName());
  // Depth 0 is handed down unchanged; inside the panel it grows by one per level, as 2, 3, 4.
  for (LYRCmdAccess* child = access->GetChild(); child; child = child->GetNext()) Traverse(child, element, depth ? depth + 1 : 0);
}

void LYRAfrDumpToDeclarativeAlgo::DumpContainer(LYRCmdContainer* container, LYRDOMNode element, int depth) {
  static constexpr const char* kPanels[] = {"AfrRep3LevelCascadeSecondLevel", "AfrRep3LevelCascadeThirdLevel",
                                            "AfrRep3LevelCascadeFourthLevel"};
  if (depth) {
    // Depth 2 takes kPanels[0] and depth 4 takes kPanels[2]; anything deeper is "UnknownType".
    // Depth 1 would read before the table, but Traverse starts at 0 or 2. In the panel the
    // container's own representation, visibility and position are not written.
    element.SetAttribute("RepresentationType", depth <= 4 ? kPanels[depth - 2] : "UnknownType");
    return;
  }
  SetIfAny(element, "RepresentationType", container->GetRepresentationType());
  // Visibility and position are written only for containers that have a palette.
  if (!container->GetPalette()) return;
  LYRUnicodeString position;
  LYRSYPToText("enum--LYRCmdContainer::ComponentPosition", LYRBox(int(container->GetPosition())), position);
  element.SetAttribute("Visibility", container->GetVisibility() ? "1" : "0");
  element.SetAttribute("Position", position);
}

// The catalog that was set, else that of the header's class: in the file the header becomes a plain LYRCommandHeader.
static LYRString GetCatalog(LYRCommandHeader& header) {
  // The qualified call passes by an override in the header's class. If it gives only the name of
  // the base class, the second call asks the header's own class.
  const LYRString given = header.LYRCommandHeader::GetResourceFile(0);
  return given == LYRCommandHeader::ClassName() ? header.GetResourceFile(0) : given;
}

void LYRAfrDumpToDeclarativeAlgo::DumpHeader(LYRCmdStarter* starter) {
  LYRCommandHeader* header = starter->GetHeader(1);
  // Several starters may share a header, in a toolbar and a menu for instance. The first one
  // writes it; the others refer to it by their "Command" attribute.
  if (!header || _headersWritten.Locate(header->GetID())) return;
  _headersWritten.Append(header->GetID());
  LYRDOMNode element = AddElement(_headers, "LYRCommandHeader");
  element.SetAttribute("ID", header->GetID());
  element.SetAttribute("ClassName", header->GetClass());
  element.SetAttribute("SharedLibraryName", header->GetName());
  element.SetAttribute("ResourceFile", GetCatalog(*header));
  element.SetAttribute("Available", header->GetAvailable() ? "1" : "0");  // as it was set, whatever forbids it now
  // A header without an argument gets no element for arguments.
  if (header->GetArgument().IsEmpty()) return;
  LYRDOMNode argument = AddElement(AddElement(element, "LYRAfrCommandHeaderArgs"), "LYRCommandHeaderArg");
  argument.SetAttribute("ID", "AfrCurrentArg");
  argument.SetAttribute("Value", header->GetArgument());
}
