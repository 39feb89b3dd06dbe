#include "framework/switches/CommonConditionManager.h"

#include "base/Clock.h"

bool CommonConditionCheckOperation::IsCompleted() {
  const bool isLate = TheClock().unscaledTime >= deadline;
  std::erase_if(pending, [&](const AsyncResult& answer) {
    if (!answer->isCompleted && !isLate) return false;
    hasFailed |= !answer->isCompleted || !answer->result;
    return true;
  });
  return pending.empty();
}

static void CheckRegistration(const std::string& conditionName, bool hasWork, const char* parameter) {
  if (conditionName.empty()) throw BadArgument("conditionName不可为空");
  if (!hasWork) throw MissingArgument(parameter);
}

void CommonConditionManager::RegisterConditionPreProcessor(const std::string& conditionName,
                                                           PreProcessor preProcessor) {
  CheckRegistration(conditionName, static_cast<bool>(preProcessor), "preProcessor");
  preProcessors[conditionName] = std::move(preProcessor);
}

void CommonConditionManager::RegisterConditionChecker(const std::string& conditionName, Checker checker) {
  CheckRegistration(conditionName, static_cast<bool>(checker), "checker");
  checkers[conditionName].push_back(std::move(checker));
}

void CommonConditionManager::UnInit() {
  preProcessors.clear();
  checkers.clear();
  serverChecker = nullptr;
}

CommonConditionManager::Operation CommonConditionManager::CheckCondition(std::string_view conditionStr) {
  auto condition = CommonConditionUtilities::ParseCommonCondition(conditionStr);
  return condition ? CheckCondition(std::move(*condition)) : nullptr;
}

CommonConditionManager::Operation CommonConditionManager::CheckCondition(CommonCondition condition) {
  const auto preProcessor = preProcessors.find(condition.conditionName);
  if (preProcessor == preProcessors.end() || !(condition.needClientCheck || condition.needServerCheck)) return nullptr;
  if (condition.parsedArgs.empty()) {
    auto args = preProcessor->second(condition.args);
    if (!args) return nullptr;
    condition.parsedArgs = std::move(*args);
  }
  const double deadline = TheClock().unscaledTime + waitCheckerAsyncResultTimeout;
  const Operation operation(new CommonConditionCheckOperation(std::move(condition), nextGuid++, deadline));
  const auto& asked = operation->condition;

  // Who is asked and not there has not passed.
  if (asked.needClientCheck) {
    const auto found = checkers.find(asked.conditionName);
    operation->hasFailed = found == checkers.end() || !std::ranges::all_of(found->second, [&](const Checker& checker) {
                             return checker(asked.parsedArgs);
                           });
  }
  if (asked.needServerCheck && !operation->hasFailed) {
    if (serverChecker) {
      operation->pending.push_back(serverChecker(*operation));
    } else {
      operation->hasFailed = true;
    }
  }
  return operation;
}
