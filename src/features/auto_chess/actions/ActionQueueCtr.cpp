#include "features/auto_chess/actions/ActionQueueCtr.h"

#include "base/Clock.h"

void ActionQueueCtr::Tick() {
  for (auto& [type, queue] : queueMap) queue.Tick(TheClock().delta);
}
