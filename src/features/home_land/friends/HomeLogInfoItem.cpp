/*
 * Shows one entry of the home's log as an age and a sentence, with buttons that suit its type.
 * SetItem stores the entry first, since the other methods and the later clicks all read logInfo.
 * Raids open a preview of the other home, while other visits enter it directly.
 */
#include "features/home_land/friends/HomeLogInfoItem.h"

#include "data/common/ChatMarkup.h"
#include "data/common/Times.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/plunder/HomeBattlePlaybackArgs.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

using enum msg::HomeLogType;

static Class<HomeLogInfoItem> homeLogInfoItemEntry{"HomeLogInfoItem"};

void HomeLogInfoItem::SetItem(const msg::Ref<msg::HomeLandLogInfo>& info) {
  logInfo = info;
  SetTime();
  SetContent();
}

void HomeLogInfoItem::SetTime() {
  const auto age = CommonMethod::ConvertUnixTimeToTimeSpan(logInfo->time, false);
  if (age.Days() >= 1) {
    timeLab = T("lastLoginDays", age.Days());
  } else if (age.TotalHours() >= 1) {
    // Less than a day is left here, so Hours() is the whole age in hours: 23 h 59 min shows 23.
    timeLab = T("lastLoginHours", age.Hours());
  } else {
    // An entry 20 seconds old has 0 minutes and is shown as 1.
    timeLab = T("minutesBefore", std::max(age.Minutes(), 1));
  }
}

bool HomeLogInfoItem::IsRaid() const { return logInfo->logType == AttackRob || logInfo->logType == DefendRob; }

void HomeLogInfoItem::SetContent() {
  const std::string name = ChatMarkup::OfName(logInfo->operationName);
  // What operationId holds depends on the type: a building, a hero, or for raids a mark that picks
  // between two sentences.
  const int id = logInfo->operationId, value = logInfo->operationValue;
  // A finished production has no visitor whose home could be viewed.
  btnView.SetActive(logInfo->logType != ProduceComplete);
  btnRecord.SetActive(IsRaid());
  // The condition matches homeLogType4 below: a defended raid with id 0 gets the other sentence
  // and no such button.
  btnAddEnemy.SetActive(logInfo->logType == DefendRob && id != 0);
  switch (logInfo->logType) {
    case ProduceComplete: content = T("homeLogType1", TableHomeLandBlo::GetHomeBuildingName(id), value); break;
    case FriendHelpProduce: content = T("homeLogType2", name); break;
    case FriendHireHero: content = T("homeLogType3", TableHeroBlo::GetHeroName(id), name, value); break;
    case AttackRob: content = id == 1 ? T("homeLogType6", name, value) : T("homeLogType7", name); break;
    case DefendRob: content = id != 0 ? T("homeLogType4", name, value) : T("homeLogType5", name); break;
    // Rows can be filled again, so an unknown type must wipe the old sentence.
    default: content = "";
  }
}

void HomeLogInfoItem::OnClickView() {
  auto& home = HomeLandData::Instance();
  if (IsRaid()) {
    home.OnPreviewEnemyHome(logInfo->playerId, logInfo->serverId);
  } else {
    home.OnPreEnterHomeLand(logInfo->playerId);
  }
}

void HomeLogInfoItem::OnAddEnemy() { HomeLandData::Instance().OnAddEnemy(logInfo->playerId, logInfo->serverId); }

void HomeLogInfoItem::OnClickRecord() {
  OpenPage("HomeBattlePlayback",
           HomeBattlePlaybackArgs{
               .fightType = logInfo->logType, .enermyName = logInfo->operationName, .results = logInfo->fightResults});
}
