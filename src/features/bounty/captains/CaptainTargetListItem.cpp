/*
 * Fills the card of one hunted captain and opens its page on a press. The card combines the
 * server's record with the captain's table row, and is locked while the player's level is below
 * the limit. The press hands the card's own node to the page, which turns it on again on closing.
 */
#include "features/bounty/captains/CaptainTargetListItem.h"

#include "data/player/PlayerData.h"
#include "features/bounty/captains/BossHours.h"
#include "features/bounty/captains/BountyHuntCountPage.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableConfig.h"
#include "ui/pictures/ShowPicture.h"

static Class<CaptainTargetListItem> captainTargetListItemEntry{"CaptainTargetListItem"};
static Class<BountyOpenState> bountyOpenStateEntry{"BountyOpenState"};

void BountyOpenState::SetData(bool isOpen, const msg::BountyHuntWantedBoss& bossInfo) {
  const auto* row = tableBountyHuntBossDao.GetById(bossInfo.bossId);
  const auto hours = row ? BossHours::Of(row->openTime) : std::nullopt;
  bossIsOpen.SetActive(isOpen);
  // Without readable hours, a closed captain shows neither sign.
  bossNotOpen.SetActive(!isOpen && hours);
  if (!hours) return;
  const int end = hours->minute + TableConfig::bountyHuntBossContinueTime;
  // Minutes from 60 on carry into the hour: 20:30 and 45 minutes make 75, so the text is
  // "20:30-21:15".
  bossOpenTime = fmt::format("{:02}:{:02}-{:02}:{:02}", hours->hour, hours->minute, hours->hour + end / 60, end % 60);
}

void CaptainTargetListItem::SetData(const msg::Ref<msg::BountyHuntWantedBoss>& target, int nth, bool isOpen) {
  boss = target;
  Nth = nth;
  BossIsOpen = isOpen;
  if (const auto* row = tableBountyHuntBossDao.GetById(boss->bossId)) {
    ShowFace(*targetPicture, row->headIcon);
    targetPlace = std::string(row->place);
  }
  targetName = boss->name;
  targetLevel = fmt::format("Lv.{}", boss->level);
  lockMask.SetActive(Me().level < boss->limitLevel);
  // At most one of these three marks shows. A closed captain needs beKilled 0 to be marked as
  // over, so -1 shows none.
  finish.SetActive(boss->beKilled == 1);
  doing.SetActive(isOpen && boss->beKilled != 1);
  bountyOver.SetActive(!isOpen && boss->beKilled == 0);
  openState->SetData(isOpen, *boss);
}

// The card lies away while the page shows its captain.
void CaptainTargetListItem::OnClickItem() {
  if (Me().level < boss->limitLevel) return Tip(T("BountyBossLevelHigh", int{boss->limitLevel}));
  // Hidden only after the level check, since without the page nothing here would bring the card
  // back.
  body.SetActive(false);
  OpenPage<BountyHuntCountPage>({.uiOpen = true,
                                 .bossId = boss->bossId,
                                 .bossName = boss->name,
                                 .level = boss->level,
                                 .sceneId = boss->sceneId,
                                 .positionId = boss->positionId,
                                 .is2Pos = Nth % 2 == 1,
                                 .openHideItem = body->node,
                                 .isOver = !BossIsOpen,
                                 .isKilled = boss->beKilled});
}
