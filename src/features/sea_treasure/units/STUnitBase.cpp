/*
 * Moves and turns a unit through its view, which holds the position, and keeps ships on the water
 * by asking PathUtil how far each step may go.
 */
#include "features/sea_treasure/units/STUnitBase.h"

#include "base/Clock.h"
#include "scene/navigation/PathUtil.h"

STUnitBase::~STUnitBase() {
  if (behaviourUnit) Destroy(&behaviourUnit->node);
}

void STUnitBase::OnStart() {
  behaviourUnit->SetData(*this);
  behaviourUnit->Load();
}

float STUnitBase::Sail(const Vec3& way, float degrees, bool keepsSpeed) {
  auto& ground = PathUtil::Instance();
  const TInt3 from(Position());
  const NavNode* hint = nullptr;
  bool hitsShore = false;
  TInt3 shore;
  const TInt3 allowed = ground.Move(from, TInt3(way), hint, hitsShore, shore);
  Vec3 heading = way;
  TInt3 moved = allowed;
  if (hitsShore) {
    heading = Normalize(Vec3(TInt3(allowed.x, 0, allowed.z)));
    // The shore leaves no way to either side: she stays, and the 0 tells PlayerMove to give up the
    // course.
    if (SqrLength(heading) == 0) return 0;
    moved = ground.Move(from, TInt3(keepsSpeed ? heading * Length(way) : way), hint);
  }
  if (moved != TInt3::zero) behaviourUnit->TurnTo(heading, degrees);
  behaviourUnit->SetPosition(Vec3(from + moved));
  return allowed.worldMagnitude();
}

void STUnitBase::BeginBattle(const STUnitBase& enemy) {
  const Vec3 way = enemy.Position() - Position();
  // A quarter turn from the line between the ships: with the enemy due +z she heads +x, and the
  // enemy, reckoning from the other end, heads -x. So they lie side by side.
  shipBattleForward = Normalize(Vec3{way.z, 0, -way.x});
}

void STUnitBase::TurnBroadside() {
  constexpr float degreesPerSecond = 100, longestFrame = 0.1f;
  behaviourUnit->TurnTo(shipBattleForward, degreesPerSecond * std::min(TheClock().unscaledDelta, longestFrame));
}
