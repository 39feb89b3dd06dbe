#pragma once
#include "engine/widgets/Slider.h"
#include "features/heroes/stars/HeroStarComponent.h"
#include "features/war_chess/pages/heroes/WCHeroWorth.h"
#include "features/war_chess/pages/heroes/WCWarChessSkillItem.h"
#include "features/war_chess/pages/WCHeroParam.h"
#include "protocol/war_chess.h"

// Who a hero is on the board: what they are worth there, and their skills. One who stands on it is asked about.
class WCHeroDictPageHeroInfoPanel : public Component {
 public:
  void SetData(const WCHeroParam& param);

  void OnEnable() override;

 private:
  void ShowTableProps();
  void ShowSkills(const HeroData& hero);
  void SetHp(const WCHeroParam& param);
  void OnHeroInfo(const msg::SCWarChessGetFightHeroInfo& info);
  void HealHero();
  void OnHeroHealed();

  Ui<GroupSpriteKit> jobSprite{this, "jobSprite"};
  Ui<Text> rareText{this, "rareText"}, heroName{this, "heroName"}, heroLv{this, "heroLv"}, heroType{this, "heroType"};
  Ui<HeroStarComponent> heroStar{this, "heroStar"};
  Ui<WCHeroWorth> worth{this, "worth"};
  Cell<WCWarChessSkillItem> skillPrefab{this, "skillPrefab"};
  Ui<Slider> hp{this, "hp"};
  Ui<Button> healBtn{this, "healBtn", &WCHeroDictPageHeroInfoPanel::HealHero};
  WCHeroParam shown;
};
