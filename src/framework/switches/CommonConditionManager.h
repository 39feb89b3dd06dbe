#pragma once
#include "framework/core/Singleton_Plano.h"
#include "framework/switches/CommonCondition.h"

class CommonConditionCheckOperation;

// An answer that comes later.
class CommonConditionCheckerAsyncResult {
 public:
  void SetCompleted(bool result);  // only the first answer counts

 private:
  friend class CommonConditionCheckOperation;
  std::optional<double> answeredAt;
  bool result = false;
};

// Judges a condition: at once, or, where it has `DoCheckAsync`, later.
struct CommonConditionChecker {
  using AsyncResult = std::shared_ptr<CommonConditionCheckerAsyncResult>;
  std::function<bool(const std::vector<Any>& args)> DoCheck{};
  std::function<AsyncResult(const CommonConditionCheckOperation&)> DoCheckAsync{};
};

// One check under way. It has passed once every checker did; an answer that does not come in time is a no.
class CommonConditionCheckOperation {
 public:
  using Checkers = std::vector<std::shared_ptr<const CommonConditionChecker>>;

  int64_t Guid() const { return guid; }
  const CommonCondition& Condition() const { return condition; }
  bool IsCompleted();
  bool IsPass() { return FailCheckers().empty() && isOtherChecksPass; }  // so far
  const Checkers& FailCheckers() { return IsCompleted(), failCheckers; }
  bool Done() { return IsCompleted(); }

 private:
  friend class CommonConditionManager;
  struct Pending {
    Checkers::value_type checker;
    CommonConditionChecker::AsyncResult answer;
  };
  CommonConditionCheckOperation(CommonCondition condition, int64_t guid, double deadline)
      : condition(std::move(condition)), guid(guid), deadline(deadline) {}
  void Ask(Checkers side);

  CommonCondition condition;
  const int64_t guid;
  const double deadline;
  bool isOtherChecksPass = true;  // every side that was asked has a checker
  Checkers failCheckers;
  std::vector<Pending> pending;
};

// Judges conditions by the checkers that the game registers for their names, here, on the server, or both.
class CommonConditionManager : public Singleton_Plano<CommonConditionManager> {
 public:
  using Operation = std::shared_ptr<CommonConditionCheckOperation>;
  using Args = std::vector<Any>;
  using PreProcessor = std::function<std::optional<Args>(const std::string& args)>;  // none: the arguments are no good
  using Checker = std::shared_ptr<const CommonConditionChecker>;

  void RegisterConditionPreProcessor(const std::string& conditionName, PreProcessor preProcessor);
  void UnregisterConditionChecker(const std::string& conditionName) { preProcessors.erase(conditionName); }

  // Both answer what names the checker among the failed ones.
  Checker RegisterConditionChecker(const std::string& conditionName, CommonConditionChecker checker);
  Checker RegisterServerChecker(CommonConditionChecker checker);
  void UnregisterConditionChecker(const std::string& conditionName, const Checker& checker);
  void UnInit();  // forgets them all

  // None where the condition cannot be checked at all, which is no failure.
  Operation CheckCondition(std::string_view conditionStr);
  Operation CheckCondition(CommonCondition condition);

  float waitCheckerAsyncResultTimeout = 10;  // real seconds

 private:
  std::unordered_map<std::string, PreProcessor> preProcessors;
  std::unordered_map<std::string, std::vector<Checker>> checkers;
  int64_t nextGuid = 0;
};
