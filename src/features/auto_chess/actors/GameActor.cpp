/*
 * Holds the components of an actor and hands each step of its life on to them in the order of
 * adding. Removing a component only marks it; the next Update frees it before stepping the rest,
 * so the loops can go by index while components come and go.
 */
#include "features/auto_chess/actors/GameActor.h"

#include "base/EnumText.h"
#include "features/auto_chess/actors/ActorAnimator.h"
#include "features/auto_chess/actors/ActorDisplayCmpt.h"
#include "features/auto_chess/actors/ActorTransform.h"

GameActor::GameActor() = default;
GameActor::~GameActor() = default;

void GameActor::CreateActorBase(int64_t svrActorId, int64_t ownSvrActorId, BattleSide side) {
  SvrActorId = svrActorId;
  OwnSvrActorId = ownSvrActorId;
  ActorSide = side;
  // The ids must be set by now, as ActorTransform names its node after SvrActorId when it awakes.
  AddCmpt<ActorTransform>();
  AddCmpt<ActorDisplayCmpt>();
  AddCmpt<ActorAnimator>();
}

ActorCmpt* GameActor::Find(std::type_index type) const {
  // The class must match exactly: a component added as a derived class is not found by its base. A
  // marked one is passed over, so its class can be added again at once.
  const auto found =
      std::ranges::find_if(parts, [&](const Part& part) { return part.type == type && !part.cmpt->isDestroyed; });
  return found == parts.end() ? nullptr : found->cmpt.get();
}

ActorCmpt* GameActor::AddCmpt_Imp(std::type_index type, std::unique_ptr<ActorCmpt> cmpt) {
  cmpt->actor = this;
  // Awake can use the actor, but GetCmpt does not find this component until it is in the list.
  cmpt->Awake();
  return parts.emplace_back(type, std::move(cmpt)).cmpt.get();
}

void GameActor::Remove(std::type_index type) {
  ActorCmpt* const cmpt = IsDestroyed ? nullptr : Find(type);
  if (!cmpt) return;
  // Listeners go first, so that events sent while it ends no longer reach it.
  Event.RemoveAllListenerByOwner(*cmpt);
  cmpt->BeforeDestroy();
}

void GameActor::Update() {
  std::erase_if(parts, [](const Part& part) { return part.cmpt->isDestroyed; });
  for (size_t i = 0; i < parts.size(); ++i) parts[i].cmpt->CallUpdate();
}

void GameActor::LateUpdate() {
  for (size_t i = 0; i < parts.size(); ++i) parts[i].cmpt->CallLateUpdate();
}

void GameActor::EnterMap() {
  OnEnterMap();
  for (size_t i = 0; i < parts.size(); ++i) parts[i].cmpt->CallOnEnterMap();
}

void GameActor::Destroy() {
  // Set before the loop: from here on AddCmpt and Remove do nothing, so the list cannot change
  // under it.
  IsDestroyed = true;
  for (const auto& part : parts) part.cmpt->BeforeDestroy();
  Expire();
}

std::string GameActor::GetGameObjectName() const {
  return fmt::format("Actor_Type_{}_{}", text::NameOf(GetActorType()), SvrActorId);
}

ActorTransform* GameActor::ActorTrans() const { return GetCmpt<ActorTransform>(); }
ActorDisplayCmpt* GameActor::Display() const { return GetCmpt<ActorDisplayCmpt>(); }
ActorAnimator* GameActor::Animator() const { return GetCmpt<ActorAnimator>(); }

Node* GameActor::ActorGo() const {
  const auto* place = ActorTrans();
  return place ? place->ActorGO.Get() : nullptr;
}

void GameActor::InitPosition(const Vec3& position) {
  if (Node* node = ActorGo()) node->SetPosition(position);
}
