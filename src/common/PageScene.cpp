#include "common/PageScene.h"

#include "assets/AssetManager.h"
#include "common/Events.h"
#include "engine/scenes/Scenes.h"
#include "render/cameras/CameraTools.h"
#include "render/lighting/SceneCharactorLight.h"
#include "render/lighting/SceneSHLight.h"
#include "scene/SceneManager.h"
#include "startup/loading/LoadingPanel.h"
#include "story/Events.h"
#include "ui/pages/QXPage.h"

static Hold ShowLoadingScreen() {
  auto* loading = LoadingPanel::Instance();
  if (!loading) return {};
  loading->ShowLoading("", true, 3);
  return PutBack([loading = Handle(loading)] {
    if (loading) loading->HideLoading();
  });
}

void PageScene::Enter(QXPage& owner, Callback<void()> then, Curtain falls) {
  shownBy = owner.Name();
  EventManager::TriggerEvent(CommonEvent::On_ScenePageOpen, shownBy);
  curtain = falls == Curtain::Sweep ? LowerCurtain() : ShowLoadingScreen();
  // A talk hides the pages, and what loads for them ends: the curtain would hang before it.
  owner.On(CommonEvent::On_DialogHideTownPage, [this, &owner] {
    if (!isThere) owner.Close();
  });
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
        page->CallLater(0.4f, [untilItIsDrawn = std::exchange(curtain, {})] {});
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
  camera = CameraTools::HideCamera();
  isThere = true;
}

void PageScene::ShowWorld() {
  for (const auto& hidden : world)
    if (hidden) hidden->SetActive(true);
  SceneCharactorLight::EnableCurrentSceneMixedLight();
  SceneSHLight::PopCurrentState();
  TheSurroundings().fog = fog;
  camera = {};
}

void PageScene::Leave() {
  if (!IsEntered()) return;
  if (std::exchange(isThere, false)) ShowWorld();
  curtain = {};
  EventManager::TriggerEvent(CommonEvent::On_ScenePageClose, std::exchange(shownBy, {}));
  ++visits;
  AssetManager::Instance().UnloadScene(Name());
}

Node* PageScene::Part(std::string_view below) const {
  return isThere ? Find(fmt::format("/{}/{}", Name(), below)) : nullptr;
}
