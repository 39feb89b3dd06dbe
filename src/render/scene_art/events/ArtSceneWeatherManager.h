#pragma once
#include "engine/templates/Ui.h"
#include "render/scene_art/events/BaseArtSceneWeather.h"

// Holds the weather of a scene, if any, and keeps it on the main camera.
class ArtSceneWeatherManager : public Component {
 public:
  using Weather = std::shared_ptr<BaseArtSceneWeather>;
  static ArtSceneWeatherManager* Instance() { return m_Instance; }

  void SwtichWeather(Weather switchWeather, const std::string& initParam, const std::string& uninitParam);
  bool SwtichWeather(std::string_view /*weatherName*/, const std::string&, const std::string&) { return false; }
  Weather AddWeather(Weather weather);  // none for one without a name of its own
  Weather FindWeather(std::string_view weatherName) const;
  void UnLoadweather();  // it stays the current one, and comes back with the next frame

  Setting<std::vector<Weather>> SceneWeatherList{this, "SceneWeatherList"};
  Setting<Weather> CurrentWeather{this, "CurrentWeather"};

  void OnCreate() override;
  void OnLateFrame() override;
  void OnDisable() override { UnLoadweather(); }
  void OnDestroy() override { UnLoadweather(); }

 private:
  static inline Handle<ArtSceneWeatherManager> m_Instance;
};
