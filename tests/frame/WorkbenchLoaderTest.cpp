/*
 * Checks that a loader knows whether its workbench comes from a file, and whether that file or an
 * add-in file below it has changed since the loader was made.
 */
#include <filesystem>

#include "LYRCmdWorkbenchLoader.h"
#include "LYRCmdWorkshop.h"
#include "ShippedFiles.h"

namespace {

class WorkbenchLoaderTest : public ShippedFiles {
 protected:
  void Touch(const char* file) const {
    const std::filesystem::path path = files.path + "/1/ApplicationFrame/AfrWorkshop/Shop/AfrWorkbench/Saw/" + file;
    // Moves the file's own time on by one microsecond, so the test need not wait and the smallest
    // change has to be noticed.
    std::filesystem::last_write_time(path, std::filesystem::last_write_time(path) + std::chrono::microseconds(1));
  }
};

TEST_F(WorkbenchLoaderTest, NoticesChangedFiles) {
  Declare("AfrWorkshop/Shop/AfrWorkbench/Saw");
  DeclareFile("1/ApplicationFrame/AfrWorkshop/Shop/AfrWorkbench/Saw/AfrAddin/Guard.safr", "x", "");
  const auto workshop = LYRNew<LYRCmdWorkshop>("Shop", LYRCmdAccess::Code);
  EXPECT_FALSE(LYRCmdWorkbenchLoader("Code", workshop.Get()).IsXmlWorkbench());
  LYRCmdWorkbenchLoader first("Saw", workshop.Get());
  EXPECT_TRUE(first.IsXmlWorkbench());
  EXPECT_FALSE(first.IsXmlFileUpdated());
  Touch("Saw.safr");
  EXPECT_TRUE(first.IsXmlFileUpdated());

  // Made after the first change, so it starts from the new time and reacts to the add-in alone.
  LYRCmdWorkbenchLoader second("Saw", workshop.Get());
  Touch("AfrAddin/Guard.safr");
  EXPECT_TRUE(second.IsXmlFileUpdated());
  std::filesystem::remove(files.path + "/1/ApplicationFrame/AfrWorkshop/Shop/AfrWorkbench/Saw/AfrAddin/Guard.safr");
  // An add-in file that has been removed does not count as updated.
  EXPECT_FALSE(second.IsXmlFileUpdated());
}

}  // namespace
