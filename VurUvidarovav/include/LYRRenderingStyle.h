#pragma once

#include "LYRBase.h"

class LYRViewer;

// How the viewer of the current window shows faces and edges, as view mode (LYRViewer.h). Without a window: 0, and nothing is
// written.
int ReadRenderingStyleFromSettings();  // for new windows
void WriteRenderingStyleToSettings(int mode);
int ReadViewModeFromSettings();  // the custom mode, which the user has put together; 0: none
void WriteViewModeToSettings(int mode);

void LYRFrmSetViewMode(LYRViewer& viewer, int mode);                  // also keeps the mode for new windows
void LYRFrmSetRenderingStyle(LYRViewer& viewer, const char* header);  // header: ID of the style's header, such as "Shading"
const char* LYRFrmGetRenderingStyle(const LYRViewer& viewer);         // ID of the style's header; null: the mode is no such style
