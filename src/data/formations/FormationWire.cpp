/*
 * Carries formations into messages and back. Reading goes through the formation's own setters;
 * writing gathers the filled slots in line-up order, and the options decide which assistants and
 * extra fields go along.
 */
#include "data/formations/FormationWire.h"

#include "data/player/PlayerRoleData.h"
#include "queries/TableFormationInfoBlo.h"

void Seat(FormationData& formation, const msg::PlayerFormation& record, const HeroOf& heroOf) {
  formation.Unlock();
  // Must come before the heroes, whose slots are found by the positions of this layout.
  formation.OnArrayIdChange(record.formationId);
  formation.SetHeroData(record.formationItems, heroOf);
  formation.SetSubHeroData(record.assistFormationItems, heroOf);
  formation.autoSkillType = record.autoSkillReleaseType;
}

msg::PlayerFormation ToWire(const FormationData& formation, const WireOptions& options) {
  msg::PlayerFormation record{.formationId = options.arrayId.value_or(formation.curArrayId),
                              .autoSkillReleaseType = options.withAutoSkill ? formation.autoSkillType : 0};
  for (const auto& slot : formation.battleHeros) {
    const auto& hero = slot->battleHero;
    // Heroes are judged by their slot's position, so one on a left-out position is skipped whoever
    // it is.
    if (!hero || std::ranges::count(options.leftOut, slot->battlePos)) continue;
    record.formationItems.push_back(msg::FormationItem{.heroGuid = hero->heroGuid,
                                                       .heroId = hero->heroId,
                                                       .battlePos = slot->battlePos,
                                                       .fashionId = options.withFashions ? hero->GetFashionId() : 0});
  }
  if (options.assists == WireOptions::None) return record;

  // Asked for the layout that the record names, which the options may have set to another than the
  // formation's own.
  const int open = OpenAssistPositions(record.formationId);
  for (const auto& slot : formation.subBattleHeros) {
    const auto& hero = slot->battleHero;
    // Positions count from 0: where two are open, 0 and 1 pass and 2 is left out.
    if (!hero || (options.assists == WireOptions::Open && slot->pos >= open)) continue;
    record.assistFormationItems.push_back(msg::AssistFormationItem{
        .heroGuid = hero->heroGuid, .heroId = hero->heroId, .assistPos = slot->pos, .fashionId = hero->GetFashionId()});
  }
  return record;
}

int OpenAssistPositions(int arrayId) {
  const auto array = Role().GetArrayDataById(arrayId);
  // A layout that the player data does not know opens no position.
  if (!array) return 0;
  return FieldOr(TableFormationInfoBlo::GetFormationLvInfo(arrayId, array->CurLevel), &TableFormationLev::assistHeroNum,
                 0);
}
