/*
 * Fills one row of the union hall's member list and opens that member's card on a click. Reload
 * keeps the record and the page, so it has to run before Click, which hands on the record and asks
 * the page's IsTransfing only then, not when the row was filled.
 */
#include "features/union/hall/UnionMemberInfoItem.h"

#include "engine/templates/Class.h"
#include "features/union/hall/MemberCard.h"
#include "features/union/hall/UnionInfoPage.h"
#include "framework/time/ServerTimerTool.h"

static Class<UnionMemberInfoItem> unionMemberInfoItemEntry{"UnionMemberInfoItem"};

static std::string GetOnLineStr(const msg::UnionMemberShowInfo& member) {
  if (member.state != 0) return T("OnLine");
  constexpr int64_t hour = 3'600'000, day = 24 * hour, mostDays = 99;
  const int64_t away = ServerTimerTool::CurrentUTCJavaTime() - member.lastLoginTime;
  // Under an hour the division below would give 0, so no number is told.
  if (away < hour) return T("OffLine");
  // Whole units, rounded down: 90 minutes give 1 hour, 49 hours give 2 days, and 120 days are told
  // as 99.
  return away < day ? T("outLineHour", away / hour) : T("outLineDay", std::min(away / day, mostDays));
}

void UnionMemberInfoItem::Reload(const msg::Ref<msg::UnionMemberShowInfo>& info, int index, const UnionInfoPage& page) {
  showInfo = info;
  roomPage = page;
  bagImage.SetActive(index % 2 == 0);
  job = UnionRankName(info->unionPlayerType);
  memberName = ChatMarkup::OfName(info->playerName);
  level = T("Union_Player_Level", info->playerLevel);
  fightPower = info->fightPower;
  contribution = info->allContribution;
  state = GetOnLineStr(*info);
}

void UnionMemberInfoItem::Click() {
  OpenMemberCard(showInfo, FriendTabOpenType::UnionMeeetingRoomClickItem, roomPage->IsTransfing());
}
