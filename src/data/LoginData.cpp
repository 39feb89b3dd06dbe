#include "data/LoginData.h"

#include "base/Log.h"

namespace {
struct Entry {
  int order;
  LoginData& (*holder)();
};
std::vector<Entry>& Entries() {
  static std::vector<Entry> entries;
  return entries;
}

// One that fails must not keep the others from the login, nor an account's data in the next one.
void ForEach(const auto& entries, void (*act)(LoginData&)) {
  for (const Entry& entry : entries) Guarded("login data", [&] { act(entry.holder()); });
}
}

void LoginData::Enter(int order, LoginData& (*holder)()) {
  auto& entries = Entries();
  entries.insert(std::ranges::upper_bound(entries, order, {}, &Entry::order), {order, holder});
}

void LoginData::BeginSession() {
  StopListening();
  ForEach(Entries(), [](LoginData& data) { data.Listen(); });
}

void LoginData::StopListening() {
  ForEach(Entries(), [](LoginData& data) { data.session.End(); });
}

void LoginData::EndSession() {
  StopListening();
  ForEach(std::views::reverse(Entries()), [](LoginData& data) { data.Reset(); });
}
