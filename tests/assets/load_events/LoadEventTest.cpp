#include "assets/load_events/LoadEventManager.h"

#include "assets/load_events/AniCtrlLoadEvent.h"
#include "assets/load_events/AudioLoadEvent.h"
#include "assets/load_events/GameObjectInfoLoadEvent.h"
#include "assets/load_events/GameObjectLoadEvent.h"
#include "assets/load_events/MaterialLoadEvent.h"
#include "assets/load_events/ModelLoadEvent.h"
#include "assets/load_events/ParticleLoadEvent.h"
#include "data/common/DeviceMemory.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Device.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/GivenAssets.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "tables/TableParticle.h"
#include "tables/TableSailorModel.h"

namespace {
using State = LoadEventBase::LoadEventState;

struct Host : Component {};

struct LoadEvents : Play {
  AssetManager& assets = AssetManager::Instance();
  LoadEventManager events;

  void SetUp() override {
    GivenAssets();
    events.Initialize(MakeNode("host").Add<Host>());
    GivenRows(tableParticleDao, {"5|Fire|1|0"});
    const std::string rest(48 - 3, '|');
    GivenRows(tableSailorModelDao, {"1|captain|1" + rest, "2|parrot|0" + rest});
    TheAssetSources().missing = {"models/captain/captain_fight", "materials/none"};
  }
  void TearDown() override {
    events.Uninitialize();
    Play::TearDown();
  }
};
}

TEST_F(LoadEvents, AreSharedByAllWhoAskForTheSame) {
  auto* event = events.SendEvent<GameObjectLoadEvent>("Particles/Fire");
  EXPECT_EQ(events.SendEvent<GameObjectLoadEvent>("Particles/Fire"), event);
  EXPECT_EQ(event->RefCount(), 2);
  EXPECT_FALSE(event->SpawnGameObject());
  EXPECT_TRUE(events.IsLoading());
  Frames(2);
  EXPECT_FALSE(events.IsLoading());
  EXPECT_TRUE(event->SpawnGameObject());
  event->Unload();
  EXPECT_TRUE(event->IsLoadComplete());
  event->Unload();
  EXPECT_EQ(events.GetEventStatus<GameObjectLoadEvent>("Particles/Fire"), State::None);
  EXPECT_FALSE(assets.WillLoadAsset("Particles/Fire"));
  EXPECT_EQ(events.GetLoadEvent(event->GetInstanceID()), event);
  EXPECT_THROW(events.GetLoadEvent(99), KeyNotFound);
}

TEST_F(LoadEvents, MayBeReleasedAndSentAgainWhileTheyLoad) {
  auto* event = events.SendEvent<GameObjectLoadEvent>("Particles/Fire");
  event->Unload();
  EXPECT_FALSE(events.IsLoading() || assets.WillLoadAsset("Particles/Fire"));
  event->Load();
  Frames(2);
  EXPECT_FALSE(events.IsLoading());
  EXPECT_TRUE(event->IsLoadComplete());
  event->Unload();
  EXPECT_FALSE(AssetLoadHelper::Instance().IsBundleObjectExistInPool("Particles/Fire"));

  AudioTool::Instance().InitAudio();
  auto* sound = events.SendEvent<AudioLoadEvent>("waves");
  sound->Unload();
  Frames(5);
  EXPECT_EQ(sound->GetLoadEventState(), State::None);
  sound->Load();
  EXPECT_TRUE(Until([&] { return sound->IsLoadComplete(); }));
  EXPECT_FALSE(events.IsLoading());
}

TEST_F(LoadEvents, OfNothingAreNone) {
  EXPECT_FALSE(events.SendEvent<GameObjectLoadEvent>(""));
  EXPECT_FALSE(events.SendEvent<ModelLoadEvent>(0, "fight"));
  EXPECT_FALSE(events.SendEvent<ModelLoadEvent>(1, ""));
  EXPECT_FALSE(events.SendEvent<ParticleLoadEvent>(0));
  EXPECT_TRUE(events.SendEvent<ParticleLoadEvent>(99)->IsLoadFailed());  // no such row
  EXPECT_TRUE(events.SendEvent<MaterialLoadEvent>("Materials/none")->IsLoadFailed());
  EXPECT_TRUE(events.SendEvent<GameObjectInfoLoadEvent>("restobundle/none")->IsLoadFailed());
}

TEST_F(LoadEvents, OfModelsNeedTheirAnimationsToo) {
  auto* captain = events.SendEvent<ModelLoadEvent>(1, "fight");
  auto* parrot = events.SendEvent<ModelLoadEvent>(2, "fight");
  EXPECT_EQ(captain->GetLoadPath(),
            (std::vector<std::string>{"Models/captain/captain_model", "Models/captain/captain_fight"}));
  EXPECT_EQ(parrot->GetLoadPath().back(), "Models/parrot/parrot_anim");
  EXPECT_NE(parrot, events.GetEvent<ModelLoadEvent>(2, "show"));
  Frames(2);
  EXPECT_TRUE(captain->IsLoadFailed());
  EXPECT_FALSE(captain->SpawnModel());
  EXPECT_FALSE(events.IsLoading());
  captain->Unload();
  EXPECT_FALSE(assets.WillLoadAsset("Models/captain/captain_model"));
}

TEST_F(LoadEvents, OfEffectsShareTheTemplateWhereMemoryIsShort) {
  TheDevice().memory = 1000;
  auto* effect = events.SendEvent<ParticleLoadEvent>(5);
  Frames(2);
  const Node* shared = effect->SpawnParticle();
  ASSERT_TRUE(shared);
  EXPECT_EQ(effect->SpawnParticle(), shared);
  TheDevice().memory = 8000;  // what is loaded stays as it is
  effect->UnSpawnParticle(&Copy(*shared));
  EXPECT_TRUE(effect->IsLoadComplete());
  effect->UnSpawnParticle(&Copy(*shared));
  EXPECT_EQ(effect->RefCount(), 0);
  effect->Load();
  Frames(2);
  EXPECT_NE(effect->SpawnParticle(), effect->SpawnParticle());
}

TEST_F(LoadEvents, WaitForTheirTurnWhereThereIsALimit) {
  events.Uninitialize();
  EXPECT_FALSE(events.SendEvent<ParticleLoadEvent>(5));
  events.Initialize(MakeNode("host").Add<Host>(), 1);
  events.BeginCatchLoadEvents();
  auto* first = events.SendEvent<GameObjectLoadEvent>("Particles/a");
  auto* second = events.SendEvent<GameObjectLoadEvent>("Particles/b");
  EXPECT_EQ(*events.GetCatchLoadEvents(), (std::vector<LoadEventBase*>{first, second}));
  events.Tick();
  EXPECT_EQ(second->GetLoadEventState(), State::None);
  Frames(2);
  events.Tick();
  EXPECT_EQ(second->GetLoadEventState(), State::Loading);
}
