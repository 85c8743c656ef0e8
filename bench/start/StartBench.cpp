// Measures the start, until the main window is painted, in turns with a bare Qt program that has the same menus and toolbars.
// Ours may take 1.4 times the time of that one or 25 ms more, whichever is longer, and 1.5 times its memory.
#include <benchmark/benchmark.h>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <string>
#include <vector>

namespace {

constexpr double kTimeLimit = 1.4, kUnfeltSeconds = 0.025, kMemoryLimit = 1.5;

class Folder {
 public:
  Folder() {
    // mkdtemp replaces the X characters within `path` itself. The member is initialized before
    // this body runs, though it is declared below.
    if (!mkdtemp(path.data())) abort();
  }
  ~Folder() { std::filesystem::remove_all(path); }
  std::string path = (std::filesystem::temp_directory_path() / "dravo-start-XXXXXX").string();
};

struct Start {
  double seconds = 0, megabytes = 0;
};

class Starter {
 public:
  // The order matters: BareQt reads the file that the run of Dravo writes, and exits with an error
  // without it.
  Starter() {
    Run("Dravo");  // writes BENCH_BARS; the first runs also bring the files of the programs into memory
    Run("BareQt");
  }

  Start Run(const char* program) const {
    std::string command = BENCH_PROGRAMS "/" + std::string(program);
    // The program gets these variables and none of the caller's, so the user's own settings and
    // desktop do not change the result. The preloaded probe ends the program after its first
    // picture; without it the wait below would not end.
    std::vector<std::string> variables = {"HOME=" + _home.path,      "XDG_RUNTIME_DIR=" + _home.path,
                                          "LC_ALL=C.UTF-8",          "QT_QPA_PLATFORM=offscreen",
                                          "LD_PRELOAD=" BENCH_PROBE, "BENCH_BARS=" + _home.path + "/bars"};
    std::vector<char*> environment;
    // The pointers lead into the strings of `variables`, which must not change until the program
    // is spawned. A null pointer has to end the list.
    for (std::string& variable : variables) environment.push_back(variable.data());
    environment.push_back(nullptr);
    char* words[] = {command.data(), nullptr};

    const auto begin = std::chrono::steady_clock::now();
    pid_t process = 0;
    // Starts as a failure, so that a program that could not be spawned aborts below just like one
    // that crashed or returned an error.
    int status = -1;
    rusage usage{};
    if (posix_spawn(&process, command.c_str(), nullptr, nullptr, words, environment.data()) == 0)
      wait4(process, &status, 0, &usage);
    const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - begin;
    if (status) abort();
    // Linux gives ru_maxrss in kilobytes.
    return {seconds.count(), usage.ru_maxrss / 1024.0};
  }

 private:
  Folder _home;
};

// Takes a copy, because nth_element reorders the values. Of 31 values it returns the one at index
// 15, with 15 on either side; the list must not be empty.
double Median(std::vector<double> values) {
  std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
  return values[values.size() / 2];
}

void StartProgram(benchmark::State& state) {
  const Starter starter;
  std::vector<double> ourTimes, bareTimes;
  Start ours, bare;
  // Both programs run in each iteration, so that a slow spell of the machine strikes both. The
  // memory compared in the end is that of the last pair.
  for (auto _ : state) {
    ours = starter.Run("Dravo");
    bare = starter.Run("BareQt");
    ourTimes.push_back(ours.seconds);
    bareTimes.push_back(bare.seconds);
    // Only our run is reported as the time of the iteration; the bare one serves the comparison.
    state.SetIterationTime(ours.seconds);
  }
  const double ourTime = Median(ourTimes), bareTime = Median(bareTimes);
  const double time = ourTime / bareTime, memory = ours.megabytes / bare.megabytes;
  state.counters = {{"ms", ourTime * 1000}, {"bare_ms", bareTime * 1000}, {"time_ratio", time},
                    {"MB", ours.megabytes}, {"bare_MB", bare.megabytes},  {"memory_ratio", memory}};
  if (ourTime > std::max(bareTime * kTimeLimit, bareTime + kUnfeltSeconds) || memory > kMemoryLimit) {
    const std::string fault =
        std::to_string(time) + " times the time and " + std::to_string(memory) + " times the memory of bare Qt";
    state.SkipWithError(fault.c_str());
  }
}
// The number is fixed, as the median needs enough runs, and odd, so that one value lies in the
// middle.
BENCHMARK(StartProgram)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(31);

}  // namespace
