/*
 * Gives the welfare screens' events their numbers and ties each to the type of message it carries.
 * The message types are only declared, which is enough to name them as template arguments and
 * keeps the protocol headers out of whatever includes this one.
 */
#pragma once
#include "framework/events/GameEvent.h"

namespace msg {
/* These stay incomplete here: code that reads a field of a payload has to include the header that
   defines it. */
struct ActivityDetail;
struct SCBindTelephone;
struct SCEnterCarnival;
struct SCEnterPlayerReturnPay;
struct SCGetActivityAward;
struct SCGetAllActivityInfo;
struct SCGetCarnivalExpReward;
struct SCGetCarnivalTaskReward;
struct SCGetOpenLimitTimeShopPeriod;
struct SCGetOpenServerPayLoginRewardInfo;
struct SCGetOpenServerSailGiftLoginRewardInfo;
struct SCGetPlayerLevelReward;
struct SCGetPlayerLevelRewardInfo;
struct SCGetRankActivityShowInfo;
struct SCGetSignInInfo;
struct SCPayPrivilegeGet;
struct SCPlayerReturnPayReward;
struct SCSignIn;
}

namespace CommonEvent {
/* The numbers are unique within this list but have gaps, so a new event needs one that is not
   taken. Being inline, each constant is one object shared by the files that include it. */
inline constexpr GameEvent<msg::SCGetAllActivityInfo> ACTIVITYOPEN{250100};
inline constexpr GameEvent<msg::SCGetSignInInfo> ACTIVITY_SIGNIN{250102};
inline constexpr GameEvent<msg::SCGetPlayerLevelRewardInfo> ACTIVITY_LEVEL{250103};
inline constexpr GameEvent<msg::SCSignIn> ACTIVITY_MONTHSIGN{250104};
inline constexpr GameEvent<msg::SCGetPlayerLevelReward> ACTIVITY_LEVE_REPONSE{250106};
inline constexpr GameEvent<msg::SCGetActivityAward> ACTIVITY_RECEIVED_AWARD{250107};
inline constexpr GameEvent<msg::SCGetRankActivityShowInfo> ACTIVITY_RANKING_INFO{250108};
/* Carries no payload, while the event after it brings the reply. */
inline constexpr GameEvent<> ACTIVITY_PHONEBIND{250111};
inline constexpr GameEvent<msg::SCBindTelephone> ACTIVITY_PHONEBINDFINISH{250112};
inline constexpr GameEvent<msg::SCPayPrivilegeGet> ACTIVITY_PAYPRIVILEGE_AWARD{250128};
inline constexpr GameEvent<msg::SCEnterPlayerReturnPay> ACTIVITY_PLAYERRETURN_PAY{250129};
inline constexpr GameEvent<msg::SCPlayerReturnPayReward> ACTIVITY_PLAYERRETURN_PAY_REWARD{250130};
/* This event and the next have the same payload type, so only the number tells them apart. */
inline constexpr GameEvent<msg::ActivityDetail> On_Get_Activity_Detail{250164};
inline constexpr GameEvent<msg::ActivityDetail> ON_ACTIVITY_INVEST_DETAIL{250165};
inline constexpr GameEvent<msg::SCGetOpenServerSailGiftLoginRewardInfo> ACTIVITY_SAILGIFTINFO_REWARD{250173};
inline constexpr GameEvent<msg::SCGetOpenServerPayLoginRewardInfo> ACTIVITY_FIRSTRECHARGE_REWARD{250174};
inline constexpr GameEvent<msg::SCEnterCarnival> ACTIVITY_SERVECARNIVAL_INFO{250177};
inline constexpr GameEvent<msg::SCGetCarnivalTaskReward> ACTIVITY_SERVECARNIVAL_TASKREWARD{250178};
inline constexpr GameEvent<msg::SCGetCarnivalExpReward> ACTIVITY_SERVECARNIVAL_EXPREWARD{250179};
inline constexpr GameEvent<msg::SCGetOpenLimitTimeShopPeriod> ACTIVITY_VIPOPENSERVER_SHOP{250180};
}
