#include "ui/pages/IUIModule.h"

#include "ui/pages/PageManager.h"

static IUIModule* Named(std::string_view name) {
  return PageManager::Exists() ? PageManager::Instance().GetUIModule(name) : nullptr;
}

MiniMapModule* MiniMapModule::Find() { return dynamic_cast<MiniMapModule*>(Named("MiniMapModule")); }
