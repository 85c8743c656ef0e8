// Each document gets a copy of the frame's header table, and every click and key looks headers up.
#include <benchmark/benchmark.h>

#include <QAction>
#include <string>
#include <unordered_map>

#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"

namespace {

std::string IdOf(int number) { return "Command" + std::to_string(number) + "Header"; }

// A table with `count` headers, current while it lives.
class Table {
 public:
  explicit Table(int count) {
    // Must come before the loop: the headers are not handed to the list, they enter the one that
    // is current.
    LYRCommandHeaderList::SetCurrentList(&list);
    for (int i = 0; i < count; ++i) {
      auto* header = new LYRCommandHeader(IdOf(i).c_str(), "Library", "Class", nullptr, 1);
      header->SetResourceFile("Headers");
      header->SetTitle(IdOf(i).c_str());
      header->GetShortHelp();
    }
  }
  // The body runs before the member is destroyed, so the list is no longer current when it goes.
  ~Table() { LYRCommandHeaderList::SetCurrentList(nullptr); }
  LYRCommandHeaderList list{1};
};

void CopyHeaderTable(benchmark::State& state) {
  const Table table(int(state.range(0)));
  // The copy dies at the end of each round, so its destruction is timed as well.
  for (auto _ : state) LYRCommandHeaderList copy(table.list, 1);
  // Gives a rate per header: if the cost grows in line with the size, 500 and 10000 headers show
  // about the same rate.
  state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(CopyHeaderTable)->Arg(500)->Arg(5000)->Arg(10000)->Unit(benchmark::kMillisecond);

void MakeActions(benchmark::State& state) {
  for (auto _ : state) {
    QObject parent;
    // The parent deletes its actions at the end of the round, so this too covers making and
    // deleting.
    for (int i = 0; i < state.range(0); ++i) (new QAction(&parent))->setObjectName(QString::number(i));
  }
  state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(MakeActions)->Arg(5000)->Unit(benchmark::kMillisecond);

void FindHeader(benchmark::State& state) {
  const Table table(int(state.range(0)));
  // Takes a header from the middle: of 100, Command50Header. A search from one end would pass half
  // the table, and 10000 headers would then cost about a hundred times as much.
  const LYRString id = IdOf(int(state.range(0)) / 2).c_str();
  for (auto _ : state) benchmark::DoNotOptimize(LYRCommandHeader::GetHeaderFromList(id, 0));
}
BENCHMARK(FindHeader)->Arg(100)->Arg(10000);

// Looks up the same middle id among the same ids, as a measure for FindHeader.
void FindInMap(benchmark::State& state) {
  std::unordered_map<std::string, int> map;
  for (int i = 0; i < state.range(0); ++i) map[IdOf(i)] = i;
  const std::string id = IdOf(int(state.range(0)) / 2);
  for (auto _ : state) benchmark::DoNotOptimize(map.find(id));
}
BENCHMARK(FindInMap)->Arg(100)->Arg(10000);

}  // namespace
