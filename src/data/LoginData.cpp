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
void ForEach(const char* what, void (*act)(LoginData&)) {
  for (const Entry& entry : Entries()) Guarded(what, [&] { act(entry.holder()); });
}
}

void LoginData::Enter(int order, LoginData& (*holder)()) {
  auto& entries = Entries();
  entries.insert(std::ranges::upper_bound(entries, order, {}, &Entry::order), {order, holder});
}

void LoginData::BeginSession() {
  ForEach("login data", [](LoginData& data) {
    data.session.End();
    data.Listen();
  });
}

void LoginData::EndSession() {
  ForEach("login data", [](LoginData& data) {
    data.session.End();
    data.Reset();
  });
}
