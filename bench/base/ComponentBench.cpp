/*
 * Measures what events, interface queries and the life of objects cost with the component base,
 * next to Qt signals and std::shared_ptr. Event and EventBySignal tell the same numbers of
 * listeners, which only count, so that the time is that of delivery. The two benchmarks with ten
 * thousand objects run the same two passes, one that creates and one that releases.
 */
#include <benchmark/benchmark.h>

#include <memory>
#include <QObject>
#include <vector>

#include "LYRBase.h"
#include "LYRIAlias.h"

namespace {

// Has one event and, through its adapter, LYRIAlias. It has no adapter for LYRIInitialize, so the
// two query benchmarks cover a query that succeeds and one that fails.
class BenchPart : public LYRBaseUnknown {
  LYR_CLASS(BenchPart)
 public:
  LYR_EVENT(Changed)
  HRESULT GetAlias(LYRUnicodeString&) { return S_OK; }
};
LYR_DEFINE_CLASS(BenchPart, LYRBaseUnknown)
LYR_DEFINE_EVENT(BenchPart, Changed)
LYR_ADAPTER(LYRIAlias, BenchPart)

class BenchListener : public LYRBaseUnknown {
 public:
  void OnChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++heard; }
  int heard = 0;
};

class QtPart : public QObject {
  Q_OBJECT
 signals:
  void changed(void* publisher, void* notification);
};

class QtListener : public QObject {
  Q_OBJECT
 public slots:
  void onChanged(void*, void*) { ++heard; }

 public:
  int heard = 0;
};

void EventBySignal(benchmark::State& state) {
  QtPart part;
  // QObjects can be neither copied nor moved, so the vector holds pointers. It goes before the
  // part does, and Qt disconnects each listener as it is destroyed.
  std::vector<std::unique_ptr<QtListener>> listeners;
  for (int i = 0; i < state.range(0); ++i) {
    listeners.push_back(std::make_unique<QtListener>());
    QObject::connect(&part, &QtPart::changed, listeners.back().get(), &QtListener::onChanged);
  }
  // Sender and receivers share a thread, so the slots run directly, before emit returns.
  for (auto _ : state) emit part.changed(&part, nullptr);
}
BENCHMARK(EventBySignal)->ArgName("subscribers")->Arg(0)->Arg(10);

void Event(benchmark::State& state) {
  const LYRHandle<BenchPart> part = LYRNew<BenchPart>();
  // The handles keep the listeners alive while the loop announces.
  std::vector<LYRHandle<BenchListener>> listeners;
  for (int i = 0; i < state.range(0); ++i) {
    listeners.push_back(LYRNew<BenchListener>());
    LYRBaseUnknown::AddCallback(listeners.back().Get(), part.Get(), BenchPart::Changed(), &BenchListener::OnChanged);
  }
  // With 0 subscribers this is the price of an event that nobody hears.
  for (auto _ : state) part->Announce(BenchPart::Changed());
}
BENCHMARK(Event)->ArgName("subscribers")->Arg(0)->Arg(10);

void QueryOfAnInterfaceThatItHas(benchmark::State& state) {
  const LYRHandle<BenchPart> part = LYRNew<BenchPart>();
  // The temporary is made and released in each round, so both are timed.
  for (auto _ : state) benchmark::DoNotOptimize(LYRIAlias_var(part));
}
BENCHMARK(QueryOfAnInterfaceThatItHas);

void QueryOfAnInterfaceThatItLacks(benchmark::State& state) {
  const LYRHandle<BenchPart> part = LYRNew<BenchPart>();
  for (auto _ : state) benchmark::DoNotOptimize(LYRIInitialize_var(part));
}
BENCHMARK(QueryOfAnInterfaceThatItLacks);

// To compare with: as many objects that std::shared_ptr counts.
void TenThousandSharedPointers(benchmark::State& state) {
  struct Part {
    virtual ~Part() = default;
    void* side = nullptr;
  };
  std::vector<std::shared_ptr<Part>> parts(10000);
  for (auto _ : state) {
    for (auto& part : parts) part = std::make_shared<Part>();
    // Released only after all 10000 exist, so that the allocator cannot hand out the same block
    // over and over.
    for (auto& part : parts) part = nullptr;
  }
}
BENCHMARK(TenThousandSharedPointers)->Unit(benchmark::kMicrosecond);

void TenThousandComponents(benchmark::State& state) {
  std::vector<LYRHandle<BenchPart>> parts(10000);
  for (auto _ : state) {
    // One round covers 10000 objects: 500 microseconds would mean 50 nanoseconds to create and
    // release one.
    for (auto& part : parts) part = LYRNew<BenchPart>();
    for (auto& part : parts) part = nullptr;
  }
}
BENCHMARK(TenThousandComponents)->Unit(benchmark::kMicrosecond);

}  // namespace

#include "ComponentBench.moc"
