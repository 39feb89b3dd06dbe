/*
 * Checks how the results in a fight message become a tree, in which whatever a buff caused hangs
 * under that buff. Two tests write a message by hand and compare the tree as text, made by Shown.
 * The last one lets whole fights be played and walks the same trees to add up the damage, so a
 * result that is lost or counted twice would show as a wrong health.
 */
#include "base/Text.h"
#include "battle/exports/FightSkillExport.h"
#include "kit/Play.h"
#include "local_servers/fights/Fights.h"

namespace {
struct Exports : Play {
  static constexpr int buff = FightExport::ByBuff;
  // The uid is ten times the id, so the source 5 with uid 50 below means Applied(5).
  static msg::FightHeroBuff Applied(int id) { return {.buffUid = id * 10, .buffId = id}; }

  // A buff is written as + or - with its id, and what hangs under it follows in brackets through a
  // call of Shown itself. Empty brackets mean that it caused nothing.
  static std::string Shown(const FightExports& records) {
    std::string shown;
    for (const auto& record : records) {
      if (const auto* change = record->As<PropertyExport>()) shown += fmt::format("p{} ", change->propId);
      if (record->As<PosChangeExport>()) shown += "move ";
      if (record->As<SummonExport>()) shown += "summon ";
      if (record->As<TransfigureExport>()) shown += "form ";
      if (const auto* each = record->As<BuffExport>()) {
        shown += fmt::format("{}{}[{}] ", each->As<OnBuffExport>() ? '+' : '-', each->Buff().buffId,
                             Shown(each->relateExports));
      }
    }
    return shown;
  }
};
}

// A source needs both its id and its uid to match: p1 names 5 and 50 and hangs under buff 5, while
// p2 names uid 51, which no buff here has, and stays on top. The change of form stays on top as
// well, although its source matches. Buff 7 is going, yet the move still hangs under it.
TEST_F(Exports, WhatABuffCausesHangsUnderIt) {
  const msg::SkillCellExport cell{
      .propertyExports = {msg::FightPropertyExport{.propId = 1, .sourceType = buff, .sourceId = 5, .sourceUid = 50},
                          msg::FightPropertyExport{.propId = 2, .sourceType = buff, .sourceId = 5, .sourceUid = 51}},
      .buffExports = {msg::FightBuffExport{.offBuff = {Applied(7)}},
                      msg::FightBuffExport{
                          .onBuff = {Applied(6)}, .external = "12", .sourceType = buff, .sourceId = 5, .sourceUid = 50},
                      msg::FightBuffExport{.onBuff = {Applied(5)}}},
      .posChangeExports = {msg::FightPosChangeExport{.sourceType = buff, .sourceId = 7, .sourceUid = 70}},
      .transfigureExports = {msg::FightTransfigureExport{.sourceType = buff, .sourceId = 5, .sourceUid = 50}},
      .summonExports = {msg::FightSummonExport{}}};
  const FightSkillExport used(msg::SkillExport{.cellExports = {cell}});
  EXPECT_EQ(Shown(used.allExports), "p2 summon +5[p1 +6[] ] -7[move ] form ");
  EXPECT_EQ(used.allExports[2]->As<OnBuffExport>()->buffArgs->GetRandomDict(), 12);
  // ExportsOf alone keeps the records flat, in the order of the kinds in the message; the tree is
  // made by FightSkillExport.
  EXPECT_EQ(Shown(ExportsOf(cell)), "p1 p2 -7[] +6[] +5[] form move summon ");
}

// If each were hung under the other, neither would be left on top and both would be lost. So one
// of the two links is dropped: buff 2 stays on top and carries buff 1.
TEST_F(Exports, BuffsThatCauseEachOtherAreStillShown) {
  const FightSkillExport used(msg::SkillExport{
      .cellExports = {msg::SkillCellExport{
          .buffExports = {
              msg::FightBuffExport{.onBuff = {Applied(1)}, .sourceType = buff, .sourceId = 2, .sourceUid = 20},
              msg::FightBuffExport{.onBuff = {Applied(2)}, .sourceType = buff, .sourceId = 1, .sourceUid = 10}}}}});
  EXPECT_EQ(Shown(used.allExports), "+2[+1[] ] ");
}

TEST_F(Exports, OfTheRefereeAddUpToItsOwnNumbers) {
  for (uint32_t seed = 1; seed <= 12; ++seed) {
    sample::Side crew{.waves = {{}}};
    // Steps of 5 around 12 styles do not meet again within five heroes: seed 1 takes 1, 6, 11, 4
    // and 9.
    for (uint32_t i = 0; i < 5; ++i) crew.waves[0].push_back({sample::styles[(seed + i * 5) % 12].heroId});
    sample::Referee referee(crew, sample::Band(sample::Brigand, 35, 2), seed);
    referee.FightToTheEnd();
    std::map<int64_t, double> lost;
    // The lambda takes itself as its first parameter so that it can go down into what hangs under
    // each buff. Damage has a negative delta, so subtracting it raises the loss, and healing
    // lowers it.
    const auto count = [&](this const auto& self, const FightExports& records) -> void {
      for (const auto& record : records) {
        const auto* change = record->As<PropertyExport>();
        if (change && change->propId == msg::HeroPropEnum::hp) lost[change->target.uid] -= change->deltaValue;
        if (const auto* each = record->As<BuffExport>()) self(each->relateExports);
      }
    };
    for (const auto& record : referee.Records()) {
      if (record->scNextRoundExport) count(ExportsOf(*record->scNextRoundExport->roundExport));
      const auto used = record->scNextActionReady   ? record->scNextActionReady->skillExport
                        : record->scFightUnitAction ? record->scFightUnitAction->skillExport
                                                    : nullptr;
      // A record without a skill leaves used null and is passed over.
      if (used) count(FightSkillExport(*used).allExports);
    }
    // A unit that was not hit gets a loss of 0 from the map. The comparison has no tolerance, and
    // the seed in the message tells which fight went wrong.
    for (const auto& unit : referee.Units()) EXPECT_EQ(unit.hero.maxHp - lost[unit.hero.uid], unit.hero.hp) << seed;
    // A fight that reached the limit would have been cut short instead of decided.
    EXPECT_LT(referee.Round(), sample::Referee::maxRounds);
  }
}
