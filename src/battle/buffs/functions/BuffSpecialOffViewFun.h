#pragma once
#include "base/maths/Vectors.h"
#include "battle/buffs/IBuffFunction.h"
#include "engine/routines/Routine.h"

// A unit that hides in the ground while a buff lasts, or comes down when it ends: "underground,2", "dropDown,0.5".
class BuffSpecialOffViewFun : public BuffFunctionOf<BuffFunctionType::SpecialOffView> {
 public:
  static constexpr float GRAVITY = 9.8f, DEFAULT_Y = 2.5f;
  static constexpr std::string_view DROP_DOWN_KEYWORD = "dropDown", UPWARD_KEYWORD = "upward",
                                    UNDERGROUND_KEYWORD = "underground";

  void OnBuffInit(IBuff& owner) override;
  void OnBuffMount() override;
  void OnBuffUnmount() override;
  float GetBuffOnDuration() const override;
  float GetBuffOffDuration() const override;

 private:
  float FallTime() const;
  void DriveIntoGround(Vec3 speed);

  std::string_view keyWord;
  float value = 0;  // a depth, or a delay
  Running m_delayTransparent;
};
