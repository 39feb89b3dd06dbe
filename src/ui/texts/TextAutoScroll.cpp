#include "ui/texts/TextAutoScroll.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"

static Class<TextAutoScroll> textAutoScrollEntry{"TextAutoScroll"};

void TextAutoScroll::Reset() {
  const float distance = target->PreferredWidth() - target->Rect().Size().x;
  if (distance <= 0 || !IsActive()) return;
  StopAll();
  Run(Scroll(distance));
}

Routine TextAutoScroll::Scroll(float distance) {
  const Vec3 start = *originalPos + Vec3(distance / 2, 0, 0);
  const float pause = delay / std::max(1.f, *moveSpeed);
  while (true) {
    target->node.SetLocalPosition(start);
    co_await Seconds(pause);
    for (float moved = 0; moved < distance;) {
      co_await NextFrame();
      moved += moveSpeed * TheClock().delta;
      target->node.SetLocalPosition(start - Vec3(moved, 0, 0));
    }
    co_await Seconds(pause);
  }
}

template ClassInfo& ClassInfo::Of<TextAutoScroll>();
