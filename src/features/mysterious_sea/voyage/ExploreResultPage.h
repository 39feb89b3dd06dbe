#pragma once
#include "features/heroes/LevelUpFlashSlider.h"
#include "protocol/mysterious_sea.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// What one of the crew brought home.
class ExploreResultItem : public Component {
 public:
  void Init(const msg::MSeaSettleInfo& info);

 private:
  Ui<Text> NameText{this, "NameText"};
  Ui<CommonIconCreateTools> Content{this, "Content"};
  Ui<Node> nothing{this, "nothing"};
};
extern template ClassInfo& ClassInfo::Of<ExploreResultItem>();

// The end of a voyage on the mysterious sea. It closes into the ordinary world.
class ExploreResultPage : public QXPage {
 public:
  using Parameter = msg::SCMSeaSettle;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Ui<Text> serachValueDeltaText{this, "serachValueDeltaText"}, heroLevelDeltaText{this, "heroLevelDeltaText"};
  Ui<LevelUpFlashSlider> heroLevelSlider{this, "heroLevelSlider"};
  Cell<ExploreResultItem> SettleInfoPrefab{this, "SettleInfoPrefab"};
};
