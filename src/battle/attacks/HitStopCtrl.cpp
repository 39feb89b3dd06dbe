/*
 * Slows the battle clock along a curve for a set time: HitStop arms the state, and Tick, fed with
 * unscaled time, writes the clock's scale until the duration has passed.
 */
#include "battle/attacks/HitStopCtrl.h"

#include "assets/load_events/GameObjectInfoLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "base/Clock.h"
#include "battle/curves/HitStopCurve.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/Battlefield.h"

void HitStopCtrl::HitStop(float duration, std::string_view curveName) {
  if (!isEnable) return;
  const auto path = fmt::format("HitStopCurve/{}", curveName);
  const auto* load = Battlefield::Loads().GetLoadEvent<GameObjectInfoLoadEvent>(path);
  if (const auto* loaded = load ? load->GetInfo<HitStopCurve>() : nullptr) curHitStopCurve = *loaded->curve;
  if (!curHitStopCurve) return;
  hitStopDuration = duration;
  hitStopPassTime = 0;
  isInHitStop = true;
}

void HitStopCtrl::Tick(float deltaTime) {
  if (!isInHitStop || viewCtrl.IsStandingStill()) return;
  // The tick that reaches the duration still writes the clock, at pace 1, which restores the fight
  // speed before later ticks return early.
  isInHitStop = (hitStopPassTime += deltaTime) < hitStopDuration;
  const float pace = isInHitStop ? std::clamp(curHitStopCurve->At(hitStopPassTime / hitStopDuration), 0.f, 1.f) : 1;
  TheClock().scale = pace * viewCtrl.GetFightSpeed();
}

void HitStopCtrl::Unload() {
  isInHitStop = false;
  curHitStopCurve.reset();
}
