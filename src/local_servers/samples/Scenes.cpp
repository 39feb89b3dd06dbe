#include "local_servers/SampleReplies.h"
#include "protocol/scene.h"

namespace sample::scenes {
static SampleReplies entry{[](GameServer& server) { server.Reply(msg::SCScenePreEnter{.sceneMapId = 1}); }};
}
