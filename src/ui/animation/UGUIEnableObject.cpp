#include "ui/animation/UGUIEnableObject.h"

#include "base/Clock.h"
#include "framework/tools/UExtensions.h"

static Class<UGUIEnableObject> uGUIEnableObjectEntry{"UGUIEnableObject"};

double UGUIEnableObject::Now() const { return ignoreTimeScale ? TheClock().unscaledTime : TheClock().time; }

void UGUIEnableObject::OnFrame() {
  if (isDone || Now() - since <= delay) return;
  isDone = true;
  SetActiveEx(enableObj, true);
}

void UGUIEnableObject::OnDisable() {
  if (!resetAfterDisable) return;
  isDone = false;
  SetActiveEx(enableObj, false);
}

template ClassInfo& ClassInfo::Of<UGUIEnableObject>();
