#include "engine/animation/Player.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/nodes/Engine.h"

struct Players {
  StepList list;

  Players() { TheEngine().At(Step::Animation).Add(Bind<&Players::MoveOn>()); }
  static void MoveOn() {
    The<Players>().list.Run(
        [](Component& player) { Guarded(player.Class().name, [&] { static_cast<Player&>(player).Step(); }); });
  }
};

void Player::OnEnable() { The<Players>().list.Add(*this); }
void Player::OnDisable() { The<Players>().list.Remove(*this); }
