#include "LYRAfrDialogHeaders.h"

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrDialogHeaderRep.h"
#include "LYRBoxedValue.h"
#include "LYRDialog.h"

LYR_DEFINE_CLASS(LYRAfrDialogCommandHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRAfrDialogDisplayCheckHeader, LYRCommandHeader)

LYRCmdRep* LYRAfrDialogCommandHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRAfrDialogHeaderRep(starter, parent, this, _lateType, LYRCmdAccess::MenuRep);
}
LYRCmdRep* LYRAfrDialogCommandHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRAfrDialogHeaderRep(starter, parent, this, _lateType, LYRCmdAccess::ToolbarRep);
}
LYRCmdRep* LYRAfrDialogCommandHeader::CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRAfrDialogHeaderRep(starter, parent, this, _lateType, LYRCmdAccess::ContextMenuRep);
}

LYRBaseUnknown* LYRAfrDialogCommandHeaderFactory::LYRCreateDialogCommandHeader(const LYRString& id, const LYRString& resourceFile,
                                                                               const LYRString& lateType, int state) {
  auto* header = new LYRAfrDialogCommandHeader(id, state);
  header->SetResourceFile(resourceFile);
  header->SetTypeLate(lateType);
  return header;
}

LYRBaseUnknown* CreateDialogCmdHdrArgs(const LYRString& id, const LYRString& resourceFile, const LYRString& lateType,
                                       const LYRString& framework, LYRFrmState state) {
  LYRBaseUnknown* header = LYRAfrDialogCommandHeaderFactory::LYRCreateDialogCommandHeader(id, resourceFile, lateType, int(state));
  static_cast<LYRAfrDialogCommandHeader*>(header)->SetFW(framework);
  return header;
}

// Elements of the main window

static constexpr char kComponent[] = "CAfr";

LYRAfrDialogDisplayCheckHeader::LYRAfrDialogDisplayCheckHeader(const LYRString& id, LYRBaseUnknown* elementOrNull,
                                                               const LYRString& elementType,
                                                               const LYRAfrDialogDisplayArg* argument)
    : LYRCommandHeader(id, "LYRVurUvidarovav", "LYRAfrDialogDisplayCmd", nullptr, 1),
      _element(elementOrNull),
      _elementType(elementType) {
  SetBehavior(LYRAfrHeaderCheck);
  if (argument && argument->type == "LYRString" && elementType == kComponent) _componentName = LYRString(argument->value);
  SetArguments();
}

// What the command learns about the element.
void LYRAfrDialogDisplayCheckHeader::SetArguments() {
  const LYRHandle<LYRAfrCommandHeaderArgs> arguments = GetArgs();
  arguments->Set("LinkedElementType", LYRBox(_elementType));
  arguments->Set("CafrLinkedElementName", LYRBox(_componentName));
  if (_element) arguments->Set("HeaderID", LYRBox(LYRString(GetID())));
}

LYRBaseUnknown_var LYRAfrDialogDisplayCheckHeader::GetLinkedElement() const { return _element.Get(); }

void LYRAfrDialogDisplayCheckHeader::SetLinkedElement(LYRBaseUnknown* element) {
  if (!element) return;
  _element = element;
  SetArguments();
}

void LYRAfrDialogDisplayCheckHeader::SetCAfrLinkedElementName(const LYRString& name) {
  if (_elementType != kComponent) return;
  _componentName = name;
  SetArguments();
}
