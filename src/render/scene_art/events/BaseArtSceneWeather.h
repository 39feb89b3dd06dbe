/*
 * Weathers are assets with three hooks that do nothing by default, so a kind overrides only what
 * it needs. The falling kinds make their effect on an update and destroy it in `UnInit`.
 */
#pragma once
#include "engine/templates/DataAsset.h"
#include "engine/templates/Template.h"

class Camera;

// A weather is an asset: `rain  +RainWeather RainObjectAsset=asset"Particles/rain" LocalPos=(0,6,8)`
class BaseArtSceneWeather : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;

  virtual void Init(const std::string& /*initParam*/) {}
  virtual void UnInit(const std::string& /*uninitParam*/) {}
  virtual void UpdateWeather(Camera& /*mainCamera*/) {}

  std::string WeatherName;
  using Fields = FieldList<&BaseArtSceneWeather::WeatherName>;
};

// An effect that hangs on the camera.
class FallingWeather : public BaseArtSceneWeather {
 public:
  // The handle is emptied as the node is destroyed, which lets a later `UpdateWeather` make a
  // fresh copy.
  void UnInit(const std::string&) override { Destroy(std::exchange(m_instRain, nullptr).Get()); }
  void UpdateWeather(Camera& mainCamera) override;

  std::shared_ptr<Template> RainObjectAsset;
  Vec3 LocalPos, LocalRotation;
  Handle<Node> m_instRain;
};

struct RainWeather : FallingWeather {
  // The default name meets the rule of `AddWeather` that a weather must have one.
  RainWeather() { WeatherName = "Rain"; }
  using Fields = FieldList<&RainWeather::RainObjectAsset, &RainWeather::LocalPos, &RainWeather::LocalRotation>;
};

struct SnowWeather : FallingWeather {
  // Unlike rain, snow does not list `LocalRotation` among its own fields.
  SnowWeather() { WeatherName = "Snow"; }
  using Fields = FieldList<&SnowWeather::RainObjectAsset, &SnowWeather::LocalPos>;
};
