#pragma once
#include <optional>

#include "base/maths/Color.h"
#include "base/maths/Vectors.h"
#include "framework/core/Singleton_Plano.h"

class Light;
class PlotClipLight;
class SceneCharactorLight;

// While a cutscene plays, the light of the scene's figures follows the light of the cutscene. In a scene whose figures
// have no sun of their own the cutscene's lights shine themselves.
class PlotClipLightManager : public Singleton_Plano<PlotClipLightManager> {
 public:
  void RegisterLight(Light& light);  // of the cutscene that is about to play
  void NotifyPlotBegin();
  void SyncLight();
  void NotifyPlotEnd();  // all is as it was

  // Until the end; without effect where the cutscene's lights shine themselves.
  void SetSceneLightDirection(const Vec3& direction);
  void SetSceneLightColor(const Color& color);

 private:
  friend class PlotClipLight;
  struct CachedCharacterLightProps {
    Vec3 sceneLightDirection, direction;
    Color sceneLightColor, color;
    bool receiveShadowFromScene, customDirection;
    float intensity;
  };
  Light* SceneLight() const;

  std::vector<Handle<PlotClipLight>> allLights;
  Handle<PlotClipLight> currentLight;
  Handle<SceneCharactorLight> sceneCharacterLight;
  std::optional<CachedCharacterLightProps> cachedProps;  // while the cutscene's light holds
};
