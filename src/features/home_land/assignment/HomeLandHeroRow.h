/*
 * Declares the list row that holds up to three hero cards.
 */
#pragma once
#include "engine/lists/InfinityBaseItem.h"
#include "features/home_land/assignment/HomeLandHero.h"

// Three heroes side by side.
class HomeLandHeroRow : public InfinityBaseItem {
 public:
  // The page counts its rows with this too, so both must agree.
  static constexpr int Places = 3;
  void Reload(InfinityScrollView& view, int index) override;

 private:
  void OnEnable() override;
  void UpdatePlayerNumer();

  UiList<HomeLandHero> heroRow{this, "heroRow", Places};
};
