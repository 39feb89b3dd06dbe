#include "base/Find.h"
#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/activities/ActivityStaticData.h"
#include "data/Events.h"
#include "data/player/KeyValueSwitch.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameUserData.h"
#include "data/union/UnionData.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"

namespace {
using enum msg::KeyValueEnum;
using Value = std::string_view;

void SetOpen(int key, bool isOpen) {
  Root().SetActivityOpenState(key, isOpen);
  EventManager::TriggerEvent(CommonEvent::Activity_Open_State, key);
}

// "2.5,1700000000000": the factor and its end.
void HandleExpMag(Value value) {
  const auto parts = text::Split(value, ",");
  const auto factor = text::Parse<float>(parts[0]);
  const auto end = parts.size() > 1 ? text::Parse<int64_t>(parts[1]) : std::nullopt;
  if (!value.empty() && (!factor || !end)) throw BadArgument(fmt::format("\"{}\" is no experience bonus", value));
  Me().expMag = factor.value_or(1);
  Me().expMagEndTime = end.value_or(0);
  SetOpen(ExpMag, !value.empty());
}

// "1,42": whether it is open, and its id.
void ParseSummerActivity(Value value) {
  const auto parts = text::Split(value, ",");
  if (parts.size() > 1) Root().login.summerActivityActId = text::Parse<int>(parts[1]).value_or(0);
  SetOpen(SummerActivity, parts[0] == "1");
}

void SetHoliday(Value value) {
  Root().login.HolidayOpen = value != "0";
  Root().login.HolidayType = value;
}

void SetLuckyCard(Value value) {
  Root().login.luckyCardState = value != "0";
  EventManager::TriggerEvent(CommonEvent::Activity_LuckyCard_OpenState, value != "0");
}

// What a key sets, and the event that tells of it afterwards.
struct Switch {
  int key;
  void (*set)(Value);
  std::optional<GameEvent<>> event{};
};
const Switch switches[] = {
    {FLAG, [](Value v) { Me().FlagID = KeyValueSwitch::Number(v); }},
    {NotifyUrl, [](Value v) { GameConfigData::gameInnerUrl = v; }},
    {MonthlySignInFlag, [](Value v) { Data<ActivityDataRecord>().MonthLogin_SignIn = v == "true"; }},
    {MonthCardFlag, [](Value v) { Me().isActiveMonthCard = v == "true"; }, CommonEvent::ON_MONTH_CARD_STATE_CHANGE},
    {USFActivityStageFlag, [](Value v) { Root().login.seaFightIconFlag = Root().login.seaFightFlag = v; },
     CommonEvent::UF_Icon_Entrance_Show},
    {NameSame, [](Value v) { Me().isNameRepeated = v == "true"; }},
    {UnionNameSame, [](Value v) { Data<UnionData>().isNameRepeated = v == "true"; }},
    {HasSubmitedSdk, [](Value v) { Me().submitedFlag = v == "on"; }},
    {PayRechargeIsOpen, [](Value v) { Me().isOpenCharge = v == "true"; }},
    {Holiday, SetHoliday, CommonEvent::Activity_Holiday_Close},
    {TurnTable, [](Value v) { Root().login.turnOpen = v != "0"; }, CommonEvent::Activity_Turn_State},
    {PlayerReturn, [](Value v) { Root().login.isReturnPlayer = v != "0"; }},
    {PlayerReturnLoginReward, [](Value v) { Root().login.isNotGotReturnSignReward = v == "1"; }},
    {LuckyCard, SetLuckyCard},
    {ExtractEquip, [](Value v) { Root().login.equipLuckDrawOpen = v != "0"; },
     CommonEvent::Activity_EquipLuckDraw_State},
    {UseNewVipService, [](Value v) { Account().isUseNewVipService = v == "on"; }},
    {Treasure, [](Value v) { Root().login.seaTreasureState = v == "1"; }, CommonEvent::ST_ACTIVITY_STATE},
    {HideTreasure, [](Value v) { Root().login.seaTreasureState = v == "1"; }, CommonEvent::ST_ACTIVITY_STATE},
    {YearActivity, [](Value v) { Root().login.yearActivityState = v == "1"; }, CommonEvent::YEAR_ACITITY_OPEN},
    {Bless, [](Value v) { Root().SetActivityOpenState(Bless, v == "1"); }, CommonEvent::SPRING_KV_SC},
    {ActivityTeamBoss, [](Value v) { Root().login.teamBossActivity = v == "1"; },
     CommonEvent::ON_TEAMBOSSACTIVITY_STATE_CHANGE},
    {NewServerHeroSkill, [](Value v) { Me().isNewServerHeroSkill = v == "true"; }},
    {TimeLimitTreasure, [](Value v) { Root().login.isTimeTreasureTips = v == "1"; }},
    {NewbieGuide, [](Value v) { SetOpen(NewbieGuide, v == "true"); }},
    {ExpMag, HandleExpMag},
    {SummerActivity, ParseSummerActivity},
};

// Activities that "1" opens.
// clang-format off
constexpr int activities[] = {
    LimitBuyEquip, HasContinuousPay, HasTotalLogin, SpringActivity, RedPacketActivity, CatchAction, ExploreActivity,
    Puzzle, Bless, ActivityVideoRecruit, StrengthVerify, TimeLimitTreasure, URRecruitIsOpen, FourYearActivity,
    QXFRActivityGoTo, QXFRWorldTask, ReturnTask, FestivalRedPackets, AutoChessFestival, RoguePVE, DFight,
    ServerChallenge, ActivityAssemble, Lawless_Land, WeekPVP, LadderBucket, AutoChess, FestivalPass, CelebrationPerson,
    Tuskraider, NewCarnival, FindItemActivityOpen, SummerRecruit};
// clang-format on

std::multimap<int, void (*)(Value)>& OfFeatures() {
  static std::multimap<int, void (*)(Value)> switches;
  return switches;
}

void Apply(const msg::KeyValueEntry& entry) {
  const auto [first, last] = OfFeatures().equal_range(entry.key);
  for (const auto& [key, set] : std::ranges::subrange(first, last)) set(entry.value);
  if (const Switch* known = Find(switches, &Switch::key, entry.key)) {
    known->set(entry.value);
    if (known->event) EventManager::TriggerEvent(*known->event);
  }
  if (std::ranges::count(activities, entry.key)) SetOpen(entry.key, entry.value == "1");
}
}

KeyValueSwitch::KeyValueSwitch(int key, void (*set)(Value)) { OfFeatures().emplace(key, set); }

int KeyValueSwitch::Number(Value value) {
  const auto number = text::Parse<int>(value);
  if (!number) throw BadArgument(fmt::format("\"{}\" is no number", value));
  return *number;
}

// One that cannot be read is logged, and the others still hold: the login waits for them.
void PlayerData::HandSCKVInfo(const msg::SCKVInfo& info) {
  for (const auto& entry : info.entrys) Guarded(fmt::format("switch {}", entry->key), [&] { Apply(*entry); });
}
