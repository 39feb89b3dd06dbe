#include "network/modules/NetModuleManager.h"

static Modules& AllNetModules() {
  static Modules modules("net module");
  return modules;
}

NetModule::NetModule(Slot slot, Module::Action start, Module::Action stop) { AllNetModules().Enter({slot, start, stop}); }

void NetModuleManager::InitializeAllModules() { AllNetModules().Start(); }
void NetModuleManager::UnInitializeAllModules() { AllNetModules().Stop(); }
bool NetModuleManager::IsInitialized() { return AllNetModules().IsStarted(); }
