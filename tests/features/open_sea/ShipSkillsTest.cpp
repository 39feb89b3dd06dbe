/*
 * Plays server messages for skills and buffs at the open sea and looks at what the ships then
 * show. EnemiesAppear puts targets beside the player's ship, Use or a pushed message lets
 * something happen to them, and Advance or Frames lets the effects start or run out. Shells and
 * lightning are counted below World(), hit labels through the scene UI, and buff effects on the
 * ship's own model.
 */
#include <gmock/gmock.h>

#include "engine/looks/LineRenderer.h"
#include "features/open_sea/fights/ActorABuffs.h"
#include "features/open_sea/fights/ActorAskills.h"
#include "features/open_sea/fights/CannonballLife.h"
#include "features/open_sea/fights/LightningEffect.h"
#include "features/open_sea/heads/KraHeads.h"
#include "features/open_sea/KraPlayerData.h"
#include "framework/effects/CommonEffectManager.h"
#include "kit/game/InScene.h"
#include "kit/GivenRows.h"
#include "protocol/kra.h"
#include "render/models/ModelRenderKit.h"
#include "scene/objects/GameKraMonsterManager.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableABuff.h"
#include "tables/TableASkill.h"

// What ships do to each other on the open sea.
namespace {
struct ShipSkillsTest : InScene {
  void SetUp() override {
    InScene::SetUp();
    GivenScene(sea);
    // The model arrives some time after the scene. ABuffShowsOneEffectUntilItEnds goes through
    // modelObj() without a null check, so no test may start before it is there.
    ASSERT_TRUE(Until([] { return Own().modelObj(); }));
  }
  static KraPlayer& Own() { return *GameKraPlayerManager::Instance().PlayerObj; }
  static KraMonster* Enemy(int64_t guid) { return GameKraMonsterManager::Instance().FindObject(guid); }
  // All enemies come in one message, and the wait is for the model of the last, so guids must not
  // be empty. The guid is also the offset in x beside a fixed 12 in z: enemy 3 is about 12.4 away
  // and enemy 6 about 13.4, which makes 3 the nearer one.
  void EnemiesAppear(std::vector<int64_t> guids, int kind = 1400101) {
    msg::SCSceneObjectAppear seen;
    for (const int64_t guid : guids) {
      const msg::SceneKraMonsterObjectDetail detail{.dictId = kind, .actorInfo = msg::ActorInfo{.hp = 100}};
      seen.infos.push_back(
          Told(SceneObjectType::KraMonster, guid, Own().Position() + Vec3{float(guid), 0, 12}, detail));
    }
    Push(seen);
    ASSERT_TRUE(Until([&] { return Enemy(guids.back())->modelObj(); }));
  }
  static Node& World() {  // where effects are that belong to nobody
    auto& effects = CommonEffectManager::Instance();
    return effects.SceneRoot() ? *effects.SceneRoot() : *effects.UIRoot();
  }
  // Looks through the whole subtree, so an effect is counted however deep it hangs.
  template <class T>
  static size_t Count() {
    return World().GetAllBelow<T>().size();
  }
  static size_t Labels() { return SceneUIManager::Instance().FindAllSceneUI("KraShipHit").size(); }
  // The player's own ship is the one that fires. A target need not exist: the uids go into the
  // message as they are.
  void Use(int skill, std::vector<int64_t> targets) {
    msg::SCUseSkill use{.uid = Own().GUID, .skillDictId = skill};
    for (const int64_t uid : targets) use.damageInfos.push_back(msg::ADamageInfo{.uid = uid, .damageValue = 35});
    Push(use);
  }
};

TEST_F(ShipSkillsTest, AnEffectIsNamedByItsPlaceAndItsNumber) {
  using enum ActorAskills::ASkillType;
  // A name needs exactly two parts, or the result is the default effect, as for "5001" and
  // "1,2,3". Within two parts each one falls back alone: "x,5001" keeps its number and "1,x" keeps
  // its place.
  const std::pair<const char*, ActorAskills::Effect> cases[] = {
      {"1,5001", {Local, 5001}}, {"2,5001", {World, 5001}}, {"", {}}, {"5001", {}}, {"1,2,3", {}},
      {"x,5001", {None, 5001}},  {"1,x", {Local, 0}}};
  for (const auto& [text, effect] : cases) EXPECT_EQ(ActorAskills::GetASkillEffect(text), effect) << text;
}

// Three targets make two shells, since nobody in the scene has the guid 999. The clock stands at
// 0.1, 0.7 and 0.95 seconds at the three looks.
TEST_F(ShipSkillsTest, EachTargetGetsAShellWhichGoesOffAMomentAfterItCameDown) {
  GivenRows(tableASkillDao, {{.id = 7, .cannonEffect = 1}});
  EnemiesAppear({3, 6});
  Use(7, {3, 6, 999});
  Advance(0.1);
  EXPECT_EQ(Count<CannonballLife>(), 2u);
  // The target vanishes while its shell is under way. The shell still has to finish and be
  // removed, but only enemy 3 is left to get a label.
  GameKraMonsterManager::Instance().DestroyObj(6);
  Advance(0.6);
  EXPECT_EQ(Count<CannonballLife>(), 2u);  // they are down, and have not gone off yet
  EXPECT_EQ(Labels(), 0u);
  Advance(0.25);
  EXPECT_EQ(Count<CannonballLife>(), 0u);
  EXPECT_EQ(Labels(), 1u);
}

TEST_F(ShipSkillsTest, WhomThePlayerChoseIsShotAtAndNotTheNearest) {
  EnemiesAppear({3, 6});
  Press("SeaAreaPage/changeTargetBtn");
  // Two presses have to end at 6, the farther enemy, so a cannon that picks by distance would fire
  // at 3 and fail.
  Press("SeaAreaPage/changeTargetBtn");
  ASSERT_EQ(KraPlayerData::Instance().attackTarget->GUID, 6);
  Press("SeaAreaPage/cannon");
  Advance(0.1);
  ASSERT_TRUE(server.Last<msg::CSUseSkill>());
  EXPECT_EQ(server.Last<msg::CSUseSkill>()->targetUid, 6);
}

TEST_F(ShipSkillsTest, LightningLeapsFromOneTargetToTheNext) {
  // With showDamage set the labels are there after 0.1 seconds, while the cannonballs above bring
  // theirs only when they go off.
  GivenRows(tableASkillDao, {{.id = 7, .cannonEffect = 2, .showDamage = 1}});
  EnemiesAppear({3, 6});
  Use(7, {3, 6});
  Advance(0.1);
  EXPECT_EQ(Count<LightningEffect>(), 2u);
  EXPECT_EQ(Labels(), 2u);
}

TEST_F(ShipSkillsTest, ABuffShowsOneEffectUntilItEnds) {
  GivenRows(tableABuffDao, {{.id = 5, .effectId = 5164}});
  const auto shown = [] {
    size_t count = 0;
    for (Node* child : Own().modelObj()->Children()) count += child->Name() == "Effect Holder";
    return count;
  };
  Advance(0.1);
  // The model may already carry holders of its own, so only the difference counts.
  const size_t before = shown();
  // The 1 names this one buff on the ship and the 5 its table row. Adding the same 1 twice must
  // leave a single effect, and removal goes by the 1 as well.
  const auto add = [&] { Push(msg::SCBuffUpdate{.uid = Own().GUID, .addBuffInfos = {msg::ABuffInfo{1, 5}}}); };
  add();
  add();
  Advance(0.1);
  EXPECT_EQ(shown(), before + 1);
  Push(msg::SCBuffUpdate{.uid = Own().GUID, .removeBuffIds = {1}});
  Advance(0.1);
  EXPECT_EQ(shown(), before);
}

TEST_F(ShipSkillsTest, WhatABuffDoesToShipsFloatsUpOverThem) {
  EnemiesAppear({3});
  const auto effect = [](int64_t uid, float value, bool isHarmful) {
    return msg::ABuffInfo{.damageInfos = {msg::ADamageInfo{.uid = uid, .damageValue = value, .isHarmful = isHarmful}}};
  };
  // One message can carry numbers for several ships. The sign comes from isHarmful and not from
  // the value, which is positive both times.
  Push(msg::SCBuffUpdate{.uid = Own().GUID, .effectBuffInfos = {effect(Own().GUID, 12, false), effect(3, 7.5f, true)}});
  Frames(2);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"+12", "-7.5"}));
}

TEST_F(ShipSkillsTest, AnEnemyWhoFiresAtThePlayerIsPointedOut) {
  EnemiesAppear({3, 6});
  Push(msg::SCUseSkill{.uid = 6, .damageInfos = {msg::ADamageInfo{.uid = Own().GUID}}});
  Frames(2);
  const auto isPointedOut = [](int64_t enemy) {
    const SceneUI* head = SceneUIManager::Instance().FindSceneUI(Enemy(enemy)->Root(), "KraMonsterHead");
    // A missing head counts as not pointed out, so enemy 3 passes with or without one.
    return head && head->node.FindDeep("atkHint")->ActiveInTree();
  };
  EXPECT_TRUE(isPointedOut(6) && !isPointedOut(3));
}

TEST_F(ShipSkillsTest, ASeaMonsterWearsItsMaterialAsLongAsItIsSeen) {
  constexpr int boneComb = 1400103;
  EnemiesAppear({3}, boneComb);
  auto& kit = *Enemy(3)->GetModelRenderKit();
  Advance(1);
  const Color tint = kit.allRenderes->front()->SharedMaterial()->Color("_Color");
  // Plain white has a red of 1 and would fail the upper bound, so this notices a tint that was
  // lost during the second before.
  EXPECT_TRUE(tint.r > 0.5f && tint.r < 0.95f) << tint.r << " " << tint.a;
}

TEST_F(ShipSkillsTest, AnAnnouncedAttackOnlyWarns) {
  GivenRows(tableASkillDao, {{.id = 7, .cannonEffect = 1, .warningEffect = 5165}});
  const size_t before = World().Children().size();
  msg::SCUseSkill use{.uid = Own().GUID, .skillDictId = 7, .delayTime = 1500};
  // Two scopes and no damageInfos: one warning is expected for each scope, and nobody is hit.
  for (int i = 0; i < 2; ++i) use.scopeInfos.push_back(msg::AScopeInfo{.centerPos = msg::FPoint3{1000}, .radius = 4});
  Push(use);
  // delayTime counts milliseconds and Advance seconds. At 1.3 the warnings still stand, and at 1.7
  // the 1500 are over and they must be gone.
  Advance(1.3);
  EXPECT_EQ(World().Children().size(), before + 2);
  Advance(0.4);
  EXPECT_EQ(World().Children().size(), before);
}
}
