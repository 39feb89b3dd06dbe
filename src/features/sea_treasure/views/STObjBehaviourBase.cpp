#include "features/sea_treasure/views/STObjBehaviourBase.h"

#include "features/sea_treasure/units/STUnitBase.h"
#include "framework/effects/CommonEffectManager.h"
#include "scene/navigation/PathUtil.h"

using enum CommonEffectResId;

void STObjBehaviourBase::OnFrame() {
  if (LogicObj) LogicObj->OnUpdate();
}

void STObjBehaviourBase::TurnTo(const Vec3& way, float degrees) {
  if (SqrLength(way) == 0) return;
  _actorRoot->SetLocalRotation(RotateTowards(_actorRoot->LocalRotation(), LookRotation(way), degrees));
}

void STObjBehaviourBase::SailTo(const Vec3& place, float degrees) {
  const Vec3 onWater{place.x, PathUtil::Instance().GetHeight(place).value_or(place.y), place.z};
  TurnTo(onWater - GetPosition(), degrees);
  SetPosition(onWater);
}

void STObjBehaviourBase::ShowBattle() {
  for (const auto effect : {UnionSeaFight_PlayerBattling, UnionSeaFight_Ship_KaiPao, UnionSeaFight_Ship_ShuiHua}) {
    CommonEffectManager::Instance().PlayEffectImmediate(effect, _actorRoot);
  }
}
