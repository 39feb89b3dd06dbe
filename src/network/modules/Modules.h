#pragma once
#include <source_location>
#include <string_view>
#include <vector>

// What a feature does when the player enters the game, when the connection was lost and is back, and on the way back
// to the login. Each feature enters its own, in its source file:
//   static const NetModule adsModule{NetModule::Ads, [] { AdsDataManager::Instance().Register(); }};
struct Module {
  using Action = void (*)();
  int slot;  // when its turn is
  Action start = nullptr, stop = nullptr, reset = nullptr;
  std::string_view file = {};  // that entered it
};

// The modules of all features, in the order of their slots, and of their files in a slot. One that fails is logged, and
// the others go on.
class Modules {
 public:
  explicit Modules(std::string_view name) : name(name) {}
  void Enter(Module module);

  void Start();  // at most once until they are stopped
  void Reset();
  void Stop();
  bool IsStarted() const { return isStarted; }

 private:
  void RunAll(std::string_view what, Module::Action Module::* action);

  std::string_view name;
  std::vector<Module> modules;
  bool isStarted = false;
};
