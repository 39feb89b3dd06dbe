#include "network/modules/NetModuleManager.h"

static Modules& AllNetModules() {
  static Modules modules("net module");
  return modules;
}

NetModule::NetModule(Slot slot, Module::Action start, Module::Action stop, std::source_location place) {
  AllNetModules().Enter({slot, start, stop, nullptr, place.file_name()});
}

void NetModuleManager::InitializeAllModules() { AllNetModules().Start(); }
void NetModuleManager::UnInitializeAllModules() { AllNetModules().Stop(); }
bool NetModuleManager::IsInitialized() { return AllNetModules().IsStarted(); }
