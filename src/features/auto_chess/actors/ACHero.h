#pragma once
#include "features/auto_chess/actors/GameActor.h"

// A piece as an actor.
class ACHero : public GameActor {
 public:
  explicit ACHero(int chessId) : chessId(chessId) {}
  ActorType GetActorType() const override { return ActorType::ChessHero; }

  const int chessId;
};
