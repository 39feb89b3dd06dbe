#pragma once
#include "data/LoginData.h"
#include "protocol/recruit.h"

// What the server has told of the recruiting that videos advertise.
class VideoRecruitNetwork : public LoginData {
 public:
  static VideoRecruitNetwork& Instance() { return Data<VideoRecruitNetwork>(); }
  void Reset() override { VideoRecruitItemData = nullptr; }

  msg::Ref<msg::VideoRecruitItem> VideoRecruitItemData;  // none before the first reply

  int State() const { return VideoRecruitItemData ? int{VideoRecruitItemData->state} : 0; }
};
