/*
 * Runs the tests in a private home, without an event loop.
 */
#include <gtest/gtest.h>

#include "PrivateHome.h"

int main(int argc, char** argv) {
  PrivateHome home;
  testing::InitGoogleTest(&argc, argv);
  return RUN_ALL_TESTS();
}
