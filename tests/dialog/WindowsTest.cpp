#include <gtest/gtest.h>

#include <QApplication>
#include <QPushButton>
#include <QTest>

#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRDlgQt.h"
#include "LYRInteractiveApplication.h"
#include "PrintTexts.h"

namespace {

TEST(Windows, Smoke) {
  auto* main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  main->SetRectDimensions({10, 20, 900, 700});
  main->SetTitle("R&D <b>");
  main->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  EXPECT_EQ(main->GetRectDimensions(), (LYRDlgRect{10, 20, 900, 700}));
  auto* box = new LYRDlgDialog(main, "Box", LYRDlgOK | LYRDlgCancel);
  box->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  EXPECT_TRUE(LYRDlgWidget(box)->isVisible());
}

}  // namespace
