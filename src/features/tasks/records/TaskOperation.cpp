#include "features/tasks/records/TaskOperation.h"

#include <limits>

#include "framework/time/ServerTimerTool.h"

static constexpr int64_t notSent = std::numeric_limits<int64_t>::max();

void TaskOperation::MarkCommitting() {
  isCommittingOperation = true;
  isRefused = false;
  lastCommitOperationTime = notSent;
}

void TaskOperation::MarkSent() { lastCommitOperationTime = ServerTimerTool::CurrentUTCJavaTime(); }

void TaskOperation::MarkRefused() { isRefused |= isCommittingOperation && lastCommitOperationTime != notSent; }

bool TaskOperation::AwaitsReply() const {
  return isCommittingOperation && !isRefused &&
         ServerTimerTool::CurrentUTCJavaTime() - lastCommitOperationTime < patience;
}
