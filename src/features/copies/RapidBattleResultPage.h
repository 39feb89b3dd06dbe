#pragma once
#include "battle/results/settlement/BattleResultHeroItem0.h"
#include "battle/results/settlement/PlayerExpPanel.h"
#include "engine/lists/ScrollView.h"
#include "protocol/raid.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class SweepExpPanel : public PlayerExpPanel {
 public:
  void Show(const msg::RaidSettleInfo& settled) { SetPlayer(settled); }
  void Play();

 private:
  std::string LevelText(int level) const override;
  float BarSpeed(const SliderValue&) const override { return 1 / 6.f; }
};

// What the sweep of a copy or of a biography has brought: experience for the player and the crew, and then what was
// found. It stays until all of that has been seen.
class RapidBattleResultPage : public QXPage {
 public:
  using Parameter = msg::SCSweepRaidFastFight;
  static Parameter Sample();

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine Play(msg::Ref<msg::RaidSettleInfo> settled);
  Routine SetRewardInfo(ItemList found);
  void CLosePage();

  Ui<SweepExpPanel> expPanel{this, "expPanel"};
  Cell<BattleResultHeroItem0> prefabHero{this, "prefabHero"};
  Ui<ScrollView> scrollReward{this, "scrollReward"};
  Cell<CommonIcon> prefabReward{this, "prefabReward"};
  Ui<Button> closeBtn{this, "closeBtn", &RapidBattleResultPage::CLosePage};
  std::vector<Handle<CommonIcon>> icons;
  bool canClose = false;
};
