#pragma once
#include "data/heroes/TrainData.h"

struct RoleTrainingPageParam {
  int heroID = 0;   // 0: the first of the formation
  int panelId = 0;  // NewHeroTrainPageType
  NewHeroTrainType trainType = NewHeroTrainType::Attack;
};
