#include "features/challenges/SecretPlaceFight.h"

#include "data/formations/FormationData.h"
#include "network/Talk.h"

std::vector<msg::Ref<msg::FightHeroInfo>> SecretPlaceFight::HeroInfos(const FormationData& formation) {
  std::vector<msg::Ref<msg::FightHeroInfo>> infos;
  for (const auto& slot : formation.battleHeros) {
    if (const auto& hero = slot->battleHero)
      infos.push_back(msg::FightHeroInfo{.heroGuid = hero->heroGuid, .heroId = hero->heroId, .posId = slot->battlePos});
  }
  return infos;
}

void SecretPlaceFight::CSStartSecretPlaceFight(const FormationData& formation, int groupId, int chapterId) {
  Ask(msg::CSStartSecretPlaceFight{.groupId = groupId,
                                   .chapterId = chapterId,
                                   .formationId = formation.curArrayId,
                                   .heroInfos = HeroInfos(formation)});
}
