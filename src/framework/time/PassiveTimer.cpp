#include "framework/time/PassiveTimer.h"

#include "base/Errors.h"
#include "base/Format.h"
#include "base/Numbers.h"

void PassiveTimer::SetInterval(float value) {
  if (value < 0) throw BadArgument(text::Format("计时器的触发周期不可以是负值({0})", value));
  interval = value;
}

int PassiveTimer::Update(float deltaTime) {
  if (!enabled) return 0;
  elapsedTime += deltaTime;
  totalElapsedTime += deltaTime;
  if (!(interval > 0)) return 0;
  const int count = ToInt(elapsedTime / interval);
  if (count > 0) elapsedTime -= interval * static_cast<float>(count);
  return count;
}
