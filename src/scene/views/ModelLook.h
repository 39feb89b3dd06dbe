#pragma once
#include <string>

#include "base/maths/Vectors.h"

// Which model an object wears. Without a path it wears none, as for an id that no table knows.
struct ModelLook {
  static ModelLook OfSailor(int modelId, std::string_view animations);  // people, beasts and ships: "_town"
  static ModelLook OfScriptable(int modelId);                           // things
  static ModelLook OfSimpleModel(std::string_view name);

  ModelLook Scaled(double factor) const;  // 0, as of an empty cell, changes nothing

  std::string modelPath, controllerPath;
  int sailorModelId = 0;
  Vec3 scale = Vec3::one, offset;
  float radius = 0.5f, height = 1.8f;  // before the scale

  bool operator==(const ModelLook&) const = default;
};
