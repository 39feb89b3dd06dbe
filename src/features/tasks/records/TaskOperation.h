#pragma once
#include <cstdint>

// Whether the server has been asked about a task, or about one of its goals.
struct TaskOperation {
  static constexpr int64_t patience = 5000;  // milliseconds

  bool isCommittingOperation = false;   // until it tells of that task again
  int64_t lastCommitOperationTime = 0;  // of the server
  bool isRefused = false;

  void MarkCommitting();  // the request waits its turn: behind a plot, say
  void MarkSent();
  void MarkRefused();        // a refusal names no task, so it is meant for all that were sent
  bool AwaitsReply() const;  // what takes too long was refused, too
};
