// What the views need of Qt. For this library's own sources.
#pragma once

#include <functional>
#include <QImage>

#include "LYRCAfrComponentServices.h"
#include "LYRDialog.h"

struct LYRPixelImage::Pixels {
  QImage image;
};

// A bar at the foot of the main window, or without one a box: the place of a view that has no other.
LYRDialog* LYRMakeFootBar(const LYRString& name, LYRDialog* mainWindowOrNull);

// A help with a picture below its text. Width and height 0: natural size.
void LYRShowHelpPicture(LYRDialog* dialog, const LYRUnicodeString& text, bool isLongHelp, const LYRString& icon, float width,
                        float height);

void LYRWatchPointer(LYRDialog* dialog, std::function<void(bool over)> told);  // it comes over the widget, or leaves it
