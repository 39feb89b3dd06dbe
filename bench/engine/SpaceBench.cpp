/*
 * Measures ray casts and trigger checks in a world of boxes and capsules thrown at random. World
 * makes the things and remembers their nodes, and its destructor clears the engine. Both
 * benchmarks move some nodes in each pass, so that the cost of keeping up with moving colliders is
 * part of the figure.
 */
#include <benchmark/benchmark.h>

#include "base/Clock.h"
#include "base/The.h"
#include "engine/nodes/Engine.h"
#include "engine/space/Cast.h"

namespace {

struct World {
  // A fixed seed, so each run measures the same world.
  std::mt19937 dice{9};
  std::vector<Node*> nodes;

  ~World() {
    for (Node* node : TopNodes()) DestroyNow(node);
    TheEngine().Frame(0);
    EndRun();
  }
  float Between(float min, float max) { return std::uniform_real_distribution(min, max)(dice); }
  Vec3 Point(float reach) { return {Between(-reach, reach), Between(0, 20), Between(-reach, reach)}; }
  Node& Make(bool trigger) {
    Node& node = MakeNode("thing");
    node.SetPosition(Point(200));
    if (dice() % 2) {
      node.Add<BoxCollider>().SetSize(Vec3::one * Between(1, 12));
    } else {
      node.Add<CapsuleCollider>().SetRadius(Between(1, 6));
    }
    // Finds the collider by its base type, whichever of the two was added.
    node.Get<Collider>()->SetTrigger(trigger);
    nodes.push_back(&node);
    return node;
  }
};

// Ten things move between the casts, as they do in a game.
void CastRay(benchmark::State& state) {
  World world;
  // Every other thing is a trigger.
  for (int i = 0; i < 2000; ++i) world.Make(i % 2);
  std::vector<Ray> rays;
  for (int i = 0; i < 1000; ++i) {
    // Starts 50 to 70 high and aims at a point no higher than 20, so each ray slopes downwards
    // into the things.
    const Vec3 from = world.Point(200) + Vec3::up * 50;
    rays.push_back({from, Normalize(world.Point(200) - from)});
  }
  size_t next = 0;
  for (auto _ : state) {
    for (int i = 0; i < 10; ++i) {
      // Takes the next ten things in each pass, 0 to 9 and then 10 to 19, and is back at the first
      // after 200 casts.
      Node& node = *world.nodes[(next * 10 + i) % world.nodes.size()];
      node.SetLocalPosition(node.LocalPosition() + Vec3{0.01f, 0, 0});
    }
    benchmark::DoNotOptimize(Cast(rays[++next % rays.size()], 500));
  }
}
BENCHMARK(CastRay)->Unit(benchmark::kMicrosecond);

void StepTriggers(benchmark::State& state) {
  World world;
  for (int i = 0; i < 1000; ++i) world.Make(true);
  std::vector<std::pair<Node*, Vec3>> movers;
  for (int i = 0; i < 200; ++i) {
    Node& node = world.Make(false);
    node.Add<Body>();
    movers.emplace_back(&node, Vec3{world.Between(-0.2f, 0.2f), 0, world.Between(-0.2f, 0.2f)});
  }
  // One ordinary step before the loop, so that the first meeting of bodies and triggers is not
  // timed.
  TheEngine().Frame(Clock::step);
  for (auto _ : state) {
    for (auto& [node, way] : movers) node->SetLocalPosition(node->LocalPosition() + way);
    // Called directly, to time this step without the rest of a frame.
    TheEngine().afterPhysicsStep();
  }
}
BENCHMARK(StepTriggers)->Unit(benchmark::kMicrosecond);

}
