#include "local_servers/SampleReplies.h"
#include "protocol/activity.h"

namespace sample::strong_road {
static SampleReplies entry{[](GameServer& server) {
  server.Answer([](const msg::CSRequestNauticaladventure&) {
    return msg::SCRequestNauticaladventure{.adventureIsOpen = true,
                                           .adventureEndTime = InHours(76),
                                           .currentChapterId = 3,
                                           .challengeIsOpen = true,
                                           .challengeEndTime = InHours(52)};
  });
}};
}
