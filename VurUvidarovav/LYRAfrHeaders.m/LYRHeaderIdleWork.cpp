/*
 * Queues work for headers and carries it out in a single idle callback. Each public method adds to
 * a list and subscribes; DoWork takes all the lists at once and handles shown headers, shortcuts,
 * spare copies and undeclared commands, in that order.
 */
#include "LYRHeaderIdleWork.h"

#include <cstdio>
#include <utility>
#include <vector>

#include "l_LYRCommandHeader.h"
#include "l_LYRCommandHeaderList.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRApplication.h"
#include "LYRCommandHeader.h"

namespace {
// Letters are held until their shortcuts are read. The other headers are held weakly, so one that
// goes away earlier is simply skipped.
struct Work {
  std::vector<LYRHandle<l_LYRCommandHeader>> letters;
  std::vector<LYRWeak<LYRCommandHeader>> copies, shown;
  std::vector<std::pair<LYRString, LYRString>> unknown;  // command and entry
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

// Menus are copied for each document. So an ID that has a letter was reported before, or another document knows its command.
void LYRHeaderIdleWork::ReportIfUnknown(const LYRString& id, const LYRString& entry) {
  if (l_LYRCommandHeaderList::FindLetter(id)) return;
  Waiting().unknown.emplace_back(id, entry);
  Subscribe();
}

void LYRHeaderIdleWork::Subscribe() {  // a second call changes nothing
  // Without an application the work stays in its list until a later call can subscribe.
  if (LYRApplication* application = LYRApplication::MainApplication()) application->Subscribe(2, application, &DoWork);
}

void LYRHeaderIdleWork::DoWork(LYRBaseUnknown* application, void*) {
  static_cast<LYRApplication*>(application)->RemoveSubscribe(2, application, &DoWork);
  // The lists are emptied before the work starts. Whatever the work itself queues goes into new
  // lists and a new subscription, and does not disturb the loops below.
  const Work work = std::exchange(Waiting(), Work());
  for (const auto& header : work.shown) {
    if (header) header.Get()->ShowAgain();
  }
  for (const auto& letter : work.letters) letter->GetAccelerator();
  // Runs once, after all the waiting letters have been asked for their accelerators.
  if (!work.letters.empty()) LYRAfrAcceleratorManager::GetAcceleratorManager()->FetchChosen();
  for (const auto& copy : work.copies) {
    if (copy && copy.Get()->IsSpareCopy()) copy.Get()->Release();
  }
  for (const auto& [id, entry] : work.unknown) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
    // A class of that name can be started without a declaration.
    if (!header || !header->OnlyKeepsPlace() || fct_FindMetaObject(id.CastToCharPtr())) continue;
    std::fprintf(stderr, "The entry %s does nothing as long as nobody declares its command %s\n", entry.CastToCharPtr(),
                 id.CastToCharPtr());
  }
}
