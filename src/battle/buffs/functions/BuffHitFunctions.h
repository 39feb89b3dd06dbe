/*
 * Answers from the buff's row how a hit on its unit is shown: which rules leave it out, and which
 * animation or particle takes its place. None of these classes has a hook for mounting.
 */
#pragma once
#include "battle/buffs/IBuffFunction.h"
#include "battle/skills/HitParticleCellData.h"
#include "tables/TableBuffView.h"

// Buffs that change how their unit takes a hit. Those who pack a skill ask for them.

class BuffIgnoreHitViewFunction : public BuffFunctionOf<BuffFunctionType::IsIgnoreHitView> {
 public:
  // An empty column matches no rule.
  bool IsInIgnoreSelectMutiRule(int rule) const {
    return std::ranges::count(dictData->CancelHitViewSelectMutiRule, rule) > 0;
  }
};

class BuffChangeHitAniNameFunction : public BuffFunctionOf<BuffFunctionType::ReplaceHitAniName> {
 public:
  std::string_view GetReplaceAniName() const { return dictData->ChangeHitAniName; }
};

class BuffChangeHitPartilceFunction : public BuffFunctionOf<BuffFunctionType::ReplaceHitParticle> {
 public:
  void OnBuffInit(IBuff& owner) override {
    IBuffFunction::OnBuffInit(owner);
    // The base call has to come first, as it sets dictData.
    cellData = HitParticleCellData(*dictData);
  }
  const HitParticleCellData& GetChangeHitParticleCellData() const { return cellData; }

 private:
  HitParticleCellData cellData;
};
