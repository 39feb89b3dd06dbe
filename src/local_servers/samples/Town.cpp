#include "local_servers/SampleRedDots.h"
#include "local_servers/SampleReplies.h"
#include "protocol/guide.h"
#include "protocol/hero.h"
#include "protocol/system.h"

namespace sample::town {
// What is on in town these days.
static msg::SCKVInfo Activities(bool hasBeenAway) {
  using enum msg::KeyValueEnum;
  msg::SCKVInfo open{{msg::KeyValueEntry{PlayerReturn, hasBeenAway ? "1" : "0"}}};
  for (const int activity : {ActivityVideoRecruit, URRecruitIsOpen, NewCarnival, FindItemActivityOpen, SummerRecruit,
                             FestivalPass, AutoChessFestival, HasContinuousPay, HasTotalLogin, Holiday,
                             CelebrationPerson, ExtractEquip, ExploreActivity}) {
    open.entrys.push_back(msg::KeyValueEntry{activity, "1"});
  }
  return open;
}

// Those whose features don't say yet what waits.
static void LightTheRest(RedDots& dots) {
  using enum msg::RedPointType;
  for (const int type : {NAVIGATION_PASS_DAILY_TASK, NAVIGATION_PASS_LEVEL_REWARD, FESTIVAL_PASS_TASK,
                         FESTIVAL_PASS_LEVEL, HOLIDAY_DAILY_LOGIN_RED_POINT, HOLIDAY_CONTINUOUS_PAY_RED_POINT,
                         HOLIDAY_DIAMOND_COST_RED_POINT, HOLIDAY_EXTRA_DROP_RED_POINT, HOLIDAY_ADD_ENERGY_RED_POINT,
                         CELEBRATION_PERSON_TASK, CELEBRATION_PERSON_HERO_TASK, CELEBRATION_PERSON_PASS_REWARD,
                         QX_ACTIVITY_POWER_REWARD_NEW, QX_ACTIVITY_LEVEL_REWARD_NEW, QX_ACTIVITY_CHAPTER_REWARD_NEW,
                         QX_ACTIVITY_CARNIVAL_NEW, QX_ACTIVITY_CARNIVAL_TASK_NEW}) {
    dots.of.try_emplace(type, [] { return 1; });
  }
}

static void TellWhatWaits(GameServer& server, RedDots& dots) {
  msg::SCRedPoingList changed;
  for (const auto& [type, count] : dots.of) {
    const int now = count(), before = std::exchange(dots.told[type], now);
    if (now != before) changed.redPointList.push_back(msg::RedPointInfo{.type = type, .num = now});
  }
  if (!changed.redPointList.empty()) server.Push(changed);
}

static SampleReplies entry{[](GameServer& server) {
  auto& dots = server.Shared<RedDots>();
  server.AtLogin([&] {
    server.Push(Activities(Past(server, true)));
    LightTheRest(dots);
    dots.told.clear();
  });
  server.AfterAnswers([&] { TellWhatWaits(server, dots); });
  server.Answer([](const msg::CSUpdateModuleOpenState& asked) {
    return msg::SCUpdateModuleOpenState{msg::ModuleOpenState{.switchName = asked.switchName, .state = 1}};
  });
  server.Reply(msg::SCHaveSkipNewUser{});
}};
}
