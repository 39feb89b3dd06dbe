#pragma once
#include "local_servers/GameServer.h"
#include "protocol/task.h"

namespace sample {
// What the people of the sea ask for: a goal of the type COMPLETE_ONE_OPERATION names one of them.
enum class SeaDeed { Salvage = 5, Rescue, Fish, Dive, Sink };  // the first four are types of TableSceneResourceDetail

// The sample player's tasks. What the player does for them is noted by whoever serves it:
//   TasksOf(server).Note(msg::TargetType::COLLECT_ITEM, plank);
class TaskBook {
 public:
  explicit TaskBook(GameServer& server);

  auto Saved() { return std::tie(tasks, chapter, handedIn); }

  std::map<int, msg::TaskInfo> tasks;
  std::set<int> handedIn;

  msg::TaskInfo& TaskOf(int taskId);  // the request is refused where there is none
  void Note(int targetType, int what);
  void Finish(msg::TaskInfo& task, msg::TaskTarget& goal) const;  // and the task too, with its last one
  const msg::TaskInfo* ShowNext();                                // of the main story; none after the last
  void Publish();                                                 // for whoever asks for the whole list
  msg::SCTaskChapterInfo Progress() const;                        // of the main story

 private:
  GameServer* server;
  size_t chapter = 0;
};

TaskBook& TasksOf(GameServer& server);

// A word with the porter of the harbour, and back to whoever wants to know.
msg::TaskInfo AskThePorter(int id, int type, int whoAsks, std::string name, std::string words, std::string goal);
}
