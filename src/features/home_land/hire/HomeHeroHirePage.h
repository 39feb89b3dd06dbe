/*
 * Declares the lobby page for lending heroes, built on the general page for a building's details.
 * It adds the cards and the requests that change who is lent.
 */
#pragma once
#include "features/home_land/buildings/HomeLandBuildingDetailPage.h"
#include "features/home_land/hire/HomeHeroCard.h"

// Heroes that the player lends to friends, from the lobby.
class HomeHeroHirePage : public HomeLandBuildingDetailPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  // Both the number of cards drawn and the most heroes that can be selected.
  static constexpr int places = 4;

  std::vector<msg::Ref<msg::HomeLandHeroInfo>> GetMyRentHeros() const;
  void RefreshPage();
  void ShowSupport(const msg::SCEnterHomeLobby& lobby);
  void OnRented(const msg::SCRentOutMyHero&) { RefreshPage(); }
  void OnClickSelectHeros();
  void OnRentMyHero(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>& rentHero);
  void RemoveHero(int heroId);

  Cell<HomeHeroCard> pref{this, "pref"};
  Ui<Text> helpCount{this, "helpCount"}, reward{this, "reward"};
  // Found anew at each opening and sent with each request; 0 if there is no lobby.
  int lobbyGridId = 0;
};
