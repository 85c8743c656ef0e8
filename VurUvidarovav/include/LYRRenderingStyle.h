#pragma once

#include "LYRBase.h"

class LYRViewer;

// The view mode (LYRViewer.h) says how a viewer shows faces and edges.

// What the user has set for 3D viewers or for 2D ones, whichever the current window has. Without a window: 0, and nothing is
// written.
int ReadRenderingStyleFromSettings();  // the mode with which new windows begin
void WriteRenderingStyleToSettings(int mode);
int ReadViewModeFromSettings();  // the custom mode, which the user has put together; 0: none
void WriteViewModeToSettings(int mode);

void LYRFrmSetViewMode(LYRViewer& viewer, int mode);                  // also keeps the mode for new windows
void LYRFrmSetRenderingStyle(LYRViewer& viewer, const char* header);  // header: ID of the style's header, such as "Shading"
const char* LYRFrmGetRenderingStyle(const LYRViewer& viewer);         // ID of the style's header; null: the mode is no such style
