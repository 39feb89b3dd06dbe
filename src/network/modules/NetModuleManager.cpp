#include "network/modules/NetModuleManager.h"

static Modules& All() {
  static Modules modules("net module");
  return modules;
}

NetModule::NetModule(Slot slot, Module::Action start, Module::Action stop) { All().Enter({slot, start, stop}); }

void NetModuleManager::InitializeAllModules() { All().Start(); }
void NetModuleManager::UnInitializeAllModules() { All().Stop(); }
bool NetModuleManager::IsInitialized() { return All().IsStarted(); }
