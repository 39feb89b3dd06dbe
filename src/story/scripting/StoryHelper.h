#pragma once
#include <string>

class GameObj;
class Node;

enum class StoryType { SceneEvent, SceneRaid };

// How stories find what they act on. In a run map the level knows it, elsewhere the documents of the scene.
struct StoryHelper {
  static void SwitchStoryMoudel(StoryType type);
  static StoryType targetType();

  static GameObj* FindUnitByGameObjName(const std::string& name);  // "mainRole" in any letter case is the player
  static Node* FindSceneObject(const std::string& name);
  static bool IsTarget(const GameObj* unit, std::string_view name);

  // With the values that were registered for the document in place of their keys.
  static std::string ParseStoryCellArgs(int storyConfigId, std::string args);
};
