#include "data/activities/TheRoadOfTheStrong.h"

#include "data/formations/FormationSlots.h"
#include "data/player/PlayerData.h"
#include "protocol/activity.h"

namespace TheRoadOfTheStrong {
void DSHeroData::ResetData(const msg::DominateHeroInfo& info) {
  heroId = info.heroId;
  fashionId = info.fashionId;
  playerId = info.playerId;
  playerName = info.playerName;
  starLv = info.heroStarLevel;
  pos = info.pos;
  isFill = info.isFill;
  isReady = info.isReady;
}

void DSHeroData::ResetData(const BattleHeroData& data) {
  pos = data.battlePos;
  const auto hero = data.GetBattleHero();
  if (!hero) return;
  heroId = hero->heroId;
  fashionId = hero->GetFashionId();
  playerId = Me().playerId;
  playerName = Me().playerName;
  starLv = hero->star;
  isFill = isReady = true;
}

bool DSHeroData::IsSelfHero() const { return playerId == Me().playerId; }

DSListHeroData::DSListHeroData(const HeroData& hero)
    : heroId(hero.heroId), fashionId(hero.fashionId), rare(hero.heroQuality), lv(hero.level) {}
}
