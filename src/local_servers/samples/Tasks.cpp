#include "local_servers/SampleReplies.h"
#include "protocol/daily.h"

namespace sample::tasks {
static SampleReplies entry{[](GameServer& server) { server.Reply(msg::SCGetDailyActivityList{}); }};
}
