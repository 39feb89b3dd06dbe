#pragma once
#include <map>

#include "framework/core/Singleton_Enjin.h"

class GameObj;
class StoryCollection;
struct StoryConfig;

enum class StorySystemType { Scene, Task };

// Loads the documents of the current scene, and of the tasks that play in it: "SceneConfig/" and their name. Each
// brings things and stories, which stay until it is unloaded.
class EventDataManager : public Singleton_Enjin<EventDataManager> {
 public:
  using KeyValues = std::map<std::string, std::string>;

  // False if it is loaded, or on its way. One that cannot be read stays without an answer, and in the way of another
  // load, until it is unloaded.
  bool LoadSceneConfig(StorySystemType type, const std::string& name, Callback<void(bool succeeded)> loadFinish);
  void LoadEventsOf(const std::string& sceneName);
  void UnLoadSceneConfig(const std::string& name);
  void DestroyAll();

  // What the commands of a document say in place of a key: {"{targetId}", "7"}.
  void RegisterStoryEnvironmentKeyValue(const std::string& name, const KeyValues& values);
  const KeyValues* GetConfigDict(int storyConfigId) const;

  Node* FindSceneObject(const std::string& id) const;
  GameObj* FindUnitByGameObjName(const std::string& id) const;  // an NPC, by the digits of its id

 private:
  struct StoryEnvironment {
    int storyConfigId = 0;  // none until it is loaded
    Running load{};
    KeyValues keyValueMap{};
    std::map<std::string, Handle<Node>> unitObjMap{};
    std::shared_ptr<StoryCollection> collection{};
  };
  Routine Load(std::string name, float delay, Callback<void(bool)> loadFinish);
  void SetStoryEnvironment(StoryEnvironment& environment, const StoryConfig& config);
  static void Destroy(StoryEnvironment& environment);

  std::map<std::string, StoryEnvironment> storyEnvMap;
  int lastId = 0;
};
