#include <benchmark/benchmark.h>
#include <unistd.h>

#include "engine/device/Paths.h"

namespace {
// The real program on a device that has never run it, at its frame rate: it has a guest made, downloads an update,
// reads all tables and makes a role. The time runs from its line that holds `from`, else from before the process is
// there.
void TimeBetween(benchmark::State& state, std::string_view from, std::string_view to) {
  using std::chrono::steady_clock;
  const auto program = std::filesystem::path(ThePaths().application).parent_path() / "client";
  const auto folder = std::filesystem::temp_directory_path() / fmt::format("start-{}", getpid());
  const auto command = fmt::format("exec '{}' --local --play --headless --log errors --folder '{}' 2>/dev/null",
                                   program.string(), folder.string());
  for (auto _ : state) {
    std::optional<steady_clock::time_point> begin = steady_clock::now(), end;
    FILE* steps = popen(command.c_str(), "r");
    for (char line[256]; std::fgets(line, sizeof line, steps);) {
      if (!from.empty() && std::string_view(line).contains(from)) begin = steady_clock::now();
      if (std::string_view(line).contains(to)) end = steady_clock::now();
    }
    pclose(steps);
    std::filesystem::remove_all(folder);
    if (!end) return state.SkipWithError("the client did not get that far");
    state.SetIterationTime(std::chrono::duration<double>(*end - *begin).count());
  }
}

void StartToLoginPage(benchmark::State& state) { TimeBetween(state, "", "the login page"); }
void LoginPageToPlayerData(benchmark::State& state) { TimeBetween(state, "the login page", "the player's data"); }
void EnterTheTown(benchmark::State& state) { TimeBetween(state, "on the way to the town", "in the town"); }
}

BENCHMARK(StartToLoginPage)->Iterations(1)->UseManualTime();
BENCHMARK(LoginPageToPlayerData)->Iterations(1)->UseManualTime();
BENCHMARK(EnterTheTown)->Iterations(1)->UseManualTime();
