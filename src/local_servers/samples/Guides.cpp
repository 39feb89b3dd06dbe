/*
 * Remembers which guides the player has finished and which marks the client has set, and reports
 * both on request. Completing and skipping put the id in the same set, so they count alike and
 * repeats change nothing.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Tasks.h"
#include "protocol/common.h"
#include "protocol/guide.h"
#include "tables/TableGuide.h"
#include "tables/TableGuideExtra.h"

namespace sample::guides {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& done = server.Keep("guides", std::set<int>());
  auto& marks = server.Keep("guide marks", std::map<std::string, std::string>());
  server.Answer([&](const msg::CSGetCompletedGuides&) {
    msg::SCGetCompletedGuides all;
    constexpr int firstTask = 1001;  // whoever has set off for it knows the way
    const auto& tasks = TasksOf(server).tasks;
    const auto first = tasks.find(firstTask);
    // Guides that begin by themselves are held back from the finished list only while a newcomer
    // has task 1001 ready to accept; once its state changes, they are all reported as finished.
    const bool isLed = me.isNewcomer && first != tasks.end() && first->second.state == msg::TaskState::TASK_ACCEPTABLE;
    for (const TableGuide* guide : tableGuideDao) {
      const bool beginsByItself = tableGuideExtraDao.GetById(guide->guideId) != nullptr;
      if ((beginsByItself && !isLed) || done.contains(guide->guideId)) all.guideIDs.push_back(guide->guideId);
    }
    // A value that is already stored stays, as try_emplace does not overwrite.
    if (!me.isNewcomer) marks.try_emplace("WarChessCopy", "True");
    for (const auto& [key, value] : marks) all.guideMarks.push_back(msg::KeyValue{key, value});
    return all;
  });
  server.Answer([&](const msg::CSCompleteGuide& asked) { done.insert(asked.guideID); });
  server.Answer([&](const msg::CSSkipGuide& asked) { done.insert(asked.guideID); });
  server.Answer([&](const msg::CSUpdateGuideMark& asked) {
    marks[asked.key] = asked.value;
    return msg::SCUpdateGuideMark{1};
  });
}};
}
