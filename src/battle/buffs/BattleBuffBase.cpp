/*
 * Turns the row of a buff into the functions that show it, and tells how long its coming and going
 * take. ParseBuffFunctions picks the functions by the columns that are filled. The two duration
 * queries then ask those functions, so their answers are complete only once the functions are in
 * place.
 */
#include "battle/buffs/BattleBuffBase.h"

#include "battle/buffs/functions/BuffHitFunctions.h"
#include "battle/buffs/functions/BuffModelFunctions.h"
#include "battle/buffs/functions/BuffNoticeFunctions.h"
#include "battle/buffs/functions/BuffParticleFunction.h"
#include "battle/buffs/functions/BuffPlayAnimFunction.h"
#include "battle/buffs/functions/BuffSkillFunctions.h"
#include "battle/buffs/functions/BuffSpecialOffViewFun.h"
#include "battle/buffs/functions/BuffStateFunctions.h"
#include "battle/buffs/functions/BuffSummonFollowerFunction.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "tables/TableBuffView.h"
#include "tables/TableTextBlo.h"

void BattleBuffBase::Init(int id) {
  IBuffFunctionManager::Init(id);
  // Without a row the icon name and the description are left as they are.
  if (!dictBuffView) return;
  buffIconName = dictBuffView->BuffIcon;
  buffDesc = TableTextBlo::TransferText(dictBuffView->BuffDesc);
}

void BattleBuffBase::Mount(const OnBuffExport& record) {
  // Both handles are set before the base call, so that code it runs can already read who bears the
  // buff and who caused it.
  mounter = Battlefield::Unit(record.target);
  sourceHero = Battlefield::Unit(record.sourceHero);
  IBuffFunctionManager::Mount(record);
}

void BattleBuffBase::ParseBuffFunctions(const TableBuffView& view) {
  AddIf<ReviveBuffFunction>(view.IsRevive > 0);
  AddIf<BuffPlayAnimFunction>(!view.BuffOnAniName.empty() || !view.BuffOffAniName.empty() ||
                              !view.BuffLastAniName.empty() || !view.BuffEffectAniName.empty());
  AddIf<BuffRandomDiceFunction>(view.DiceNumBuffParticle > 0);
  AddIf<BuffMaterialTransFunction>(!view.MaterialTransInfo.empty());
  AddIf<BuffTransferFunction>(view.IsTransfigure > 0);
  AddIf<BuffSkinTransFunction>(view.IsSkinTrans > 0);
  // One column chooses between two functions here: 2 gives BuffSpecifySlienceFunction, 1 gives
  // BuffSlienceFunction, and other values give neither. specialBuffType below works the same way.
  AddIf<BuffSpecifySlienceFunction>(view.IsSlience == 2);
  AddIf<BuffSlienceFunction>(view.IsSlience == 1);
  AddIf<BuffModelTransparentFunction>(view.IsModelTransparent > 0);
  AddIf<BuffSpecialOffViewFun>(!view.BuffOffViewInfo.empty());
  AddIf<BuffChangeHitPartilceFunction>(view.ChangeHitParticleId > 0);
  AddIf<PopupInfoBuffFunction>(!view.TipWord.empty());
  AddIf<BuffTransferPositionFunction>(view.IsTransferPosition > 0);
  AddIf<BuffChaosFunction>(view.IsChaos > 0);
  AddIf<BuffIgnoreHitViewFunction>(view.IsCancelHitView > 0);
  AddIf<BuffChangeHitAniNameFunction>(!view.ChangeHitAniName.empty());
  AddIf<BuffSummonFollowerFunction>(view.BuffSummonId > 0);
  AddIf<BuffFeatureEffectFunction>(view.BuffFeatureEffectId > 0);
  AddIf<BuffCostActionPointPFunction>(view.IsCostActionPointPercent > 0);
  AddIf<BuffPlayAudioFunction>(!view.Audios.empty());
  AddIf<BuffToughnessShieldFunction>(view.specialBuffType == 2);
  AddIf<BuffForgetSkillFunction>(view.specialBuffType == 1);
  AddIf<BuffExtendSkillFunction>(!view.ExtendSkillParam.empty());
  AddIf<BuffSpecialQteSkillFunction>(!view.SpecialQteSkillParam.empty());
  // Needs no column, so a parsed row gets this function even if all the conditions above fail.
  AddIf<BuffParticleFunction>(true);
}

float BattleBuffBase::GetBuffOnViewDuration() const {
  return Longest(dictBuffView ? dictBuffView->PreferViewDuration : 0, &IBuffFunction::GetBuffOnDuration);
}

float BattleBuffBase::GetBuffOffViewDuration() const {
  return Longest(dictBuffView ? dictBuffView->PreferViewOffDuration : 0, &IBuffFunction::GetBuffOffDuration);
}

float BattleBuffBase::Longest(double preferred, float (IBuffFunction::*duration)() const) const {
  // A negative preferred time counts as 0. With 1.5 preferred and functions of 0.8 and 2, the
  // result is 2; the preferred time can lengthen the view but never cut a function short.
  float longest = std::max(static_cast<float>(preferred), 0.f);
  for (const auto& function : buffFunctions) longest = std::max(longest, std::invoke(duration, function));
  return longest;
}
