#pragma once
#include "framework/core/Singleton_Plano.h"
#include "protocol/recruit.h"

// What the server has told of the recruiting that videos advertise.
class VideoRecruitNetwork : public Singleton_Plano<VideoRecruitNetwork> {
 public:
  msg::Ref<msg::VideoRecruitItem> VideoRecruitItemData;  // none before the first reply

  int State() const { return VideoRecruitItemData ? int{VideoRecruitItemData->state} : 0; }
};
