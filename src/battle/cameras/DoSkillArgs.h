#pragma once
#include "battle/cameras/CameraItems.h"

enum class SkillCameraEnum { Normal, LongRange, Fix };

// How one skill is to be filmed.
struct DoSkillArgs {
  SkillCameraEnum cameraShowType = SkillCameraEnum::Normal;
  ModelItem source{};
  std::vector<ModelItem> targets{};
  std::vector<BlockItem> blocks{};
  float heightFixValue = 0, aboutFixValue = 0, updownFixValue = 0;  // further away, towards the enemy, upwards
  bool isCameraFix = false;                                         // the frame does not follow the units
  std::vector<PositionItem> posItems{};
};
