#pragma once
#include "data/LoginData.h"
#include "protocol/Ref.h"

namespace msg {
struct HomeLandHeroInfo;
struct HomeLandRentHeroInfo;
}

enum class HomeLandCamp { MySelf, Friend, Enemy };

// The player's home land.
class HomeLandData : public LoginData {
 public:
  static HomeLandData& Instance() { return Data<HomeLandData>(); }

  int64_t monthCardEndTime = 0;
  HomeLandCamp Camp = HomeLandCamp::MySelf;  // whose home land the player is in

  void SetMonthCardEndTime(std::string_view value);
  int LobbyLevel() const;
  int GridOf(int buildingType) const;  // of a building that every home has; 0 where it is missing
  msg::Ref<msg::HomeLandHeroInfo> GetSelfHomeLandHeroInfoByHeroId(int heroId) const;
  msg::Ref<msg::HomeLandRentHeroInfo> GetRentHomeLandHeroInfoByHeroId(int64_t playerId, int heroId) const;
  void OnPreEnterHomeLand(int64_t ownerId);
  void OnQuitHome(int64_t playerId);
  bool IsOwnHome() const;    // of the one that the player is in
  void GoToBlessingTree();   // once the player is there

  void Reset() override {
    monthCardEndTime = 0;
    Camp = HomeLandCamp::MySelf;
  }
};
