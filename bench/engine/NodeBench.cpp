/*
 * Measures the node tree by itself: positions after many or few nodes have moved, frames in which
 * nothing happens, and frames that serve 10,000 components or waiting routines. Setting a local
 * position is timed together with reading all world positions, so work that is put off until the
 * read is counted too. Tree::End clears the engine after each benchmark, also for those that build
 * no Tree.
 */
#include <benchmark/benchmark.h>

#include "base/The.h"
#include "engine/nodes/Engine.h"

namespace {

// 50,000 nodes on five levels, below 50 top nodes.
struct Tree {
  std::vector<Node*> tops, all;

  Tree() {
    for (int i = 0; i < 50; ++i) Grow(tops.emplace_back(&MakeNode("top")), 1);
  }
  ~Tree() { End(); }
  static void End() {
    for (Node* node : TopNodes()) DestroyNow(node);
    TheEngine().Frame(0);
    EndRun();
  }
  void Grow(Node* node, int level) {
    node->SetLocalPosition({1, 2, 3});
    all.push_back(node);
    // Indexed by the level of the parent, which starts at 1, so the first entry is never used.
    // Each top node brings 1063 nodes with itself, 53,150 in all.
    constexpr std::array children{0, 9, 9, 4, 2};  // 1 + 9 + 81 + 324 + 648 below each top node
    if (level < 5) {
      for (int i = 0; i < children[level]; ++i) Grow(&MakeNode("node", node), level + 1);
    }
  }
  float ReadAll() const {
    float sum = 0;
    // World positions, so each one depends on the nodes above it.
    for (const Node* node : all) sum += node->Position().x;
    return sum;
  }
};

void MoveAllNodes(benchmark::State& state) {
  Tree tree;
  float x = 0;
  for (auto _ : state) {
    // Only the 50 top nodes are set, but the position of each node below them changes with it.
    for (Node* top : tree.tops) top->SetLocalPosition({++x, 0, 0});
    benchmark::DoNotOptimize(tree.ReadAll());
  }
}
BENCHMARK(MoveAllNodes)->Unit(benchmark::kMicrosecond);

void MoveFewNodes(benchmark::State& state) {
  Tree tree;
  float x = 0;
  for (auto _ : state) {
    // Parents come before their children in this list, so the 532 nodes picked lie on various
    // levels, and some bring a whole branch along.
    for (size_t i = 0; i < tree.all.size(); i += 100) tree.all[i]->SetLocalPosition({++x, 0, 0});
    benchmark::DoNotOptimize(tree.ReadAll());
  }
}
BENCHMARK(MoveFewNodes)->Unit(benchmark::kMicrosecond);

void IdleFrame(benchmark::State& state) {
  Tree tree;
  for (auto _ : state) TheEngine().Frame(1 / 60.0);
}
BENCHMARK(IdleFrame)->Unit(benchmark::kMicrosecond);

struct Counter : Component {
  int frames = 0;
  void OnFrame() override { ++frames; }
};

void StepComponents(benchmark::State& state) {
  Node& node = MakeNode("node");
  for (int i = 0; i < 10000; ++i) MakeNode("counter", &node).Add<Counter>();
  for (auto _ : state) TheEngine().Frame(1 / 60.0);
  Tree::End();
}
BENCHMARK(StepComponents)->Unit(benchmark::kMicrosecond);

struct Waiter : Component {
  // About 31 years, so no routine wakes up while it is measured.
  Routine Wait() { co_await Seconds(1e9f); }
};

void WaitInRoutines(benchmark::State& state) {
  Waiter& waiter = MakeNode("node").Add<Waiter>();
  for (int i = 0; i < 10000; ++i) waiter.Run(waiter.Wait());
  for (auto _ : state) TheEngine().Frame(1 / 60.0);
  Tree::End();
}
BENCHMARK(WaitInRoutines)->Unit(benchmark::kMicrosecond);

}
