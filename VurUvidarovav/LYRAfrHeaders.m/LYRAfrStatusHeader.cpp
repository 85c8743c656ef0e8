/*
 * Writes time and memory figures of the process into the titles of status headers. Showing a
 * header adds it to one shared command, and hiding or destroying it removes it. The first header
 * added starts the sampling callback and the last one removed ends it. In between, RefreshStatus
 * rewrites titles when their figures have changed.
 */
#include "LYRAfrStatusHeader.h"

#include <algorithm>
#include <cstdio>

LYR_DEFINE_CLASS(LYRAfrStatusHeader, LYRFrameHeader)
LYR_DEFINE_CLASS(LYRAfrStatusCommand, LYRSysStsBaseCmd)

LYRAfrStatusHeader::~LYRAfrStatusHeader() { LYRAfrStatusCommand::Remove(this); }

void LYRAfrStatusHeader::DoShow() {
  if (LYRAfrStatusCommand* command = LYRAfrStatusCommand::GetStatusCommand()) command->Add(this);
}
void LYRAfrStatusHeader::DoHide() { LYRAfrStatusCommand::Remove(this); }

static int gaugeStyle = 1;

template <class... Figures>
static LYRUnicodeString Format(const char* format, Figures... figures) {
  char text[80];
  std::snprintf(text, sizeof text, format, figures...);
  return text;
}

static LYRString GetGauge(float occupation) {
  constexpr int kPictures[] = {0, 50, 125, 187, 250, 370, 440, 500, 560, 620, 690, 750, 810, 870, 940, 999};
  // Spreads 0 to 100 percent over the 16 pictures. At 50 the step is 8, which gives
  // I_LYRDbgVM1_560 in style 1; 100 would give 16 and is held at 15.
  const int step = std::clamp(int(occupation * std::size(kPictures) / 100), 0, int(std::size(kPictures)) - 1);
  return LYRString(Format("I_LYRDbgVM%d_%03d", gaugeStyle, kPictures[step]));
}

LYRAfrStatusCommand* LYRAfrStatusCommand::GetStatusCommand() {
  if (!S_Command) S_Command = new LYRAfrStatusCommand;
  return LYRSysDynamicCast<LYRAfrStatusCommand>(S_Command);
}

void LYRAfrStatusCommand::Add(LYRAfrStatusHeader* header) {
  // Must be tested before the header is added, as an empty list means that sampling is not
  // running.
  if (_headers.empty()) ActivateCallback();
  if (std::find(_headers.begin(), _headers.end(), header) == _headers.end()) _headers.push_back(header);
  if (header->GetMode() == LYRAfrStatusHeader::Memory) {
    Show(header);
  } else {
    // Stands until RefreshStatus sees the times change.
    header->SetTitle("ela: 00.00 s cpu: 00.00 s");
  }
}

void LYRAfrStatusCommand::Remove(LYRAfrStatusHeader* header) {
  auto* command = S_Command ? LYRSysDynamicCast<LYRAfrStatusCommand>(S_Command) : nullptr;
  // Goes on just if this call took out the last header. A header that was not in the list changes
  // nothing.
  if (!command || !std::erase(command->_headers, header) || !command->_headers.empty()) return;
  command->DeactivateCallback();
  command->RequestDelayedDestruction();
  // Cleared, so that the next header to show gets a new command and not the one about to go.
  S_Command = nullptr;
}

void LYRAfrStatusCommand::Show(LYRAfrStatusHeader* header) const {
  if (header->GetMode() != LYRAfrStatusHeader::Memory) return header->SetTitle(Format("ela:%4.2f s cpu:%4.2f s", elapsed, cpu));
  header->SetTitle(Format("occ:%4.2f%% frg:%4.2f%%", occupation, fragmentation));
  // Above 100 percent the title still shows the figure, but the icon stays as it was.
  if (occupation <= 100) header->SetIconName(GetGauge(occupation));
}

void LYRAfrStatusCommand::ShowAll(int mode) const {
  for (LYRAfrStatusHeader* header : _headers)
    if ((header->GetMode() == LYRAfrStatusHeader::Memory) == (mode == LYRAfrStatusHeader::Memory)) Show(header);
}

void LYRAfrStatusCommand::RefreshStatus() {
  if (_headers.empty()) return;
  // Time and memory are compared separately, so a change in one does not rewrite the titles of the
  // other.
  if (elapsed != lastElapsed || cpu != lastCpu) ShowAll(LYRAfrStatusHeader::Time);
  lastElapsed = elapsed;
  lastCpu = cpu;
  if (occupation != lastOccupation || fragmentation != lastFragmentation) ShowAll(LYRAfrStatusHeader::Memory);
  lastOccupation = occupation;
  lastFragmentation = fragmentation;
}

void LYRAfrStatusCommand::SetGaugeStyle(int style) {
  if (style == gaugeStyle || (style != 1 && style != 2)) return;
  gaugeStyle = style;
  // Drawn at once, because RefreshStatus would wait for the figures to change.
  ShowAll(LYRAfrStatusHeader::Memory);
}
