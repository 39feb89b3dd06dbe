/*
 * Loads scene and task documents and turns each into an environment of objects, stories and key
 * values, kept in storyEnvMap by name. LoadSceneConfig enters the name and starts the Load
 * routine, which waits for the asset, reads it and hands it to SetStoryEnvironment. Unloading
 * takes the environment out of the map and then destroys what it brought. The Find methods search
 * all environments.
 */
#include "story/scripting/EventDataManager.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "assets/AssetReference.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "engine/bundles/TextAsset.h"
#include "framework/events/EventManager.h"
#include "scene/level/SceneObj.h"
#include "scene/level/SceneObjFactory.h"
#include "scene/objects/ActorRoot.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/SceneManager.h"
#include "story/Events.h"
#include "story/scripting/SceneEvtFactory.h"
#include "story/scripting/Story.h"
#include "story/scripting/StoryConfig.h"
#include "story/scripting/StoryHelper.h"
#include "story/StoryManager.h"

void EventDataManager::LoadEventsOf(const std::string& sceneName) {
  // The callback leaves the answer aside, so the event is also sent when the asset could not be
  // loaded.
  LoadSceneConfig(StorySystemType::Scene, sceneName + "_SceneEvtCfg",
                  [] { EventManager::TriggerEvent(CommonEvent::On_SceneEventSysLoaded); });
}

bool EventDataManager::LoadSceneConfig(StorySystemType type, const std::string& name, Callback<void(bool)> loadFinish) {
  constexpr float sceneDelay = 1;  // the objects of the scene are still on their way
  StoryHelper::SwitchStoryMoudel(StoryType::SceneEvent);
  if (storyEnvMap.contains(name)) return false;
  // Takes the name at once, so a second call is turned away while the first still loads, and key
  // values can already be registered.
  storyEnvMap[name];
  const Running load = Run(Load(name, type == StorySystemType::Scene ? sceneDelay : 0, std::move(loadFinish)));
  storyEnvMap[name].load = load;
  return true;
}

Routine EventDataManager::Load(std::string name, float delay, Callback<void(bool)> loadFinish) {
  co_await NextFrame();
  const auto& assets = AssetManager::Instance();
  const std::string path = AssetPrefixes::mainRaidSceneConfig + name;
  const AssetReference held(path);
  // The second condition ends the wait for an asset that will not come; the check below then
  // reports it.
  co_await Until([&] { return assets.IsAssetLoaded(path) || !assets.WillLoadAsset(path); });
  const auto text = assets.GetAsset<TextAsset>(path);
  if (!text) {
    Log::Error("加载配置文件：{}，失败", path);
    // Frees the name before the answer is given, so that the document can be asked for again.
    storyEnvMap.erase(name);
    co_return loadFinish(false);
  }
  const auto config = StoryConfig::Read(text->bytes);
  if (!config) co_return Log::Error("LoadSceneXml failed ! Exception : {}", config.error());
  SetStoryEnvironment(storyEnvMap[name], *config);
  if (delay > 0) co_await Seconds(delay);
  loadFinish(true);
}

void EventDataManager::SetStoryEnvironment(StoryEnvironment& environment, const StoryConfig& config) {
  // Ids start at 1, as 0 stands for an environment that is not loaded yet.
  environment.storyConfigId = ++lastId;
  // The objects come before the stories, whose commands refer to them by name.
  for (const auto& record : config.areaDataList) {
    environment.unitObjMap[record->objectId] = SceneObjFactory().CreateObject(record);
  }
  environment.collection = SceneEvtFactory::CreateStories(config.storyEventList, environment.storyConfigId);
  StoryManager::Instance().LoadStory(environment.collection);
  StoryManager::Instance().state = true;
}

void EventDataManager::UnLoadSceneConfig(const std::string& name) {
  if (auto found = storyEnvMap.extract(name)) Destroy(found.mapped());
}

void EventDataManager::DestroyAll() {
  for (auto& [name, environment] : std::exchange(storyEnvMap, {})) Destroy(environment);
  if (StoryHelper::targetType() == StoryType::SceneEvent) StoryManager::Instance().Clear();  // else a level's are there
}

void EventDataManager::Destroy(StoryEnvironment& environment) {
  // Comes first: a load that went on would fill an environment that is no longer there.
  environment.load.Stop();
  if (environment.collection) environment.collection->Clear();
  for (const auto& [id, node] : environment.unitObjMap) {
    if (!node) continue;
    const auto* root = node->Get<ActorRoot>();
    const GameObj* unit = root ? root->belongObj.Get() : nullptr;
    auto* owner = unit ? GameObjManager::ManagerOf(unit->GUID) : nullptr;
    // Units go through their manager, which is found by the GUID; plain nodes are destroyed
    // directly.
    if (owner) {
      owner->DestroyObj(unit->GUID);
    } else {
      ::Destroy(node);
    }
  }
}

// Values for an unknown name are dropped, so this must follow LoadSceneConfig. A key that is given
// again takes the new value.
void EventDataManager::RegisterStoryEnvironmentKeyValue(const std::string& name, const KeyValues& values) {
  const auto found = storyEnvMap.find(name);
  if (found == storyEnvMap.end()) return;
  for (const auto& [key, value] : values) found->second.keyValueMap[key] = value;
}

// The result points into the environment and must not be kept beyond its unloading.
const EventDataManager::KeyValues* EventDataManager::GetConfigDict(int storyConfigId) const {
  for (const auto& [name, environment] : storyEnvMap) {
    if (environment.storyConfigId == storyConfigId) return &environment.keyValueMap;
  }
  return nullptr;
}

// If two documents use the same id, the one whose name sorts first wins. Objects that are gone are
// passed over.
Node* EventDataManager::FindSceneObject(const std::string& id) const {
  for (const auto& [name, environment] : storyEnvMap) {
    const auto found = environment.unitObjMap.find(id);
    if (found != environment.unitObjMap.end() && found->second) return found->second;
  }
  return nullptr;
}

// Also marks the NPC with a SceneObj the first time it is found. An id that is not a number finds
// nothing.
GameObj* EventDataManager::FindUnitByGameObjName(const std::string& id) const {
  const auto npcId = text::Parse<int>(id);
  Npc* npc = npcId ? GameNpcManager::Instance().FindNpcByNpcId(*npcId) : nullptr;
  if (npc && !npc->Root().Get<SceneObj>()) npc->Root().Add<SceneObj>().SetUnit(*npc);
  return npc;
}
