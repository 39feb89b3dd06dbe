#pragma once
#include "framework/core/Singleton_Plano.h"

class CustomSceneLight;

// Tells the shaders of the enabled `CustomSceneLight` with the highest priority.
class CustomSceneLightsManager : public Singleton_Plano<CustomSceneLightsManager> {
 public:
  void Register(CustomSceneLight* light);
  void Unregister(CustomSceneLight* light);
  void Clean() { customSceneLights.clear(); }
  void Update();  // by the light in use, each frame. What is switched off keeps its last values

  void ValidateCustomSceneLights();
  void SortCustomSceneLightsByPriority();
  CustomSceneLight* GetCustomSceneLightInUse() const;  // as last sorted

 private:
  std::vector<Handle<CustomSceneLight>> customSceneLights;
};
