// Writes what the user is offered in the current app: the top bar, the action bar, the action pad and the panels, with all that
// there is to know of each command.
#include <cstring>
#include <initializer_list>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrApp.h"
#include "LYRAfrBarRules.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrWriteFileCmd.h"
#include "LYRCAfrMenu.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDOM.h"
#include "LYRFrmContext.h"

namespace {

// A part of the window: what belongs to it, and how its containers are called in the file.
struct Area {
  struct Kind {
    // The type is compared whole, so each variant needs its own entry: AfrTopBarSubMenu does not
    // cover AfrTopBarSubMenu_ActivableHeader.
    const char *type, *element;
  };
  const char* element;
  std::initializer_list<const char*> words;  // an entry belongs here when its representation type has one of them
  std::initializer_list<Kind> kinds;
  // HasWeights makes Describe write an Area attribute for commands and fly-outs.
  enum { Plain, HasWeights, IsPanel } nature = Plain;  // a panel makes its buttons itself, whatever their type says
};

const Area kTopBar = {"TopBar",
                      {"TopBar"},
                      {{"AfrTopBarMenu", "Menu"},
                       {"AfrTopBarMeMenu", "Menu"},
                       {"AfrTopBarHomeMenu", "Menu"},
                       {"AfrTopBarSubMenu", "DropDownMenu"},
                       {"AfrTopBarSubMenu_ActivableHeader", "DropDownMenu"}}};
const Area kActionBar = {"ActionBar",
                         {"ActionBar"},
                         {{"ProtoActionBarSection2", "Section"},
                          {"AfrActionBarV3_Section", "Section"},
                          {"ProtoActionBarFixedSection2", "FixedArea"},
                          {"ProtoActionBarGroup2", "Group"},
                          {"AfrActionBarV3_Group", "Group"},
                          {"ProtoActionBarDropDown2", "FlyOut"},
                          {"AfrActionBarV3_FlyOut", "FlyOut"}},
                         Area::HasWeights};
// Either of the two words lets an entry in; the type of a container must then still equal
// AfrActionPadGroup for it to be written.
const Area kActionPad = {"ActionPad", {"ActionPad", "AfrImmersiveContextBar"}, {{"AfrActionPadGroup", "Group"}}};
const Area kAppMode = {"AppOptions",
                       {"AppMode"},
                       {{"AppModeRepType", "Group"}, {"AfrAppMode", "Group"}, {"AfrAppModePopover", "FlyOut"}},
                       Area::IsPanel};
const Area kProperties = {
    "ObjectProperties",
    {"ObjectProperties"},
    {{"ObjectPropertiesRepType", "Group"}, {"AfrObjectProperties", "Group"}, {"AfrObjectPropertiesPopover", "FlyOut"}},
    Area::IsPanel};

class LYRAfrDumpAppCmdsCmd : public LYRAfrWriteFileCmd {
  LYR_CLASS(LYRAfrDumpAppCmdsCmd)
 public:
  explicit LYRAfrDumpAppCmdsCmd(LYRUnicodeString* fileOrNull) : LYRAfrWriteFileCmd(ClassName(), fileOrNull, "AppCommands.xml") {}

 protected:
  // The base class calls this once the file name is known, and reports a failure when the result
  // is a failed HRESULT.
  HRESULT Write(const LYRUnicodeString& file) override;

 private:
  LYRDOMNode Add(LYRDOMNode into, const LYRUnicodeString& name) { return into.AppendChild(_document.CreateElement(name)); }
  void AddArea(const Area& area, LYRCmdAccess* owner);
  void AddBranch(const Area& area, LYRCmdAccess* access, LYRCmdAccess* parent, LYRDOMNode into);
  static const char* GetElement(const Area& area, LYRCmdAccess* access, LYRCmdAccess* parent);
  static void Describe(const Area& area, LYRCmdStarter& starter, LYRDOMNode element);
  static void Describe(const Area& area, LYRCmdContainer& container, LYRDOMNode element);
  static void DescribeOrigin(LYRCmdAccess& access, LYRDOMNode element);

  // Set at the start of Write; Add and AddArea rely on it.
  LYRDOMNode _document;
  LYRAfrBarRules _rules;
};
LYR_DEFINE_CLASS(LYRAfrDumpAppCmdsCmd, LYRAfrWriteFileCmd)
LYR_CREATOR(LYRAfrDumpAppCmdsCmd, LYRUnicodeString*)

LYRCmdAccess* FindActionPad(l_LYRApplicationFrame& frame) {
  // The container with the fixed name wins; otherwise the first child of the frame with the
  // section type is taken, and null means that there is neither.
  if (LYRCmdContainer* pad = frame.GetContainer("ActionPadCont")) return pad;
  for (LYRCmdAccess* child = frame.GetChild(); child; child = child->GetNext())
    if (child->GetRepresentationType() == "AfrActionPadSection") return child;
  return nullptr;
}

HRESULT LYRAfrDumpAppCmdsCmd::Write(const LYRUnicodeString& file) {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  _document = LYRCreateXMLDocument("Dump");
  LYRDOMNode root = _document.GetDocumentElement();
  if (LYRAfrApp* app = LYRAfrApp::GetCurrentApp()) {
    root.SetAttribute("Brand", app->GetBrand());
    root.SetAttribute("AppName", app->GetName());
    root.SetAttribute("AppTitle", app->GetTitle());
  }
  // The top bar and the action bar leave no element when they are missing, whereas the three areas
  // after them get one even if it stays empty.
  if (frame->GetSignatureBar()) AddArea(kTopBar, frame->GetSignatureBar());
  if (LYRCmdContainer* bar = LYRAfrAccessServices::GetActionBarRootContainer()) AddArea(kActionBar, bar);
  AddArea(kActionPad, FindActionPad(*frame));
  // For the panels the frame itself is the owner: its children are offered one by one, and
  // GetElement decides which belong to the panel.
  AddArea(kAppMode, static_cast<LYRCmdAccess*>(frame));
  AddArea(kProperties, static_cast<LYRCmdAccess*>(frame));
  constexpr int kIndentation = 2;
  return LYRWriteXMLDocument(root, file, kIndentation);
}

// Fixed sections come first, as they do on the screen.
void LYRAfrDumpAppCmdsCmd::AddArea(const Area& area, LYRCmdAccess* owner) {
  LYRDOMNode element = Add(_document.GetDocumentElement(), area.element);
  for (LYRCmdAccess* child = owner ? owner->GetChild() : nullptr; child; child = child->GetNext())
    AddBranch(area, child, owner, element);
  LYRDOMNode next = element.GetFirstChild();  // the place of the next fixed section
  for (LYRDOMNode child : element.GetChildNodes()) {
    // Keeps the fixed areas in their own order: A, F1, B, F2 becomes F1, A, B, F2 and then F1, F2,
    // A, B. An F1 that already stands first stays there, and the place moves on to its sibling.
    if (child.GetNodeName() != "FixedArea") continue;
    if (child == next)
      next = child.GetNextSibling();
    else
      element.InsertBefore(child, next);
  }
}

// The XML element for an entry; null: the entry does not belong to the area.
const char* LYRAfrDumpAppCmdsCmd::GetElement(const Area& area, LYRCmdAccess* access, LYRCmdAccess* parent) {
  const bool isStarter = access->IsAKindOf("LYRCmdStarter");
  LYRString type = access->GetRepresentationType();
  // A button without a type of its own, or in a panel, is accepted before any word is tested.
  if (isStarter && (type.IsEmpty() || area.nature == Area::IsPanel)) return "CommandHeader";
  // An entry that is no starter and has no type is judged by what GetTypeBelow gives for this
  // parent, which is why AddBranch passes the parent along.
  if (type.IsEmpty()) type = access->GetTypeBelow(parent);
  for (const char* word : area.words) {
    if (type.SearchSubString(word) < 0) continue;
    if (isStarter) return "CommandHeader";
    // In the action bar, AfrActionBarV3_Group contains ActionBar and equals a kind, so it becomes
    // Group; a container whose type has the word but equals no kind ends up at null.
    for (const Area::Kind& kind : area.kinds)
      if (type == kind.type) return kind.element;
  }
  return nullptr;
}

// Writes an entry and, by calling itself, what lies below it. An entry that is refused takes its
// whole subtree with it, for the children are visited only after the tests have passed.
void LYRAfrDumpAppCmdsCmd::AddBranch(const Area& area, LYRCmdAccess* access, LYRCmdAccess* parent, LYRDOMNode into) {
  const char* name = GetElement(area, access, parent);
  if (!name || LYRSysDynamicCast<LYRCmdSeparator>(access)) return;
  if (_rules.Hides(LYRAfrBarRules::OwnerOf(*access), access->GetName())) return;
  auto* container = LYRSysDynamicCast<LYRCmdContainer>(access);
  // Only a Section is tested for validity here; a FixedArea goes through.
  if (container && !std::strcmp(name, "Section") && !LYRAfrAccessServices::IsValidSection(container)) return;
  auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(access);
  // The early returns stand above this line, so none of them can skip the EndDump after the
  // children.
  if (menu) menu->BeginDump();
  LYRDOMNode element = Add(into, name);
  // For a starter with a header, Describe replaces this name by what GetCommand gives.
  element.SetAttribute("ID", access->GetName());
  if (auto* starter = LYRSysDynamicCast<LYRCmdStarter>(access))
    Describe(area, *starter, element);
  else if (container)
    Describe(area, *container, element);
  for (LYRCmdAccess* child = access->GetChild(); child; child = child->GetNext()) AddBranch(area, child, access, element);
  if (menu) menu->EndDump(0);
}

// A weight of exactly 0.5 counts as Secondary.
const char* GetAreaOf(LYRCmdAccess& access) { return access.GetWeight() > 0.5f ? "Primary" : "Secondary"; }

void LYRAfrDumpAppCmdsCmd::Describe(const Area& area, LYRCmdStarter& starter, LYRDOMNode element) {
  LYRCommandHeader* header = starter.GetHeader(1);
  // Without a header only the title can be added to the ID that AddBranch has set.
  if (!header) return element.SetAttribute("Title", starter.GetTitle());
  element.SetAttribute("ID", starter.GetCommand());
  element.SetAttribute("Title", header->GetTitle());
  element.SetAttribute("Available", header->IsAvailable() ? "1" : "0");
  element.SetAttribute("Icon", header->GetIconName(0));
  element.SetAttribute("ShortHelp", header->GetShortHelp());
  element.SetAttribute("LongHelp", header->GetDialogLongHelp());
  element.SetAttribute("LongHelpID", header->GetContextualHelp());
  if (area.nature == Area::HasWeights) element.SetAttribute("Area", GetAreaOf(starter));
  DescribeOrigin(starter, element);
  element.SetAttribute("HeaderOrigin", header->GetOrigin());
}

void LYRAfrDumpAppCmdsCmd::Describe(const Area& area, LYRCmdContainer& container, LYRDOMNode element) {
  element.SetAttribute("Title", container.GetTitle());
  element.SetAttribute("CommandID", container.GetContainerCommand());
  // The rest concerns fly-outs; other containers end with their title and command.
  if (element.GetNodeName() != "FlyOut") return;
  LYRCmdAccess* selected = container.GetChild();
  // GetSelect counts from 1: a value of 3 moves on twice, 0 or 1 stays at the first child. A
  // number beyond the last child leaves null, and the ID below is then empty, as it is when the
  // selected child is no starter.
  for (int i = 1; selected && i < container.GetSelect(); ++i) selected = selected->GetNext();
  const auto* starter = selected ? LYRSysDynamicCast<LYRCmdStarter>(selected) : nullptr;
  element.SetAttribute("SelectedCommandID", starter ? starter->GetCommand() : LYRString());
  if (area.nature == Area::HasWeights) element.SetAttribute("Area", GetAreaOf(container));
}

void LYRAfrDumpAppCmdsCmd::DescribeOrigin(LYRCmdAccess& access, LYRDOMNode element) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  // Global holds unless the entry is local, and the workshop is tried before the workbench.
  // Without a context the name of either is empty.
  LYRString type = "global", name = "Global", addin;
  if (access.IsLocal(LYRCmdAccess::Workshop)) {
    type = "workshop";
    name = context ? context->GetWorkshopName() : LYRString();
  } else if (access.IsLocal(LYRCmdAccess::Config)) {
    type = "workbench";
    name = context ? context->GetWorkbenchName() : LYRString();
  }
  if (access.GetAddin(addin) && !addin.IsEmpty()) {
    // An add-in keeps the level as a prefix: one in a workbench becomes workbench_addin, and its
    // name replaces that of the workbench.
    type += "_addin";
    name = addin;
  }
  element.SetAttribute("WWAType", type);
  element.SetAttribute("WWAName", name);
}

}  // namespace
