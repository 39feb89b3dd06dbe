/*
 * Runs a condition through the checkers registered for its name. CheckCondition parses the
 * arguments with the name's preprocessor, then asks the client's side and the server's. Immediate
 * answers are settled in Ask; later ones wait in `pending` until someone polls the operation,
 * since IsCompleted alone collects them.
 */
#include "framework/switches/CommonConditionManager.h"

#include "base/Clock.h"

// Server checkers share the map with the named ones under this key, so a condition must not bear
// this name.
static constexpr const char* serverCheckName = "__serverCheck__";

void CommonConditionCheckerAsyncResult::SetCompleted(bool value) {
  if (answeredAt) return;
  answeredAt = TheClock().unscaledTime;
  result = value;
}

bool CommonConditionCheckOperation::IsCompleted() {
  std::erase_if(pending, [&](const Pending& each) {
    // An answer counts by when it came, not by when it is polled. With a deadline of 60, one given
    // at 59 still counts at 65, and one given at 60 is late.
    const bool isLate = each.answer->answeredAt.value_or(TheClock().unscaledTime) >= deadline;
    if (!each.answer->answeredAt && !isLate) return false;
    if (isLate || !each.answer->result) failCheckers.push_back(each.checker);
    return true;
  });
  return pending.empty();
}

// By value: a checker may register others.
void CommonConditionCheckOperation::Ask(Checkers side) {
  // A side without checkers fails the whole check but adds nothing to `failCheckers`, so that list
  // can be empty although IsPass says false.
  isOtherChecksPass &= !side.empty();
  for (const auto& checker : side) {
    if (checker->DoCheckAsync) {
      pending.push_back({checker, checker->DoCheckAsync(*this)});
    } else if (!checker->DoCheck(condition.parsedArgs)) {
      failCheckers.push_back(checker);
    }
  }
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

CommonConditionManager::Checker CommonConditionManager::RegisterConditionChecker(const std::string& conditionName,
                                                                                 CommonConditionChecker checker) {
  CheckRegistration(conditionName, checker.DoCheck || checker.DoCheckAsync, "checker");
  // The returned pointer is the one kept in the list; unregistering compares pointers, so the
  // caller must hold on to it.
  return checkers[conditionName].emplace_back(std::make_shared<CommonConditionChecker>(std::move(checker)));
}

CommonConditionManager::Checker CommonConditionManager::RegisterServerChecker(CommonConditionChecker checker) {
  return RegisterConditionChecker(serverCheckName, std::move(checker));
}

void CommonConditionManager::UnregisterConditionChecker(const std::string& conditionName, const Checker& checker) {
  std::erase(checkers[conditionName], checker);
}

void CommonConditionManager::UnInit() {
  preProcessors.clear();
  checkers.clear();
}

CommonConditionManager::Operation CommonConditionManager::CheckCondition(std::string_view conditionStr) {
  auto condition = CommonConditionUtilities::ParseCommonCondition(conditionStr);
  return condition ? CheckCondition(std::move(*condition)) : nullptr;
}

CommonConditionManager::Operation CommonConditionManager::CheckCondition(CommonCondition condition) {
  const auto preProcessor = preProcessors.find(condition.conditionName);
  // A preprocessor is required even when the caller brings parsed arguments.
  if (preProcessor == preProcessors.end() || !(condition.needClientCheck || condition.needServerCheck)) return nullptr;
  if (condition.parsedArgs.empty()) {
    auto args = preProcessor->second(condition.args);
    if (!args) return nullptr;
    condition.parsedArgs = std::move(*args);
  }
  const double deadline = TheClock().unscaledTime + waitCheckerAsyncResultTimeout;
  // The operation has to exist before it asks, as asynchronous checkers receive it.
  const Operation operation(new CommonConditionCheckOperation(std::move(condition), nextGuid++, deadline));
  const auto& asked = operation->condition;
  if (asked.needClientCheck) operation->Ask(checkers[asked.conditionName]);
  // Spares the server when the client's side has already said no. While client answers are still
  // pending nothing is decided, so the server is asked at once.
  const bool isDecided = operation->IsCompleted() && !operation->IsPass();
  if (asked.needServerCheck && !isDecided) operation->Ask(checkers[serverCheckName]);
  return operation;
}
