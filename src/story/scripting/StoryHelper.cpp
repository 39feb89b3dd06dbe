/*
 * Resolves the names that stories use for units and things, either in the main scene's data or in
 * that of the events. SwitchStoryMoudel sets which, and the choice holds for later lookups until
 * it is set again, so it has to be made before them; until then it is SceneEvent.
 */
#include "story/scripting/StoryHelper.h"

#include "base/Text.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/Npc.h"
#include "story/scripting/EventDataManager.h"

namespace {
struct StoryTarget {
  StoryType type = StoryType::SceneEvent;
};
bool IsMainRole(std::string_view name) { return text::SameIgnoringCase(name, "mainRole"); }
}

void StoryHelper::SwitchStoryMoudel(StoryType type) { The<StoryTarget>().type = type; }
StoryType StoryHelper::targetType() { return The<StoryTarget>().type; }

GameObj* StoryHelper::FindUnitByGameObjName(const std::string& name) {
  // Tested before the choice of data, so the main role is found the same way under both.
  if (IsMainRole(name)) return GamePlayerManager::Instance().PlayerObj;
  return targetType() == StoryType::SceneRaid ? MainSceneDataManager::Instance().FindUnitByGameObjName(name)
                                              : EventDataManager::Instance().FindUnitByGameObjName(name);
}

Node* StoryHelper::FindSceneObject(const std::string& name) {
  return targetType() == StoryType::SceneRaid ? MainSceneDataManager::Instance().FindSceneObject(name)
                                              : EventDataManager::Instance().FindSceneObject(name);
}

bool StoryHelper::IsTarget(const GameObj* unit, std::string_view name) {
  if (!unit) return false;
  const auto* npc = dynamic_cast<const Npc*>(unit);
  // An Npc answers to its number written as text, so npcId 1204 matches "1204"; it can also match
  // by RaidObjectId, like other units. The host player also answers to the main role's name in any
  // mix of case.
  return (npc && name == fmt::to_string(npc->npcId)) || name == unit->RaidObjectId ||
         (IsMainRole(name) && unit->IsHostPlayer());
}

std::string StoryHelper::ParseStoryCellArgs(int storyConfigId, std::string args) {
  const auto* values = EventDataManager::Instance().GetConfigDict(storyConfigId);
  if (!values) return args;
  // Each replacement works on the result of the one before, so a value that contains a later key
  // is replaced in its turn: with A to B and then B to C, "A" ends as "C".
  for (const auto& [key, value] : *values) args = text::Replace(args, key, value);
  return args;
}
