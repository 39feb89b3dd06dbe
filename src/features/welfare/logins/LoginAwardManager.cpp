/*
 * Fills the list of login days from either of two sources. Activity details reach Refresh
 * directly, while the daily login's own message is first recast as a detail by ShowDaily, so that
 * sorting, cells and red point are handled in one place.
 */
#include "features/welfare/logins/LoginAwardManager.h"

#include "data/red_points/RedPointTips.h"
#include "features/welfare/WelfareTab.h"
#include "network/Talk.h"

static Class<LoginAwardManager> loginAwardManagerEntry{"LoginAwardManager"};

void LoginAwardManager::Register() {
  if (welfareType == msg::ActivityType::DailyLogin) On(&LoginAwardManager::ShowDaily);
}

// Its messages are of an older kind.
void LoginAwardManager::ShowDaily(const msg::SCGetActivityDailyLoginInfo& reply) {
  msg::ActivityDetail detail{.activityType = welfareType};
  for (const auto& day : reply.infos) {
    // The day's number serves as both id and target, and no price is filled in.
    detail.awards.push_back(
        msg::ActivityAward{.id = day->day, .target = day->day, .awards = day->rewards, .state = day->state});
  }
  Refresh(detail);
}

void LoginAwardManager::Refresh(const msg::ActivityDetail& detail) {
  loginAwardCellPrefab.Show(LoginDays(detail.awards),
                            [&](LoginAwardCell& cell, const auto& day) { cell.InitData(*day, detail.activityType); });
  ShowRedPoint(WelfareTab::RedPointOf(welfareType), IsAnyReady(detail.awards));
}
