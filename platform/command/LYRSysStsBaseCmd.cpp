/*
 * Measures time and memory of the process, again and again by time-outs. ActivateCallback takes
 * the first sample, Sample arranges the next, and RefreshStatus lets a derived class show the
 * figures. _timeOut is 0 while sampling is off.
 */
#include "LYRSysStsBaseCmd.h"

#include <malloc.h>
#include <sys/resource.h>
#include <time.h>
#include <unistd.h>

#include <cstdio>

#include "LYRCommandProcess.h"

LYR_DEFINE_CLASS(LYRSysStsBaseCmd, LYRCommand)

LYRSysStsBaseCmd* LYRSysStsBaseCmd::S_Command = nullptr;

static double ReadClock() {
  timespec now{};
  clock_gettime(CLOCK_MONOTONIC, &now);
  return double(now.tv_sec) + now.tv_nsec * 1e-9;
}

static const double processStart = ReadClock();

LYRSysStsBaseCmd::LYRSysStsBaseCmd() : LYRCommand(nullptr, "SysStsBaseCmd") {}

LYRSysStsBaseCmd::~LYRSysStsBaseCmd() {
  if (S_Command == this) S_Command = nullptr;
}

void LYRSysStsBaseCmd::RefreshStatus() {}

void LYRSysStsBaseCmd::ActivateCallback() {
  if (!_timeOut) Sample();
}

void LYRSysStsBaseCmd::DeactivateCallback() { LYRCommandProcess::Get().RemoveTimeOut(std::exchange(_timeOut, 0)); }

void LYRSysStsBaseCmd::Sample() {
  auto next = [](LYRBaseUnknown* self, void*) { static_cast<LYRSysStsBaseCmd*>(self)->Sample(); };
  // Arranged before RefreshStatus, so that an override which calls DeactivateCallback there also
  // removes this next call.
  _timeOut = LYRCommandProcess::Get().AddCall(0, this, next, nullptr, 1000);

  elapsed = float(ReadClock() - processStart);
  rusage used{};
  getrusage(RUSAGE_SELF, &used);
  cpu = float(used.ru_utime.tv_sec + used.ru_stime.tv_sec + (used.ru_utime.tv_usec + used.ru_stime.tv_usec) * 1e-6);

  const struct mallinfo2 heap = mallinfo2();
  // With 200 MB in the arena and 50 MB of it free this gives 25; an empty arena gives 0 instead of
  // a division by zero.
  fragmentation = heap.arena ? 100.f * heap.fordblks / heap.arena : 0;

  long resident = 0;
  if (FILE* statm = std::fopen("/proc/self/statm", "r")) {
    // The first field is skipped and the second holds resident pages. The total below is in pages
    // too, so the page size cancels out.
    if (std::fscanf(statm, "%*s %ld", &resident) != 1) resident = 0;
    std::fclose(statm);
  }
  occupation = 100.f * resident / sysconf(_SC_PHYS_PAGES);
  RefreshStatus();
}
