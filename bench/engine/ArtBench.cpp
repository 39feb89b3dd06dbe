/*
 * Measures how long it takes to build the meshes of one person and of a whole town, and reports
 * their triangles.
 */
#include <benchmark/benchmark.h>

#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Figure.h"
#include "engine/art/stages/Stage.h"
#include "engine/looks/MeshRenderer.h"

namespace {
int64_t BuildMeshes(const Node& node) {
  int64_t triangles = 0;
  for (const auto* renderer : node.GetAllBelow<MeshRenderer>())
    triangles += std::ssize(renderer->Mesh()->Triangles()) / 3;
  return triangles;
}

void BuildAHero(benchmark::State& state) {
  const auto person = TheArt().FindModel("people/person");
  uint32_t seed = 0;
  for (auto _ : state) {
    Node& hero = MakeNode("hero");
    // A new seed for each pass, so that no hero is asked for twice with the same one.
    art::Embody(hero, person, {++seed, {"hero", "woman"}});
    state.counters["triangles"] = double(BuildMeshes(hero));
    DestroyNow(&hero);
  }
  EndRun();
}
BENCHMARK(BuildAHero);

// From its text to the last mesh.
void BuildTheTown(benchmark::State& state) {
  for (auto _ : state) {
    Node& town = MakeNode("harbour");
    // Inactive while the Stage is added, so that planName is set before the node becomes active.
    town.SetActive(false);
    town.Add<Stage>().planName = "harbour";
    town.SetActive(true);
    state.counters["triangles"] = double(BuildMeshes(town));
    EndRun();
  }
}
BENCHMARK(BuildTheTown);
}
