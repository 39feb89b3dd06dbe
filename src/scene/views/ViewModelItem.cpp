/*
 * Ties an object's look to a pooled model. SetLook and SetShown queue the item when it is wanted;
 * ViewItemTaskManager later calls Load, which takes a view from the pool, sets it up and reports
 * it through onLoaded.
 */
#include "scene/views/ViewModelItem.h"

#include "base/Text.h"
#include "engine/animation/Animator.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"
#include "scene/views/ViewItemTaskManager.h"
#include "scene/views/ViewObjectPoolStrategy.h"
#include "tables/Positions.h"

void ViewModelItem::SetLook(ModelLook value, Node& under) {
  // Has to come first, as Unload also empties the look and would wipe the new one.
  Unload();
  look = std::move(value);
  parent = under;
  AskForLoad();
}

void ViewModelItem::SetShown(bool shown) {
  isShown = shown;
  // Forgetting the yaw makes the next turn snap into place instead of swinging from an old
  // direction.
  shownYaw.reset();
  if (Node* model = Model()) model->SetActive(shown);
  AskForLoad();
}

void ViewModelItem::AskForLoad() {
  if (IsWanted()) ViewItemTaskManager::Instance().Add(*this);
}

void ViewModelItem::Load() {
  // The view is set even when its model could not be had; IsWanted is then false, so the load is
  // not repeated until Unload drops the view.
  view = ViewObjectPoolStrategy::Instance().Take(look);
  Node* model = Model();
  if (!model) return;
  model->SetParent(parent, Keep::Local);
  model->SetLocalPosition(look.offset);
  model->SetLocalEuler({0, turnLeft, 0});
  model->SetLocalScale(look.scale);
  model->SetActive(true);
  animator = model->Get<Animator>();
  if (animator) animator->SetSpeed(1);
  if (look.sailorModelId != 0) {
    kit = ModelRenderKit::Of(*model, look.sailorModelId);
    kit->Initialize();
    kit->OnSceneModelLoaded();
  }
  onLoaded(*model);
}

void ViewModelItem::Unload() {
  // The kit belongs to the model, so it is shut down before the pool gets that model back.
  if (kit) std::exchange(kit, nullptr)->UnInitialize();
  if (view) ViewObjectPoolStrategy::Instance().GiveBack(std::move(view));
  animator = nullptr;
  look = {};
}

void ViewModelItem::Play(std::string_view animation) {
  constexpr float fadeSeconds = 0.15f;
  if (auto* control = kit ? kit->node.Get<SailorAnimation>() : nullptr) {
    control->CrossFadeInFixedTime(animation, fadeSeconds);
  } else if (animator) {
    animator->CrossFadeSeconds(animation, fadeSeconds);
  }
}

void ViewModelItem::PlayParticles(std::span<const int> ids, std::span<const std::string_view> places) {
  for (size_t i = 0; kit && i < ids.size(); ++i) {
    // "hand#1,2,3" gives the bone "hand" and the offset (1, 2, 3); a missing entry gives an empty
    // bone and no offset.
    const auto place = text::Split(i < places.size() ? places[i] : "", "#");
    const Vec3 offset = place.size() > 1 ? CommonMethod::TryGetVec3(place[1]).value_or(Vec3()) : Vec3();
    kit->PlayParticle(ids[i], place.empty() ? "" : place[0], offset);
  }
}

void ViewModelItem::TurnSmoothly(const Vec3& direction, float seconds) {
  constexpr float degreesPerSecond = 900;
  const float yaw = ToDegrees(std::atan2(direction.x, direction.z));
  // The object already faces the new way, so the model is turned back by what is left. From yaw 0
  // to 90 in 0.05 seconds, 45 degrees are covered: left is -45 and shownYaw 45.
  const float left = MoveTowards(DeltaAngle(yaw, shownYaw.value_or(yaw)), 0, degreesPerSecond * seconds);
  shownYaw = yaw + left;
  if (std::exchange(turnLeft, left) != left && Model()) Model()->SetLocalEuler({0, left, 0});
}
