#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// Duels that players agree on.
class PlayerDiscussPvPManager : public Singleton_Plano<PlayerDiscussPvPManager> {
 public:
  void CSDiscussFightRequest(int64_t /*playerId*/) { NOT_BUILT("duels"); }
};
