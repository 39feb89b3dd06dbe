/*
 * Makes the falling effect once, under the camera's node, and then leaves it alone until `UnInit`
 * clears the handle and the next update makes another.
 */
#include "render/scene_art/events/BaseArtSceneWeather.h"

#include "engine/cameras/Camera.h"
#include "render/tools/TransformEx.h"

static DataAsset<RainWeather> rainWeatherEntry{"RainWeather"};
static DataAsset<SnowWeather> snowWeatherEntry{"SnowWeather"};

void FallingWeather::UpdateWeather(Camera& mainCamera) {
  if (m_instRain || !RainObjectAsset) return;
  m_instRain = Copy(*RainObjectAsset, &mainCamera.node);
  TransformEx::PlaceInParent(*m_instRain, LocalPos, LocalRotation);
}
