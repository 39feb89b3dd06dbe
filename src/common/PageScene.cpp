#include "common/PageScene.h"

#include "assets/AssetManager.h"
#include "engine/scenes/Scenes.h"
#include "render/cameras/CameraTools.h"
#include "render/lighting/SceneCharactorLight.h"
#include "render/lighting/SceneSHLight.h"
#include "scene/SceneManager.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/QXPage.h"

void PageScene::Enter(QXPage& owner, Callback<void()> then, Curtain falls) {
  shownBy = owner.Name();
  curtain = falls;
  EventManager::TriggerEvent(CommonEvent::On_ScenePageOpen, shownBy);
  if (auto* loading = LoadingPanel::Instance()) {
    curtain == Curtain::Sweep ? loading->ShowSweepMask() : loading->ShowLoading("", true, 3);
  }
  owner.Run(Load(&owner, ++visits, std::move(then)));
}

Routine PageScene::Load(Handle<QXPage> page, int visit, Callback<void()> then) {
  co_await Seconds(0.5f);  // until the curtain has fallen
  world[0] = Find("/" + ActiveScene().name);
  fog = TheSurroundings().fog;
  AssetManager::Instance().Run(AssetManager::Instance().LoadSceneAsync(
      path, true, [this, page, visit, then = std::move(then)](const std::string&, bool succeeded) {
        if (!page || !page->IsOpen() || visit != visits) return;
        if (!succeeded) return page->Close();
        HideWorld();
        then();
      }));
}

void PageScene::HideWorld() {
  const auto scene = SceneManager::Instance().currentScene;
  world[1] = scene ? scene->SceneObjectRoot : nullptr;
  SceneCharactorLight::DisableCurrentSceneMixedLight();
  SceneSHLight::PushCurrentState();
  SceneSHLight::DisableSHLight(false);
  for (const auto& hidden : world)
    if (hidden) hidden->SetActive(false);
  if (CameraTools::Exists()) CameraTools::Instance().HideCamera();
  Uncover();
  isThere = true;
}

void PageScene::Uncover() const {
  auto* loading = LoadingPanel::Instance();
  if (loading) curtain == Curtain::Sweep ? loading->HideSweepMask(0.4f) : loading->HideLoading();
}

void PageScene::ShowWorld() {
  for (const auto& hidden : world)
    if (hidden) hidden->SetActive(true);
  SceneCharactorLight::EnableCurrentSceneMixedLight();
  SceneSHLight::PopCurrentState();
  TheSurroundings().fog = fog;
  if (CameraTools::Exists()) CameraTools::Instance().ActiveCamera();
}

void PageScene::Leave() {
  if (!IsEntered()) return;
  if (std::exchange(isThere, false)) {
    ShowWorld();
  } else {
    Uncover();
  }
  EventManager::TriggerEvent(CommonEvent::On_ScenePageClose, std::exchange(shownBy, {}));
  ++visits;
  AssetManager::Instance().UnloadScene(Name());
}

Node* PageScene::Part(std::string_view below) const {
  return isThere ? Find(fmt::format("/{}/{}", Name(), below)) : nullptr;
}
