/*
 * Holds what the awakening pages are opened with, so that an opener needn't include the pages
 * themselves.
 */
#pragma once
#include "protocol/Ref.h"

namespace msg {
struct RecruitInfo;
}

struct AwakeUnlockPageParam {
  int heroId = 0;
};

struct AwakeUnlockSuccessPageParam {
  int64_t heroGuid = 0;
};

struct AwakeSuccessPageParam {
  int awakeLevel = 0, heroId = 0;
};

struct AwakeInstroPageParam {
  int heroId = 0;
};

struct AwakeCardPageParam {
  msg::Ref<msg::RecruitInfo> info{};
};
