/*
 * Measures the steps in the life of a page of widgets: binding the fields of a component to nodes,
 * copying the page out of its template, and showing it again after it was hidden. WidgetPage
 * writes the page as text and has it read once, so the loops start from a finished template. Where
 * a pass includes an engine frame in its time, the work that the widgets leave for the next frame
 * is counted as well.
 */
#include <benchmark/benchmark.h>

#include "engine/layout/Canvas.h"
#include "engine/nodes/Asset.h"
#include "engine/nodes/Engine.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"
#include "engine/templates/Ui.h"
#include "engine/widgets/Image.h"

namespace {
// A page of 200 widgets in a column of rows, on a canvas.
struct WidgetPage {
  Node& canvas = MakeNode("canvas");
  std::shared_ptr<Template> source;

  WidgetPage() {
    canvas.Add<Canvas>();
    std::string page = "Page  rect=stretch  +ColumnLayout spacing=4\n";
    // Forty rows of five widgets make the 200.
    for (int row = 0; row < 40; ++row) {
      page += fmt::format("  Row{}  size=(600,40)  +RowLayout spacing=8\n", row);
      page += "    Icon  size=(40,40)  +Image\n    Name  size=(200,40)  +Text text=\"Name\" size=20\n";
      page += "    Choice  size=(40,40)  +Image +Toggle\n    Amount  size=(100,40)  +Image +Slider\n";
      page += "    Buy  size=(100,40)  +Image +Button\n";
    }
    source = AssetTraits<Template>::In(*AssetMaker::Of(AssetType::Template)->read(page, "page"));
    TheEngine().Frame(0.01);
  }
  ~WidgetPage() {
    // Let go of first, so that this reference to the template is gone before the engine is
    // cleared.
    source = nullptr;
    for (Node* node : TopNodes()) DestroyNow(node);
    TheEngine().Frame(0);
    EndRun();
  }
};

// As the parts of a page are, each found and bound.
struct Declaring : Component {
  template <size_t... I>
  std::array<Ui<Image>, sizeof...(I)> Declare(std::index_sequence<I...>) {
    // The index is thrown away; the pack only repeats the same initializer, once for each element.
    // This way each Ui gets its owner as it is made.
    return {(static_cast<void>(I), Ui<Image>{this, "icon"})...};
  }
  // All 200 look for the same child, "icon", so the benchmark's node needs only one.
  std::array<Ui<Image>, 200> parts = Declare(std::make_index_sequence<200>());
};
Class<Declaring> declaring{"Declaring"};

void DeclareFields(benchmark::State& state) {
  Node& page = MakeNode("page");
  MakeNode("icon", &page).Add<Image>();
  // Both making the component and destroying it are in the time.
  for (auto _ : state) DestroyNow(&page.Add<Declaring>());
  DestroyNow(&page);
  EndRun();
}
BENCHMARK(DeclareFields)->Unit(benchmark::kMicrosecond);

void BuildPage(benchmark::State& state) {
  WidgetPage page;
  for (auto _ : state) {
    Node& copy = Copy(*page.source, &page.canvas);
    // Belongs to the time, as the first frame of a new page is part of opening it.
    TheEngine().Frame(0.01);
    state.PauseTiming();
    DestroyNow(&copy);
    TheEngine().Frame(0.01);
    state.ResumeTiming();
  }
}
BENCHMARK(BuildPage)->Unit(benchmark::kMicrosecond);

void OpenPageAgain(benchmark::State& state) {
  WidgetPage page;
  Node& copy = Copy(*page.source, &page.canvas);
  for (auto _ : state) {
    state.PauseTiming();
    copy.SetActive(false);
    // Lets the hiding take effect before the clock runs, so that only the way back is measured.
    TheEngine().Frame(0.01);
    state.ResumeTiming();
    copy.SetActive(true);
    TheEngine().Frame(0.01);
  }
}
BENCHMARK(OpenPageAgain)->Unit(benchmark::kMicrosecond);
}
