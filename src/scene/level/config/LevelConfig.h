#pragma once
#include "base/Result.h"
#include "scene/level/ObjectData.h"

class ConfigElement;

using ObjectList = std::vector<std::shared_ptr<ObjectData>>;

// What a level's document says.
struct LevelConfig {
  ObjectList objectList;

  static Result<LevelConfig> Read(std::string_view xml);
  static ObjectList ReadObjects(const ConfigElement& list);  // of any scene's document; throws a `ConfigError`
};
