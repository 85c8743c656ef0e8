/*
 * Runs the registered benchmarks in an application that needs no display; a Qt platform already
 * set in the environment is kept.
 */
#include <benchmark/benchmark.h>

#include "LYRInteractiveApplication.h"

int main(int argc, char** argv) {
  setenv("QT_QPA_PLATFORM", "offscreen", 0);
  class Application : public LYRInteractiveApplication {
   public:
    Application() : LYRInteractiveApplication(this, "Bench") {}
  };
  const auto application = LYRNew<Application>();
  application->BuildApplicationEnvironment();
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
