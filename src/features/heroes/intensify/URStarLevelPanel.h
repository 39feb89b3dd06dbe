/*
 * Declares a panel that remembers just two ids of its hero; progress, gains and costs go straight
 * from the info into the widgets. Init has to come first, because both buttons work with the ids
 * it stores.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/heroes/intensify/URActivePropItem.h"
#include "features/heroes/intensify/URHeroIntensifyInfo.h"
#include "features/heroes/intensify/URStarPageSkillItem.h"
#include "ui/icons/CoinDisplay.h"
#include "ui/icons/CommonIcon.h"

// The way to an ultra-rare hero's next star: how many of its steps are done, what has been gained, and what the next
// step costs.
class URStarLevelPanel : public Component {
 public:
  void Init(const URHeroIntensifyInfo& info);
  // Does not store the ids, so it suits only the hero that Init was last called for.
  void PlayLevelUpAnim(const URHeroIntensifyInfo& info);

 private:
  Routine Celebrate(URHeroIntensifyInfo info);
  void ShowProgress(const URHeroIntensifyInfo& info);
  void UpdataSkill(const URHeroIntensifyInfo& info);
  // Also sets whether levelUpBtn can be pressed, so the button is only as current as the last
  // call.
  void UpdateItemCost(const URHeroIntensifyInfo& info);
  void OnClickUpLevelBtn() { Run(Step()); }
  Routine Step();
  void OnClickSkillTipsBtn();

  Ui<Text> curStar{this, "curStar"}, nextStar{this, "nextStar"}, phaseText{this, "phaseText"};
  Ui<Slider> phaseBar{this, "phaseBar"};
  Cell<URActivePropItem> PropItem{this, "PropItem"};
  Cell<URStarPageSkillItem> urStarPageSkillItem{this, "urStarPageSkillItem"};
  Ui<Text> urStarTips{this, "urStarTips"};
  Ui<Button> urStarBtn{this, "urStarBtn", &URStarLevelPanel::OnClickSkillTipsBtn};
  Cell<CommonIcon> useItemIcon{this, "useItemIcon"};
  Ui<CoinDisplay> money{this, "money"};
  Ui<Text> lackText{this, "lackText"};
  Ui<Button> levelUpBtn{this, "levelUpBtn", &URStarLevelPanel::OnClickUpLevelBtn};
  Ui<Node> maskObj{this, "maskObj"}, EffectPoint{this, "EffectPoint"};
  int heroID = 0;
  // Goes out with the upgrade request, whereas heroID serves the table queries.
  int64_t heroGUID = 0;
};
