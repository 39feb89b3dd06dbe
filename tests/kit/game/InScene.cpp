/*
 * Puts the sample player into a scene and gives tests the means to act there. `GivenWorld` builds
 * the stage once, on top of `GivenSamples`; `GivenScene` moves the server's world, has the client
 * follow and waits until the scene is entered. With flat ground the scene rows are pointed at tiny
 * files written on the spot, and a plain mesh is loaded whenever a scene has finished loading.
 */
#include "kit/game/InScene.h"

#include <fstream>

#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/Paths.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "scene/Events.h"
#include "scene/navigation/NavMeshBuilder.h"
#include "scene/navigation/PathUtil.h"
#include "startup/GameManager.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "tables/TableSceneClient.h"
#include "tables/TableSceneFight.h"

namespace {
void WriteLoose(const std::filesystem::path& file, const std::string& text) {
  std::filesystem::create_directories(file.parent_path());
  std::ofstream(file) << text;
}

// Two triangles that share a diagonal cover the map. One of 100 by 60 gets (0,0), (0,60), (100,60)
// and (0,0), (100,60), (100,0). The size comes from the current scene, so this has to run after it
// is loaded.
void FlattenMesh() {
  const TableSceneClient& scene = *TheScene().SceneData;
  const TInt3 far(Vec3{scene.mapSizeX, 0, scene.mapSizeZ});
  NavMeshBuilder mesh;
  mesh.AddTriangle({}, {0, 0, far.z}, far);
  mesh.AddTriangle({}, far, {far.x, 0, 0});
  TextAsset text;
  text.bytes = mesh.Serialize(scene.sceneName);
  PathUtil::Instance().LoadFromTextAsset(text);
}

void FlattenScenes() {
  static std::set<std::string> names;  // rows only point to their texts
  const auto folder = std::filesystem::path(ThePaths().persistent) / "flat";
  for (TableSceneClient* scene : tableSceneClientDao) {
    // A set never moves its strings, and a name inserted again in a later test yields the one
    // already there, so the rows' pointers stay valid.
    const std::string& name = *names.insert(fmt::format("flat/flat_{}", scene->id)).first;
    WriteLoose(folder / "maps" / (name + ".scene"), "Flat\n");
    scene->sceneResName = name;
  }
  WriteLoose(folder / "maps/flat/ring.scene", R"(ring
  juese_light  +Light
  Models  +SceneModelContainer m_sceneModelArray=[@Dry, @Flooded]
    Dry  +SceneModelItem
    Flooded  active=false +SceneModelItem
)");
  for (TableSceneFight* ground : tableSceneFightDao) ground->SceneResName = "flat/ring";
  TheAssetSources().AddFolder(folder);
  EventManager::AddEventListener(CommonEvent::ON_SE_SceneResLoadFinish, Callback<void()>(&FlattenMesh));
}

bool IsSceneUp() {
  const auto& scene = SceneManager::Instance().currentScene;
  return scene && scene->HasEntered();
}
}

void GivenWorld(Ground ground) {
  auto& stages = GameStageManager::Instance();
  // A stage that exists is kept, and `ground` then has no effect: the first call decides it for
  // the test.
  if (stages.CurrentStage()) return;
  GivenSamples();
  AudioTool::Instance().InitAudio();
  Find("/GameMain")->Survive();
  if (ground == Ground::Flat) FlattenScenes();
  stages.InitStageManager();
  stages.ChangeStage(StageType::World);
  TheEngine().At(Step::Start).Add([] { GameManager::Instance().Update(); });
  auto& atEnd = Online::Current().atEnd;
  // Goes to the front because `atEnd` runs from first to last: the stages must be gone before the
  // modules that `GivenSamples` takes down.
  atEnd.insert(atEnd.begin(), [&stages] { stages.DestroyStageManager(); });
}

void GivenScene(int sceneId, Ground ground) {
  Online& test = Online::Current();
  GivenWorld(ground);
  sample::WorldOf(test.server).GoTo(sceneId);
  SceneManager::RequestBack2PreScene();
  // Gives the old scene time to go. On a second call, the wait below could otherwise be met by the
  // scene that is being left.
  test.Frames(2);
  ASSERT_TRUE(test.Until(IsSceneUp));
  GameEnterNoticeManager::Instance().OnReset();  // what greets a player would lie over the scene
  test.Frames(2);
  test.server.Forget();
}

void InScene::SetUp() {
  ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
  GivenScene();
}

Player& InScene::PlayerAppears(int64_t guid, Vec3 place) {
  const msg::ScenePlayerObjectDetail detail{
      .guid = guid, .heroId = 112001, .name = "Passer-by", .hp = 100, .model = 112001};
  Push(msg::SCSceneObjectAppear{.infos = {Told(SceneObjectType::Player, guid, place, detail)}});
  return *Handle(GamePlayerManager::Instance().FindObject(guid));
}

void InScene::PushState(int64_t guid, msg::SceneObjectState state, std::string data) {
  Push(msg::SCSceneObjectState{{msg::SceneObjectStateData{guid, state, std::move(data)}}});
}

// Waits for the old scene to go first, or it would pass for the new one. If no change begins
// within the first limit, the answer is false.
bool InScene::UntilEntered() {
  return Until([] { return !IsSceneUp(); }, 1) && Until(IsSceneUp);
}

void InScene::PressEvent(const std::string& button) {
  // Turns at most five pages, so a button that is nowhere cannot keep the test in this loop; the
  // last press is tried all the same.
  for (int pages = 0; pages < 5 && !FindShown("eventButtons/" + button); ++pages) {
    Press("eventButtons/more");
    Advance(0.1);
  }
  Press("eventButtons/" + button);
}
