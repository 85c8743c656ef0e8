/*
 * Instantiates two of the component files that ship and looks up their parts by the names that
 * callers use. Each component is registered under a name of its own, found by that name, and
 * disconnected at the end so that it does not stay for later tests.
 */
#include <gtest/gtest.h>

#include "LYRAfrBarInterfaces.h"
#include "LYRCAfrComponentServices.h"
#include "LYRXAfrServices.h"

namespace {

// The components that ship have the parts that the frame asks for by name.
TEST(ComponentFiles, HoldTheirParts) {
  ASSERT_TRUE(LYRCAfrComponentServices::LYRCAfrInstantiateComponent("AfrContextBar.xml", "AfrContextBar", "AfrContextBar"));
  auto filler = LYRNew<LYRAdapterAfrCtxBar>();
  for (const char* name : {"AfrContextBarRow1", "AfrContextBarRow2", "AfrContextBarRow3"}) {
    LYRICAfrComponent* row = nullptr;
    ASSERT_EQ(filler->GetComponent(name, row), S_OK) << name;
    // GetComponent hands out a reference that the caller must give back.
    row->Release();
  }
  LYRICAfrComponent* none = nullptr;
  // There are three rows; asking for a fourth fails and leaves the pointer null.
  EXPECT_EQ(filler->GetComponent("AfrContextBarRow4", none), E_FAIL);
  EXPECT_EQ(none, nullptr);
  LYRXAfrServices::GetXAfrServices()->DisconnectXAfrView("AfrContextBar");
  EXPECT_FALSE(LYRCAfrComponentServices::LYRCAfrGetComponent("AfrContextBar"));

  const char* dialog = "LYRCAfrCommandListInDialog";
  ASSERT_TRUE(LYRCAfrComponentServices::LYRCAfrInstantiateComponent("LYRCAfrCommandList.xml", dialog, dialog));
  // A part is addressed by the name of its component, a dot and its own name.
  LYRICAfrList_var list = LYRCAfrComponentServices::LYRCAfrGetComponent("LYRCAfrCommandListInDialog.LYRCAfrCommandList");
  EXPECT_TRUE(list);
  LYRXAfrServices::GetXAfrServices()->DisconnectXAfrView(dialog);
}

}  // namespace
