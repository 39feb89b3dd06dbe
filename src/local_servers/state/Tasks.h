#pragma once
#include "local_servers/GameServer.h"
#include "local_servers/state/Things.h"
#include "protocol/task.h"

namespace sample {
// What the people of the sea ask for: a goal of the type COMPLETE_ONE_OPERATION names one of them.
enum class SeaDeed { Salvage = 5, Rescue, Fish, Dive, Sink };  // the first four are types of TableSceneResourceDetail

// The sample player's tasks. What the player does for them is noted by whoever serves it:
//   TasksOf(server).Note(msg::TargetType::COLLECT_ITEM, plank);
class TaskBook {
 public:
  explicit TaskBook(GameServer& server);

  auto Saved() { return std::tie(tasks, shownOnce, handedIn); }

  std::map<int, msg::TaskInfo> tasks;
  std::set<int> handedIn;

  msg::TaskInfo& TaskOf(int taskId);     // the request is refused where there is none
  void Take(const msg::TaskInfo& task);  // from whoever has it
  void Note(int targetType, int what);
  void Finish(msg::TaskInfo& task, msg::TaskTarget& goal) const;  // and the task too, with its last one

  // Of the main story.
  void Begin();                     // or go on with what there is by now
  const msg::TaskInfo* ShowNext();  // none while another is open
  msg::SCTaskChapterInfo Progress() const;
  Things ChapterReward(int taskId) const;  // due with the last task of a chapter

 private:
  int Finished() const;  // tasks of the main story

  GameServer* server;
  int shownOnce = 0;  // as earlier files counted them
};

TaskBook& TasksOf(GameServer& server);
Things PayErrand(GameServer& server);    // for one of the harbour's
void EarnAGoodName(GameServer& server);  // with whoever was helped

msg::TaskTarget Goal(msg::TargetType type, std::string words, int what, int count, std::vector<std::string> more = {});

// One that is begun already, and its end told to whoever asks.
msg::TaskInfo ErrandTask(int id, int type, int whoAsks, std::string name, std::string words, msg::TaskTarget goal);

// A word with the porter of the harbour, and back to whoever wants to know. What he says is the plot of the task's
// goal.
msg::TaskInfo AskThePorter(int id, int type, int whoAsks, std::string name, std::string words, std::string goal);
}
