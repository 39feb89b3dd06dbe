#pragma once
#include "local_servers/zone/ZoneServer.h"

// What the zone's answers have in common.
namespace sample {
inline constexpr int64_t ownMood = 8001, ownMessage = 7001;  // which the player has written before

template <class T>
std::vector<T> PageOf(const std::vector<T>& all, int page, size_t size) {
  const size_t from = static_cast<size_t>(std::clamp(page - 1, 0, 1000)) * size;
  const auto rest = all | std::views::drop(from) | std::views::take(size);
  return {rest.begin(), rest.end()};
}
inline int PageCount(size_t all, size_t size) { return static_cast<int>((all + size - 1) / size); }

// `answered`: whose words it answers, or 0.
msg::Reply ReplyOf(const ZoneServer& zone, int64_t id, int64_t writer, int64_t answered, const std::string& words);

// What guests have done for the zones, by their owners.
struct ZoneFame {
  struct Counts {
    int popularity = 37, gift = 3, glamour = 126;
  };
  std::map<int64_t, Counts> of;
};
}
