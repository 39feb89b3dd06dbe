#include "data/LoginData.h"

#include "base/Log.h"
#include "base/TypeName.h"

namespace {
struct Entry {
  int order;
  LoginData& (*holder)();
  std::string name = {};  // decides between equal orders, which the linker would do otherwise
};
std::vector<Entry>& Entries() {
  static std::vector<Entry> entries;
  return entries;
}

const std::vector<Entry>& InOrder() {
  auto& entries = Entries();
  if (!entries.empty() && !entries.front().name.empty()) return entries;
  for (Entry& entry : entries) {
    Guarded("login data", [&] {
      const LoginData& data = entry.holder();
      entry.name = TypeName(typeid(data));
    });
  }
  std::ranges::sort(entries, {}, [](const Entry& entry) { return std::pair(entry.order, entry.name); });
  return entries;
}

// One that fails must not keep the others from the login, nor an account's data in the next one.
void ForEach(const auto& entries, void (*act)(LoginData&)) {
  for (const Entry& entry : entries) Guarded("login data", [&] { act(entry.holder()); });
}
}

void LoginData::Enter(int order, LoginData& (*holder)()) { Entries().push_back({order, holder}); }

void LoginData::BeginSession() {
  StopListening();
  ForEach(InOrder(), [](LoginData& data) { data.Listen(); });
}

void LoginData::StopListening() {
  ForEach(InOrder(), [](LoginData& data) { data.session.End(); });
}

void LoginData::EndSession() {
  StopListening();
  ForEach(std::views::reverse(InOrder()), [](LoginData& data) { data.Reset(); });
}
