#include "engine/animation/Playback.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/nodes/Engine.h"

struct Players {
  StepList list;

  Players() { TheEngine().At(Step::Animation).Add(Bind<&Players::MoveOn>()); }
  static void MoveOn() {
    The<Players>().list.Run(
        [](Component& player) { Guarded(player.Class().name, [&] { static_cast<Playback&>(player).Step(); }); });
  }
};

void Playback::OnEnable() { The<Players>().list.Add(*this); }
void Playback::OnDisable() { The<Players>().list.Remove(*this); }
