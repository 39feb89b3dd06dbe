#include "tables/MissingText.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include "base/BackgroundJobs.h"
#include "base/Log.h"
#include "base/The.h"

namespace {
// The function that holds the address, as far as the program exports it, else its place in the file.
std::string NameOf(void* address) {
  Dl_info info;
  if (!dladdr(address, &info)) return fmt::format("{}", address);
  if (!info.dli_sname) return fmt::format("{}+{:#x}", info.dli_fname, uintptr_t(address) - uintptr_t(info.dli_fbase));
  const std::unique_ptr<char, decltype(&free)> name(abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, nullptr),
                                                    free);
  return name ? name.get() : info.dli_sname;
}
}

void ReportMissingText(std::string_view key) {
  std::array<void*, 32> calls;
  const int count = backtrace(calls.data(), calls.size());
  The<BackgroundJobs>().Add([key = std::string(key), calls, count] {
    std::string stack;
    for (int i = 1; i < count; ++i) stack += "\n" + NameOf(calls[i]);
    Log::Error("[Text]表里不存在 Id:{} \n栈信息:{}", key, stack);
  });
}
