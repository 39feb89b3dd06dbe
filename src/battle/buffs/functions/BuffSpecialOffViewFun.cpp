/*
 * Moves a unit up or down for a buff, as the keyword and number in the row's text direct.
 * OnBuffInit parses both, and the later calls branch on them. At mount only "underground" acts:
 * the unit sinks and a routine hides it once the fall is over. The other two keywords act at
 * unmount, where "underground" also shows its unit again. The two duration methods work from the
 * same keyword and number.
 */
#include "battle/buffs/functions/BuffSpecialOffViewFun.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/buffs/functions/BuffModelFunctions.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "tables/TableBuffView.h"

namespace {
constexpr float dropSeconds = 2, risingSeconds = 1;
constexpr Vec3 plunge{0, -20, 0};

Routine DelayTransparent(BattleHero& unit, float delayTime, float fadeSeconds) {
  co_await Seconds(delayTime);
  BuffModelTransparentFunction::FadeOut(unit, 0, fadeSeconds);
  BuffModelTransparentFunction::HoldTransparency(unit, true);
}
}

void BuffSpecialOffViewFun::OnBuffInit(IBuff& owner) {
  IBuffFunction::OnBuffInit(owner);
  const auto args = text::Split(dictData->BuffOffViewInfo, ",");
  keyWord = args.front();
  // A missing number becomes 2.5, or 0 for "dropDown"; one that does not parse becomes 0 for each
  // keyword.
  value = args.size() > 1 ? text::ParseOr(args[1], 0.f) : keyWord == DROP_DOWN_KEYWORD ? 0 : DEFAULT_Y;
}

void BuffSpecialOffViewFun::OnBuffMount() {
  if (keyWord != UNDERGROUND_KEYWORD) return;
  DriveIntoGround({});
  m_delayTransparent.Stop();
  // The fade waits for the fall to end: at a depth of 2.5 it starts after about 0.71 s.
  m_delayTransparent = mounter().Run(DelayTransparent(mounter(), FallTime(), dictData->ModelTransparentDuration));
}

void BuffSpecialOffViewFun::OnBuffUnmount() {
  BattleHero& unit = mounter();
  if (keyWord == DROP_DOWN_KEYWORD) {
    unit.battleHeroCtrl->bhFunctionMgr.dropDownFunction.DropDownWithDelay(value);
  } else if (keyWord == UPWARD_KEYWORD) {
    DriveIntoGround(plunge);
  } else if (keyWord == UNDERGROUND_KEYWORD) {
    // A buff that ends before the fall is over still has its fade waiting, which would hide the
    // unit again after Unveil.
    m_delayTransparent.Stop();
    unit.node.SetPosition(unit.node.Position() - Vec3::up * value);
    DriveIntoGround({});
    BuffModelTransparentFunction::Unveil(unit, dictData->ModelTransparentDuration);
  }
}

void BuffSpecialOffViewFun::DriveIntoGround(Vec3 speed) {
  mounter().battleHeroCtrl->bhFunctionMgr.forceUnderFunction.Force(speed, -value, DisplacementAniType::KeepCurAni);
}

// Free fall from rest, t = sqrt(2h / g): 2.5 gives sqrt(5 / 9.8), about 0.71 s. The absolute value
// keeps a negative depth out of the root.
float BuffSpecialOffViewFun::FallTime() const { return std::sqrt(2 * std::abs(value) / GRAVITY); }

float BuffSpecialOffViewFun::GetBuffOnDuration() const { return keyWord == UNDERGROUND_KEYWORD ? FallTime() : 0; }

float BuffSpecialOffViewFun::GetBuffOffDuration() const {
  // The number is a delay here, so "dropDown,0.5" lasts 0.5 + 2 = 2.5 s.
  if (keyWord == DROP_DOWN_KEYWORD) return value + dropSeconds;
  if (keyWord == UPWARD_KEYWORD) return FallTime() + risingSeconds;
  // "underground" takes as long to end as to begin, and an unknown keyword takes 0.
  return GetBuffOnDuration();
}
