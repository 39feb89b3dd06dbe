#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"

using enum msg::KeyValueEnum;

namespace {
bool IsTrue(std::string_view value) { return value == "true"; }
bool IsOn(std::string_view value) { return value == "on"; }
bool Is1(std::string_view value) { return value == "1"; }
bool IsNot0(std::string_view value) { return value != "0"; }

constexpr int noEvent = -1;

// A switch that only sets a flag, and the event that tells of it.
struct Flag {
  int key;
  bool (*reads)(std::string_view value);
  bool& (*flag)();
  int event = noEvent;
};

#define ME(member) []() -> bool& { return Me().member; }
#define LOGIN(member) []() -> bool& { return Root().login.member; }
const Flag flags[] = {
    {MonthCardFlag, IsTrue, ME(isActiveMonthCard), CommonEvent::ON_MONTH_CARD_STATE_CHANGE},
    {NameSame, IsTrue, ME(isNameRepeated)},
    {HasSubmitedSdk, IsOn, ME(submitedFlag)},
    {PayRechargeIsOpen, IsTrue, ME(isOpenCharge)},
    {NewServerHeroSkill, IsTrue, ME(isNewServerHeroSkill)},
    {TurnTable, IsNot0, LOGIN(turnOpen), CommonEvent::Activity_Turn_State},
    {PlayerReturn, IsNot0, LOGIN(isReturnPlayer)},
    {PlayerReturnLoginReward, Is1, LOGIN(isNotGotReturnSignReward)},
    {ExtractEquip, IsNot0, LOGIN(equipLuckDrawOpen), CommonEvent::Activity_EquipLuckDraw_State},
    {Treasure, Is1, LOGIN(seaTreasureState), CommonEvent::ST_ACTIVITY_STATE},
    {HideTreasure, Is1, LOGIN(seaTreasureState), CommonEvent::ST_ACTIVITY_STATE},
    {YearActivity, Is1, LOGIN(yearActivityState), CommonEvent::YEAR_ACITITY_OPEN},
    {ActivityTeamBoss, Is1, LOGIN(teamBossActivity), CommonEvent::ON_TEAMBOSSACTIVITY_STATE_CHANGE},
    {TimeLimitTreasure, Is1, LOGIN(isTimeTreasureTips)},
};
#undef ME
#undef LOGIN

// Activities that are just open or not.
constexpr int activities[] = {LimitBuyEquip,
                              HasContinuousPay,
                              HasTotalLogin,
                              SpringActivity,
                              RedPacketActivity,
                              CatchAction,
                              ExploreActivity,
                              Puzzle,
                              Bless,
                              ActivityVideoRecruit,
                              StrengthVerify,
                              TimeLimitTreasure,
                              URRecruitIsOpen,
                              FourYearActivity,
                              QXFRActivityGoTo,
                              QXFRWorldTask,
                              ReturnTask,
                              FestivalRedPackets,
                              AutoChessFestival,
                              RoguePVE,
                              DFight,
                              ServerChallenge,
                              ActivityAssemble,
                              Lawless_Land,
                              WeekPVP,
                              LadderBucket,
                              AutoChess,
                              FestivalPass,
                              CelebrationPerson,
                              Tuskraider,
                              NewCarnival,
                              FindItemActivityOpen,
                              SummerRecruit};

void SetOpen(int key, bool isOpen) {
  Root().SetActivityOpenState(key, isOpen);
  EventManager::TriggerEvent(CommonEvent::Activity_Open_State, key);
}

void SetExpMag(std::string_view value) {
  const auto parts = text::Split(value, ",");
  const auto factor = text::Parse<float>(parts[0]);
  const auto end = parts.size() > 1 ? text::Parse<int64_t>(parts[1]) : std::nullopt;
  if (!value.empty() && (!factor || !end)) throw BadArgument(fmt::format("\"{}\" is no experience bonus", value));
  Me().expMag = factor.value_or(1);
  Me().expMagEndTime = end.value_or(0);
  SetOpen(ExpMag, !value.empty());
}

void SetSummerActivity(std::string_view value) {
  const auto parts = text::Split(value, ",");
  if (parts.size() > 1) Root().login.summerActivityActId = text::Parse<int>(parts[1]).value_or(0);
  SetOpen(SummerActivity, Is1(parts[0]));
}

// Those that do more than set a flag.
const std::map<int, std::function<void(std::string_view)>> others{
    {FLAG,
     [](std::string_view value) {
       const auto id = text::Parse<int>(value);
       if (!id) throw BadArgument(fmt::format("\"{}\" is no flag", value));
       Me().FlagID = *id;
     }},
    {USFActivityStageFlag,
     [](std::string_view value) {
       Root().login.seaFightFlag = value;
       EventManager::TriggerEvent(CommonEvent::UF_Icon_Entrance_Show);
     }},
    {Holiday,
     [](std::string_view value) {
       Root().login.HolidayOpen = IsNot0(value);
       Root().login.HolidayType = value;
       EventManager::TriggerEvent(CommonEvent::Activity_Holiday_Close);
     }},
    {LuckyCard,
     [](std::string_view value) {
       Root().login.luckyCardState = IsNot0(value);
       EventManager::TriggerEvent(CommonEvent::Activity_LuckyCard_OpenState, IsNot0(value));
     }},
    {NewbieGuide, [](std::string_view value) { SetOpen(NewbieGuide, IsTrue(value)); }},
    {ExpMag, SetExpMag},
    {SummerActivity, SetSummerActivity},
};

void Apply(const msg::KeyValueEntry& entry) {
  for (const Flag& flag : flags) {
    if (flag.key != entry.key) continue;
    flag.flag() = flag.reads(entry.value);
    if (flag.event != noEvent) EventManager::TriggerEvent(flag.event);
  }
  if (std::ranges::find(activities, entry.key) != std::end(activities)) SetOpen(entry.key, Is1(entry.value));
  if (const auto other = others.find(entry.key); other != others.end()) other->second(entry.value);
}
}

// One that cannot be read is logged, and the others still hold: the login waits for them.
void PlayerData::HandSCKVInfo(const msg::SCKVInfo& info) {
  for (const auto& entry : info.entrys) Guarded("switch", [&] { Apply(*entry); });
}
