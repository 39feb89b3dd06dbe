#pragma once
#include "features/auto_chess/actors/GameActor.h"
#include "framework/core/Singleton_Plano.h"

class ACHero;

// Keeps the actors of a battle. Whoever runs the battle calls its steps once in each frame, moves the clock, and clears
// it as the map is left.
class ActorManager : public Singleton_Plano<ActorManager> {
 public:
  float battleTime = 0;  // seconds

  ACHero& CreateACHero(int64_t svrActorId, int chessId, BattleSide side);
  GameActor& PrepareCreatedActor(std::unique_ptr<GameActor> actor, int64_t svrActorId, int64_t ownSvrActorId,
                                 BattleSide side);  // throws for a server's id that is taken

  GameActor* GetActor(const Node* actorGo) const;
  GameActor* GetActorByActorId(int64_t svrActorId) const;

  void OnUpdate();
  void OnLateUpdate();
  void DestroyActor(GameActor& actor) { actor.Destroy(); }
  void ClearActors();

 private:
  std::vector<std::unique_ptr<GameActor>> listActor;  // as they were made; who was destroyed goes with the next step
};
