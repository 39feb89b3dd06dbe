/*
 * Fits the general feeding tab to the bond: the overrides answer FeedTab's questions about a hero
 * and carry out the sending, while the widgets below add the title, the heart and the list of
 * levels.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/heroes/bond/InteractionHeartCtrl.h"
#include "features/heroes/bond/InteractionLevelOpenItem.h"
#include "features/heroes/info/HeroTitle.h"
#include "features/heroes/levels/FeedTab.h"

// Where gifts strengthen the bond between a hero and the player.
class InteractionTab : public FeedTab {
 private:
  Progress ProgressOf(const HeroData& hero) const override;
  MaterialUse UseFor(const HeroData& hero) const override;
  int LevelsBy(const HeroData& hero, int64_t points, float& percent) const override;
  double GoldPerPoint() const override;
  std::string WhyFull(const HeroData& hero) const override;
  Routine Send(std::shared_ptr<HeroData> hero, ItemList cost, bool& isDone) override;
  void RefreshHeroInfo(const HeroData& hero, int addedLevels) override;

  Ui<HeroTitle> title{this, "title"};
  Ui<InteractionHeartCtrl> interactionHeartCtrl{this, "interactionHeartCtrl"};
  Cell<InteractionLevelOpenItem> openItem{this, "openItem"};
  // Holds the openItem rows; a refresh puts it at one of its two ends, by the bond level.
  Ui<ScrollView> openItems{this, "openItems"};
};
