#include "local_servers/SampleReplies.h"
#include "protocol/raid.h"

namespace sample::copies {
static SampleReplies entry{[](GameServer& server) {
  using enum msg::EpisodeState;
  const msg::SCGetRaidInfo chapters{
      .infos = {msg::Episode{.sweepEpisodeId = 101, .finishList = {1, 1, 0}, .state = FINISHED},
                msg::Episode{.sweepEpisodeId = 102, .finishList = {0, 0, 0}, .state = OPENED}},
      .curTimes = 9,
      .totalTimes = 10};
  const msg::SCSweepRaidStartRewardInfo stars{.normalTotalStars = 2};
  server.Reply(chapters);
  server.Reply(stars);
  server.AtLogin([&server, chapters, stars] {
    server.Push(chapters);
    server.Push(stars);
  });
}};
}
