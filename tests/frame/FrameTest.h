// An application frame with its main window, and the workshop "BoxWorkshop" with the workbenches "BoxLines" and "BoxFaces". Each
// of them has a toolbar and a menu; an entry in the menu of a workbench leads to the other one.
#pragma once

#include <gtest/gtest.h>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrLevels.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdContainer.h"

class FrameTest : public testing::Test {
 protected:
  FrameTest();
  ~FrameTest() override;

  static void Choose(LYRCmdAccess* entry);                                   // clicks the menu item that shows the entry
  static LYRCmdAccess* Find(LYRCmdContainer* below, const LYRString& name);  // at any depth
  LYRString Dump() const;                                                    // menu bar, workshop and its current workbench

  static void LetWorkshopFail(bool fails);  // true: "BoxWorkshop" cannot be built

  l_LYRApplicationFrame* frame() const { return l_LYRApplicationFrame::GetFrame(); }
};
