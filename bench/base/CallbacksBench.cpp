/*
 * Measures what it costs to call ten listeners through the project's Callbacks and, for
 * comparison, through a plain vector of std::function.
 */
#include <benchmark/benchmark.h>

#include "base/Callbacks.h"

namespace {

struct Listener : Object {
  int heard = 0;
  [[gnu::noinline]] void Hear(int value) { heard += value; }
};

void CallListeners(benchmark::State& state) {
  // The vector has its full size before any pointer to a listener is taken; growing it later would
  // leave the callbacks with dangling pointers.
  std::vector<Listener> listeners(10);
  Callbacks<int> callbacks;
  for (Listener& listener : listeners) callbacks.Add(Bind<&Listener::Hear>(&listener));
  for (auto _ : state) callbacks(1);
}
BENCHMARK(CallListeners);

void CallListenersPlain(benchmark::State& state) {
  std::vector<Listener> listeners(10);
  std::vector<std::function<void(int)>> callbacks;
  for (Listener& listener : listeners) callbacks.push_back([&listener](int value) { listener.Hear(value); });
  for (auto _ : state) {
    for (const auto& callback : callbacks) callback(1);
  }
}
BENCHMARK(CallListenersPlain);

}
