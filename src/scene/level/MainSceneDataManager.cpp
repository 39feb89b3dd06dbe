/*
 * Loads a level's records and stories, builds its objects, and carries both over a fight.
 * LoadByBundle fills the records and Build creates nodes from them, which are then found by id.
 * When a fight begins, BackupCurUnitStatus writes the present state back into the records; a
 * defeated group is struck from them, and the next Build restores what is left and tells the
 * stories who fell. DestroyAll ends this cycle.
 */
#include "scene/level/MainSceneDataManager.h"

#include "assets/AssetManager.h"
#include "battle/Events.h"
#include "engine/bundles/TextAsset.h"
#include "engine/nodes/Node.h"
#include "framework/effects/CommonEffect.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/level/SceneObj.h"
#include "scene/level/SceneObjFactory.h"
#include "scene/objects/GameObj.h"
#include "scene/SceneManager.h"
#include "story/scripting/SceneEvtFactory.h"
#include "story/scripting/StoryConfig.h"
#include "story/StoryManager.h"

Result<> MainSceneDataManager::LoadByBundle(const std::string& sceneName) {
  // The old level goes first, and the members are filled only after both parts were read, so a
  // failure leaves no level behind.
  DestroyAll();
  auto& assets = AssetManager::Instance();
  const std::string path = "SceneConfig/SceneConfig_" + sceneName;
  const auto text = assets.LoadAssetImmediately<TextAsset>(path);
  const std::string xml = text ? text->bytes : "";
  // The text was copied into xml above, so the asset is no longer needed.
  if (assets.WillLoadAsset(path)) assets.UnloadAsset(path);
  auto config = LevelConfig::Read(xml);
  if (!config) return Failure("\"{}\" is no level: {}", path, config.error());
  auto stories = StoryConfig::ReadStoriesOfLevel(xml);
  if (!stories) return Failure("\"{}\" has broken stories: {}", path, stories.error());
  std::erase_if(*stories, [](const auto& event) { return !event.StoryEnable; });
  storyEvents = std::make_shared<const std::vector<SceneEventData>>(std::move(*stories));
  records = std::move(config->objectList);
  if (sceneName == "Brakmoor001") {  // its units are listed before their paths
    // Monsters look their path nodes up when their data is made, so units move to the end: b,
    // path, a becomes path, a, b once they are sorted by id.
    const auto units = std::ranges::stable_partition(
        records, [](const auto& record) { return record->objectType != SceneObjType::Unit; });
    std::ranges::stable_sort(units, {}, &ObjectData::objectId);
  }
  On(CommonEvent::On_UnitDead, &MainSceneDataManager::OnGroupDefeated);
  return {};
}

Routine MainSceneDataManager::Build() {
  constexpr float settlingSeconds = 0.1f;
  // Walks a copy, because records may change or be cleared while this routine waits.
  for (const auto& record : ObjectList(records)) {
    CreateObject(record);
    if (record->objectType == SceneObjType::LevelMapRange) co_await Seconds(settlingSeconds);
  }
  // Only from here on does a vanishing object count as dead.
  watchesDeaths = true;
  // Taken out on the first build, so a rebuild after a fight does not load the stories twice.
  if (const auto events = std::exchange(storyEvents, nullptr)) {
    StoryManager::Instance().LoadStory(SceneEvtFactory::CreateStories(*events, 0));
  }
  // Comes after the stories are loaded, so that they can hear of these deaths.
  for (const auto& id : std::exchange(fallen, {})) EventManager::TriggerEvent(CommonEvent::On_UnitDataDelate, id);
}

void MainSceneDataManager::BackupCurUnitStatus() {
  // What has an id but no node any more is gone for good; records without an id cannot be looked
  // up and stay.
  std::erase_if(records,
                [this](const auto& record) { return !record->objectId.empty() && !FindSceneObject(record->objectId); });
  for (auto& record : records) {
    const Node* node = FindSceneObject(record->objectId);
    const auto* marked = node ? node->Get<SceneObj>() : nullptr;
    // Two records may share an id, but only the first gets registered. Comparing the record itself
    // keeps the second from taking over the state of the first.
    if (marked && marked->orignalData == record) record = marked->GetData();
  }
}

void MainSceneDataManager::OnGroupDefeated(int groupId) {
  std::erase_if(records, [&](const auto& record) {
    const auto* unit = dynamic_cast<const UnitData*>(record.get());
    const bool hasFallen = unit && unit->unitExtrInfo.monsterGroup == groupId;
    // The id must be noted before the record goes, as Build announces it later.
    if (hasFallen) fallen.push_back(unit->objectId);
    return hasFallen;
  });
}

void MainSceneDataManager::DestroyAll() {
  Lasting().End();
  // Switched off before the objects go, or each would be reported as a death.
  watchesDeaths = false;
  StoryManager::Instance().Clear();
  for (const auto& effect : std::exchange(effectCache, {})) effect->Clear();
  records.clear();
  storyEvents = nullptr;
  fallen.clear();
  allRewards.clear();
  conditionTexts.clear();
}

Node* MainSceneDataManager::CreateObject(const std::shared_ptr<ObjectData>& record) {
  return SceneObjFactory().CreateObject(record);
}

GameObj* MainSceneDataManager::FindUnitByGameObjName(const std::string& id) const {
  const Node* node = FindSceneObject(id);
  const auto* marked = node ? node->Get<SceneObj>() : nullptr;
  return marked ? marked->gameObj.Get() : nullptr;
}

bool MainSceneDataManager::GetWinConditinString(int conditionId, std::string& text) const {
  const auto found = conditionTexts.find(conditionId);
  // Without a changed text the caller's string stays as it was.
  if (found != conditionTexts.end()) text = found->second;
  return found != conditionTexts.end();
}

bool MainSceneDataManager::RegisterObject(const std::string& id, Node& node) {
  if (id.empty() || FindSceneObject(id)) return false;
  sceneObjects[id] = node;
  return true;
}

void MainSceneDataManager::UnregisterObject(const std::string& id) {
  // An id that was never registered erases nothing and so reports nothing.
  if (sceneObjects.erase(id) && watchesDeaths) EventManager::TriggerEvent(CommonEvent::On_UnitDataDelate, id);
}

Node* MainSceneDataManager::FindSceneObject(const std::string& id) const {
  const auto found = sceneObjects.find(id);
  return found == sceneObjects.end() ? nullptr : found->second.Get();
}

void MainSceneDataManager::RegisterNeedLoadBundle(const std::string& path) {
  // Runs when the scene ends, long after this call, so it owns its path and checks that the asset
  // manager still exists.
  const auto giveBack = [assets = Handle<AssetManager>(AssetManager::Instance()), path] {
    if (assets) assets->UnloadAsset(path);
  };
  if (const auto& scene = SceneManager::Instance().currentScene) scene->Lasting().Add(giveBack);
}
