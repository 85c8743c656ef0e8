// One click can select a whole model. That must send one notification, and twice the objects must cost twice the time.
#include <benchmark/benchmark.h>

#include <unordered_set>
#include <vector>

#include "LYRCSO.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRPathElement.h"

namespace {

struct Ear : LYRBaseUnknown {
  void OnChange(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++heard; }
  int heard = 0;
};

// An editor, and a set with `count` paths to objects below one root.
struct Model {
  explicit Model(int count) {
    // The ear subscribes to the selection of this editor, so what it hears counts the
    // notifications of that selection alone.
    LYRFrmEditor::SetCurrentEditor(editor);
    LYRBaseUnknown::AddCallback(&ear, editor->GetCSO(), LYRCSOChangeNotification::ClassName(), &Ear::OnChange);
    const auto root = LYRNew<LYREventSubscriber>();
    for (int i = 0; i < count; ++i) {
      // Each path has two elements, the shared root and an object of its own, so no two paths in
      // the set are equal.
      const auto path = LYRNew<LYRPathElement>(root.Get());
      path->AddChildElement(LYRNew<LYREventSubscriber>().Get());
      all.AddElement(path.Get());
    }
  }
  // The editor is ended by Close and not by delete.
  ~Model() { editor->Close(); }

  // Declared ahead of the editor, so it is there when the editor is made.
  LYRHandle<LYRFrmContext> context = LYRNew<LYRFrmContext>();
  LYRFrmEditor* editor = new LYRFrmEditor(static_cast<LYRDocument*>(nullptr));
  LYRSO all;
  Ear ear;
};

// Each round begins with an empty selection, so Replace and Union both end with the whole set
// selected.
void Select(benchmark::State& state, LYRCSO::AddSOType mode) {
  Model model(int(state.range(0)));
  for (auto _ : state) {
    model.editor->GetCSO()->AddSO(&model.all, mode);
    state.PauseTiming();
    // However many objects are added, one notification must come; with none or with several the
    // benchmark reports an error.
    if (model.ear.heard != 1) state.SkipWithError("not one notification");
    model.editor->GetCSO()->Empty(1);
    // Reset after Empty, since a notification from emptying would otherwise count in the next
    // round.
    model.ear.heard = 0;
    state.ResumeTiming();
  }
  // Turns the time into a rate per object: the same rate for 10000 and 100000 means that twice the
  // objects take twice the time.
  state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK_CAPTURE(Select, replace, LYRCSO::Replace)->Arg(10000)->Arg(100000)->Unit(benchmark::kMillisecond);
// The second argument only becomes text in the benchmark's name, which is why a keyword can stand
// here.
BENCHMARK_CAPTURE(Select, union, LYRCSO::Union)->Arg(10000)->Arg(100000)->Unit(benchmark::kMillisecond);

void Deselect(benchmark::State& state) {
  Model model(int(state.range(0)));
  for (auto _ : state) {
    state.PauseTiming();
    model.editor->GetCSO()->AddSO(&model.all, LYRCSO::Replace);
    state.ResumeTiming();
    // Everything is selected at this point, so Toggle takes all of it out, and the next round
    // again fills an empty selection.
    model.editor->GetCSO()->AddSO(&model.all, LYRCSO::Toggle);
  }
  state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(Deselect)->Arg(10000)->Arg(100000)->Unit(benchmark::kMillisecond);

// A measure for Select: one hash set to find duplicates and two lists that hold the objects, with
// no notification.
void FillHashSet(benchmark::State& state) {
  Model model(int(state.range(0)));
  for (auto _ : state) {
    std::unordered_set<LYRBaseUnknown*> present;
    std::vector<LYRBaseUnknown_var> selected, highlighted;
    for (int i = 0; i < model.all.GetSize(); ++i) {
      // The second value of insert is false for an object already present, which then goes into
      // neither list.
      if (!present.insert(model.all[i]).second) continue;
      selected.push_back(model.all[i]);
      highlighted.push_back(model.all[i]);
    }
    benchmark::DoNotOptimize(selected.data());
  }
  state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(FillHashSet)->Arg(10000)->Arg(100000)->Unit(benchmark::kMillisecond);

}  // namespace
