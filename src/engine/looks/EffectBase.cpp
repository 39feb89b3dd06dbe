#include "engine/looks/EffectBase.h"

#include "base/Clock.h"
#include "base/The.h"
#include "engine/nodes/Engine.h"

namespace {
struct SmoothClock {
  SmoothClock() {
    TheEngine().At(Step::HandOver).Add([this] { delta += (TheClock().delta - delta) * 0.2f; });
  }
  float delta = TheClock().delta;
};
}

float EffectBase::EngineTime() { return static_cast<float>(TheClock().time); }
float EffectBase::SmoothDelta() { return The<SmoothClock>().delta; }
float EffectBase::TimerDelta() const { return timer ? TheClock().delta : 0; }
