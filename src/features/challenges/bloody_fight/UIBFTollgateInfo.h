#pragma once
#include "engine/text/Text.h"
#include "features/challenges/bloody_fight/BFRun.h"
#include "ui/buttons/GraySwitchButton.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// One of the three things that earn a star, and what the star brings.
class UIBFStarCondition : public Component {
 public:
  void SetData(const std::string& words, bool isMet, bool isShown);
  void SetReward(int coinType, std::string_view count);
  void ShowStar();

 private:
  Ui<Node> star{this, "star"}, finishImg{this, "finishImg"};
  Ui<Text> desc{this, "desc"}, rewardNum{this, "rewardNum"};
  Ui<GroupSpriteKit> item{this, "item"};
};
extern template ClassInfo& ClassInfo::Of<UIBFStarCondition>();

// What there is to know of the chosen stage, and the ways into its fight.
class UIBFTollgateInfo : public Component {
 public:
  void SetData(const BFTollgateData& data, const BFChangedTollgateRecord* old = nullptr);
  Routine PlayEffect();   // the stars that the last fight has earned, one by one
  Routine SweepEffect();  // sweeping has just been unlocked

 private:
  void ShowConditions(const struct TableBloodyFightRaidTollgate& row, const BFChangedTollgateRecord* old);
  void ShowTitle();
  void OnClickFight();
  void OnClickChooseFormation();
  void OnClickSkip();

  UiList<TextureKit> titleBgTex{this, "titleBgTex", 2};
  Ui<Text> raidName{this, "raidName"}, tollgateNum{this, "tollgateNum"};
  UiList<UIBFStarCondition> conditions{this, "conditions", 3};
  Ui<Node> clearIcon{this, "clearIcon"}, btnBg{this, "btnBg"};
  Ui<GraySwitchButton> fightBtn{this, "fightBtn", &UIBFTollgateInfo::OnClickFight};
  Ui<GraySwitchButton> formationBtn{this, "formationBtn", &UIBFTollgateInfo::OnClickChooseFormation};
  Ui<Button> skipBtn{this, "skipBtn", &UIBFTollgateInfo::OnClickSkip};
  Ui<Node> skipStars{this, "skipStars"}, SweepEff1{this, "SweepEff1"}, SweepEff2{this, "SweepEff2"};
  Ui<Text> skipStarTxt{this, "skipStarTxt"}, sweep{this, "sweep"};

  BFTollgateData cache;
  std::array<bool, 3> activeEffect{};
};
extern template ClassInfo& ClassInfo::Of<UIBFTollgateInfo>();
