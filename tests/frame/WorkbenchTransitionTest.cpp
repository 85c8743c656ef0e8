/*
 * Checks which transition extensions are asked when a workbench starts, in what order, and how an
 * answer ends the chain or fails the start. Two extension classes stand behind several
 * implementation names and look up their behaviour under the name they were asked by. Tests fill
 * these global tables before a start; the calls leave their trace in `asked` and `journey`, which
 * are compared afterwards.
 */
#include <map>

#include "LYRAfrWorkshopInterfaces.h"
#include "LYRFrmContext.h"
#include "LYRWorkbenchServices.h"
#include "RunningFrame.h"
#include "ShippedFiles.h"

namespace {

std::string asked;  // objects whose extensions were asked, in order: "Saw! Saw"; "!" marks the special transition
std::string journey;
std::map<std::string, int> answers;   // what the transitions answer, by name
std::map<std::string, int> specials;  // codes of the special transitions, by name; they answer 1 for codes above 1

std::string Note(const LYRBaseUnknown* extension, const char* what) {
  const std::string name = extension->GetImpl(0)->IsA();
  // Cuts the six characters of "_trans", so "Saw_trans" with "!" adds "Saw! ". A name must have at
  // least six characters, or the unsigned length would wrap. The full name is returned because the
  // tables use it as key.
  asked += name.substr(0, name.size() - 6) + what + " ";
  return name;
}

}  // namespace

class TestTransition : public LYRIWorkbenchTransition {
  LYR_CLASS(TestTransition)
 public:
  int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                   const LYRString& toWorkbench) override {
    journey = Joined(std::vector<LYRString>{fromWorkshop, fromWorkbench, toWorkshop, toWorkbench});
    // A name without an entry yields 0, which lets the chain go on. In the cases below 1 from Saw
    // ends it with success and -1 ends it with failure.
    return answers[Note(this, "")];
  }
};
LYR_DEFINE_EXTENSION(TestTransition, LYRIWorkbenchTransition, "General_trans", "LYRUserCustomWorkbench_trans", "Saw_trans",
                     "Shop_trans")
LYR_ADAPTER(LYRIWorkbenchTransition, TestTransition)

class TestSpecialTransition : public LYRIAfrSpecialTransition {
  LYR_CLASS(TestSpecialTransition)
 public:
  int GetSpecialCode() override { return specials[GetImpl(0)->IsA()]; }
  int DoSpecialTransition(int code) override {
    Note(this, "!");
    // Code 2 answers 1 and ends the chain, while code 1 answers 0, so the ordinary transition of
    // the same object is asked as well: "Saw! Saw ". With code 0 no special transition runs.
    return code > 1;
  }
};
LYR_DEFINE_EXTENSION(TestSpecialTransition, LYRIAfrSpecialTransition, "Saw_trans", "Shop_trans")
LYR_ADAPTER(LYRIAfrSpecialTransition, TestSpecialTransition)

namespace {

class WorkbenchTransitionTest : public ShippedFiles {
 protected:
  void SetUp() override {
    Declare("AfrWorkshop/Shop");
    Declare("AfrWorkshop/Shop/AfrWorkbench/Saw");
    StartAgain();
  }
};

TEST_F(WorkbenchTransitionTest, ExtensionsAreAskedInOrder) {
  EXPECT_EQ(LYRWorkbench::DoTransition("Saw"), E_FAIL);  // no frame context
  // A context without a frame is enough for a start to succeed; the workbench is then kept as the
  // selected one.
  const auto context = LYRNew<LYRFrmContext>();
  const struct {
    std::map<std::string, int> answers, specials;
    const char* asked;
    HRESULT result;
  } cases[] = {
      {{}, {}, "General General LYRUserCustomWorkbench Saw Shop ", S_OK},
      {{{"General_trans", 1}}, {}, "General ", S_OK},
      {{{"LYRUserCustomWorkbench_trans", 1}}, {}, "General General LYRUserCustomWorkbench Saw Shop ", S_OK},
      {{{"Saw_trans", 1}}, {}, "General General LYRUserCustomWorkbench Saw ", S_OK},
      {{{"Saw_trans", -1}}, {}, "General General LYRUserCustomWorkbench Saw ", E_FAIL},
      {{}, {{"Saw_trans", 1}}, "General General LYRUserCustomWorkbench Saw! Saw ", S_OK},
      {{}, {{"Saw_trans", 2}}, "General General LYRUserCustomWorkbench Saw! ", S_OK},
      {{}, {{"Shop_trans", 2}}, "General General LYRUserCustomWorkbench Saw Shop! ", S_OK},
  };
  for (const auto& c : cases) {
    // The trace is global and grows with each call, so it must be emptied before the next case.
    asked.clear();
    answers = c.answers;
    specials = c.specials;
    EXPECT_EQ(LYRAfrStartWorkbench("Saw"), c.result);
    EXPECT_EQ(asked, c.asked);
    // Each call overwrites the journey, so this is what the last extension was told: from General
    // in General to Saw in Shop.
    EXPECT_EQ(journey, "General General Shop Saw");
    LYRString workshop, workbench;
    GetSelectedWorkshopAndWorkbench(workshop, workbench);
    // After a failed start nothing may be selected, although the case before it ended with Saw.
    EXPECT_EQ(workbench, c.result == S_OK ? "Saw" : "");
  }
  EXPECT_EQ(LYRAfrStartWorkbench("Unknown"), E_FAIL);
}

TEST_F(WorkbenchTransitionTest, ARefusedWorkbenchDoesNotComeLater) {
  const RunningFrame frame;
  // Both answers stop at Saw, but only the negative one is a refusal. It comes second, so a
  // selection left by the first round would show.
  for (const int answer : {1, -1}) {
    answers = {{"Saw_trans", answer}};
    specials.clear();
    LYRWorkbenchServices::DoTransition("", "", "", "Saw");
    LYRString workshop, workbench;
    GetSelectedWorkshopAndWorkbench(workshop, workbench);
    EXPECT_EQ(workbench, answer > 0 ? "Saw" : "");
  }
}

}  // namespace
