// Runs the benchmarks inside the event loop of an interactive application, with settings of its own.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <QTemporaryDir>
#include <QTimer>

#include "LYRInteractiveApplication.h"

class BenchApplication : public LYRInteractiveApplication {
 public:
  BenchApplication() : LYRInteractiveApplication(this, "Bench") {}
};

int main(int argc, char** argv) {
  const QTemporaryDir home;
  qputenv("HOME", home.path().toUtf8());
  qunsetenv("XDG_CONFIG_HOME");
  setenv("QT_QPA_PLATFORM", "offscreen", 0);
  benchmark::Initialize(&argc, argv);
  const LYRHandle<BenchApplication> application = LYRNew<BenchApplication>();
  application->BuildApplicationEnvironment();
  QTimer::singleShot(0, [] {
    benchmark::RunSpecifiedBenchmarks();
    QCoreApplication::exit();
  });
  return QCoreApplication::exec();
}
