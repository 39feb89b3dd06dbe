#pragma once
#include <cstdint>
#include <string>

class BattleHeroData;
class HeroData;

namespace msg {
struct DominateHeroInfo;
}

// The records of the sea challenge.
namespace TheRoadOfTheStrong {
// A hero in the formation that the team shares.
struct DSHeroData {
  explicit DSHeroData(const msg::DominateHeroInfo& info) { ResetData(info); }
  explicit DSHeroData(const BattleHeroData& data) { ResetData(data); }
  void ResetData(const msg::DominateHeroInfo& info);
  void ResetData(const BattleHeroData& data);  // a slot of the player's own; an empty one only gives its position
  bool IsSelfHero() const;

  int heroId = 0, fashionId = 0, starLv = 0, pos = 0;
  int64_t playerId = 0;
  std::string playerName;
  bool isFill = false, isReady = false;
};

// A hero that the player may choose.
struct DSListHeroData {
  explicit DSListHeroData(const HeroData& hero);

  int heroId, fashionId, rare, lv;
  int state = 0;
};
}
