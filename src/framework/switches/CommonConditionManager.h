#pragma once
#include "framework/core/Singleton_Plano.h"
#include "framework/switches/CommonCondition.h"

// An answer that comes later.
struct CommonConditionCheckerAsyncResult {
  bool isCompleted = false, result = false;
};

// One check under way. It has passed once every checker did; an answer that does not come in time is a no.
class CommonConditionCheckOperation {
 public:
  using AsyncResult = std::shared_ptr<CommonConditionCheckerAsyncResult>;

  int64_t Guid() const { return guid; }
  const CommonCondition& Condition() const { return condition; }
  bool IsCompleted();
  bool IsPass() { return IsCompleted(), !hasFailed; }  // so far
  bool Done() { return IsCompleted(); }

 private:
  friend class CommonConditionManager;
  CommonConditionCheckOperation(CommonCondition condition, int64_t guid, double deadline)
      : condition(std::move(condition)), guid(guid), deadline(deadline) {}

  CommonCondition condition;
  const int64_t guid;
  const double deadline;
  bool hasFailed = false;
  std::vector<AsyncResult> pending;
};

// Judges conditions by the checkers that the game registers for their names, here, on the server, or both.
class CommonConditionManager : public Singleton_Plano<CommonConditionManager> {
 public:
  using Operation = std::shared_ptr<CommonConditionCheckOperation>;
  using Args = std::vector<Any>;
  using PreProcessor = std::function<std::optional<Args>(const std::string& args)>;  // none: the arguments are no good
  using Checker = std::function<bool(const Args& args)>;
  using ServerChecker =
      std::function<CommonConditionCheckOperation::AsyncResult(const CommonConditionCheckOperation& operation)>;

  void RegisterConditionPreProcessor(const std::string& conditionName, PreProcessor preProcessor);
  void RegisterConditionChecker(const std::string& conditionName, Checker checker);
  void RegisterServerChecker(ServerChecker checker) { serverChecker = std::move(checker); }
  void UnregisterConditionChecker(const std::string& conditionName) { preProcessors.erase(conditionName); }
  void UnInit();  // forgets them all

  // None where the condition cannot be checked at all, which is no failure.
  Operation CheckCondition(std::string_view conditionStr);
  Operation CheckCondition(CommonCondition condition);

  float waitCheckerAsyncResultTimeout = 10;  // real seconds

 private:
  std::unordered_map<std::string, PreProcessor> preProcessors;
  std::unordered_map<std::string, std::vector<Checker>> checkers;
  ServerChecker serverChecker;
  int64_t nextGuid = 0;
};
