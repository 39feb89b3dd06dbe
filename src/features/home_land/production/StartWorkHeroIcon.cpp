/*
 * Fills one hero slot from a planned shift or from a formation entry, or leaves it empty with the
 * add sign showing. The picture and both bars are switched together against the add sign, and the
 * bars are then set as shares of the hero's maximum energy.
 */
#include "features/home_land/production/StartWorkHeroIcon.h"

#include "data/player/PlayerData.h"
#include "features/home_land/HomeLandData.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHomeLandBlo.h"

static Class<StartWorkHeroIcon> startWorkHeroIconEntry{"StartWorkHeroIcon"};

static float PartOfEnergy(int heroId, double energy) {
  return Clamp01(static_cast<float>(energy / TableHomeLandBlo::GetHeroMaxEnergyByHeroId(heroId)));
}

void StartWorkHeroIcon::Show(bool isTaken) {
  heroIcon.SetActive(isTaken);
  preHeroProgress.SetActive(isTaken);
  heroProgress.SetActive(isTaken);
  addIcon.SetActive(!isTaken);
}

bool StartWorkHeroIcon::ShowIcon(int heroId) {
  heroIcon = TableHeroBlo::GetHeroDefaultIcon(heroId);
  return TableHomeLandBlo::GetHomeHeroById(heroId);
}

void StartWorkHeroIcon::SetHeroData(int needPower, int heroId, double energy, bool isWorking) {
  Show(true);
  if (!ShowIcon(heroId)) return;
  preHeroProgress = isWorking ? 0 : PartOfEnergy(heroId, energy);
  // With a maximum of 100, energy 60 and a need of 20, the bars read 0.6 and 0.4. For a hero
  // already at work nothing is taken off: the first bar is 0 and this one reads 0.6.
  heroProgress = PartOfEnergy(heroId, isWorking ? energy : energy - needPower);
}

void StartWorkHeroIcon::SetHeroData(const msg::Ref<msg::HomeLandFormationItem>& item) {
  if (!item) return;
  const bool isKnown = ShowIcon(item->heroId);
  Show(isKnown);
  preHeroProgress.SetActive(false);
  if (!isKnown) return;
  const auto& home = HomeLandData::Instance();
  // An owner id of 0 counts as the player's own hero. If the lookup finds nobody, the bar keeps
  // its former value.
  if (item->fPlayerId != 0 && item->fPlayerId != Me().playerId) {
    const auto rented = home.GetRentHomeLandHeroInfoByHeroId(item->fPlayerId, item->heroId);
    if (rented) heroProgress = PartOfEnergy(item->heroId, rented->energy);
  } else if (const auto own = home.GetSelfHomeLandHeroInfoByHeroId(item->heroId)) {
    heroProgress = PartOfEnergy(item->heroId, own->energy);
  }
}
