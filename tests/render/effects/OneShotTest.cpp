/*
 * Checks effects that are fired on a node, from a prefab or by path, and particles that rise from
 * a model's skin. A prefab's objects come from a pool in the GameObjectPoolManager, and the tests
 * follow how long a shot stays and when the pool or the loaded asset is given up. The last tests
 * look at the surface particles start on and at a render queue set through a shared material.
 */
#include "assets/pools/GameObjectPoolManager.h"
#include "engine/looks/Particles.h"
#include "engine/looks/Sheet.h"
#include "render/effects/OneShotObject.h"
#include "render/effects/OneShotObjectByPath.h"
#include "render/models/Modelled.h"

namespace {
using Status = OneShotObjectByPath::EffectResLoadStatus;

struct OneShotTest : Modelled {
  // The template stands off the origin on purpose, so that a shot placed at zero shows that the
  // position was reset.
  OneShotTest() { GivenFile("Particles/smoke.template", "smoke pos=(1,2,3) +Particles"); }
  static bool HasPool(const Template& effect) {
    // Pools are found by the serial of the template's root node.
    return GameObjectPoolManager::Instance().IsContainsAsset(effect.Root().Serial());
  }
  Node& button = MakeNode("button");
};

TEST_F(OneShotTest, EachShotHasItsOwnTimeAndOneWithoutStays) {
  auto& shot = button.Add<OneShotObject>();
  shot.prefab = FindAsset<Template>("Particles/smoke");
  shot.Fire(2);
  const Node* first = shot.Shown();
  EXPECT_EQ(first->LocalPosition(), Vec3::zero);
  Ticks(4);
  // The second shot shows the same object again. Eleven ticks after the first Fire it is still
  // there, as only seven have passed since the second: the older time does not cut the newer shot
  // short.
  shot.Fire(2);
  Ticks(7);
  EXPECT_THAT(button.Children(), testing::ElementsAre(first));
  Ticks(2);
  EXPECT_TRUE(button.Children().empty());

  shot.Fire(1);
  // Without a time the shot stays, and the one second of the shot before it no longer counts.
  shot.Fire();
  Ticks(9);
  EXPECT_TRUE(shot.Shown());
}

TEST_F(OneShotTest, APoolGoesWithTheLastWhoFiredItsEffect) {
  const auto smoke = FindAsset<Template>("Particles/smoke"), spark = FindAsset<Template>("Particles/spark");
  auto& shot = button.Add<OneShotObject>();
  shot.Fire(smoke);
  // No one else has fired smoke, so its pool goes as soon as this owner turns to spark.
  shot.Fire(spark);
  EXPECT_TRUE(!HasPool(*smoke) && HasPool(*spark));
  button.SetActive(false);
  Ticks(1);
  EXPECT_TRUE(!HasPool(*spark) && button.Children().empty());
  // The button is still inactive here, and destroying it leaves no pool behind, without waiting
  // for a tick.
  shot.Fire(smoke);
  DestroyNow(&button);
  EXPECT_FALSE(HasPool(*smoke));
}

TEST_F(OneShotTest, AnEffectByPathIsLoadedOnceAlsoWhileHiddenAndGivenBackForTheNext) {
  auto& shot = button.Add<OneShotObjectByPath>();
  shot.Fire("smoke");
  button.SetActive(false);
  shot.Fire("smoke");
  // The load goes on while the node is hidden, and the second Fire of the same path does not
  // disturb it.
  ASSERT_TRUE(Until([&] { return shot.LoadStatus() == Status::Loaded; }));
  shot.Fire("spark");
  Ticks(3);
  EXPECT_THAT(button.Children(), testing::ElementsAre(shot.Shown()));
  // A "trail" marks the spark. The smoke has been given back although it was loaded first.
  EXPECT_TRUE(shot.Shown()->Find("trail") && !IsHeld("Particles/smoke"));
  shot.Clear();
  EXPECT_FALSE(IsHeld("Particles/spark"));
}

TEST_F(OneShotTest, AMissingEffectIsAnErrorAndAnOwnerThatGoesWhileLoadingHoldsNothing) {
  TheAssetSources().missing.insert("particles/nothing");
  auto& shot = button.Add<OneShotObjectByPath>();
  // Must stand before Fire: the missing effect is reported within that call, and the status is
  // read without a tick between.
  ExpectError("技能button特效加载失败:Particles/nothing");
  shot.Fire("nothing");
  EXPECT_EQ(shot.LoadStatus(), Status::Error);
  shot.Fire("smoke");
  // The owner goes while its load is under way; after three ticks the asset must not be left held.
  DestroyNow(&button);
  Ticks(3);
  EXPECT_FALSE(IsHeld("Particles/smoke"));
}

TEST_F(OneShotTest, ParticlesRiseFromTheLargestOrTheNamedSkinWhileTheyAreShown) {
  auto& kit = MakeModel();
  Node& aura =
      Written(R"(aura active=false +WrapSkinParticleSystem ps=[none, @a])"
              R"( +WrapSkinParticleSystemEx info=[{skinName="hat", ps=[@b, none, @c]}, {skinName="tail", ps=[@c]}]
  a +Particles
  b +Particles
  c +Particles)");
  const auto surfaces = [&] {
    std::vector<SkinnedRenderer*> all;
    for (const auto* particles : aura.GetAllBelow<Particles>(true)) all.push_back(particles->Surface());
    return all;
  };
  // Hung on the model while still inactive, so that the skins can be found above it once it is
  // switched on.
  aura.SetParent(kit.GetBoneByName("root"));
  aura.SetActive(true);
  // The particles a take the body, as the largest skin, and b the hat they are named under. The
  // particles c stand under hat and then under tail, and end with no surface. The empty entries of
  // the lists are passed over.
  EXPECT_THAT(surfaces(), testing::ElementsAre(kit.GetRenderer("body"), kit.GetRenderer("hat"), nullptr));
  aura.SetActive(false);
  EXPECT_THAT(surfaces(), testing::Each(nullptr));
}

TEST_F(OneShotTest, ParticlesOfASkinBeginOnIt) {
  auto& skin = *Written("skin pos=(5,0,0) +SkinnedRenderer").Get<SkinnedRenderer>();
  skin.SetMesh(std::make_shared<Mesh>());
  skin.Mesh()->SetCorners({{0, 2, 0}});
  auto& cloud = *Written("cloud pos=(0,0,9) +Particles burst=3 facing=Front size=(0.1,0.1)").Get<Particles>();
  cloud.SetSurface(skin);
  Ticks(1);
  Sheet sheet;
  cloud.Fill(sheet);
  // Without this an empty sheet would pass, as the loop would have nothing to check.
  ASSERT_FALSE(sheet.corners.empty());
  // The mesh has one corner at (0,2,0) and the skin stands at x = 5, hence (5,2,0); the cloud's
  // own place at z = 9 must not count. A quad of side 0.1 reaches about 0.071 from its middle,
  // which is within 0.1.
  for (const auto& corner : sheet.corners) EXPECT_LT(Distance(corner.at, {5, 2, 0}), 0.1);
}

TEST_F(OneShotTest, AnEffectsQueueHoldsForAllThatShareItsMaterial) {
  const auto ice = FindAsset<Material>("Materials/ice");
  Written(R"(glow +SkinnedRenderer materials=[asset"Materials/ice"] +RenderQueueKit renderQ=3100)");
  // The asset fetched before the kit was made is the same object, so the queue shows on it.
  EXPECT_EQ(ice->Queue(), 3100);
}
}
