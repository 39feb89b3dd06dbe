#include "features/challenges/CrawTowerFormationData.h"

#include "data/player/PlayerRoleData.h"

static const LoginDataEntry<CrawTowerFormationData> crawTowerFormationDataEntry;

void CrawTowerFormationData::Reset() {
  ModeFormationData::Reset();
  demoHeros.clear();
}

void CrawTowerFormationData::RefreshFormation(const msg::CommonFormationData& data) {
  constexpr int ofTheTower = 1;
  ModeFormationData::RefreshFormation(data);
  const auto lent = GetCurrentFormation() ? Role().GetDemoHeroFormation(ofTheTower, CurOnFightArray) : nullptr;
  if (lent) demoHeros = GetCurrentFormation()->UpdateFormtionDemoHero(lent->heroPos);
}

std::shared_ptr<FormationData> CrawTowerFormationData::SwitchToFormation(int arrayId) {
  auto formation = ModeFormationData::SwitchToFormation(arrayId);
  if (formation && formation != GetCurrentFormation()) InitDemoFormation(*formation);
  return formation;
}

// A lent hero takes the place of the same hero as before.
void CrawTowerFormationData::InitDemoFormation(const FormationData& formation) const {
  for (const auto& lent : demoHeros) {
    if (const auto slot = formation.GetHeroByHeroId(lent->GetBattleHeroId()))
      slot->SetDemoHero(lent->GetBattleHeroWithDemo());
  }
}
