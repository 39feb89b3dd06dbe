/*
 * Makes the actors of a battle, finds them, and steps them. Destroying an actor only marks it:
 * lookups pass over it at once, but its memory stays until the next OnUpdate, so references held
 * within a frame remain good. The loops go by index because an actor may create others while it is
 * stepped.
 */
#include "features/auto_chess/actors/ActorManager.h"

#include "features/auto_chess/actors/ACHero.h"

ACHero& ActorManager::CreateACHero(int64_t svrActorId, int chessId, BattleSide side) {
  return static_cast<ACHero&>(PrepareCreatedActor(std::make_unique<ACHero>(chessId), svrActorId, svrActorId, side));
}

GameActor& ActorManager::PrepareCreatedActor(std::unique_ptr<GameActor> actor, int64_t svrActorId,
                                             int64_t ownSvrActorId, BattleSide side) {
  // An id of 0 is never found, so more than one actor may have none. The id of a destroyed actor
  // is free again at once.
  if (GetActorByActorId(svrActorId)) throw BadArgument(fmt::format("actor {} is there already", svrActorId));
  actor->CreateActorBase(svrActorId, ownSvrActorId, side);
  return *listActor.emplace_back(std::move(actor));
}

static GameActor* FindActor(const auto& actors, auto test) {
  const auto found =
      std::ranges::find_if(actors, [&](const auto& actor) { return !actor->IsDestroyed && test(*actor); });
  return found == actors.end() ? nullptr : found->get();
}

GameActor* ActorManager::GetActor(const Node* actorGo) const {
  return FindActor(listActor, [&](const GameActor& actor) { return actorGo && actor.ActorGo() == actorGo; });
}

GameActor* ActorManager::GetActorByActorId(int64_t svrActorId) const {
  return FindActor(listActor, [&](const GameActor& actor) { return svrActorId && actor.SvrActorId == svrActorId; });
}

void ActorManager::OnUpdate() {
  // The one place where actors are freed, before any of them is stepped.
  std::erase_if(listActor, [](const auto& actor) { return actor->IsDestroyed; });
  for (size_t i = 0; i < listActor.size(); ++i) listActor[i]->Update();
  for (size_t i = 0; i < listActor.size(); ++i) {  // who goes may leave others behind
    GameActor& actor = *listActor[i];
    // With a DestoryTime of 12.5, the actor goes in the first step where battleTime is 12.5 or
    // more.
    if (actor.DestoryTime > 0 && battleTime >= actor.DestoryTime) DestroyActor(actor);
  }
}

void ActorManager::OnLateUpdate() {
  for (size_t i = 0; i < listActor.size(); ++i) listActor[i]->LateUpdate();
}

void ActorManager::ClearActors() {
  // The list itself is emptied by the next OnUpdate.
  for (size_t i = 0; i < listActor.size(); ++i) DestroyActor(*listActor[i]);
}
