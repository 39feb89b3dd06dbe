#include "local_servers/SampleReplies.h"
#include "protocol/guide.h"
#include "protocol/hero.h"
#include "protocol/system.h"

namespace sample::town {
// What is on in town these days.
static SampleReplies entry{[](GameServer& server) {
  using enum msg::KeyValueEnum;
  server.AtLogin([&] {
    msg::SCKVInfo open;
    for (const int activity : {ActivityVideoRecruit, URRecruitIsOpen, NewCarnival, FindItemActivityOpen, SummerRecruit,
                               FestivalPass, AutoChessFestival, HasContinuousPay, HasTotalLogin, PlayerReturn}) {
      open.entrys.push_back(msg::KeyValueEntry{activity, "1"});
    }
    server.Push(open);
  });
  server.Answer([](const msg::CSUpdateModuleOpenState& asked) {
    return msg::SCUpdateModuleOpenState{msg::ModuleOpenState{.switchName = asked.switchName, .state = 1}};
  });
  server.Reply(msg::SCHaveSkipNewUser{});
}};
}
