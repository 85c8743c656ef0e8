// Tests that need an event loop but no windows.
#include <gtest/gtest.h>

#include <QCoreApplication>

#include "PrivateHome.h"

int main(int argc, char** argv) {
  PrivateHome home;
  QCoreApplication application(argc, argv);
  testing::InitGoogleTest(&argc, argv);
  return RUN_ALL_TESTS();
}
