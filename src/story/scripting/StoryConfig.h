#pragma once
#include "scene/level/config/LevelConfig.h"
#include "story/scripting/StoryRecords.h"

// What a scene's document adds to its scene: things, and the stories about them.
struct StoryConfig {
  ObjectList areaDataList;
  std::vector<SceneEventData> storyEventList;

  static Result<StoryConfig> Read(std::string_view xml);
  static Result<std::vector<SceneEventData>> ReadStoriesOfLevel(std::string_view xml);
};
