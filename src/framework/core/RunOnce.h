#pragma once
#include "base/Any.h"
#include "base/Callback.h"

// Calls a handler the first time that it is offered in this run. Equal handlers are one.
class RunOnce {
 public:
  using Handler = Callback<void(const Any&)>;
  static void Run(const Handler& handler, const Any& parameter = {});

 private:
  std::vector<Handler> done;
};
