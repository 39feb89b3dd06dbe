#pragma once
#include "battle/buffs/IBuff.h"

struct TableBuffView;

// clang-format off
enum class BuffFunctionType {
  Particle, Transfer, MaterialTrans, SkinTrans, Dizzy, GroupParticle, Slience, SpecifySlience, RandomDice,
  ModelTransparent, PlayAnim, PauseAnim, SpecialOffView, ReplaceHitParticle, Shield, PopupInfo, TransferPos, Revive,
  Chaos, IsIgnoreHitView, ReplaceHitAniName, CreateFollower, FeatureEffect, CostActionPointPercent, PlayAudio,
  ForgetSkill, ToughnessShield, BuffExtendSkill, SpecialQteSkill
};
// clang-format on

// One thing that a buff's row switches on. Its hooks run only while the buff sits on a unit.
class IBuffFunction : public Object {
 public:
  virtual BuffFunctionType GetFunctionType() const = 0;
  virtual void OnBuffInit(IBuff& owner);
  virtual void OnBuffMount() {}  // of a buff that stacks: with every stack
  virtual void OnBuffUnmount() {}
  virtual void OnBuffEffect() {}
  virtual void Tick() {}

  // How long the battle should wait for it to come, and to go.
  virtual float GetBuffOnDuration() const { return 0; }
  virtual float GetBuffOffDuration() const { return 0; }

 protected:
  BattleHero& mounter() const;

  IBuff* ownBuff = nullptr;
  const TableBuffView* dictData = nullptr;  // a buff without a row has no functions
};

template <BuffFunctionType T, class Base = IBuffFunction>
class BuffFunctionOf : public Base {
 public:
  static constexpr BuffFunctionType Type = T;
  BuffFunctionType GetFunctionType() const override { return T; }
};
