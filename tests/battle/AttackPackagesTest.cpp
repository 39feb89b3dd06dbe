// Which of a skill's records shows when.
#include "battle/Casting.h"

namespace {
using Numbers = std::vector<double>;
using Ids = std::vector<int>;

struct AttackPackages : Casting {
  // Builds the package from the current skill and the state of the units, so skill rows and buffs
  // have to be in place before the call.
  std::unique_ptr<AttackPackage> Pack(const msg::SkillExport& used) {
    return AttackPackageFactory::GetAttackPackage(FightType::None, Unit(), Skill(), FightSkillExport(used));
  }
  void GivenThreeHits() {
    // The last hit weighs 2. The expected shares follow from weights 1, 1 and 2, a total of 4.
    GivenSkill({{.ReleaseTime = 0.1}, {.ReleaseTime = 0.2}, {.ReleaseTime = 0.3, .ReleaseWeight = 2}});
  }

  // Collects one number per hit for unit 2, with 0 where a hit changes nothing, so that the list
  // keeps one entry for each release.
  static Numbers Shares(AttackPackage& package, double UnitPropertyDivideChange::* number) {
    Numbers shares;
    for (auto& release : package.allReleasePackages) {
      const auto& changes = release.CheckTarget(Unit(2)).dealPropertyChanges;
      shares.push_back(changes.empty() ? 0 : changes.front().*number);
    }
    return shares;
  }
  static Ids BuffsIn(const FightExports& records) {  // those that go are negative
    Ids ids;
    for (const auto& record : records) {
      if (const auto* buff = record->As<BuffExport>()) {
        ids.push_back(buff->Buff().buffId * (buff->As<OnBuffExport>() ? 1 : -1));
      }
    }
    return ids;
  }
  // The reference points into the package, which must stay alive while it is used. The index
  // starts at 0, whereas release ids start at 1.
  static FightExports& RecordsAt(AttackPackage& package, int release) {
    return package.allReleasePackages.at(release).CheckTarget(Unit(2)).dealExports;
  }
};

TEST_F(AttackPackages, HarmIsSplitByWeightAndTheShieldGoesFirst) {
  struct Case {
    double health, shielded;
    const char* misses;
    Numbers ofHealth, ofShield;
    int breaksIn;
  };
  // In the first case health and shield lose 900 together, split into 225, 225 and 450. The
  // shield's 300 cover the first hit and 75 of the second, which is therefore the one that breaks
  // it. In the second case the shield is used up exactly by the first hit, and no breaking hit is
  // told. With one miss the last hit drops out and the other two share 600 evenly.
  const Case cases[] = {
      {-600, -300, "", {0, -150, -450}, {-225, -75, 0}, 2},
      {-600, -200, "", {0, -200, -400}, {-200, 0, 0}, UnitPropertyChange::Untold},
      {400, 0, "", {100, 100, 200}, {0, 0, 0}, UnitPropertyChange::Untold},
      {-600, 0, "1&0", {-300, -300, 0}, {0, 0, 0}, UnitPropertyChange::Untold},
      {-600, 0, "3&0", {0, 0, 0}, {0, 0, 0}, UnitPropertyChange::Untold},
  };
  GivenThreeHits();
  for (const Case& each : cases) {
    const auto package = Pack(Use({Change(2, hp, each.health, each.misses), Change(2, shield, each.shielded)}));
    EXPECT_EQ(Shares(*package, &UnitPropertyDivideChange::deltaHp), each.ofHealth);
    EXPECT_EQ(Shares(*package, &UnitPropertyDivideChange::deltaSheild), each.ofShield);
    EXPECT_EQ(package->heroPropChange.at(0).sheildBreakReleaseId, each.breaksIn);
  }
}

TEST_F(AttackPackages, TheLastHitIsAlwaysAmongTheMissesAndTooManyAreNone) {
  GivenThreeHits();
  std::set<Ids> drawn;
  // Two misses are the last hit and a random one of the others. Forty draws make it practically
  // certain that both choices appear.
  for (int i = 0; i < 40; ++i) drawn.insert(Pack(Use({Change(2, hp, -60, "2&0")}))->heroPropChange[0].missReleaseId);
  EXPECT_EQ(drawn, (std::set<Ids>{{1, 3}, {2, 3}}));
  EXPECT_TRUE(RecordsAt(*Pack(Use({Change(2, hp, -60, "1&0")})), 2).at(0)->As<MissExport>());

  ExpectError("MissNum Calc Invalid! 4/3");
  // Four misses do not fit into three hits, so the list comes out empty instead of being cut to
  // three.
  EXPECT_EQ(Pack(Use({Change(2, hp, -60, "4&0")}))->heroPropChange[0].missReleaseId, Ids());
}

TEST_F(AttackPackages, BuffsShowWhenTheirRowsSay) {
  // Timer 1 shows a buff with the first hit, 2 at the end of the skill and 3 ahead of it, after
  // the delay given in the arguments. Buff 4 has no row and goes to the hit marked with
  // IsBuffEffect.
  GivenRows(tableBuffViewDao, {{.BuffViewId = 1, .BuffId = 1, .BuffEffectTimer = 1},
                               {.BuffViewId = 2, .BuffId = 2, .BuffEffectTimer = 2},
                               {.BuffViewId = 3, .BuffId = 3, .BuffEffectTimer = 3, .BuffEffectTimerArgs = "0.5"}});
  GivenSkill({{.ReleaseTime = 0.1}, {.ReleaseTime = 0.2, .IsBuffEffect = 1}, {.ReleaseTime = 0.3}});
  const auto package =
      Pack(Use({}, {Comes(1, 11), Comes(2, 12), Comes(3, 13), Comes(4, 14), Goes(4, 14), Goes(5, 15)}));
  EXPECT_EQ(BuffsIn(RecordsAt(*package, 0)), Ids{1});
  // The removal is listed before the arrival, although the server told them the other way round.
  EXPECT_EQ(BuffsIn(RecordsAt(*package, 1)), (Ids{-4, 4}));
  EXPECT_EQ(BuffsIn(RecordsAt(*package, 2)), Ids());
  // Buff 5 has no row either, but it only goes, and so it waits for the end.
  EXPECT_EQ(BuffsIn(package->endSkillExports), (Ids{2, -5}));
  EXPECT_EQ(package->beforeSkillExports.at(0).delayTime, 0.5);
  EXPECT_EQ(BuffsIn(package->beforeSkillExports.at(0).exports), Ids{3});
}

TEST_F(AttackPackages, EachShieldGoesWithTheHitThatBreaksItAndTheRestWithTheDeath) {
  GivenSkill({{.ReleaseTime = 0.1}, {.ReleaseTime = 0.2}, {.ReleaseTime = 0.3}}, {.SelectRuleMuti = 6}, {2, 3});
  // Unit 2 loses 1200 in three hits of 400: the shield of 500 breaks in the second. Unit 3 loses
  // 30 per hit, so its shield of 10 breaks in the first. Buff 801 is removed along with unit 2's
  // death in the last hit.
  const auto package =
      Pack(Use({Change(2, shield, -500), Change(2, hp, -700), Change(3, shield, -10), Change(3, hp, -80)},
               {Goes(801, 1), Goes(802, 2), Goes(802, 3, 3)}, {2}));
  EXPECT_EQ(BuffsIn(RecordsAt(*package, 0)), Ids());
  EXPECT_EQ(BuffsIn(package->allReleasePackages[0].CheckTarget(Unit(3)).dealExports), Ids{-802});
  EXPECT_EQ(BuffsIn(RecordsAt(*package, 1)), Ids{-802});
  EXPECT_EQ(BuffsIn(RecordsAt(*package, 2)), Ids{-801});
  EXPECT_TRUE(package->allReleasePackages[2].CheckTarget(Unit(2)).dealEffects.isDead);
}

TEST_F(AttackPackages, ARuleWithoutAShapeAimsAtWhomTheServerPicked) {
  GivenSkill({{}}, {.SelectRuleMuti = 14}, {2, 3, 4});
  const auto package =
      Pack(Use({Change(1, hp, 5), Change(4, hp, -5), Change(99, hp, -5), Change(2, hp, -5), Change(3, hp, -5)}));
  // The order is that of the server's changes, 4 before 2, and not that of the ids. Unit 99, named
  // among the changes, is passed over.
  EXPECT_EQ(Each(package->preferTargets, &BattleHero::uid), (std::vector<int64_t>{4, 2}));
}

TEST_F(AttackPackages, BuffsReplaceOrSuppressTheShowOfAHit) {
  static constexpr std::string_view flinch[] = {"hit01"};
  static constexpr int spark[] = {9002}, allFoes[] = {6};
  GivenRows(tableBuffViewDao,
            {{.BuffViewId = 1, .BuffId = 1, .ChangeHitParticleId = 9011, .ChangeHitAniName = "hit02"},
             {.BuffViewId = 2, .BuffId = 2, .IsCancelHitView = 1, .CancelHitViewSelectMutiRule = allFoes}});
  GivenSkill({{.HitAnims = flinch, .HitAnimNormalizeTime = 0.5, .HitParticles = spark}});
  // Packs anew on each call, so that buffs put on in between take effect.
  const auto shown = [&] {
    const auto effect = Pack(Use({Change(2, hp, -5)}))->allReleasePackages[0].CheckTarget(Unit(2)).dealEffects;
    return std::tuple(effect.hitAnim, effect.hitAnimNormalizeTime, effect.hitParticleCell.particleId, effect.comboNum);
  };
  EXPECT_EQ(shown(), std::tuple("hit01", 0.5, 9002, 1));
  PutOn(1, 1);
  EXPECT_EQ(shown(), std::tuple("hit02", 0, 9011, 1));
  PutOn(2, 2);
  // Suppressing beats replacing: buff 1 is still on, yet nothing of the hit is shown and it does
  // not count toward the combo.
  EXPECT_EQ(shown(), std::tuple("", 0, 0, 0));
}

TEST_F(AttackPackages, HarmToShieldsGoesToTheOldest) {
  GivenSkill({});
  PutOn(802, 1, "100");
  PutOn(802, 2, "50");
  ShieldValueManager& shields = *Unit(2).shieldValueMgr;
  // The whole 120 is booked on the oldest shield, which falls to -20. With the other 50 that makes
  // 30, while the maximum remains 150.
  shields.OnShieldDelta(-120);
  EXPECT_EQ(std::pair(shields.shieldValue(), shields.shieldMaxValue()), std::pair(30.0, 150.0));
  // The first shield takes its -20 along, so the total rises from 30 to 50.
  TakeOff(802, 1);
  EXPECT_EQ(std::pair(shields.shieldValue(), shields.shieldMaxValue()), std::pair(50.0, 50.0));
}
}
