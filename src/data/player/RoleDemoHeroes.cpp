#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"

// Positions of this type go straight into the slots of the player's five formations.
static constexpr int ownFormations = 0;

void PlayerRoleData::SyncDemoFormation(const std::vector<msg::Ref<msg::DemoHeroFormation>>& heroFormations) {
  ResetDemoData();
  for (const auto& entry : heroFormations) {
    if (entry->formationInfoType != ownFormations) {
      UpdateDemoFormation(entry);
    } else if (const auto formation = GetFormationDataById(entry->formationInfoIndex)) {
      for (const auto& placed : entry->heroPos) {
        const auto slot = formation->GetHeroByBattlePos(placed->pos);
        const auto hero = GetHeroData(placed->heroId);
        if (slot && hero) slot->SetDemoHero(hero);
      }
    }
  }
}

void PlayerRoleData::SetDemoFormation(const msg::Ref<msg::DemoHeroFormation>& entry) {
  if (entry->formationInfoType != ownFormations) {
    UpdateDemoFormation(entry);
  } else if (const auto formation = GetFormationDataById(entry->formationInfoIndex)) {
    for (const auto& slot : formation->battleHeros) {
      const auto placed = Find(entry->heroPos, &msg::DemoHeroPos::pos, slot->battlePos);
      slot->SetDemoHero(placed ? GetHeroData(placed->heroId) : nullptr);
    }
  }
}

void PlayerRoleData::UpdateDemoFormation(const msg::Ref<msg::DemoHeroFormation>& entry) {
  for (auto& kept : demoFormations) {
    if (kept->formationInfoType != entry->formationInfoType) continue;
    kept = entry;
    return;
  }
  demoFormations.push_back(entry);
}

msg::Ref<msg::DemoHeroFormation> PlayerRoleData::GetDemoHeroFormation(int formationType, int formationId) const {
  return Find(demoFormations, &msg::DemoHeroFormation::formationInfoType, formationType,
              &msg::DemoHeroFormation::formationId, formationId);
}

void PlayerRoleData::SyncDemoHero(const std::vector<msg::Ref<msg::DemoHero>>& demoHeros) {
  for (const auto& lent : demoHeros) {
    const auto hero = GetHeroData(lent->heroId);
    if (!hero) continue;
    hero->InitDemoHero(*lent, Me().level);
    if (!std::ranges::count(demoHeroSet, hero)) demoHeroSet.push_back(hero);
  }
}

void PlayerRoleData::CleanAndSyncDemoHero(const msg::Ref<msg::DemoHero>& demoHero) {
  for (const auto& formation : battleFormations) CleanFormationDemoData(*formation);
  for (const auto& kept : demoFormations) {
    std::erase_if(kept->heroPos, [this](const auto& placed) {
      const auto hero = GetHeroData(placed->heroId);
      return !hero || !hero->IsValidDemoHero();
    });
  }
  SyncDemoHero({demoHero});
}

void PlayerRoleData::CleanFormationDemoData(FormationData& formation) {
  for (const auto& slot : formation.battleHeros) slot->ClearInVaildDemoHero();
}

void PlayerRoleData::UpdateDemoHeroLevel(int level) {
  for (const auto& hero : GetDemoHeroList()) {
    hero->ExpChange(level, 0);
    hero->UpdateSkillLevel();
  }
}

void PlayerRoleData::ResetDemoData() {
  demoFormations.clear();
  demoHeroSet.clear();
}
