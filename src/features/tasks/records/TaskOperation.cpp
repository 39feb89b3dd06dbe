#include "features/tasks/records/TaskOperation.h"

#include <limits>

#include "framework/time/ServerTimerTool.h"

void TaskOperation::MarkCommitting() {
  isCommittingOperation = true;
  lastCommitOperationTime = std::numeric_limits<int64_t>::max();
}

void TaskOperation::MarkSent() { lastCommitOperationTime = ServerTimerTool::CurrentUTCJavaTime(); }

bool TaskOperation::AwaitsReply() const {
  constexpr int64_t patience = 5000;
  return isCommittingOperation && ServerTimerTool::CurrentUTCJavaTime() - lastCommitOperationTime < patience;
}
