#pragma once

#include "LYRBase.h"

class LYRViewer;

// The view mode (LYRViewer.h) says how a viewer shows faces and edges.

// Settings of the user. 3D and 2D viewers have their own: these functions read and write those for the kind of viewer that the
// current window has. Without a window they answer 0 and write nothing.
int ReadRenderingStyleFromSettings();  // the mode with which new windows begin
void WriteRenderingStyleToSettings(int mode);
int ReadViewModeFromSettings();  // the custom mode, which the user has put together; 0: none
void WriteViewModeToSettings(int mode);

void LYRFrmSetViewMode(LYRViewer& viewer, int mode);  // also keeps the mode for new windows
// header: ID of the style's header, such as "Shading". Most styles are kept for new windows, too.
void LYRFrmSetRenderingStyle(LYRViewer& viewer, const char* header);
const char* LYRFrmGetRenderingStyle(const LYRViewer& viewer);  // ID of the style's header; null: the mode is no such style
