#include "scene/NetSceneReference.h"

#include "network/modules/NetModuleManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "scene/EmptyTown.h"
#include "startup/GameManager.h"

static const NetModule netSceneReferenceModule{NetModule::NetSceneReference, [] { NetSceneReference::Instance().Register(); },
                              [] { NetSceneReference::Instance().UnRegister(); }};

void NetSceneReference::Register() { On(&NetSceneReference::OnScenePreEnter); }

// Whoever the server takes into a scene is in the game.
void NetSceneReference::OnScenePreEnter(const msg::SCScenePreEnter& scene) {
  const auto* stage = GameStageManager::Instance().CurrentStage();
  if (!stage) return;  // a page is being tried without the client around it
  if (stage->Type() != StageType::World) GameManager::Instance().ToWorld();
  NOT_BUILT("scenes: each is an empty town");
  auto& current = SceneManager::Instance().currentScene;
  if (current) current->Destroy();
  const auto town = std::make_shared<EmptyTown>();
  current = town;
  town->Enter(scene.sceneMapId);
}
