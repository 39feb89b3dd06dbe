/*
 * Times the per-frame update of two crowded scenes: 500 monsters walking about the town, and 200
 * ships sailing the routes of a sea fight. Both stand on Harbour, which brings up assets, tables,
 * the town and the player and takes them down again. The engine's frames run while the timer is
 * paused, so the time covers the updates called by hand. Managers and the fight are singletons
 * that outlast a benchmark, which is why Harbour and Fleets clean up in their destructors.
 */
#include <benchmark/benchmark.h>
#include <unistd.h>

#include "assets/AssetManager.h"
#include "base/Random.h"
#include "data/scenes/SceneExtraData.h"
#include "engine/device/Paths.h"
#include "engine/nodes/Engine.h"
#include "engine/scenes/Scenes.h"
#include "features/union_fight/managers/PlaceCopy.h"
#include "features/union_fight/managers/UnionFightManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/entities/UFShipEntity.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "protocol/player.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"
#include "scene/NetPlayerMove.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/views/ViewItemTaskManager.h"
#include "tables/TableDataManager.h"

namespace {
// The harbour town with the player on its square, without a server.
class Harbour {
 public:
  static constexpr Vec3 square{100, 0, 44};

  Harbour() {
    ThePaths().MoveTo(folder);
    auto& assets = AssetManager::Instance();
    // Initialization and the loading of the scene go on over several frames, so the engine is
    // stepped without time passing until each of them is done.
    assets.Init();
    while (!assets.IsInitialized()) TheEngine().Frame(0);
    if (const auto read = TableDataManager::Init("TableData", false); !read) throw std::runtime_error(read.error());
    const Running load = CoroutineManager::Instance().Run(assets.LoadSceneAsync("maps/town/harbour", false));
    while (!load.Done()) TheEngine().Frame(0);
    SceneExtraData::Init();
    PlayerParam host;
    host.Position = square;
    // The player comes last, when the tables are read and the town is loaded.
    GamePlayerManager::Instance().CreateHost(host);
  }
  ~Harbour() {
    // The game objects go first, while the scene's nodes still stand, then the nodes. The engine
    // gets one more frame before the run ends, and the folder is deleted after that.
    GameObjManager::DestoryAll();
    for (Node* node : TopNodes()) DestroyNow(node);
    TheEngine().Frame(0);
    EndRun();
    std::filesystem::remove_all(folder);
  }

 private:
  // Named after the process, so two runs at once don't share files. As a member it is ready before
  // the constructor's body moves the paths there.
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("scene-{}", getpid());
};

// All of them walk all the time, 40 within sight. The engine's own share, their animators above all, is not counted.
void Step500Objects(benchmark::State& state) {
  constexpr int count = 500, seen = 40;
  constexpr float frameSeconds = 1 / 60.f;
  const Harbour harbour;
  const auto placeFor = [](int i) {
    // The first 40 stay within 8 of the square, with z from 36 to 52. The others are set 60
    // further on, with z from 96 to 112, out of sight.
    return Harbour::square + Vec3{Random::Float(-8, 8), 0, Random::Float(-8, 8) + (i < seen ? 0 : 60)};
  };
  std::vector<Monster*> walkers;
  for (int i = 0; i < count; ++i) {
    MonsterParam param;
    param.Guid = i + 1;
    param.MonsterId = 200101;
    param.Position = placeFor(i);
    walkers.push_back(GameMonsterManager::Instance().CreateObj(param));
  }
  const auto step = [&] {
    for (int i = 0; i < count; ++i) {
      // Whoever has arrived gets a new goal in the area of its own group, so nobody rests and
      // nobody changes between seen and unseen.
      if (!walkers[i]->IsMoving()) NetPlayerMove::WalkTo(*walkers[i], placeFor(i));
    }
    GameObjManager::UpdateAll(frameSeconds);
    ViewItemTaskManager::Instance().Update();
  };
  // Untimed steps, one for each monster in sight, so that the models are there before measuring
  // starts.
  for (int i = 0; i < seen; ++i) step();
  for (auto _ : state) {
    step();
    state.PauseTiming();
    TheEngine().Frame(frameSeconds);
    state.ResumeTiming();
  }
  // Counts the monsters that have a model. With any other number the time would belong to a
  // different load, so the result is refused.
  if (std::ranges::count_if(walkers, &Monster::Model) != seen) state.SkipWithError("not 40 of them are shown");
}

// The ships of two fleets, spread over all routes of a sea fight; they turn round where they arrive.
class Fleets {
 public:
  static constexpr int count = 200;

  Fleets() {
    // The order matters: the place and both managers have to be there before objects are created,
    // and CallStart follows when all fortresses, routes and ships exist.
    PlaceCopy(UnionFightManager::Path, &MakeNode("GameMain"));
    fight.unitManager = std::make_unique<UnionFightUnitManager>();
    fight.routeManager = std::make_unique<UnionFightRouteManager>();
    fight.IsEnterUnionFight = true;
    const int mapId = TableUnionFightBlo::GetAllUnionFightMap().front()->id;
    for (const auto* row : TableUnionFightBlo::GetUnionFightFortressByMap(mapId)) {
      fight.unitManager->CreateObj({.id = row->id, .fortressInfo = msg::USFClientFortressInfo{.dictId = row->id}});
    }
    for (const auto* row : TableUnionFightBlo::GetUnionFightRouteByMap(mapId)) {
      // The route's data is kept here, as SetSail needs its two ends.
      routes.push_back(fight.routeManager->CreateObj({row->id}).cachedRouteData);
    }
    for (int i = 0; i < count; ++i) {
      const msg::USFClientPlayerInfo player{.displayInfo = msg::PlayerDisplayInformation{.playerId = i + 1},
                                            .shipInfo = msg::USFShipInfo{130001, 3, 1}};
      fight.unitManager->CreateObj(
          {.id = i + 1,
           .campType = i % 2 ? msg::USFCampType::USF_CAMP_RED : msg::USFCampType::USF_CAMP_BLUE,
           .unitType = msg::USFUnitType::USF_UNIT_PLAYER,
           .playerInfo = player});
    }
    fight.unitManager->CallStart();
    fight.routeManager->CallStart();
    // Collected once and not owned; the pointers hold as long as the nodes of the fight stand.
    models = UnionFightManager::Instance()->node.GetAllBelow<UFShipEntity>();
  }
  ~Fleets() { fight.ResetDataAndHandler(); }

  void SetSail(bool isForward) {
    for (auto* ship : fight.unitManager->GetPlayerList()) {
      // Each ship keeps its route on every leg, as both route and progress come from its uid. With
      // uid 7 the progress is 0.35 forward and 0.65 on the way back.
      const auto& route = *routes[ship->uid % routes.size()];
      const int goal = isForward ? route.endFortressTableData->id : route.startFortressTableData->id;
      const float progress = ship->uid % 10 / 20.f;
      const msg::USFClientUnitStateMovingInfo voyage{goal, route.routeId, isForward ? progress : 1 - progress};
      ship->ChangeState(
          msg::USFClientUnitStateInfo{.stateType = msg::USFUnitStateType::USF_UNIT_STATE_MOVING, .movingInfo = voyage});
    }
  }
  void Step() {
    UnionFightManager::Instance()->OnFrame();
    // Every player ship needs its behaviour by now, as it is called without a check.
    for (auto* ship : fight.unitManager->GetPlayerList()) ship->playerBhr->OnFrame();
    for (auto* model : models) model->OnFrame();
  }

 private:
  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
  std::vector<std::shared_ptr<const UFRouteData>> routes;
  std::vector<UFShipEntity*> models;  // without the wrecks
};

void Sail200Ships(benchmark::State& state) {
  constexpr int turn = 250;
  const Harbour harbour;
  // Declared after the harbour, so the fight is reset before the nodes are destroyed.
  Fleets fleets;
  for (int frame = 0; auto _ : state) {
    state.PauseTiming();
    // A leg lasts 250 frames. The 1,000 rounds make four: forward from frames 0 and 500, back from
    // 250 and 750. Giving the orders is not timed.
    if (frame % turn == 0) fleets.SetSail(frame / turn % 2 == 0);
    ++frame;
    TheEngine().Frame(1 / 60.f);
    state.ResumeTiming();
    fleets.Step();
  }
}
}

BENCHMARK(Step500Objects)->Iterations(2000);
BENCHMARK(Sail200Ships)->Iterations(1000);
