/*
 * Gives the bars one common touch flag and log, both kept in LYRFrameitfState, so that each caller
 * sees what another has set.
 */
#include "LYRXAfrServices.h"

#include "LYRAfrLevels.h"
#include "LYRCAfrComponentServices.h"
#include "LYRFrameitfState.h"
#include "LYRVizViewer.h"

LYRXAfrServices* LYRXAfrServices::GetXAfrServices() {
  static LYRXAfrServices services;
  return &services;
}

bool LYRXAfrServices::IsModeDebug() { return LYRAfrGetLevel("MenuDebug") != 0; }

void LYRXAfrServices::SetTouchFlag(unsigned char on) { LYRFrameitfState::Get().touchFlag = on; }
unsigned char LYRXAfrServices::GetTouchFlag() { return LYRFrameitfState::Get().touchFlag; }

float LYRXAfrServices::GetDensityFromViewer(LYRVizViewer* viewer) { return viewer ? viewer->GetDensity() : 1; }

void LYRXAfrServices::Log(const LYRUnicodeString& text) {
  LYRListValLYRUnicodeString& log = LYRFrameitfState::Get().log;
  // Positions count from 1, so this drops the oldest line: at 1000 lines the new one becomes
  // number 1000 again.
  if (log.Size() == 1000) log.RemovePosition(1);
  log.Append(text);
}

const LYRListValLYRUnicodeString& LYRXAfrServices::GetLog() { return LYRFrameitfState::Get().log; }

void LYRXAfrServices::DisconnectXAfrView(const LYRString& view) { LYRCAfrComponentServices::LYRCAfrDeleteComponent(view); }
