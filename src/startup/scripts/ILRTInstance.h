#pragma once
#include "engine/device/ScriptModule.h"
#include "framework/core/Singleton_Plano.h"

// Holds the logic of pages that arrives with the resources, so that it can change without a new client.
class ILRTInstance : public Singleton_Plano<ILRTInstance> {
 public:
  Routine LoadHotFixAssembly();                       // takes only what the publisher has signed
  const ScriptModule& DLL() const { return module; }  // knows no class while nothing is loaded

 private:
  ScriptModule module;
};
