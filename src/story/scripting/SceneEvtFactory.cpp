/*
 * Builds running stories out of parsed records: a command's record becomes a cell, a condition's
 * record becomes an object that listens, and the story takes both lists. CreateStories hands the
 * document's id to the cells right after their story is made, before the collection can prepare or
 * update them.
 */
#include "story/scripting/SceneEvtFactory.h"

#include "story/scripting/Story.h"

std::shared_ptr<StoryCell> SceneEvtFactory::CreateSceneEvtCommand(const CommandData& data) {
  auto cell = CreateSceneCell(data);
  // Null from the first maker passes the record on to the second; null from both makes
  // CreateSceneEvent skip the command.
  return cell ? cell : CreateGameCell(data);
}

std::shared_ptr<Story> SceneEvtFactory::CreateSceneEvent(const SceneEventData& data) {
  Story::Cells cells;
  for (const CommandData& command : data.m_content_data_list) {
    if (auto cell = CreateSceneEvtCommand(command)) cells.push_back(std::move(cell));
  }
  Story::Conditions conditions;
  for (const ConditionData& condition : data.m_condition_data_list) {
    // Unlike cells, conditions are not tested for null, and the constructor of Story calls through
    // each one, so a record's type needs its class in CreateSceneEvtCondition.
    conditions.push_back(CreateSceneEvtCondition(condition));
  }
  return std::make_shared<Story>(data, std::move(cells), std::move(conditions));
}

std::shared_ptr<StoryCollection> SceneEvtFactory::CreateStories(std::span<const SceneEventData> events,
                                                                int storyConfigId) {
  std::vector<std::shared_ptr<Story>> stories;
  for (const SceneEventData& event : events) {
    stories.push_back(CreateSceneEvent(event));
    stories.back()->RegisterStoryConfigId(storyConfigId);
  }
  return std::make_shared<StoryCollection>(std::move(stories));
}
