/*
 * Keeps a pet near a spot beside its owner, chosen anew each frame from the owner's position and
 * heading. CreateFor makes it only when its row exists, since Init and Update read the row
 * unchecked. Update then snaps it to the spot, sends it walking there or lets PassTime fill the
 * wait. Without an owner it does nothing at all.
 */
#include "scene/objects/GameDogzManager.h"

#include "base/AnyOf.h"
#include "base/Random.h"
#include "engine/space/Collider.h"
#include "queries/TableSceneBlo.h"
#include "tables/Positions.h"

void Dogz::Init(const DogzParam& param) {
  GameObj::Init(param);
  owner = param.owner;
  row = param.row;
  isAlwaysShow = true;
  SetPosition(PlaceBesideOwner());
  SetDirection(owner->Direction());
  SetLook(ModelLook::OfSailor(ModelId = row->modelId, "_anim"));
  DestroyNow(Root().Get<CapsuleCollider>());  // fingers are meant for what lies behind it
}

Vec3 Dogz::PlaceBesideOwner() const {
  return owner->Position() + owner->Root().DirectionToWorld(CommonMethod::ConvertVector3(row->offset));
}

void Dogz::Update(float seconds) {
  constexpr float lostDistance = 20;
  if (!owner) return;
  SelfVisible = owner->visible();
  const Vec3 place = PlaceBesideOwner();
  const float distance = GroundDistanceTo(place);
  // A standing owner's leash takes in the patrol area, or each stroll would be called back at
  // once. With followRadius 2 and patrolArea 5, a pet 4 away stays until the owner moves.
  const float leash = owner->IsMoving() ? row->followRadius : std::max(row->followRadius, row->patrolArea);
  if (distance > lostDistance || !SelfVisible) {
    StopState(MoveState_Move);
    SetPosition(place);
  } else if (distance > leash || (IsMoving() && owner->IsMoving())) {
    // While both move, the goal is set again each frame, even within the leash.
    WalkTo(place, owner->MoveSpeed);
  } else {
    PassTime(seconds);
  }
  CharacterObj::Update(seconds);
}

void Dogz::WalkTo(const Vec3& place, float speed) {
  MoveSpeed = speed;
  MoveStateData move;
  move.Destination = TInt3(place);
  if (row->shareRotation) move.StopDirection = owner->Direction();
  States().AddState(MoveState_Move, &move);
}

// Beside an owner who stands, it strolls about or shows what it can.
void Dogz::PassTime(float seconds) {
  const bool isBusy = IsMoving() || InState(PostureState_Display);
  idleTime = isBusy ? 0 : idleTime + seconds;
  if (row->interval <= 0 || idleTime < row->interval) return;
  idleTime = 0;
  const int strolls = std::max(row->patrolweight, 0);
  // Without actions the weight is 0, so AnyOf is not given an empty list.
  const int shows = row->standbyAction.empty() ? 0 : std::max(row->standbyWeight, 0);
  if (strolls + shows == 0) return;
  // With weights 3 and 1, a draw of 0, 1 or 2 strolls and a 3 shows.
  if (Random::Int(0, strolls + shows) < strolls) {
    const Vec3 way =
        Quat::AngleAxis(Random::Float(0, 360), Vec3::up) * Vec3::forward * Random::Float(0, row->patrolArea);
    return WalkTo(PlaceBesideOwner() + way, row->patrolSpeed > 0 ? row->patrolSpeed : MoveSpeed);
  }
  DisplayStateData show;
  show.animeName = AnyOf(row->standbyAction);
  States().AddState(PostureState_Display, &show);
}

Dogz* GameDogzManager::CreateFor(GameObj& owner, int dogzId) {
  DogzParam param;
  param.Guid = GameObjParam::GenerateGUID();
  param.owner = owner;
  param.row = TableSceneBlo::GetSceneDogzById(dogzId);
  return param.row ? CreateObj(param) : nullptr;
}
