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

// A bar at the foot of the main window, or without one a box: the place of a view that has no other.
LYRDialog* LYRMakeFootBar(const LYRString& name, LYRDialog* mainWindowOrNull);

// On a viewer, which places nothing: also when what it holds changes. What can do with less ends above the viewer's foot.
void LYRKeepNaturalSize(LYRDialog* dialog);
void LYRKeepRoomWhenHidden(LYRDialog* dialog);  // what stands beside it stays where it is

// Lies over the window, above the widget that it belongs to. A click elsewhere closes it: then the caller is told.
void LYRFloatAbove(LYRDialog* panel, std::function<void()> closed);

void LYRShowAsArrow(LYRDialog* button);  // narrow, and close to the one before it, which it belongs to

// A help with a picture below its text. Width and height 0: natural size.
void LYRShowHelpPicture(LYRDialog* dialog, const LYRUnicodeString& text, bool isLongHelp, const LYRString& icon, float width,
                        float height);

// On a button: the picture, or without one its icon, with a small one in the corner. Both may be missing.
void LYRShowPicture(LYRDialog* button, const LYRPixelImage* image, const LYRUnicodeString& emblem);

void LYRWatchPointer(LYRDialog* dialog, std::function<void(bool over)> told);  // it comes over the widget, or leaves it
