#pragma once
#include "data/LoginData.h"

enum class HomeLandCamp { MySelf, Friend, Enemy };

// The player's home land.
class HomeLandData : public LoginData {
 public:
  static HomeLandData& Instance() { return Data<HomeLandData>(); }

  int64_t monthCardEndTime = 0;
  HomeLandCamp Camp = HomeLandCamp::MySelf;  // whose home land the player is in

  void SetMonthCardEndTime(std::string_view value);
  int LobbyLevel() const;
  void OnPreEnterHomeLand(int64_t ownerId);
  void OnQuitHome(int64_t playerId);
  bool IsOwnHome() const;    // of the one that the player is in
  void GoToBlessingTree();   // once the player is there

  void Reset() override {
    monthCardEndTime = 0;
    Camp = HomeLandCamp::MySelf;
  }
};
