#pragma once
#include "features/guide/noob_book/NewbieGuideSubContent.h"
#include "features/heroes/LevelUpFlashSlider.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/rewards/BuyLevelsWindow.h"
#include "ui/rewards/RewardTrack.h"

// The growth rush: levels that the player's experience fills one after the other. Each gives something, and more to who
// has the pass.
class NGGrowthRush : public NewbieGuideSubContent {
 public:
  void SetParam(const msg::SCNewbieGuide& told, int group) override;
  void RefreshData() override;
  void Leave() override;
  void OnFrame() override;
  void PlayExpAni(const msg::SCNewbieGuideExperienceUp& gained);

 private:
  enum Lane { Normal, High };

  bool HasPass() const { return m_param.highState != 0; }
  RewardState StateOf(const msg::NewbieGuideInfo& level, Lane lane) const;
  int ExpTo(int level) const;
  Routine RunBar(int level, int exp);
  void ShowLevel(int level, int exp);
  void OnReceive(int level, int lane);
  void OnClickBuyExp();
  void OnClickBuyHigh();

  Ui<GroupSpriteKit> sprintImage{this, "sprintImage"};
  Ui<Text> levelText{this, "levelText"}, levelExp{this, "levelExp"}, buyText{this, "buyText"};
  Ui<Slider> levelSlider{this, "levelSlider"};
  Ui<LevelUpFlashSlider> flashSlider{this, "flashSlider"};
  Ui<Node> effectH{this, "effectH"};
  Ui<RewardTrack> track{this, "track", &NGGrowthRush::OnReceive};
  Ui<Button> buyLevels{this, "buyLevels", &NGGrowthRush::OnClickBuyExp};
  Ui<Button> buyPassBtn{this, "buyPassBtn", &NGGrowthRush::OnClickBuyHigh};
  Ui<Node> buyTips{this, "buyTips"};
  Ui<BuyLevelsWindow> buyWindow{this, "buyWindow"};

  Running running;
  int currLv = 0;            // as the bar has come to it
  bool textRefresh = false;  // the words follow the bar
};
