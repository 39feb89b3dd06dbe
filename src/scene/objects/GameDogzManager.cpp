#include "scene/objects/GameDogzManager.h"

#include "data/common/Positions.h"
#include "engine/space/Collider.h"
#include "queries/TableSceneBlo.h"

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
  if (distance > lostDistance || !SelfVisible) {
    StopState(MoveState_Move);
    SetPosition(place);
  } else if (distance > row->followRadius || (IsMoving() && owner->IsMoving())) {
    MoveSpeed = owner->MoveSpeed;
    MoveStateData move;
    move.Destination = TInt3(place);
    if (row->shareRotation) move.StopDirection = owner->Direction();
    States().AddState(MoveState_Move, &move);
  }
  CharacterObj::Update(seconds);
}

Dogz* GameDogzManager::CreateFor(GameObj& owner, int dogzId) {
  DogzParam param;
  param.Guid = GameObjParam::GenerateGUID();
  param.owner = owner;
  param.row = TableSceneBlo::GetSceneDogzById(dogzId);
  return param.row ? CreateObj(param) : nullptr;
}
