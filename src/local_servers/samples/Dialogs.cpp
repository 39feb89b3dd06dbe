#include "local_servers/SampleReplies.h"
#include "protocol/scene.h"

namespace sample::dialogs {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& tasted = server.Keep(std::set<std::pair<int, int>>());  // each gift is given once

  server.Answer([&](const msg::CSDialogInteraction& asked) {
    const bool isFirst = tasted.insert({asked.dialogId, asked.optionId}).second;
    if (!isFirst) throw Refusal{"One for each nose. Those are the rules."};
    return msg::SCDialogInteraction{.guid = asked.guid,
                                    .dialogId = asked.dialogId,
                                    .optionId = asked.optionId,
                                    .success = true,
                                    .rewards = me.Give(Item(212001, 2)),
                                    .nextDialogId = asked.dialogId + 1};
  });
}};
}
