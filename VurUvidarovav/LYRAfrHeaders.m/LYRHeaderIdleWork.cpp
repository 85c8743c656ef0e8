#include "LYRHeaderIdleWork.h"

#include <utility>
#include <vector>

#include "l_LYRCommandHeader.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRApplication.h"
#include "LYRCommandHeader.h"

namespace {
struct Work {
  std::vector<LYRHandle<l_LYRCommandHeader>> letters;
  std::vector<LYRWeak<LYRCommandHeader>> copies, shown;
};
Work& Waiting() {
  static Work* const work = new Work;
  return *work;
}
}  // namespace

void LYRHeaderIdleWork::ReadAccelerator(l_LYRCommandHeader* letter) {
  Waiting().letters.push_back(letter);
  Subscribe();
}

void LYRHeaderIdleWork::DropCopy(LYRCommandHeader* header) {
  Waiting().copies.push_back(header);
  Subscribe();
}

void LYRHeaderIdleWork::Show(LYRCommandHeader* header) {
  Waiting().shown.push_back(header);
  Subscribe();
}

void LYRHeaderIdleWork::Subscribe() {  // twice is once
  if (LYRApplication* application = LYRApplication::MainApplication()) application->Subscribe(2, application, &DoWork);
}

void LYRHeaderIdleWork::DoWork(LYRBaseUnknown* application, void*) {
  static_cast<LYRApplication*>(application)->RemoveSubscribe(2, application, &DoWork);
  const Work work = std::exchange(Waiting(), Work());
  for (const auto& header : work.shown) {
    if (header) header.Get()->ShowAgain();
  }
  for (const auto& letter : work.letters) letter->GetAccelerator();
  if (!work.letters.empty()) LYRAfrAcceleratorManager::GetAcceleratorManager()->FetchChosen();
  for (const auto& copy : work.copies) {
    if (copy && copy.Get()->IsSpareCopy()) copy.Get()->Release();
  }
}
