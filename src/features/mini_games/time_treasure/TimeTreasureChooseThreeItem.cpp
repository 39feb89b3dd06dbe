/*
 * Fills the card of one kind of treasure and answers its buttons. SetData keeps the server's info,
 * which is null for a kind it did not mention, and chooses between the open and the locked look.
 * The buttons work with what was kept, so SetData has to come first.
 */
#include "features/mini_games/time_treasure/TimeTreasureChooseThreeItem.h"

#include "data/player/StaticData.h"
#include "features/mini_games/time_treasure/TimeTreasureSignPage.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTimeLimitTreasureType.h"
#include "ui/boxes/Confirm.h"

static Class<TimeTreasureChooseThreeItem> timeTreasureChooseThreeItemEntry{"TimeTreasureChooseThreeItem"};

// As a calendar counts them: one that ends tomorrow has a day left, however early.
static int DaysUntil(int64_t serverTime) {
  const Date end = ServerTimerTool::Java2CSTimeLocale(serverTime);
  // From 23:00 to 01:00 the next night counts as 1; an end that has passed would be negative and
  // becomes 0.
  return std::max((end.Midnight() - ServerTimerTool::CurrentTime().Midnight()).Days(), 0);
}

void TimeTreasureChooseThreeItem::SetData(const TableTimeLimitTreasureType& kind, Info treasure) {
  info = std::move(treasure);
  treasureId = kind.id;
  title = std::string(kind.title);
  titleText = title;
  grayTitleText = title;
  iconBG = kind.bgImage;
  grayIconBG = kind.bgImage;
  const bool isOpen = IsOpen(info);
  normal.SetActive(isOpen);
  enterObj.SetActive(isOpen);
  gray.SetActive(!isOpen);
  openObj.SetActive(!isOpen);
  // The key is offered only on a locked card, and only if the player holds at least one.
  keyBtn.SetActive(!isOpen && Root().GetItemCountById(kind.CostItem, msg::ItemBaseType::ITEM) > 0);
  // Only an open card is sure to have info, so the end time must not be read for a locked one.
  if (isOpen) endTimeText = T("leftDays", DaysUntil(info->endTime));
}

void TimeTreasureChooseThreeItem::TimeTreasureTipsRewardShowBtnClick() {
  timeTreasureChooseThreeTips.SetActive(true);
  timeTreasureChooseThreeTips->SetData(treasureId, title);
}

void TimeTreasureChooseThreeItem::OpenBtnClick() {
  if (!IsOpen(info)) return Tip(T("TimeTreasureNotKey"));
  EnterTreasure();
}

void TimeTreasureChooseThreeItem::EnterTreasure() {
  if (info) OpenPage<TimeTreasureSignPage>({info});
}
