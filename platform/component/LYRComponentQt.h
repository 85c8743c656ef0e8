// What the views need of Qt. For this library's own sources.
#pragma once

#include <functional>
#include <QImage>

#include "LYRCAfrComponentServices.h"
#include "LYRDialog.h"

struct LYRPixelImage::Pixels {
  QImage image;
};

LYRDialog* LYRMainWindow();  // null when there is none

// Makes a bar at the foot of the main window (null: that of the process). Without a main window: a dialog box.
LYRDialog* LYRMakeFootBar(const LYRString& name, LYRDialog* mainWindowOrNull);

// Keeps a widget that lies on a viewer at its natural size, also when its content changes. In a low viewer it shrinks, down to
// its minimum size.
void LYRKeepNaturalSize(LYRDialog* dialog);
void LYRKeepRoomWhenHidden(LYRDialog* dialog);  // the widgets beside it do not move when it is hidden

// Makes the panel a popup that opens upwards from its parent; hidden at first. `closed` is called when the user closes it.
// In `closed`, call SetVisibility(LYRDlgHidden) or delete the panel: else SetVisibility(LYRDlgShown) does not open it again.
void LYRFloatAbove(LYRDialog* panel, std::function<void()> closed);

void LYRShowAsArrow(LYRDialog* button);  // makes it a narrow arrow, close to the button before it

// Sets the tooltip, or with isLongHelp the text for help mode, with a picture below it. Width and height 0: natural size.
// Does nothing if there is no such icon.
void LYRShowHelpPicture(LYRDialog* dialog, const LYRUnicodeString& text, bool isLongHelp, const LYRString& icon, float width,
                        float height);

// Shows the image on the button, or its own icon (image null), with the icon `emblem` in the corner (empty: none).
void LYRShowPicture(LYRDialog* button, const LYRPixelImage* image, const LYRUnicodeString& emblem);

// Calls `told` when the pointer comes over the widget (true), and when it leaves (false).
void LYRWatchPointer(LYRDialog* dialog, std::function<void(bool over)> told);
