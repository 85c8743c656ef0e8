// The headers that the program offers to add-ons. guest/Guest.cpp is an add-on that tries them.
#include <gtest/gtest.h>

#include "Program.h"

namespace {

TEST(Guest, EachHeaderForOthersWorksInAnAddOn) {
  const ProgramHome home;
  const ProgramResult result = home.Run(
      {"-ZazEdods", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "LYRAddBoxCmd", "Box", "-e", "TryOffers", "-e", "FileExit"},
      {"TestAddon=" DRAVO_BINARY_DIR "/guest/libGuest.so"});
  EXPECT_EQ(result.out, "undone\n") << "these do not work";
  EXPECT_EQ(result.err, "");
  EXPECT_EQ(result.code, 0);
}

}  // namespace
