/*
 * Answers the nautical adventure request with a fixed picture: adventure and challenge are both
 * open, chapter 3 is the current one, and both end when the shared activities do.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Activities.h"

namespace sample::strong_road {
static SampleReplies entry{[](GameServer& server) {
  const auto& activities = server.Shared<Activities>();
  server.Answer([&](const msg::CSRequestNauticaladventure&) {
    return msg::SCRequestNauticaladventure{.adventureIsOpen = true,
                                           .adventureEndTime = activities.End(),
                                           .currentChapterId = 3,
                                           .challengeIsOpen = true,
                                           .challengeEndTime = activities.End()};
  });
}};
}
