#include "base/CallStack.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <fmt/format.h>

// The function that holds the address, as far as the program exports it, else its place in the file.
static std::string NameOf(void* address) {
  Dl_info info;
  if (!dladdr(address, &info)) return fmt::format("{}", address);
  if (!info.dli_sname) return fmt::format("{}+{:#x}", info.dli_fname, uintptr_t(address) - uintptr_t(info.dli_fbase));
  const std::unique_ptr<char, decltype(&free)> name(abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, nullptr),
                                                    free);
  return name ? name.get() : info.dli_sname;
}

CallStack::CallStack() : count(backtrace(calls.data(), calls.size())) {}

std::string CallStack::Text() const {
  std::string text;
  for (int i = 1; i < count; ++i) text += "\n" + NameOf(calls[i]);
  return text;
}
