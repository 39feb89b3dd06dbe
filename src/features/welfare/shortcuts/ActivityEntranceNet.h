#pragma once
#include "base/Callback.h"
#include "base/Scope.h"

namespace msg {
struct SCActivityAssemble;
}

// Asks which activities are on, and hands each answer to the entrance page.
class ActivityEntranceNet {
 public:
  using Handler = Callback<void(const msg::SCActivityAssemble&)>;
  explicit ActivityEntranceNet(Handler handler) : OnSCActivityAssemble(std::move(handler)) {}

  void Register();
  void UnRegister() { hearing.End(); }
  static void SendCSActivityAssemble();

 private:
  Handler OnSCActivityAssemble;
  Scope hearing;
};
