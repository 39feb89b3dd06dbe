/*
 * Answers what the zone tells about a player and what players change about themselves:
 * introduction, place, portrait and permissions. Profile holds only the changes; ProfileOf lays
 * them over the head that zone.HeadOf gives. An entry is made with its defaults as soon as
 * somebody asks for it. A portrait takes two requests, one for a place to upload to and one that
 * puts it to use.
 */
#include "local_servers/state/Things.h"
#include "local_servers/zone/ZoneServer.h"

namespace sample::zone_profiles {
// What the players have changed about themselves.
struct Profile {
  // Empty optional and empty text differ: without a value the words of the head are shown, while
  // /user/introduceTxtEmpty stores "" and shows nothing.
  std::optional<std::string> introduction;
  std::string place = "Old quay", awaitedPicture, picture;

  // An awaited picture is left out; it matters only between the two upload requests.
  auto Saved() { return std::tie(introduction, place, picture); }
};
using Profiles = std::map<int64_t, Profile>;

static msg::SCBasicInfo ProfileOf(ZoneServer& zone, Profiles& profiles, int64_t userId) {
  const msg::HeadUserInfo head = zone.HeadOf(userId);
  const msg::CSLogin& asker = zone.Asker();
  const bool isOwn = asker.userId == userId;
  const Profile& profile = profiles[userId];
  return {.userID = userId,
          .name = head.name,
          .level = head.level,
          .confraternityName = isOwn ? asker.confraternity_name : Other(WhichOther(userId)).unionName,
          .title = isOwn ? asker.title : "Old hand",
          .introduceTxt = profile.introduction.value_or(head.introduceTxt),
          .headPicIndex = head.headPicIndex,
          .headImg = profile.picture.empty() ? "" : zone.Pictures().AddressOf(profile.picture),
          .locationPublic = true,
          .location = profile.place};
}

static void ServePictures(ZoneServer& zone, Profiles& profiles) {
  auto& number = zone.Keep("portraits", 0);
  zone.Answer("/user/preUploadHeadImage", [&] {
    // A new number for each upload, so head_2 does not overwrite head_1, which stays the portrait
    // until the upload is reported as done.
    const std::string name = fmt::format("head_{}", ++number);
    profiles[zone.Asker().userId].awaitedPicture = name;
    return zone.Pictures().PlaceFor(name);
  });
  zone.Answer("/user/doneUploadHeadImage", [&] {
    Profile& profile = profiles[zone.Asker().userId];
    profile.picture = profile.awaitedPicture;
  });
}

// They lie at anchor around the player's own place.
static std::vector<msg::Ref<msg::SCNearPerson>> PeopleWithin(const ZoneServer& zone, const msg::CSNearPerson& corners) {
  constexpr int people = 24;
  constexpr double longitude = 116.397668, latitude = 39.903787, apart = 0.02, turn = 2.4;
  std::vector<msg::Ref<msg::SCNearPerson>> found;
  // Has to come before the loop, which reads two numbers, longitude and latitude, from each
  // corner.
  if (corners.leftDown.size() < 2 || corners.rightUp.size() < 2) throw Refusal{"That is no part of the earth."};
  for (int i = 0; i < people; ++i) {
    // A spiral: each person lies 2.4 radians further round, and the root keeps the outer ones as
    // dense as the inner. Person 0 is 0.02 degrees east of the middle, at 116.417668, 39.903787;
    // person 3 is at twice that distance before latitude is flattened by 0.7. The same people are
    // found at every request.
    const double away = apart * std::sqrt(i + 1), x = longitude + away * std::cos(i * turn),
                 y = latitude + away * std::sin(i * turn) * 0.7;
    const bool isWithin =
        x > corners.leftDown[0] && x < corners.rightUp[0] && y > corners.leftDown[1] && y < corners.rightUp[1];
    if (isWithin) found.push_back(msg::SCNearPerson{{x, y}, zone.HeadOf(Other(i).playerId)});
  }
  return found;
}

static const ZoneAnswers profilesEntry{[](ZoneServer& zone) {
  auto& profiles = zone.Keep("profiles", Profiles());
  auto& permission = zone.Keep(
      "permission", msg::Permission{.locationPublic = true, .leaveMessageFollowAllow = true, .lbsOnMap = true});
  // Looks up the asker at each call, as it can be another one for every request. It returns a
  // reference; with a copy the changes below would be lost.
  const auto own = [&]() -> Profile& { return profiles[zone.Asker().userId]; };
  zone.Answer("/user/basicInfo", [&](int64_t userId) { return ProfileOf(zone, profiles, userId); });
  zone.Answer("/user/introduceTxt", [own](const std::string& words) { own().introduction = words; });
  zone.Answer("/user/introduceTxtEmpty", [own] { own().introduction = ""; });
  zone.Answer("/user/minimalInfo", [&](int64_t userId) { return zone.HeadOf(userId); });
  zone.Answer("/permission/get", [&] { return permission; });
  zone.Answer("/permission/update", [&](const msg::Permission& chosen) { permission = chosen; });
  zone.Answer("/location/upsert", [own](const msg::CSLocationUpdate& asked) { own().place = asked.city; });
  zone.Answer("/location/nearUsers", [&](const msg::CSNearPerson& corners) { return PeopleWithin(zone, corners); });
  ServePictures(zone, profiles);
}};
}
