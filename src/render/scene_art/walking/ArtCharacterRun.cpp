/*
 * Moves a character along the directions that the joystick reports. The movers that have started
 * are kept in one shared list, and its last entry holds the joystick's static callbacks. Each Move
 * sets a target one stride ahead, turns the character to it and leaves the walking to the
 * subclass's GoTo.
 */
#include "render/scene_art/walking/ArtCharacterRun.h"

#include "render/scene_art/walking/ArtCharacterJoystick.h"

static Class<ArtCharacterController> artCharacterEntry{"ArtCharacterController"};
static Class<ArtCharacterRun> artRunEntry{"ArtCharacterRun"};
static Class<ArtCharacterRunNoNav> artRunNoNavEntry{"ArtCharacterRunNoNav"};

void ArtCharacterController::Play(std::string_view state) const {
  if (*ani) (*ani)->Play(state);
}

void ArtCharacterMover::OnStart() { started.emplace_back(this)->TakeJoystick(); }

void ArtCharacterMover::OnDestroy() {
  std::erase(started, Handle(this));
  // If the one that went was not the last, this just binds the same mover again.
  if (!started.empty()) started.back()->TakeJoystick();
}

void ArtCharacterMover::TakeJoystick() {
  ArtCharacterJoystick::On_Move = {this, &ArtCharacterMover::Move};
  ArtCharacterJoystick::On_MoveEnd = {this, &ArtCharacterMover::End};
}

void ArtCharacterMover::Move(Vec2 axis) {
  Node* walker = *character;
  if (!walker) return;
  // Normalized here, so that a shortened axis still gives a full stride.
  const Vec3 target = walker->Position() + Normalize(Vec3{axis.x, 0, axis.y}) * Stride();
  walker->LookAt(target);
  GoTo(target);
  if (auto* body = walker->Get<ArtCharacterController>()) body->PlayRun();
}

void ArtCharacterMover::End() {
  if (auto* body = *character ? (*character)->Get<ArtCharacterController>() : nullptr) body->PlayStand();
}

void ArtCharacterRun::GoTo(const Vec3& target) {
  if (*agent) (*agent)->SetGoal(target);
}
