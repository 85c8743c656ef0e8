#pragma once

#include "LYRBase.h"

class LYRViewer;

// How the viewer of the current window shows faces and edges, as view mode (LYRViewer.h). Without a window: 0, and nothing is
// written.
int ReadRenderingStyleFromSettings();  // for new windows
void WriteRenderingStyleToSettings(int mode);
int ReadViewModeFromSettings();  // the one that the user has put together; 0: none
void WriteViewModeToSettings(int mode);

void LYRFrmSetViewMode(LYRViewer& viewer, int mode);                  // and keeps it for new windows
void LYRFrmSetRenderingStyle(LYRViewer& viewer, const char* header);  // "Shading": the style that this header stands for
const char* LYRFrmGetRenderingStyle(const LYRViewer& viewer);         // that header; null: the user has put the mode together
