/*
 * Times the formatting of one short text by two libraries, and lookups in an OrderedMap of 10,000
 * entries.
 */
#include <benchmark/benchmark.h>

#include "base/Format.h"
#include "base/OrderedMap.h"

namespace {
void FormatTexts(benchmark::State& state) {
  std::string name = "Tester";
  int level = 0;
  for (auto _ : state)
    benchmark::DoNotOptimize(text::Format("{0} reached level {1:00}: {2:F2}%", name, ++level, 99.5f));
}
BENCHMARK(FormatTexts);

// What the same text costs with the library that knows its pattern when it is compiled.
void FormatTextsPlain(benchmark::State& state) {
  std::string name = "Tester";
  int level = 0;
  for (auto _ : state) benchmark::DoNotOptimize(fmt::format("{} reached level {:02}: {:.2f}%", name, ++level, 99.5f));
}
BENCHMARK(FormatTextsPlain);

void FindInOrderedMap(benchmark::State& state) {
  OrderedMap<int, int> map;
  for (int i = 0; i < 10'000; ++i) map.Set(i * 7, i);
  int key = 0;
  // 7001 leaves 1 when divided by 7 and 70,000 leaves 0, so one lookup in seven hits a stored key:
  // the seventh asks for 49,007 and finds 7001.
  for (auto _ : state) benchmark::DoNotOptimize(map.Find(key = (key + 7001) % 70'000));
}
BENCHMARK(FindInOrderedMap);
}
