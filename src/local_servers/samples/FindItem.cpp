/*
 * Runs a search game in which things have to be found in a given order before the time is up.
 * Starting a game picks the wanted things and sets the end time, clicks move through the list, and
 * End closes the game after the last find or when the player gives up. The score, the passed
 * pictures and the progress of the tasks outlast a single game, and tasks pay their reward once.
 */
#include "local_servers/SampleReplies.h"
#include "protocol/find_item.h"
#include "queries/FindItemCopyBlo.h"
#include "queries/FindItemObjectBlo.h"
#include "queries/FindItemTaskBlo.h"
#include "tables/ItemStrings.h"

namespace sample::find_item {
struct Quay {
  int score = 0;
  std::map<int, std::vector<int>> passed{};  // difficulties, by picture
  std::map<int, int> progress{};             // of the tasks
  std::set<int> claimed{};

  // The members from here on belong to the present game. An empty list means that none is running,
  // and found is also the index of the next thing to find.
  std::vector<int> wanted{};
  size_t found = 0;
  int level = 0, difficulty = 0;
  int64_t until = 0;
};

static msg::FindItemTaskInfo Told(const Quay& quay, const TableFindItemTask& row) {
  const auto done = quay.progress.find(row.taskId);
  // Progress is shown no higher than the target, so 12 out of 10 is told as 10.
  const int progress = std::min<int>(done == quay.progress.end() ? 0 : done->second, row.targetValue);
  // The status is 2 once claimed; otherwise the comparison gives 1 for ready and 0 for not yet.
  return {row.taskId, progress, row.targetValue, quay.claimed.contains(row.taskId) ? 2 : progress >= row.targetValue};
}

// The third picture opens a day later than the others.
static msg::FindItemLevelUnlockInfo Told(const GameServer& server, const Quay& quay, int level) {
  // In milliseconds, like the times of the server that it is added to.
  constexpr int64_t aDay = 86'400'000;
  const auto passed = quay.passed.find(level);
  return {level, server.BeganOf(quay) + (level == 3 ? aDay : 0),
          passed == quay.passed.end() ? std::vector<int>() : passed->second};
}

template <class Message>
static void AddTasks(const Quay& quay, Message& told) {
  for (const auto* row : FindItemTaskBlo::GetAllTasks()) told.tasks.push_back(Told(quay, *row));
}

static void End(GameServer& server, Quay& quay) {
  // Makes giving up without a game harmless, and keeps a finished game from being counted twice.
  if (quay.wanted.empty()) return;
  const bool hasWon = quay.found == quay.wanted.size();
  if (hasWon) {
    auto& passed = quay.passed[quay.level];
    // Each difficulty is listed once for a picture, though a repeated win still adds to the score
    // and the tasks.
    if (!std::ranges::count(passed, quay.difficulty)) passed.push_back(quay.difficulty);
    quay.score += 10 * quay.difficulty;
    ++quay.progress[1], ++quay.progress[2];
  }
  // Sent after the reply, so that the result of the last click arrives before the end of the game.
  server.PushAfterReply(msg::SCFindItemGameEnd{.result = hasWon,
                                               .foundCount = static_cast<int>(quay.found),
                                               .totalCount = static_cast<int>(quay.wanted.size()),
                                               .totalScore = quay.score,
                                               .info = Told(server, quay, quay.level)});
  msg::SCFindItemTaskUpdate tasks;
  AddTasks(quay, tasks);
  server.PushAfterReply(tasks);
  // Cleared last, as the messages above still need the size of the list.
  quay.wanted.clear();
}

static void ShowQuay(GameServer& server, Quay& quay) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSFindItemEnterActivity&) {
    msg::SCFindItemActivityData told{.startTime = server.BeganOf(quay),
                                     .endTime = server.EndOf(quay),
                                     .currentScore = quay.score,
                                     .maxScore = 9999,
                                     .lastDifficulty = std::max(quay.difficulty, 1)};
    for (const auto* copy : FindItemCopyBlo::GetAllCopies()) told.levels.push_back(Told(server, quay, copy->copyId));
    AddTasks(quay, told);
    return told;
  });
  server.Answer([&](const msg::CSFindItemReceiveTask& asked) {
    const auto* row = FindItemTaskBlo::GetTaskById(asked.taskId);
    const bool isReady = row && Told(quay, *row).status == 1;
    // Claimed before the reply is built. A task that isn't ready is answered with a failure and no
    // rewards instead of a refusal.
    if (isReady) quay.claimed.insert(asked.taskId);
    return msg::SCFindItemReceiveTaskResult{
        .taskId = asked.taskId,
        .success = isReady,
        .rewards = isReady ? me.Give(CommonMethod::ParseItemBase(row->taskReward)) : Things()};
  });
}

static void Search(GameServer& server, Quay& quay) {
  server.Answer([&](const msg::CSFindItemStartGame& asked) {
    const auto things = FindItemObjectBlo::GetObjectsByCopyId(asked.levelId);
    // Comes before any change, so a refused start leaves the game as it was. It also keeps the
    // remainder below from dividing by zero.
    if (things.empty()) throw Refusal{"The quay is tidy."};
    quay.wanted.clear();
    quay.found = 0;
    quay.level = asked.levelId;
    quay.difficulty = asked.difficulty;
    const int count = FindItemCopyBlo::GetItemCount(asked.levelId, asked.difficulty);
    for (int i = 0; i < count; ++i)
      quay.wanted.push_back(things[static_cast<size_t>(i * 5 + 2) % things.size()]->objectId);
    const int seconds = FindItemCopyBlo::GetTimeLimit(asked.levelId, asked.difficulty);
    // The three seconds are the countdown that the reply names first, so a limit of 60 seconds
    // ends 63,000 milliseconds from now.
    quay.until = Now() + (seconds + 3) * 1000;
    return msg::SCFindItemGameStart{3, seconds, quay.wanted};
  });
  server.Answer([&](const msg::CSFindItemClickObject& asked) {
    if (quay.found >= quay.wanted.size()) throw Refusal{"The quay is tidy."};
    // Only the next thing on the list is right; one that is due later counts as a mistake.
    const bool isRight = quay.wanted[quay.found] == asked.objectId;
    if (isRight) ++quay.found, quay.score += 5, ++quay.progress[3], ++quay.progress[4];
    // A mistake costs time, not points: the end moves closer by the penalty in seconds.
    if (!isRight) quay.until -= 1000 * FindItemCopyBlo::GetErrorPenalty(quay.level, quay.difficulty);
    // Built before End runs, so the score here lacks the bonus for winning, which comes with the
    // message about the end.
    const msg::SCFindItemClickResult result{.isCorrect = isRight,
                                            .currentScore = quay.score,
                                            .remainTime = static_cast<int>(std::max<int64_t>(quay.until - Now(), 0))};
    if (quay.found == quay.wanted.size()) End(server, quay);
    return result;
  });
  server.Answer([&](const msg::CSFindItemGiveUp&) { End(server, quay); });
}

static SampleReplies entry{[](GameServer& server) {
  // One picture is passed at the first difficulty, in line with the single win in tasks 1 and 2
  // and the 12 finds in tasks 3 and 4.
  const Quay begun{.score = 120, .passed = {{1, {1}}}, .progress = {{1, 1}, {2, 1}, {3, 12}, {4, 12}}};
  auto& quay = server.Keep(Past(server, begun), ForDays(8, Past(server, 2)));
  ShowQuay(server, quay);
  Search(server, quay);
}};
}
