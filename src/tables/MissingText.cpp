#include "tables/MissingText.h"

#include <execinfo.h>

#include "base/BackgroundJobs.h"
#include "base/Log.h"
#include "base/The.h"

void ReportMissingText(std::string_view key) {
  std::array<void*, 32> calls;
  const int count = backtrace(calls.data(), calls.size());
  The<BackgroundJobs>().Add([key = std::string(key), calls, count] {
    const std::unique_ptr<char*, decltype(&free)> names(backtrace_symbols(calls.data(), count), free);
    Log::Error("[Text]表里不存在 Id:{} \n栈信息:{}", key,
               fmt::join(names.get(), names.get() + (names ? count : 0), "\n"));
  });
}
