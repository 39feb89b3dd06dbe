#include "local_servers/SampleReplies.h"
#include "local_servers/state/Talks.h"
#include "protocol/scene.h"

namespace sample::dialogs {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& tasted = server.Keep("gifts from talks", std::set<std::pair<int, int>>());  // each gift is given once

  auto& deeds = server.Shared<Talks>().deeds;
  server.Answer([&](const msg::CSDialogInteraction& asked) {
    if (const auto deed = deeds.find(asked.dialogId); deed != deeds.end()) {
      deed->second();
      return msg::SCDialogInteraction{
          .guid = asked.guid, .dialogId = asked.dialogId, .optionId = asked.optionId, .success = true};
    }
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
