#include "framework/switches/QxCommonConditionLogic.h"

#include "data/player/PlayerData.h"
#include "features/prison/PrisonManager.h"
#include "features/tasks/TaskData.h"
#include "framework/containers/IdRange.h"
#include "framework/switches/CommonConditionManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"

namespace {
using namespace CommonConditionUtilities;
using Args = CommonConditionManager::Args;

// "min" or "min,max"; the upper end is out, and -1 or none is no end.
std::optional<Args> ParseBounds(const std::string& text) {
  const Args pieces = ParseConditionArgs(text);
  const auto min = GetConditionArg<int>(pieces, 0);
  if (!min) return {};
  const int max = GetConditionArg<int>(pieces, 1).value_or(-1);
  return Args{*min, max == -1 ? std::numeric_limits<int>::max() : max};
}
bool IsWithin(int64_t value, const Args& bounds) {
  return bounds[0].Get<int>() <= value && value < bounds[1].Get<int>();
}

std::optional<Args> ParseIds(const std::string& text) {
  auto ids = text.empty() ? std::nullopt : IdRange::TryParse(text);
  return ids ? std::optional(Args{*ids}) : std::nullopt;
}
bool Holds(const Args& ids, int id) { return ids[0].Get<IdRange>().IdInRange(id); }

bool HasTask(const Args& ids) {
  return TaskData::Instance().FindTask([&](const TaskLocal& task) {
    return task.taskState >= TaskState::TASK_ACCEPTABLE && task.taskState <= TaskState::TASK_OK &&
           Holds(ids, task.taskId);
  });
}
bool HasTarget(const Args& ids) {
  return TaskData::Instance().FindTarget([&](const TaskTargetLocal& target) {
    return target.targetState == TargetState::TARGET_DOING && Holds(ids, target.targetId);
  });
}

std::optional<Args> ParseSwitch(const std::string& name) {
  return name.empty() ? std::nullopt : std::optional(Args{name});
}
bool IsOpen(const Args& name) { return SwitchManager::Instance().GetSwitchStates(name[0].Get<std::string>()); }

std::optional<Args> ParseTruth(const std::string& text) {
  const auto expected = GetConditionArg<bool>(ParseConditionArgs(text), 0);
  return expected ? std::optional(Args{*expected}) : std::nullopt;
}
bool MayLeavePrison(const Args& expected) { return PrisonManager::Instance().canPriosnOut == expected[0].Get<bool>(); }

struct GameCondition {
  const char* name;
  std::optional<Args> (*parse)(const std::string&);
  bool (*check)(const Args&);
};
const GameCondition conditions[] = {
    {"lv", ParseBounds, [](const Args& args) { return IsWithin(Me().level, args); }},
    {"fp", ParseBounds, [](const Args& args) { return IsWithin(Me().PlayerFightPoint(), args); }},
    {"task", ParseIds, HasTask},
    {"target", ParseIds, HasTarget},
    {"switch", ParseSwitch, IsOpen},
    {"canLeavePrison", ParseTruth, MayLeavePrison},
};

// Asks the server, and remembers who waits for its answer for as long as anybody does.
class ServerCheck : public Singleton_Plano<ServerCheck> {
 public:
  using Answer = CommonConditionChecker::AsyncResult;

  void Listen() {
    Lasting().End();
    On(&ServerCheck::HandleCheckCommonCondition);
  }

  Answer Ask(const CommonConditionCheckOperation& operation) {
    std::erase_if(waiting, [](const auto& entry) { return entry.second.expired(); });
    auto answer = std::make_shared<CommonConditionCheckerAsyncResult>();
    waiting[operation.Guid()] = answer;
    Tell(msg::CSCheckCommonCondition{.guid = operation.Guid(), .condition = operation.Condition().ToStandardString()});
    return answer;
  }

 private:
  void HandleCheckCommonCondition(const msg::SCCheckCommonCondition& message) {
    if (const auto answer = waiting[message.guid].lock()) answer->SetCompleted(message.result == 1);
    waiting.erase(message.guid);
  }

  std::unordered_map<int64_t, std::weak_ptr<CommonConditionCheckerAsyncResult>> waiting;
};
}

void QxCommonConditionLogic::CustomInitializeLogic() {
  auto& manager = CommonConditionManager::Instance();
  manager.UnInit();
  for (const auto& [name, parse, check] : conditions) {
    manager.RegisterConditionPreProcessor(name, parse);
    manager.RegisterConditionChecker(name, {.DoCheck = check});
  }
  ServerCheck::Instance().Listen();
  manager.RegisterServerChecker(
      {.DoCheckAsync = [](const auto& operation) { return ServerCheck::Instance().Ask(operation); }});
}

void QxCommonConditionLogic::UnInit() {
  ServerCheck::Instance().Lasting().End();
  CommonConditionManager::Instance().UnInit();
}
