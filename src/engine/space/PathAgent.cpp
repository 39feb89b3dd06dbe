#include "engine/space/PathAgent.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<PathAgent> pathAgentEntry{"PathAgent"};

void PathAgent::OnFrame() {
  if (!goal) return;
  node.SetPosition(MoveTowards(node.Position(), *goal, speed * TheClock().delta));
  if (node.Position() == *goal) goal.reset();
}

template ClassInfo& ClassInfo::Of<PathAgent>();
