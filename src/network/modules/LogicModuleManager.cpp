#include "network/modules/LogicModuleManager.h"

static Modules& All() {
  static Modules modules("logic module");
  return modules;
}

LogicModule::LogicModule(Slot slot, Module::Action start, Module::Action stop, Module::Action reset,
                         std::source_location place) {
  All().Enter({slot, start, stop, reset, place.file_name()});
}

void LogicModuleManager::InitializeAllModules() { All().Start(); }
void LogicModuleManager::ResetAllModules() { All().Reset(); }
void LogicModuleManager::UnInitializeAllModules() { All().Stop(); }
bool LogicModuleManager::IsInitialized() { return All().IsStarted(); }
