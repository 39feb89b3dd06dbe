/*
 * Sends what the welfare activities ask of the server and passes the replies on as events.
 * sendActivityByType picks the request by the activity's type: a range of values for the rankings,
 * a table for those with requests of their own, and the common detail for the rest. On the way
 * back ActivityReplies hears the replies and triggers the event that belongs to each; a detail is
 * raised only for some types.
 */
#include "features/welfare/ActivityDataNet.h"

#include "base/Find.h"
#include "data/LoginData.h"
#include "features/rewards/ShowReceived.h"
#include "features/welfare/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/activity.h"
#include "protocol/carnival.h"
#include "protocol/gift.h"
#include "protocol/open_server.h"
#include "protocol/player_return.h"
#include "protocol/recharge.h"
#include "protocol/welfare.h"
#include "tables/TableConfig.h"

using Activity = msg::ActivityType;
using namespace CommonEvent;

bool ActivityDataNet::IsUseNewLoginUI() { return TableConfig::UseNewLoginUI == 1; }
bool ActivityDataNet::IsUseNewRechargeUI() { return TableConfig::UseNewRechargeUI == 1; }

// Both the type and its switch in the config must fit: TotalLogin gives true while UseNewLoginUI
// is 1, and false with any other value.
bool ActivityDataNet::HasPageOfItsOwn(int type) {
  return (type == Activity::TotalLogin && IsUseNewLoginUI()) ||
         (type == Activity::ContinuousPay && IsUseNewRechargeUI());
}

namespace {
// The tabs of the hub hear the details of their activities by themselves.
void RaiseDetail(const msg::ActivityDetail& detail) {
  // Tested first. A type with neither a page of its own nor the Investment event raises nothing
  // here.
  if (ActivityDataNet::HasPageOfItsOwn(detail.activityType)) {
    EventManager::TriggerEvent(On_Get_Activity_Detail, detail);
  } else if (detail.activityType == Activity::Investment) {
    EventManager::TriggerEvent(ON_ACTIVITY_INVEST_DETAIL, detail);
  }
}

struct ActivityRequest {
  int type;
  // A plain function pointer, so that the table can be constexpr and each row can point at its own
  // instance of SendActivityRequest.
  void (*send)();
};
// Makes one function for each message type, for requests that are sent without any values.
template <msg::Type Request>
void SendActivityRequest() {
  Tell(Request{});
}
// All others have a detail.
constexpr ActivityRequest activityRequests[] = {
    {Activity::MonthlySignIn, &SendActivityRequest<msg::CSGetSignInInfo>},
    {Activity::DailyLogin, &SendActivityRequest<msg::CSGetActivityDailyLoginInfo>},
    {Activity::PlayerLevelReward, &SendActivityRequest<msg::CSGetPlayerLevelRewardInfo>},
    {Activity::BindTelephone, &SendActivityRequest<msg::CSBindTelephoneInfo>},
    {Activity::PayPrivilege, &SendActivityRequest<msg::CSPayPrivilegeInfo>},
    {Activity::PlayerReturnActivity, &SendActivityRequest<msg::CSEnterPlayerReturnPay>},
    {Activity::QXSailGift, &SendActivityRequest<msg::CSGetOpenServerSailGiftLoginRewardInfo>},
    {Activity::QXFirstPay, &SendActivityRequest<msg::CSGetOpenServerPayLoginRewardInfo>},
    {Activity::QXLimitedTimeShop, &SendActivityRequest<msg::CSGetOpenLimitTimeShopPeriod>},
};

// Tells of the replies once those who keep them have heard them.
struct ActivityReplies : LoginData {
  void Listen() override {
    Raise<msg::SCGetAllActivityInfo>(ACTIVITYOPEN);
    Raise<msg::SCGetSignInInfo>(ACTIVITY_SIGNIN);
    Raise<msg::SCSignIn>(ACTIVITY_MONTHSIGN);
    Raise<msg::SCGetPlayerLevelRewardInfo>(ACTIVITY_LEVEL);
    Raise<msg::SCGetPlayerLevelReward>(ACTIVITY_LEVE_REPONSE);
    Raise<msg::SCGetActivityAward>(ACTIVITY_RECEIVED_AWARD);
    Raise<msg::SCGetRankActivityShowInfo>(ACTIVITY_RANKING_INFO);
    Raise<msg::SCBindTelephone>(ACTIVITY_PHONEBINDFINISH);
    Raise<msg::SCPayPrivilegeGet>(ACTIVITY_PAYPRIVILEGE_AWARD);
    Raise<msg::SCEnterPlayerReturnPay>(ACTIVITY_PLAYERRETURN_PAY);
    Raise<msg::SCPlayerReturnPayReward>(ACTIVITY_PLAYERRETURN_PAY_REWARD);
    Raise<msg::SCGetOpenServerSailGiftLoginRewardInfo>(ACTIVITY_SAILGIFTINFO_REWARD);
    Raise<msg::SCGetOpenServerPayLoginRewardInfo>(ACTIVITY_FIRSTRECHARGE_REWARD);
    Raise<msg::SCEnterCarnival>(ACTIVITY_SERVECARNIVAL_INFO);
    Raise<msg::SCGetCarnivalTaskReward>(ACTIVITY_SERVECARNIVAL_TASKREWARD);
    Raise<msg::SCGetCarnivalExpReward>(ACTIVITY_SERVECARNIVAL_EXPREWARD);
    Raise<msg::SCGetOpenLimitTimeShopPeriod>(ACTIVITY_VIPOPENSERVER_SHOP);

    On([](const msg::SCGetActivityDetail& reply) {
      // A reply may come without a detail, and then nothing is raised.
      if (reply.detail) RaiseDetail(*reply.detail);
    });
    On([](const msg::SCGetActivityDailyLoginReward& reply) {
      // No event is raised for this reply. Its rewards are shown, and then the daily login is
      // asked for again, so that whoever hears that info gets the state after the claim.
      ShowReceived(reply.rewards);
      ActivityDataNet::sendActivityByType(Activity::DailyLogin);
    });
  }

 private:
  // The parameter type ties the event to the message M that it carries. The handler takes a copy
  // of the event, because it runs long after this call has returned.
  template <msg::Type M>
  void Raise(GameEvent<M> event) {
    On([event](const M& reply) { EventManager::TriggerEvent(event, reply); });
  }
};
// This has to place the handlers behind those that store the replies, or listeners to the events
// would still read the old data.
constexpr int afterWhoKeepsThem = 200;
const LoginDataEntry<ActivityReplies> activityRepliesEntry(afterWhoKeepsThem);
}

void ActivityDataNet::sendAllActivityMsg(int sortType) { Ask(msg::CSGetAllActivityInfo{.sortType = sortType}); }

void ActivityDataNet::sendActivityByType(int type) {
  // Both ends count. The ranking types must lie side by side in the enum: any value between the
  // two gets the ranking request and never reaches the table.
  if (type >= Activity::FightPowerRank && type <= Activity::SweepRaidRank)
    return Tell(msg::CSGetRankActivityShowInfo{.activityType = type});
  // A new type needs a row only if it has a request of its own; without one it is asked for by its
  // number.
  const auto* request = Find(activityRequests, &ActivityRequest::type, type);
  if (request) {
    request->send();
  } else {
    Tell(msg::CSGetActivityDetail{.activityType = type});
  }
}

void ActivityDataNet::sendSignIn(int type, int day) { Tell(msg::CSSignIn{.type = type, .day = day}); }
// ActivityAwardCell claims its level steps through this, with the step's id as the level.
void ActivityDataNet::sendCSGetPlayerLevelReward(int level) { Tell(msg::CSGetPlayerLevelReward{.level = level}); }
void ActivityDataNet::sendCSGetCarnivalTaskReward(int taskId) { Tell(msg::CSGetCarnivalTaskReward{.taskId = taskId}); }
void ActivityDataNet::sendCSGetCarnivalExpReward(int id) { Tell(msg::CSGetCarnivalExpReward{.id = id}); }
