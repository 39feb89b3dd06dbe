#include "assets/AssetLoadHelper.h"
#include "framework/events/EventManager.h"
#include "framework/events/Lifelong.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"
#include "platform/Events.h"

namespace {
constexpr const char* effect = "Particles/Fx";

struct Pools : Play {
  GameObjectPoolManager& pools = GameObjectPoolManager::Instance();
  AssetLoadHelper& helper = AssetLoadHelper::Instance();
  AssetManager& assets = AssetManager::Instance();
  Node* prefab = nullptr;
  std::string told;

  void SetUp() override {
    GivenAssets();
    prefab = &MakeNode("Fx");
  }
  void Load(const std::string& path = effect) {
    CoroutineManager::Instance().Run(helper.LoadBundleObjectAsync(
        path, [this] { told += "begin "; }, [this] { told += "done "; }, AssetType::Template,
        [this] { told += "failed "; }));
  }
};
}

TEST_F(Pools, HandOutCopiesAndTakeThemBack) {
  const PoolId id = pools.New(*prefab, 2);
  Node* first = pools.Spawn(*prefab);
  EXPECT_EQ(first->Name(), fmt::format("Fx_{}", id));
  EXPECT_TRUE(first->Active());
  pools.Spawn(id);
  Node* third = pools.Spawn(*first);  // by a copy
  EXPECT_EQ(pools.TryGetPoolId(third), id);
  pools.Unspawn(first);
  EXPECT_FALSE(first->ActiveInTree());
  pools.Unspawn(first);
  EXPECT_EQ(pools.Spawn(id), first);
  EXPECT_NE(pools.Spawn(id), first);
}

TEST_F(Pools, SurviveTheEndOfWhatTheirCopiesHungUnder) {
  const PoolId id = pools.New(*prefab);
  Node& page = MakeNode("page");
  Node* copy = pools.Spawn(id);
  copy->SetParent(&page);
  const Handle<Node> lost = copy;
  pools.Unspawn(copy, 0.5f);
  Destroy(&page);
  Advance(1);
  EXPECT_FALSE(lost);
  EXPECT_TRUE(pools.Spawn(id));
  DestroyNow(prefab);
  EXPECT_FALSE(pools.Spawn(id));
  pools.ClearAll();
  EXPECT_FALSE(pools.IsContainsAsset(id));
}

TEST_F(Pools, EndWithTheirLastRegistration) {
  const PoolId id = pools.New(*prefab);
  pools.RegistPrefab(prefab, 3);
  const Handle<Node> used = pools.Spawn(id);
  pools.UnregistPrefab(prefab);
  EXPECT_TRUE(pools.IsContainsAsset(id));
  pools.UnregistPrefab(prefab);
  Frames(1);
  EXPECT_FALSE(pools.IsContainsAsset(id) || used);
  Node* stranger = pools.Spawn(*prefab);  // no pool: a plain copy
  const Handle<Node> plain = stranger;
  pools.Unspawn(stranger);
  Frames(1);
  EXPECT_FALSE(plain);
}

TEST_F(Pools, KeepFewIdleCopiesWhenMemoryIsShort) {
  const PoolId id = pools.New(*prefab, 10);
  Lifelong::EndOthers();  // as on each way back to the login
  EventManager::TriggerEvent(CommonEvent::PLATFORM_LOW_MEMORY_WARNING);
  EXPECT_EQ(pools.TrimAll(-3), 4);
  EXPECT_TRUE(pools.IsContainsAsset(id));
}

TEST_F(Pools, LoadedTemplatesComeAsCopiesAndTheRestAsItIs) {
  Load();
  EXPECT_EQ(told, "begin ");
  Frames(1);
  EXPECT_EQ(told, "begin done ");
  Node* copy = helper.SpawnBundleObject(effect);
  ASSERT_TRUE(copy);
  helper.UnspawnBundleObject(copy);
  EXPECT_EQ(helper.SpawnBundleObject("particles/fx"), copy);

  Load();  // is there: within the call
  EXPECT_EQ(told, "begin done begin done ");
  helper.UnloadBundleObject(effect);
  EXPECT_TRUE(helper.IsBundleObjectExistInPool(effect));
  helper.UnloadBundleObject(effect);
  EXPECT_FALSE(helper.IsBundleObjectExistInPool(effect) || assets.WillLoadAsset(effect));
  Load("restobundle/pages/Unknown");
  EXPECT_TRUE(told.ends_with("begin failed "));
}

TEST_F(Pools, OfLoadsThatAreGivenBackOnTheirWayAreRegisteredForTheOthersAlone) {
  for (int i = 0; i < 3; ++i) Load();
  helper.UnloadBundleObject(effect, AssetType::Template, 2);
  Frames(1);
  EXPECT_TRUE(helper.IsBundleObjectExistInPool(effect));
  helper.UnloadBundleObject(effect);
  EXPECT_FALSE(helper.IsBundleObjectExistInPool(effect) || assets.WillLoadAsset(effect));
}
