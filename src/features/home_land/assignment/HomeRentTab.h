/*
 * Keeps the count of rentals and passes friends' offers to its owner.
 */
#pragma once
#include "engine/text/Text.h"
#include "protocol/home_land.h"

// Rents heroes from friends, a few a day.
class HomeRentTab : public Component {
 public:
  // Gets an empty list when the request fails; the counts then stay.
  Callback<void(const std::vector<msg::Ref<msg::HomeLandFriendRentHeroInfo>>&)> onList;

  void ShowRentTab();
  void HideRentTab() { node.SetActive(false); }
  void OnRentHero(int64_t playerId, int heroId);

 private:
  Routine AskForList();
  Routine Rent(int64_t playerId, int heroId);
  void SetRentTimes();

  Ui<Text> leftTimes{this, "leftTimes"};
  int leftRentTimes = 0, maxRentTimes = 0;
};
