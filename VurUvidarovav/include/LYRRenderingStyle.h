#pragma once

#include "LYRBase.h"

class LYRViewer;

// The view mode (LYRViewer.h) says how a viewer shows faces and edges.

// Settings of the user: one for 3D viewers and one for 2D ones, of which the viewer of the current window chooses. Without a
// window, 0 is read and nothing written.
int ReadRenderingStyleFromSettings();  // the mode with which new windows begin
void WriteRenderingStyleToSettings(int mode);
int ReadViewModeFromSettings();  // the custom mode, which the user has put together; 0: none
void WriteViewModeToSettings(int mode);

void LYRFrmSetViewMode(LYRViewer& viewer, int mode);                  // also keeps the mode for new windows
void LYRFrmSetRenderingStyle(LYRViewer& viewer, const char* header);  // header: ID of the style's header, such as "Shading"
const char* LYRFrmGetRenderingStyle(const LYRViewer& viewer);         // ID of the style's header; null: the mode is no such style
