/*
 * Keeps an object's model, head display, collider and effect in step with whether it is seen.
 * RefreshView compares visible() with isShown, and on a difference SetShown passes the new value
 * to the parts. SetLook sizes the collider at once, while the model comes later through TakeModel,
 * which then has the display loaded.
 */
#include "scene/objects/VisualObj.h"

#include "engine/space/Collider.h"
#include "scene/navigation/PathUtil.h"
#include "scene/views/SceneEffectManager.h"

void VisualObj::ChangeName(const std::string& name) {
  GameObj::ChangeName(name);
  hud.Refresh();
}

void VisualObj::PlayBubble(const std::string& text, float time, BubbleType type, Vec2 offset) {
  hud.SetChatBubble(GUID, text, time, type, offset);
}

// Triggers notice only what has a body, and only the player's own is of interest to them.
void VisualObj::BecomeHost() {
  GameObj::BecomeHost();
  // Without a collider no look has been set, so a fresh ModelLook lends its default size. A later
  // SetLook resizes the same collider.
  if (!collider) SetReach(ModelLook().radius, ModelLook().height);
  collider->SetEnabled(true);
  Root().GetOrAdd<Body>();
}

void VisualObj::SetLook(ModelLook look) {
  if (look == model.Look()) return hud.Refresh();
  modelScale = look.scale;
  SetReach(look.radius * look.scale.x, look.height * look.scale.y);
  // The height of the display depends on the look, so a load begun for the old one is dropped.
  // TakeModel starts it again.
  hud.CancelLoad();
  model.SetLook(std::move(look), Root());
}

void VisualObj::SetReach(float radius, float height) {
  if (!collider) {
    collider = Root().Add<CapsuleCollider>();
    collider->SetEnabled(isShown);
  }
  collider->SetRadius(radius);
  collider->SetHeight(height);
  // Half the height as centre stands the capsule on the node's origin: a height of 2 spans 0 to 2.
  collider->SetCenter({0, height / 2, 0});
}

float VisualObj::Girth() const { return collider ? collider->Radius() : 0; }

void VisualObj::TakeModel(Node& loaded) {
  const ModelLook& look = model.Look();
  hud.Load(look.height * look.scale.y + look.offset.y);
  OnModelLoaded(loaded);
}

void VisualObj::RefreshView(float seconds) {
  if (visible() != isShown) SetShown(!isShown);
  if (isShown) model.TurnSmoothly(Direction(), seconds);
}

void VisualObj::SetShown(bool shown) {
  isShown = shown;
  // PlaceNode reads isShown, so the flag must be set before this call to get the height of the
  // ground.
  if (shown) PlaceNode();
  if (collider) collider->SetEnabled(shown || IsHostPlayer());
  model.SetShown(shown);
  hud.SetShown(shown);
  PlayEffect();
}

void VisualObj::SetEffect(int sceneEffectId) {
  if (std::exchange(effectId, sceneEffectId) != sceneEffectId) PlayEffect();
}

void VisualObj::PlayEffect() {
  auto& effects = SceneEffectManager::Instance();
  // The old effect goes before a new one starts, and its id becomes 0, so a hidden object holds no
  // stale id.
  effects.DestroyEffect(std::exchange(playingEffect, 0));
  if (isShown && effectId > 0) playingEffect = effects.PlayEffect(effectId, *this);
}

// The server knows little of heights, and the mesh is coarser than the land.
void VisualObj::PlaceNode() {
  Vec3 place = Position();
  const bool isOnGround = isShown && !InState(MoveState_TransferJumpMove);
  if (isOnGround) place.y = PathUtil::Instance().GetHeight(place).value_or(place.y);
  Root().SetLocalPosition(place);
}

void VisualObj::Release() {
  hud.CancelLoad();
  model.Unload();
}
