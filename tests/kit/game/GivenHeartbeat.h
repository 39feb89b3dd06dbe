#pragma once
#include "base/Clock.h"
#include "engine/nodes/Engine.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/scene.h"

// A test's connection has none, and would be dropped during a battle in which the server says nothing.
inline void GivenHeartbeat() {
  TheEngine().At(Step::Start).Add([driver = Handle(&NetworkDriver::Instance())] {
    if (driver && TheClock().frame % 60 == 0) Tell(msg::CSHeartBeat{});
  });
}
