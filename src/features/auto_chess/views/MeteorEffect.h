#pragma once
#include "engine/nodes/Component.h"

// Lets an effect of a page fly along an arc, in real time: a coin to the purse, a spark to its group.
//   MeteorEffect::GenMeteorEffect(page, from, to, true);   places within the page
class MeteorEffect : public Component {
 public:
  static void GenMeteorEffect(Node& transRoot, const Vec3& start, const Vec3& end, bool isLocal);
  static void GenMeteorEffect(Node& transRoot, const Vec3& start, const Vec3& end, const Vec3& center, bool isLocal);

  void SetMeteorEffect(const Vec3& starPos, const Vec3& endPos, bool isLocal);
  void SetMeteorEffect(const Vec3& starPos, const Vec3& endPos, const Vec3& centerPos, bool isLocal);
  static Vec3 GetCurvePos(const Vec3& start, const Vec3& end, const Vec3& peak, float t);

  void OnFrame() override;

  bool IsLocal = true, IsFly = true;

 private:
  void Place(const Vec3& position);

  Vec3 centerPosition{100, 100, 0}, startPosition, endPosition;
  float effectDuration = 0.5f, starTime = 0;
};
