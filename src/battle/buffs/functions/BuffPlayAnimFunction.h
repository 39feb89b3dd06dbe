#pragma once
#include "battle/buffs/IBuffFunction.h"

// What the unit plays as a buff comes, lasts, takes effect and goes. The lasting animation may hold one pose.
class BuffPlayAnimFunction : public BuffFunctionOf<BuffFunctionType::PlayAnim> {
 public:
  void OnBuffInit(IBuff& owner) override;
  void OnBuffMount() override;
  void OnBuffUnmount() override;
  void OnBuffEffect() override;
  void Tick() override;

  float GetBuffOnDuration() const override { return buffMountAnimDuration; }
  float GetBuffOffDuration() const override { return buffUmountAnimDuration; }
  bool IsAnimPauseing() const { return isPauseAnim; }

 private:
  float Play(std::string_view aniName, std::string_view parameters);  // answers its length
  void PlayBuffLastAnim();

  bool isUrgent = false, isPauseAnim = false;
  float pauseAt = 0;  // in lengths of the animation
  float buffMountAnimDuration = 0, buffUmountAnimDuration = 0, passTime = 0;
  bool isBuffLastOperate = false;
  int lastBuffAnimInstanceId = -1;
};
