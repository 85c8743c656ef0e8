/*
 * Stores the list of user workbenches in the settings as a count plus numbered keys, and reads it
 * back. ReadAll and Write have to agree on the keys, and Keep hands both to KeepAll together with
 * the caller's change.
 */
#include "LYRUserWorkbenches.h"

#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbenchRegistry.h"

static LYRString Numbered(const char* key, size_t number) { return LYRString(key).Append(int(number)); }

std::vector<LYRUserWorkbench> LYRUserWorkbench::ReadAll() {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCustomizeUserWorkbenches");
  const char* count = "nb_userWkb";
  if (!settings->IsPresent(count) && LYRRecord::GetMain()->IsReplay()) {  // an old record
    settings = LYRSettingRepository::GetRepository("FrameConfig");
    count = "nb";
  }
  std::vector<LYRUserWorkbench> all;
  // Numbers run from 1, so the second name is under "userWorkName2". The loop ends at the count or
  // at the first number without a name: with a count of 3 and no "userWorkName2", only the first
  // workbench is returned.
  for (int i = 1; i <= settings->Get(count, 0) && settings->IsPresent(Numbered("userWorkName", i)); ++i)
    all.push_back({settings->Get(Numbered("userWorkName", i), LYRString()),
                   settings->Get(Numbered("userWorkFather", i), LYRString()),
                   settings->Get(Numbered("userWorkTitle", i), LYRUnicodeString()),
                   settings->Get(Numbered("userWorkFactory", i), LYRString())});
  return all;
}

static void Write(const std::vector<LYRUserWorkbench>& workbenches) {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCustomizeUserWorkbenches");
  settings->Set("nb_userWkb", int(workbenches.size()));
  for (size_t i = 1; i <= workbenches.size(); ++i) {
    const LYRUserWorkbench& workbench = workbenches[i - 1];
    settings->Set(Numbered("userWorkFather", i), workbench.workshop);
    settings->Set(Numbered("userWorkName", i), workbench.name);
    settings->Set(Numbered("userWorkTitle", i), workbench.title);
    settings->Set(Numbered("userWorkFactory", i), workbench.factory);
  }
}

void LYRUserWorkbench::Keep(const std::function<void(std::vector<LYRUserWorkbench>&)>& change) {
  // The keys listed here are those that Write sets. A new field needs its key in ReadAll, in Write
  // and in this list.
  LYRSettingRepository::GetRepository("AfrCustomizeUserWorkbenches")
      ->KeepAll({"nb_userWkb", "userWorkFather#", "userWorkName#", "userWorkTitle#", "userWorkFactory#"}, &ReadAll, &Write,
                change);
  LYRWorkbenchRegistry::Get().ForgetUserTitles();
}
