#pragma once
#include <map>
#include <unordered_map>

#include "engine/routines/Routine.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/Ref.h"
#include "scene/level/config/LevelConfig.h"

class CommonEffect;
class GameObj;
class Node;
struct SceneEventData;

namespace msg {
struct ItemBase;
}

// The things of the current level, by the ids that its stories know them by, and what outlasts its fights.
class MainSceneDataManager : public Singleton_Plano<MainSceneDataManager> {
 public:
  std::vector<msg::Ref<msg::ItemBase>> allRewards;  // collected in this level
  std::vector<std::shared_ptr<CommonEffect>> effectCache;

  Result<> LoadByBundle(const std::string& sceneName);
  bool HasLevel() const { return !records.empty(); }
  Routine Build();             // what was loaded, or what was backed up
  void BackupCurUnitStatus();  // as a fight begins
  void DestroyAll();           // the level is left for good

  Node* CreateObject(const std::shared_ptr<ObjectData>& record);
  bool RegisterObject(const std::string& id, Node& node);  // false for an empty id, and for a known one
  void UnregisterObject(const std::string& id);
  Node* FindSceneObject(const std::string& id) const;
  GameObj* FindUnitByGameObjName(const std::string& id) const;
  void StopWatchingDeaths() { watchesDeaths = false; }  // all go with the scene, and none of them dies

  void RegisterNeedLoadBundle(const std::string& path);  // its load is given back when the scene ends
  void RegisterCommonEffect(std::shared_ptr<CommonEffect> effect) { effectCache.push_back(std::move(effect)); }
  void ChangeConditonString(int conditionId, std::string text) { conditionTexts[conditionId] = std::move(text); }
  bool GetWinConditinString(int conditionId, std::string& text) const;  // where a story has changed it

 private:
  void OnGroupDefeated(int groupId);

  ObjectList records;
  std::shared_ptr<const std::vector<SceneEventData>> storyEvents;  // until they are told; they go on after a fight
  std::vector<std::string> fallen;  // in the last fight; the stories are told once the level stands again
  std::unordered_map<std::string, Handle<Node>> sceneObjects;
  std::map<int, std::string> conditionTexts;
  bool watchesDeaths = false;
};
