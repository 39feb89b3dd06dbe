/*
 * Keeps one current weather for a scene. Switching ends the old weather before it starts the new
 * one, and each late frame hands the main camera to the current one so that it can place its
 * effect. Reconnecting, going back to login, disabling and destroying all end the effect.
 */
#include "render/scene_art/events/ArtSceneWeatherManager.h"

#include "engine/cameras/Camera.h"
#include "framework/events/EventManager.h"
#include "startup/Events.h"

static Class<ArtSceneWeatherManager> weatherManagerEntry{"ArtSceneWeatherManager"};

void ArtSceneWeatherManager::OnCreate() {
  m_Instance = this;
  On(CommonEvent::On_ReconnectNet, &ArtSceneWeatherManager::UnLoadweather);
  On(CommonEvent::BackToLogin, &ArtSceneWeatherManager::UnLoadweather);
}

void ArtSceneWeatherManager::SwtichWeather(Weather switchWeather, const std::string& initParam,
                                           const std::string& uninitParam) {
  // The old weather ends even when it is also the new one, so switching to the current weather
  // restarts it.
  if (*CurrentWeather) (*CurrentWeather)->UnInit(uninitParam);
  CurrentWeather = switchWeather;
  // A null weather is allowed and leaves the scene without one.
  if (switchWeather) switchWeather->Init(initParam);
}

ArtSceneWeatherManager::Weather ArtSceneWeatherManager::AddWeather(Weather weather) {
  if (!weather) return nullptr;
  if (weather->WeatherName.empty()) {
    Log::Error("创建失败必须拥有一个唯一的名称");
    return nullptr;
  }
  // Names must be unique, since the search returns the first match and would never reach a second.
  if (FindWeather(weather->WeatherName)) {
    Log::Error("创建失败已经存在");
    return nullptr;
  }
  return SceneWeatherList.Change().emplace_back(std::move(weather));
}

ArtSceneWeatherManager::Weather ArtSceneWeatherManager::FindWeather(std::string_view weatherName) const {
  for (const Weather& weather : *SceneWeatherList) {
    if (weather && weather->WeatherName == weatherName) return weather;
  }
  return nullptr;
}

void ArtSceneWeatherManager::UnLoadweather() {
  if (*CurrentWeather) (*CurrentWeather)->UnInit("-sceneDestroy");
}

void ArtSceneWeatherManager::OnLateFrame() {
  // The camera is looked up only while there is a weather to use it.
  if (Camera* camera = *CurrentWeather ? MainCamera() : nullptr) (*CurrentWeather)->UpdateWeather(*camera);
}
