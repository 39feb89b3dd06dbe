/*
 * Fills a hero's line in the summary from the server's numbers and starts the bar.
 */
#include "features/war_chess/pages/result/WCResultHeroItem.h"

#include "data/player/PlayerRoleData.h"
#include "engine/templates/Class.h"
#include "queries/TableHeroBlo.h"

static Class<WCResultHeroItem> wcResultHeroItemEntry{"WCResultHeroItem"};

void WCResultHeroItem::SetData(const msg::WarChessHeroChapterSummary& summary) {
  // Only the outfit needs the player's own hero; without one, fashion 0 is used.
  const auto hero = Role().GetHeroData(summary.heroId);
  heroIcon = TableHeroBlo::GetHeroIcon(summary.heroId, hero ? hero->GetFashionId() : 0);
  oldLevelText = summary.oldLevel;
  newLevelText = summary.newLevel;
  iconLevelText = summary.newLevel;
  // Put out first, in case the item showed another hero before. It lights up when the bar has
  // ended, and only if the level rose.
  levelUpEffectGameObj.SetActive(false);
  const bool isUp = summary.newLevel > summary.oldLevel;
  expBar->Play({.level = summary.oldLevel, .exp = summary.oldExp, .gain = summary.expAdded, .isFixedExpNum = true},
               [this, isUp] { levelUpEffectGameObj.SetActive(isUp); });
}
