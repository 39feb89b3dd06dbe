/*
 * Runs the change between a ship and her wreck, and the fades of the view that carries them. Take
 * and Load come first; PlayDeathAnimation then swaps the two nodes and starts Sink, which ends in
 * a delayed hide. FadeOut uses the same delayed hide, so both share one timer and one callback,
 * and starting a new hide stops the one before.
 */
#include "features/union_fight/views/ShipAndWreck.h"

#include "features/union_fight/managers/UnionFightCoroutineManager.h"
#include "features/union_fight/views/SeaUnitView.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/models/AniName.h"
#include "scene/world_ui/SceneUIManager.h"

using enum CommonEffectResId;

void ShipAndWreck::Take(UFShipEntity& aShip, UFShipEntity& aWreck) {
  ship = aShip;
  wreck = aWreck;
  // The wreck makes her model only when Sink asks for it, and her node stays off until then.
  wreck->SetAutoCreateModel(false);
  wreck->node.SetActive(false);
}

void ShipAndWreck::Load(int shipId, float scale) {
  ship->SetData(shipId, UFShipModelType::Normal, scale);
  wreck->SetData(shipId, UFShipModelType::Death, scale);
  ship->Load();
  wreck->Load();
}

void ShipAndWreck::Unload() {
  for (auto* entity : {&ship, &wreck}) {
    // The handle is emptied before the entity is unloaded, so a second call finds nothing to do.
    if (*entity) std::exchange(*entity, nullptr)->Unload();
  }
}

void ShipAndWreck::PlayAnimation(std::string aniName) {
  // Handle and name are parameters, not captures, because a coroutine keeps its parameters while
  // the lambda object is gone after this call. The wait also ends if the owner dies, hence the
  // second test of self.
  const auto play = [](Handle<ShipAndWreck> self, std::string name) -> Routine {
    co_await Until([self] { return !self || (self->ship && self->ship->IsLoaded()); });
    if (self) self->ship->PlayAnimation(name);
  };
  UnionFightCoroutineManager::Instance().StartManagedCoroutine(view, play(this, std::move(aniName)));
}

void ShipAndWreck::PlayDeathAnimation(float duration, const Curve& fading, Callback<void()> then) {
  // Without a new callback, one left by FadeOut stays and is called when the sinking ends in the
  // hide.
  if (then) _fadeOutCallBack = std::move(then);
  if (ship) ship->node.SetActive(false);
  if (wreck) wreck->node.SetActive(true);
  sinking.Stop();
  sinking = view.Run(Sink(duration, fading));
}

// The model of one who comes as a wreck is still on its way.
Routine ShipAndWreck::Sink(float duration, Curve fading) {
  while (wreck && !wreck->IsLoaded()) co_await NextFrame();
  if (wreck) {
    wreck->CreateModel();
    wreck->PlayAnimation(AniName::DIZZY);
    wreck->SetTransparentValue(1, 0, duration, fading);
  }
  CommonEffectManager::Instance().PlayEffectImmediate(UnionSeaFight_Player_Death, &view.node);
  // The time counts from here, after the wait for the wreck: if loading takes 0.5 seconds and
  // duration is 2, the view is hidden after 2.5.
  DelayHide(duration);
}

void ShipAndWreck::Raise() {
  sinking.Stop();
  if (ship) ship->node.SetActive(true);
  if (wreck) wreck->node.SetActive(false);
}

void ShipAndWreck::DelayHide(float delay) {
  hiding.Stop();
  hiding = view.Run(HideAfter(delay));
}

Routine ShipAndWreck::HideAfter(float delay) {
  co_await Seconds(delay);
  view.SetVisible(false);
  // Emptied before it is called, so the callback may set another one for the next hide.
  std::exchange(_fadeOutCallBack, {})();
}

void ShipAndWreck::ShowHeads(bool shown) const {
  for (const auto& head : SceneUIManager::Instance().FindAllSceneUI(*view._uiRoot, headName)) head->SetVisible(shown);
}

void ShipAndWreck::FadeIn(float duration) {
  ShowHeads(true);
  // Raise does not stop a pending hide; without this line the view would vanish again soon after
  // it came back.
  hiding.Stop();
  const bool wasVisible = view.IsVisible();
  view.SetVisible(true);
  // A view that was already visible is set to full opacity at once; a hidden one goes from 0 to 1
  // over the duration.
  if (ship) ship->SetTransparentValue(wasVisible ? 1 : 0, 1, wasVisible ? 0 : duration);
}

void ShipAndWreck::FadeOut(float duration, Callback<void()> then) {
  ShowHeads(false);
  hiding.Stop();
  _fadeOutCallBack = std::move(then);
  // The callback is already stored, so for a hidden view it waits for the next hide.
  if (!view.IsVisible()) return;
  if (ship) ship->SetTransparentValue(1, 0, duration);
  DelayHide(duration);
}

void ShipAndWreck::SetBattleResultEffect(bool isWin) const {
  CommonEffectManager::Instance().PlayEffectImmediate(isWin ? UnionSeaFight_PlayerWin : UnionSeaFight_PlayerLose,
                                                      &view.node);
}
