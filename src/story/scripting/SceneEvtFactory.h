#pragma once
#include <memory>
#include <span>

#include "story/scripting/StoryRecords.h"

class Story;
class StoryCell;
class StoryCollection;
class StoryCondition;

// Turns the records of documents into stories. A kind of command that does not exist is left out.
struct SceneEvtFactory {
  static std::shared_ptr<Story> CreateSceneEvent(const SceneEventData& data);
  static std::shared_ptr<StoryCell> CreateSceneEvtCommand(const CommandData& data);
  static std::shared_ptr<StoryCondition> CreateSceneEvtCondition(const ConditionData& data);
  static std::shared_ptr<StoryCollection> CreateStories(std::span<const SceneEventData> events, int storyConfigId);

 private:
  static std::shared_ptr<StoryCell> CreateSceneCell(const CommandData& data);  // acts on units, cameras and things
  static std::shared_ptr<StoryCell> CreateGameCell(const CommandData& data);   // fights, talks, shows
};
