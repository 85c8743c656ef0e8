#include "LYRFrmCheckHeader.h"

#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRInteractiveApplication.h"
#include "LYRNavigation3DViewer.h"
#include "LYRSYPMembers.h"
#include "LYRVizViewer.h"

LYR_DEFINE_CLASS(LYRFrmCheckHeader, LYRCheckHeader)
LYR_MEMBERS(LYRFrmCheckHeader, LYRCheckHeader) {
  Creator();
  Property("CheckCommand", &LYRFrmCheckHeader::GetCheckCommand, &LYRFrmCheckHeader::SetCheckCommand);
  Property("UncheckCommand", &LYRFrmCheckHeader::GetUncheckCommand, &LYRFrmCheckHeader::SetUncheckCommand);
  Property(
      "ResourceFile", [](LYRFrmCheckHeader& header) { return header.GetResourceFile(); }, &LYRFrmCheckHeader::SetResourceFile);
}

LYRFrmCheckHeader::LYRFrmCheckHeader(const LYRString& id) : LYRCheckHeader(id) { SetResourceFile("LYRFrmCheckHeader"); }
LYRFrmCheckHeader::LYRFrmCheckHeader() { SetResourceFile("LYRFrmCheckHeader"); }
LYRCommandHeader* LYRFrmCheckHeader::Clone() { return new LYRFrmCheckHeader(*this); }

LYRString LYRFrmCheckHeader::GetResourceFile(int level) { return LYRCommandHeader::GetResourceFile(level); }

// A command that names this very header would start, and ask, itself for ever.
LYRCommandHeader* LYRFrmCheckHeader::GetCommandHeader(int checked) {
  LYRCommandHeader* header = GetHeaderFromList(checked ? _checkCommand : _uncheckCommand, 1);
  return header && header->GetLetterObject() != GetLetterObject() ? header : nullptr;
}

bool LYRFrmCheckHeader::IsBrought() {
  LYRCommandHeader *on = GetCommandHeader(1), *off = GetCommandHeader(0);
  return on && off && on->IsBrought() && off->IsBrought();
}

LYRString LYRFrmCheckHeader::GetIconName(int state) {
  const LYRString own = LYRCheckHeader::GetIconName(state);
  if (!own.IsEmpty()) return own;
  LYRCommandHeader* header = GetCommandHeader(IsChecked());
  return header ? header->GetIconName(state) : LYRString();
}

LYRCommand* LYRFrmCheckHeader::StartCommand() {
  const LYRHandle<LYRFrmCheckHeader> self(this);
  ReportToRadioGroup();
  const int checked = !IsChecked();
  SetCheck(checked, 0);
  if (LYRCommandHeader* header = GetCommandHeader(checked)) header->StartCommand();
  return nullptr;
}

LYRGroundHeader::LYRGroundHeader(const LYRGroundHeader& source) : LYRFrmCheckHeader(source) {
  auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
  if (!application || application->GetUIClass() < 3) return;
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  LYRFrmWindow* window = layout ? layout->GetCurrentWindow() : nullptr;
  auto* viewer = window ? LYRSysDynamicCast<LYRNavigation3DViewer>(window->GetViewer()) : nullptr;
  if (viewer) SetCheck(viewer->GetP3GroundPilot() != nullptr, 0);
}

LYRCommandHeader* LYRGroundHeader::Clone() { return new LYRGroundHeader(*this); }
