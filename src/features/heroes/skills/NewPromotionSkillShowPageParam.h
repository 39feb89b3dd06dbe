#pragma once

struct NewPromotionSkillShowPageParam {
  enum Tree { Awake = 1, HelpPower = 2 };
  int heroId = 0, showType = Awake;
};
