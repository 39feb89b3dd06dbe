#pragma once
#include "network/modules/Modules.h"

// What each feature needs of its own before anything is heard from the server. A feature enters itself in its source
// file; `reset` clears what belonged to a connection that was lost:
//   static const LogicModule bounty{LogicModule::BountyHunt, &Init, &UnInit, &Reset};
struct LogicModule {
  enum Slot {
    Common = 1,
    UI,
    AutoPath,
    Guide,
    Scene,
    Switch,
    Bot,
    Ladder,
    Plot,
    Task,
    BountyHunt,
    Reputation,
    DailyActivity,
    Misc,
    TeamData,
    EnterNotice,
    LadderCompetition,
  };
  LogicModule(Slot slot, Module::Action start, Module::Action stop, Module::Action reset,
              std::source_location place = std::source_location::current());
};

class LogicModuleManager {
 public:
  static void InitializeAllModules();
  static void ResetAllModules();
  static void UnInitializeAllModules();
  static bool IsInitialized();
};
