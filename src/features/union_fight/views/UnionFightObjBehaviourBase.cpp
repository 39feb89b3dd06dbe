/*
 * Runs the life of a view and passes on what its entities report. Init registers the view and
 * UnInit undoes it, each working once until the other is called. Contacts from colliders end in
 * Meet, which turns them into events between views.
 */
#include "features/union_fight/views/UnionFightObjBehaviourBase.h"

#include "engine/space/Collider.h"
#include "features/union_fight/managers/UnionFightObjBehaviourManager.h"
#include "features/union_fight/views/entities/UFEntityBase.h"

void UnionFightObjBehaviourBase::Init() {
  if (std::exchange(Inited, true)) return;
  // Registered before DoInit, so a derived class already has its guid there.
  BehaviourGuid = UnionFightObjBehaviourManager::Instance().RegisterBehaviour(*this);
  DoInit();
}

void UnionFightObjBehaviourBase::UnInit() {
  if (!std::exchange(Inited, false)) return;
  // Unload comes first, while the derived class can still reach its logic object.
  Unload();
  OnTriggerEnterBehaviourEvent.Clear();
  OnTriggerExitBehaviourEvent.Clear();
  LogicObj = nullptr;
  // Does not create the manager just to leave it, as could happen at shutdown.
  if (auto* registry = IfMade<UnionFightObjBehaviourManager>()) registry->UnregisterBehaviour(*this);
}

void UnionFightObjBehaviourBase::RaiseUIRoot(float height) {
  const Vec3 place = _uiRoot->LocalPosition();
  _uiRoot->SetLocalPosition({place.x, height, place.z});
}

void UnionFightObjBehaviourBase::RegisterEntity(UFEntityBase& entity) {
  entity.OnTriggerEnterEvent.Add({this, &UnionFightObjBehaviourBase::OnEntityEnter});
  entity.OnTriggerExitEvent.Add({this, &UnionFightObjBehaviourBase::OnEntityLeave});
  entity.OnClickEvent.Add({this, &UnionFightObjBehaviourBase::OnEntityClick});
}

// Colliders that belong to no view, or to this view itself, raise no event.
void UnionFightObjBehaviourBase::Meet(Collider& other, const Callbacks<UnionFightObjBehaviourBase&>& event) {
  auto* view = other.node.GetAbove<UnionFightObjBehaviourBase>();
  if (view && view != this) event(*view);
}

void UnionFightObjBehaviourBase::UpdateBuffStateEffect(const UFBuffCollection& buffs) {
  UnionFightCommonMethod::UpdateBuffStateEffect(buffs, _buffEffectAnchor, _stateBuffEffects);
}

void UnionFightObjBehaviourBase::PlayBuffActivateEffect(const UFBuffInfo& buff) {
  UnionFightCommonMethod::PlayBuffActivateEffect(buff, _buffEffectAnchor);
}

void UnionFightObjBehaviourBase::RemoveAllBuffEffect() {
  UnionFightCommonMethod::RemoveAllBuffEffect(_stateBuffEffects);
}
