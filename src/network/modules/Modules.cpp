#include "network/modules/Modules.h"

#include "base/Log.h"

void Modules::Enter(Module module) {
  const auto turn = [](const Module& each) { return std::pair(each.slot, each.file); };
  const auto place = std::ranges::upper_bound(modules, turn(module), {}, turn);
  modules.insert(place, module);
}

void Modules::RunAll(std::string_view what, Module::Action Module::* action) {
  for (const Module& module : modules)
    if (module.*action) Guarded(fmt::format("{} {} of {}", name, module.slot, what), module.*action);
}

void Modules::Start() {
  if (!std::exchange(isStarted, true)) RunAll("starting", &Module::start);
}

void Modules::Reset() {
  if (isStarted) RunAll("resetting", &Module::reset);
}

void Modules::Stop() {
  if (std::exchange(isStarted, false)) RunAll("stopping", &Module::stop);
}
