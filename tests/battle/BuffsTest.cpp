// Buffs as they come, last and go.
#include "battle/buffs/OverlayBattleBuff.h"
#include "battle/Casting.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/states/ResultState.h"
#include "battle/units/BattleHeroFollower.h"
#include "render/models/looks/ModelTransparentKit.h"

namespace {
using Ids = std::vector<int>;

// Tests put buffs on a unit and take them off, then judge them by what can be seen on the field:
// the effects still playing, the pose, the model, its material and how solid it is.
struct BattleBuffs : Casting {
  static constexpr int id = 7;
  // Both ids of the row are overwritten with 7, so a test names just the columns it is about. The
  // row is in its table before GivenSkill sets up the units; the skill gets no releases, as it is
  // needed here just for the field around it.
  void GivenBuff(TableBuffView row) {
    row.BuffViewId = row.BuffId = id;
    GivenRows(tableBuffViewDao, {row});
    GivenSkill({});
  }
  // Particle objects that are found but no longer valid are dropped, so an effect that has run out
  // does not count as playing.
  static std::vector<ParticleObj*> Playing() {
    auto cells = FindAll<ParticleObj>();
    std::erase_if(cells, std::not_fn(&ParticleObj::IsValid));
    return cells;
  }
  static Ids Effects() {
    Ids ids;
    for (const ParticleObj* cell : Playing()) ids.push_back(cell->ParticleId());
    return ids;
  }
  // Goes from 1 for a unit in plain sight down to 0 for a hidden one.
  static float Solidity() { return Unit(2).GetModelRenderKit()->GetModelInVisibleKit()->GetTransparentValue(); }
};

// The moments in order: 9021 (0) stays as long as the buff, 9004 (1) is over two seconds after the
// coming, 9025 (2) plays at the going and 9002 (3) when the buff takes effect. The fifth effect,
// 9001, has no moment beside it and is not seen. The coming takes 1.4 seconds, although the row
// prefers 0.5.
TEST_F(BattleBuffs, EffectsPlayAtTheirMomentsAndTheLongestIsWaitedFor) {
  static constexpr int effects[] = {9021, 9004, 9025, 9002, 9001}, when[] = {0, 1, 2, 3}, where[] = {1, 1, 1, 1};
  static constexpr std::string_view bones[] = {"roota"};
  GivenBuff({.PreferViewDuration = 0.5,
             .BuffParticle = effects,
             .BuffParticleType = when,
             .ParticleType = where,
             .BuffParticleBoneName = bones});
  EXPECT_FLOAT_EQ(PutOn(id, 1), 1.4);
  Advance(2);
  ASSERT_EQ(Effects(), Ids{9021});
  EXPECT_FLOAT_EQ(Playing()[0]->node.LocalPosition().y, 1.8);
  // The list holds 404, which was not put on, and 1 twice, yet 9002 may play just once.
  Unit(2).buffMgr->BuffEffect(std::vector<int64_t>{404, 1, 1});
  EXPECT_EQ(std::ranges::count(Effects(), 9002), 1);
  // Gives 9002 time to run out, or it could still stand beside 9025 in the list below.
  Advance(1);
  EXPECT_FLOAT_EQ(TakeOff(id, 1), 0.9f);
  EXPECT_EQ(Effects(), Ids{9025});
  EXPECT_EQ(BuffsOf(), Ids());
}

// Uid 2 comes twice but counts once, so four comings make three stacks. Going back down, two
// stacks show 9023 and one shows 9021, which is the effect at the index of the number less one.
// Taking off the unknown 404 changes nothing, and the last stack takes the buff with it.
TEST_F(BattleBuffs, StacksMeetInOneBuffWhichShowsTheirNumber) {
  static constexpr int byStacks[] = {9021, 9023};
  GivenBuff({.IsGroup = 1, .GroupBuffParticleId = byStacks, .GroupBuffParticleType = 1});
  for (const int uid : {1, 2, 2, 3}) PutOn(id, uid);
  ASSERT_EQ(BuffsOf(), Ids{id});
  // The cast to a reference throws if the buff is of another class, which fails the test as well.
  EXPECT_EQ(dynamic_cast<OverlayBattleBuff&>(*Unit(2).buffMgr->GetAllBuffs()[0]).overlayNum(), 3);
  for (const auto& [uid, shown] : {std::pair{1, Ids{9023}}, {3, {9021}}, {404, {9021}}, {2, {}}}) {
    TakeOff(id, uid);
    EXPECT_EQ(Effects(), shown) << uid;
  }
  EXPECT_EQ(BuffsOf(), Ids());
}

TEST_F(BattleBuffs, AnUnknownOneAndAnImmediateOneShowNothingButCount) {
  static constexpr int effects[] = {9021}, when[] = {0}, where[] = {1};
  GivenBuff({.IsIgonreWhenImmediately = 1, .BuffParticle = effects, .BuffParticleType = when, .ParticleType = where});
  const auto wound = std::make_shared<PropertyExport>();
  // Both records below share this one wound, so it is dealt twice: 1000 - 100 - 100 = 800. Buff
  // 404 has no row, but what hangs under it must still be carried out.
  wound->target = {2, FightCampEnum::Right}, wound->propId = hp, wound->deltaValue = -100;
  for (const int buffId : {id, 404}) {
    OnBuffExport record;
    record.target = wound->target, record.onBuff = {buffId, buffId}, record.isBuffImmediate = true;
    record.AddRelateExport(wound);
    Unit(2).buffMgr->MountBuff(record);
  }
  EXPECT_EQ(Unit(2).hp, 800);
  EXPECT_EQ(Effects(), Ids());
  TakeOff(404, 404);
  EXPECT_EQ(BuffsOf(), Ids{id});
}

// The rows are given directly because GivenBuff would take just one and set its id to 7. Row 1
// names the silenced slot itself and row 2 names none. Both get the same arguments, in which one
// entry is not a number.
TEST_F(BattleBuffs, WhatTheyDoToSkillsAddsUpAndIsUndone) {
  static constexpr int plainSlot[] = {0};
  GivenRows(
      tableBuffViewDao,
      {{.BuffViewId = 1, .BuffId = 1, .IsSlience = 1, .SlienceSkillClass = plainSlot, .SlienceSkillIndex = plainSlot},
       {.BuffViewId = 2, .BuffId = 2, .IsSlience = 2},
       {.BuffViewId = 3, .BuffId = 3, .IsDizzy = 1, .IsChaos = 1, .IsCostActionPointPercent = 1}});
  GivenSkill({});
  for (const int silence : {1, 2}) {
    // Goes on unit 1, the one that knows a skill.
    PutOn(silence, 1, "101,abc,0,5", 1);
    EXPECT_TRUE(Unit().IsSkillSlience(SkillClassType::DefaultSkill, 0));
    TakeOff(silence, 1, 1);
    EXPECT_FALSE(Unit().IsSkillSlience(SkillClassType::DefaultSkill, 0));
  }
  const auto state = [] {
    return std::tuple(Unit(2).additionCostActionPoint, Unit(2).m_costActionPointPercent, Ctrl(2).isDizzy());
  };
  // The argument is the amount: 1 and 2 add up to 3 in both cost fields. Taking off uid 1 must
  // subtract its own 1 and leave 2, and the unit stays dizzy until the second buff has gone too.
  PutOn(3, 1, "1");
  PutOn(3, 2, "2");
  EXPECT_EQ(state(), std::tuple(3, 3, true));
  TakeOff(3, 1);
  EXPECT_EQ(state(), std::tuple(2, 2, true));
  TakeOff(3, 2);
  EXPECT_EQ(state(), std::tuple(0, 0, false));
}

TEST_F(BattleBuffs, APoseFollowsTheAnimationOfItsComingAndIsHeldUntilItGoes) {
  GivenBuff({.BuffOnAniName = "attack02", .BuffLastAniName = "hit", .BuffLastAniConfigure = "1,1,0.5"});
  EXPECT_FLOAT_EQ(PutOn(id, 1), 1.2);
  Advance(1);
  EXPECT_EQ(Plays(2), "attack02");
  Advance(2);
  // The ordinary hit has another name than the held pose, so the next check can tell whether it
  // broke through.
  Unit(2).PlayHit("hit01", 0);
  EXPECT_EQ(Plays(2), "hit");
  EXPECT_TRUE(Unit(2).buffMgr->IsBuffAnimPausing());
  TakeOff(id, 1);
  EXPECT_EQ(Plays(2), "Idle");
  // The held pose pauses the animator, so the going has to give it its normal speed back, not just
  // the Idle animation.
  EXPECT_EQ(Unit(2).GetAnimator()->Speed(), 1);
}

TEST_F(BattleBuffs, AUnitGoesUndergroundAndComesBack) {
  GivenBuff({.BuffOffViewInfo = "underground"});
  EXPECT_NEAR(PutOn(id, 1), 0.714, 0.001);
  // Still inside the 0.714 seconds of the coming, when the unit must not have faded yet.
  Advance(0.6);
  EXPECT_EQ(Solidity(), 1);
  Advance(3);
  EXPECT_EQ(Solidity(), 0);
  TakeOff(id, 1);
  Advance(3);
  EXPECT_EQ(Solidity(), 1);
  EXPECT_NEAR(PlaceOf(2).y, 0, 0.01);
}

// The buff stays on to the end, so it is the victory alone that brings the unit back into sight.
// The check before it makes sure that there was something to undo.
TEST_F(BattleBuffs, AWinnerIsSeenWhateverHidIt) {
  GivenBuff({.BuffOffViewInfo = "underground"});
  PutOn(id, 1);
  Advance(3);
  ASSERT_EQ(Solidity(), 0);
  ResultState::StandForVictory(Unit(2));
  Advance(0.1);
  EXPECT_EQ(Solidity(), 1);
}

TEST_F(BattleBuffs, ALookWaitsForTheMaterialThatItNames) {
  static constexpr std::string_view looks[] = {"frozen"};
  GivenBuff({.MaterialTransInfo = looks});
  auto skins = Unit(2).GetModelRenderKit()->Renderers();
  const SkinnedRenderer* skin = skins.front();
  // Noted before the buff comes, since afterwards the renderer holds the other material.
  const auto own = skin->SharedMaterial();
  PutOn(id, 1);
  Advance(0.5);
  EXPECT_EQ(skin->SharedMaterial(), FindAsset<Material>("Materials/frozen"));
  TakeOff(id, 1);
  Advance(0.5);
  EXPECT_EQ(skin->SharedMaterial(), own);
}

// At the second coming the unit already wears 112001. If that were noted as its own model, taking
// the buff off would give back 112001 instead of the sailor.
TEST_F(BattleBuffs, AUnitThatIsTransformedAgainStillGetsItsOwnModelBack) {
  GivenBuff({.IsTransfigure = 1, .TransferTargetModelId = 112001});
  Unit(2).sailorActor->LoadModelCell(112001);
  PutOn(id, 1);
  PutOn(id, 1);
  EXPECT_EQ(Unit(2).CurModelCell()->modelId, 112001);
  TakeOff(id, 1);
  EXPECT_EQ(Unit(2).CurModelCell()->modelId, sailor);
}

// The two uids are stacks of one buff, yet each brings a follower, and none may stay behind when
// the last stack goes.
TEST_F(BattleBuffs, EveryStacksFollowerLeavesWithIt) {
  GivenRows(tableBuffViewSummonDao, {{.id = 1, .modelId = 112001, .modelScale = 1}});
  GivenBuff({.IsGroup = 1, .BuffSummonId = 1});
  for (const int uid : {1, 2}) PutOn(id, uid);
  Advance(0.5);
  EXPECT_EQ(Unit(2).curFollowers.size(), 2u);
  for (const int uid : {1, 2}) TakeOff(id, uid);
  EXPECT_EQ(Unit(2).curFollowers.size(), 0u);
}

// The record sets no target, so the row comes from the global table. The offset "1,0,2" is seen as
// -1, 0, 2 from the centre of the right camp: x is mirrored on that side. TakeOff gets uid 0 for
// the same reason, which it counts to the right camp.
TEST_F(BattleBuffs, OneThatNamesNoUnitLiesOverACamp) {
  static constexpr int effects[] = {9021, 9004, 9023}, when[] = {0, 1}, where[] = {2, 3};
  static constexpr std::string_view offsets[] = {"1,0,2"};
  GivenRows(tableBuffViewGlobalDao, {{.id = id,
                                      .buffViewId = id,
                                      .PreferViewDuration = 0.8f,
                                      .BuffParticle = effects,
                                      .BuffParticleType = when,
                                      .BuffParticleMountType = where,
                                      .BuffParticleOffset = offsets}});
  GivenSkill({});
  const auto record = std::make_shared<OnBuffExport>();
  record->sourceId = 1, record->onBuff = {id, 1};
  EXPECT_FLOAT_EQ(BattleExportUtility::CalcExport(record).preferViewTime, 1.4);
  Advance(2);
  ASSERT_EQ(Effects(), Ids{9021});
  EXPECT_EQ(Playing()[0]->node.LocalPosition(),
            ViewPositionCalc::GetCampCenterPosition(FightCampEnum::Right) + (Vec3{-1, 0, 2}));
  TakeOff(id, 1, 0);
  EXPECT_EQ(Effects(), Ids());
}
}
