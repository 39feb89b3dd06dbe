/*
 * Brings own, rented and offered heroes into one form and rates them for a kind of building. The
 * rating changes canChose, isBetter and weight in place, and HomeLandRolePage sorts by these, so
 * Check belongs between construction and sorting.
 */
#include "features/home_land/assignment/HomeLandHeroData.h"

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/home_land/assignment/HomeSkillBuffs.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandFormationData.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableConfig.h"

using enum msg::HomeBuildingType;

// Free heroes can be chosen, and so can those who already work on the plot in question. Level,
// star, breach and fashion come from the player's own record and stay 0 without one.
HomeLandHeroData::HomeLandHeroData(const msg::HomeLandHeroInfo& hero, int curGridId)
    : heroId(hero.heroId),
      energy(hero.energy),
      gridId(hero.gridId),
      playerId(Me().playerId),
      canChose(gridId <= 0 || gridId == curGridId) {
  const auto own = Role().GetHeroData(heroId);
  if (!own) return;
  level = own->level;
  star = own->star;
  breach = own->breachLevel;
  fashionId = own->GetFashionId();
}

HomeLandHeroData::HomeLandHeroData(const msg::HomeLandRentHeroInfo& hero, int curGridId)
    : heroId(hero.heroId),
      energy(hero.energy),
      gridId(hero.gridId),
      playerId(hero.playerId),
      expireTime(hero.expireTime),
      level(hero.level),
      star(hero.star),
      breach(hero.breach),
      fashionId(hero.fashionId),
      canChose(gridId <= 0 || gridId == curGridId) {}

// An offer has no plot and no end of rent yet, so both stay 0 and the hero can be chosen.
HomeLandHeroData::HomeLandHeroData(const msg::HomeLandFriendRentHeroInfo& hero)
    : heroId(hero.heroId),
      energy(hero.energy),
      playerId(hero.playerId),
      lender(hero.name),
      level(hero.level),
      star(hero.star),
      breach(hero.breach),
      fashionId(hero.fashionId) {}

bool HomeLandHeroData::IsOwn() const { return playerId == Me().playerId; }

// Whether they suit.

void HomeLandHeroData::Check(int buildingType, const TableHomeBuildingProduceFormula* formula) {
  switch (buildingType) {
    case HomeLobby: return HomeLobbyIsBetter();
    case WarHouse: return WarRoomIsBetter();
    case Dorm: return DormCheckIsBetter();
    case OriginalCreamHouse:
    case AdvanceCreamHouse: return CreamHouseIsBetter();
  }
  if (HomeLandData::IsProduceBuilding(buildingType)) ProductionCheckIsBetter(formula);
}

// One fitting buff is enough for isBetter. Each further one replaces the weight, so 0.1 followed
// by 0.2 leaves 0.2.
static void TakeBuffs(HomeLandHeroData& hero, HomeSkillBuffs::Type type, int formulaType = 0) {
  for (const auto* skill : HomeSkillBuffs::ActiveSkills(hero.heroId, hero.level, hero.star)) {
    for (const auto* buff : HomeSkillBuffs::BuffsOf(*skill, type, formulaType)) {
      hero.isBetter = true;
      hero.weight = buff->value;
    }
  }
}

void HomeLandHeroData::ProductionCheckIsBetter(const TableHomeBuildingProduceFormula* formula) {
  if (!formula) return;
  // This can only take the permission away: whoever works elsewhere stays barred, however much
  // energy is left.
  canChose &= energy >= formula->needHeroPower;
  TakeBuffs(*this, HomeSkillBuffs::ForProduction, formula->formulaType);
}

void HomeLandHeroData::CreamHouseIsBetter() { TakeBuffs(*this, HomeSkillBuffs::ForCream); }

// The most tired come first, then those who are fresh, then those who rest already.
void HomeLandHeroData::DormCheckIsBetter() {
  // Subtracting the energy puts the lowest first: 30 left gives 2147483617, 80 left gives
  // 2147483567, and both are far above the 2 of the fresh.
  constexpr int resting = 1, fresh = 2, tired = std::numeric_limits<int>::max();
  if (gridId > 0) {
    const auto plot = HomeLandData::Instance().GetGridInfo(gridId);
    // Those who work in another building get 0 and so come after the resting ones.
    weight = plot && plot->buildingType == Dorm ? resting : 0;
  } else if (const auto* row = TableHomeLandBlo::GetHomeHeroById(heroId)) {
    const int left = ToInt(energy);
    weight = left == row->maxEnergy ? fresh : tired - static_cast<double>(left);
  }
}

void HomeLandHeroData::WarRoomIsBetter() {
  // Any plot bars a hero here, even the current one, unless the formation below already holds
  // them.
  if (gridId > 0) canChose = false;
  const auto formation = HomeLandFormationData::Instance().GetCurrentFormationData();
  if (!formation) return;
  const auto stands = [this](const msg::HomeLandFormationItem& item) {
    // An fPlayerId of 0 fits whichever owner; otherwise hero and owner must both match.
    return item.heroId == heroId && (item.fPlayerId == 0 || item.fPlayerId == playerId);
  };
  if (Find(formation->formationItems, stands)) canChose = true;
}

void HomeLandHeroData::HomeLobbyIsBetter() {
  const auto* row = TableHomeLandBlo::GetHomeHeroById(heroId);
  if (!row || !canChose) return;
  // The rate is a percentage: 50 with a most of 100 asks for 50, so a hero with 49 is barred.
  const float needed =
      static_cast<float>(TableConfig::homelandRentEnergyRate) / 100 * static_cast<float>(row->maxEnergy);
  if (energy >= needed) return;
  canChose = false;
  // Puts the tired ones ahead of those barred for working elsewhere, whose weight is 0.
  weight = 1;
}
