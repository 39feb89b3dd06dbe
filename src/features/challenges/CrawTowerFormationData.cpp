#include "features/challenges/CrawTowerFormationData.h"

#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"

static const LoginDataEntry<CrawTowerFormationData> crawTowerFormationDataEntry;

static constexpr int ofTheTower = 1;  // a type of formation with lent heroes

void CrawTowerFormationData::Listen() {
  ModeFormationData::Listen();
  On(CommonEvent::ON_DEMO_HERO_CHANGE, [this] {
    const auto lent = Find(Role().demoFormations, &msg::DemoHeroFormation::formationInfoType, ofTheTower);
    if (lent && CurrentDefineFormation) CurrentDefineFormation->UpdateFormtionDemoHero(lent->heroPos);
  });
}

void CrawTowerFormationData::Reset() {
  ModeFormationData::Reset();
  demoHeros.clear();
}

void CrawTowerFormationData::RefreshFormation(const msg::CommonFormationData& data) {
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
