#include "features/recruit/VideoRecruitNetwork.h"

static const LoginDataEntry<VideoRecruitNetwork> videoRecruitNetworkEntry;
