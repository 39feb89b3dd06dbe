#include "local_servers/SampleReplies.h"
#include "local_servers/state/RedDots.h"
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
    dots.told.clear();
  });
  server.AfterDeeds([&] { TellWhatWaits(server, dots); });
  server.Answer([](const msg::CSUpdateModuleOpenState& asked) {
    return msg::SCUpdateModuleOpenState{msg::ModuleOpenState{.switchName = asked.switchName, .state = 1}};
  });
  server.Reply(msg::SCHaveSkipNewUser{});
}};
}
