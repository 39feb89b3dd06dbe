/*
 * Plays the meteor effect under a node and moves it along a curve. Both GenMeteorEffect overloads
 * go through FlyFrom, which adds the component to the effect's node and hands it to a callback
 * that sets the ends. From then on OnFrame moves the node until the time is up.
 */
#include "features/auto_chess/views/MeteorEffect.h"

#include "base/Clock.h"
#include "engine/looks/Trail.h"
#include "ui/effects/UIEffectManager.h"

static void FlyFrom(Node& root, std::function<void(MeteorEffect&)> begin) {
  const Handle<Node> page = root;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_AutoChess_Meteor, &root, [=](Node& effect) {
    effect.SetParent(page, Keep::Local);
    for (Node* child : effect.Children()) {
      if (auto* trail = child->Get<Trail>()) trail->Clear();  // of the way to the start
    }
    begin(effect.Add<MeteorEffect>());
  });
}

void MeteorEffect::GenMeteorEffect(Node& transRoot, const Vec3& start, const Vec3& end, bool isLocal) {
  FlyFrom(transRoot, [=](MeteorEffect& meteor) { meteor.SetMeteorEffect(start, end, isLocal); });
}

void MeteorEffect::GenMeteorEffect(Node& transRoot, const Vec3& start, const Vec3& end, const Vec3& center,
                                   bool isLocal) {
  FlyFrom(transRoot, [=](MeteorEffect& meteor) { meteor.SetMeteorEffect(start, end, center, isLocal); });
}

void MeteorEffect::SetMeteorEffect(const Vec3& starPos, const Vec3& endPos, bool isLocal) {
  IsLocal = isLocal;
  startPosition = starPos;
  endPosition = endPos;
  Place(startPosition);
}

void MeteorEffect::SetMeteorEffect(const Vec3& starPos, const Vec3& endPos, const Vec3& centerPos, bool isLocal) {
  SetMeteorEffect(starPos, endPos, isLocal);
  centerPosition = isLocal ? centerPos : node.ToWorld(centerPos) - node.Position();
}

Vec3 MeteorEffect::GetCurvePos(const Vec3& start, const Vec3& end, const Vec3& peak, float t) {
  // A quadratic curve that is pulled towards the peak but does not reach it: with start 0, peak
  // 100 and end 0, t = 0.5 gives Lerp(50, 50, 0.5) = 50.
  return Lerp(start + (peak - start) * t, peak + (end - peak) * t, t);
}

void MeteorEffect::Place(const Vec3& position) {
  if (IsLocal) {
    node.SetLocalPosition(position);
  } else {
    node.SetPosition(position);
  }
}

void MeteorEffect::OnFrame() {
  if (!IsFly) return;
  // The first frame past the duration still places the node, with t = 1, so it stops exactly on
  // the end.
  IsFly = starTime < effectDuration;
  Place(GetCurvePos(startPosition, endPosition, centerPosition, IsFly ? starTime / effectDuration : 1));
  starTime += TheClock().unscaledDelta;
}
