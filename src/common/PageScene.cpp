/*
 * Loads a scene behind a curtain, swaps it for the world around a page, and swaps back. Enter()
 * starts the routine Open(), which waits for the load and then hides the world. Leave() stops that
 * routine and undoes only what it had reached, judged by `isThere` and `arrival`.
 */
#include "common/PageScene.h"

#include "assets/AssetManager.h"
#include "common/Events.h"
#include "engine/scenes/Scenes.h"
#include "render/cameras/CameraTools.h"
#include "render/lighting/SceneCharactorLight.h"
#include "render/lighting/SceneSHLight.h"
#include "scene/SceneManager.h"
#include "startup/loading/Curtain.h"
#include "ui/pages/QXPage.h"

static void ShowScene(const std::string& name, bool isShown) {
  const Scene* scene = FindScene(name);
  for (Node* root : scene ? std::vector(scene->Roots()) : std::vector<Node*>()) root->SetActive(isShown);
}

void PageScene::Enter(QXPage& owner, Callback<void()> then, CurtainFall falls) {
  // From here on IsEntered() holds, so Leave() has a visit to end even before the load begins.
  shownBy = owner.Name();
  EventManager::TriggerEvent(CommonEvent::On_ScenePageOpen, shownBy);
  opening = owner.Run(Open(owner, std::move(then), falls));
}

Routine PageScene::Open(Handle<QXPage> page, Callback<void()> then, CurtainFall falls) {
  const Hold curtain = LowerCurtain(falls);
  co_await Seconds(0.5f);  // until it has fallen
  co_await Until([] { return !AssetManager::Instance().IsLoadingScene(); });
  co_await Frames(3);  // in which an earlier visit's scene goes that came too late
  world[0] = Find("/" + ActiveScene().name);
  // Read before the load begins, so that ShowWorld() puts back the world's own fog.
  fog = TheSurroundings().fog;
  // Each visit gets a fresh result. The load's callback holds it only weakly, so it can tell when
  // Leave() has dropped it.
  arrival = std::make_shared<std::optional<bool>>();
  AssetManager::Instance().Run(AssetManager::Instance().LoadSceneAsync(
      path, true, [name = Name(), awaited = std::weak_ptr(arrival)](const std::string&, bool succeeded) {
        const auto arrived = awaited.lock();
        if (!arrived) return void(AssetManager::Instance().UnloadScene(name));  // the player has left meanwhile
        *arrived = succeeded;
        if (!PageManager::Instance().IsShowUI()) ShowScene(name, false);  // a talk goes on
      }));
  co_await Until([this] { return arrival->has_value(); });
  // The world is not hidden yet at this point, so a failed load has only the page to close.
  if (!**arrival) co_return page->Close();
  // Switches the roots on again in case the callback has hidden them.
  ShowScene(Name(), true);
  HideWorld();
  then();
  co_await Seconds(0.4f);  // until it is drawn
}

void PageScene::HideWorld() {
  const auto scene = SceneManager::Instance().currentScene;
  world[1] = scene ? scene->SceneObjectRoot : nullptr;
  SceneCharactorLight::DisableCurrentSceneMixedLight();
  // Pushed before the light is disabled, so that the pop in ShowWorld() brings back the earlier
  // state.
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
  // Must come before `arrival` is dropped: the waiting routine reads through that pointer.
  opening.Stop();
  EventManager::TriggerEvent(CommonEvent::On_ScenePageClose, std::exchange(shownBy, {}));
  // Only a hidden world is shown again; otherwise the light's pop would have no push.
  if (std::exchange(isThere, false)) ShowWorld();
  const auto arrived = std::exchange(arrival, nullptr);  // what comes later is unloaded then
  // A load that failed or is still under way has nothing to unload here.
  if (arrived && arrived->value_or(false)) AssetManager::Instance().UnloadScene(Name());
}

Node* PageScene::Part(std::string_view below) const {
  // The top node bears the scene's name, as in "/701_gangkou_001/Models/CameraAnchor".
  return isThere ? Find(fmt::format("/{}/{}", Name(), below)) : nullptr;
}
