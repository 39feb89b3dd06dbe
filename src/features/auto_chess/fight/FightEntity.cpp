#include "features/auto_chess/fight/FightEntity.h"

#include "base/Log.h"

FightEntity::FightEntity(FightPackage fight) : package(std::move(fight)), campState(CalcCampState()) {}

CampState FightEntity::CalcCampState() const {
  const auto& pairing = package.oneMatchRes;
  if (!pairing) return Log::Error("数据异常，查看网络log消息"), CampState::AllNone;
  if (!pairing->left || !pairing->right) return Log::Error("服务器数据异常，查看网络log消息"), CampState::AllNone;
  const bool hasLeft = !pairing->left->resultChess.empty(), hasRight = !pairing->right->resultChess.empty();
  if (hasLeft && hasRight) return CampState::ALLHAVE;
  return hasLeft ? CampState::RightNone : hasRight ? CampState::LeftNone : CampState::AllNone;
}

// Nobody sees the ships come and the pieces appear, so these steps take no time: who switches over finds a battle that
// runs, or its end.
void FightEntity::OnFightTick(float secondsLeft) {
  using enum FightState;
  switch (curState) {
    case CreateShip: return SetCurState(ShipComming);
    case ShipComming: return SetCurState(EnemyEnter);
    case EnemyEnter: return SetCurState(campState == CampState::ALLHAVE ? BeginFight : SceneResult);
    case BeginFight: return SetCurState(WaitForFightEnd);
    case WaitForFightEnd: return secondsLeft > 0 ? void() : SetCurState(SceneResult);
    case SceneResult: return SetCurState(DirectResult);
    default: return;
  }
}
