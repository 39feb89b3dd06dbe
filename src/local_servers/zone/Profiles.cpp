#include "local_servers/SampleThings.h"
#include "local_servers/zone/ZoneServer.h"

namespace sample::zone_profiles {
static msg::SCBasicInfo ProfileOf(const ZoneServer& zone, int64_t userId) {
  const msg::HeadUserInfo head = zone.HeadOf(userId);
  msg::SCBasicInfo profile{.userID = userId,
                           .name = head.name,
                           .level = head.level,
                           .introduceTxt = head.introduceTxt,
                           .headPicIndex = head.headPicIndex,
                           .locationPublic = true,
                           .location = "Harbour town"};
  const msg::CSLogin& asker = zone.Asker();
  const bool isOwn = asker.userId == userId;
  profile.confraternityName = isOwn ? asker.confraternity_name : Other(WhichOther(userId)).unionName;
  profile.title = isOwn ? asker.title : "Old hand";
  return profile;
}

static const ZoneAnswers profilesEntry{[](ZoneServer& zone) {
  auto& followed = zone.Keep(std::set<int64_t>());
  auto& introductions = zone.Keep(std::map<int64_t, std::string>());
  zone.Answer("/user/basicInfo", [&](int64_t userId) {
    auto profile = ProfileOf(zone, userId);
    if (introductions.contains(userId)) profile.introduceTxt = introductions[userId];
    return profile;
  });
  zone.Answer("/user/introduceTxt", [&](const std::string& words) { introductions[zone.Asker().userId] = words; });
  zone.Answer("/user/introduceTxtEmpty", [&] { introductions[zone.Asker().userId] = ""; });
  zone.Answer("/user/minimalInfo", [&](int64_t userId) { return zone.HeadOf(userId); });
  zone.Answer("/relation/isFollow", [&](int64_t userId) { return followed.contains(userId); });
  zone.Answer("/relation/addFollow", [&](int64_t userId) { followed.insert(userId); });
  zone.Answer("/relation/removeFollow", [&](int64_t userId) { followed.erase(userId); });
  zone.Answer("/messageboard/hasNewMessages", [] { return false; });
  zone.Answer("/history/recentlySize", [] { return 0; });
}};
}
