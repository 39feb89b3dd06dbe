#include "scene/tween_actions/TweenAction.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<TweenAction> tweenActionEntry{"TweenAction"};

void TweenAction::OnFrame() {
  for (size_t i = 0; i < actionList.size(); ++i) {
    const auto action = actionList[i];  // held here too, since it may stop them all
    action->Step(TheClock().delta);
  }
  std::erase_if(actionList, [](const auto& action) { return action->IsEnded(); });
}
