#pragma once
#include <cstdint>

// Whether the server has been asked about a task, or about one of its goals.
struct TaskOperation {
  bool isCommittingOperation = false;   // until it tells of that task again
  int64_t lastCommitOperationTime = 0;  // of the server

  void MarkCommitting();  // the request waits its turn: behind a plot, say
  void MarkSent();
  bool AwaitsReply() const;  // a refusal names no task, so what takes too long was refused
};
