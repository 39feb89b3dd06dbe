#include "features/team/DominateSeaData.h"

#include "base/Log.h"
#include "data/player/PlayerRoleData.h"
#include "network/Talk.h"
#include "protocol/activity.h"

using TheRoadOfTheStrong::DSListHeroData;

static const LoginDataEntry<DominateSeaData> dominateSeaDataEntry;

void DominateSeaData::Listen() { NOT_BUILT("the messages of the sea challenge"); }

void DominateSeaData::CSGetTimeLimitDominateSea() { Ask(msg::CSGetTimeLimitDominateSea{}); }

void DominateSeaData::CSUpdateDominateFormation(const FormationData& formation) {
  msg::CSUpdateDominateFormation change{.formationId = formation.curArrayId};
  for (const auto& slot : formation.battleHeros) {
    if (slot->battleHero)
      change.formationItems.push_back(
          msg::TeamFormation{.playerId = slot->playerId, .heroId = slot->GetHeroId(), .battlePos = slot->battlePos});
  }
  Ask(std::move(change));
}

std::vector<DSListHeroData> DominateSeaData::OrderedListHeros() const {
  NOT_BUILT("who is chosen in the sea challenge");
  std::vector<DSListHeroData> heroes;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) heroes.emplace_back(*hero);
  std::ranges::stable_sort(heroes, std::greater(), [](const auto& hero) { return std::pair(hero.lv, hero.rare); });
  return heroes;
}

void DominateSeaData::OnListHero(int) { NOT_BUILT("choosing heroes for the sea challenge"); }

std::string DominateSeaData::GetRecomandHeroText() const {
  NOT_BUILT("whom a level of the sea challenge asks for");
  return "";
}
