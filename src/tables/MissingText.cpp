/*
 * Takes a copy of the key and the call stack while still in the caller, and leaves formatting and
 * logging to a background job.
 */
#include "tables/MissingText.h"

#include "base/BackgroundJobs.h"
#include "base/CallStack.h"
#include "base/Log.h"
#include "base/The.h"

void ReportMissingText(std::string_view key) {
  The<BackgroundJobs>().Add([key = std::string(key), stack = CallStack()] {
    Log::Error("[Text]表里不存在 Id:{} \n栈信息:{}", key, stack.Text());
  });
}
