#pragma once
#include "features/challenges/CrawTowerFormationData.h"
#include "features/formations/frame/ModeFormationPage.h"

// The formation of the crawl tower, in which heroes may stand who are lent for a while.
class FormationCrawTowerPage : public ModeFormationPage {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();
  void DoOpen() override;

 protected:
  ModeFormationData& Holder() const override { return CrawTowerFormationData::Instance(); }
  SwitchType PickerMode() const override { return SwitchType::CrawlTower; }
  void ChooseHero(const BattleSlot& slot) override;
};
