#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/bloody_fight.h"
#include "ui/icons/CommonIconCreateTools.h"

enum class BFRaidState { None, CanEnter, LevelNotEnough };

// One of the raids that a run can be fought in.
class UIBFRaid : public Component {
 public:
  void SetData(const msg::BloodyFightRaidData& raid, bool isOpen);

  bool ShowOpenEffect = false;  // it has opened since the player last saw it, and still looks locked
  Routine ShowEffect();

 private:
  void OnClickChooseRaid();
  void SwitchRaidState(BFRaidState state);
  BFRaidState StateFor(int requiredLevel);

  Ui<TextureKit> bgTex{this, "bgTex"};
  Ui<Text> raidName{this, "raidName"}, levelLimit{this, "levelLimit"};
  Ui<Node> lvObj{this, "lvObj"}, raidMask{this, "raidMask"}, notOpenMask{this, "notOpenMask"};
  Ui<Node> drops{this, "drops"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Button> enterBtn{this, "enterBtn", &UIBFRaid::OnClickChooseRaid};
  int raidId = 0;
};
extern template ClassInfo& ClassInfo::Of<UIBFRaid>();

// The choice of a raid.
class BloodyFightRaidPannel : public Component {
 public:
  void Show(bool isOpen);

 private:
  Routine ShowEffect();
  Routine MoveContent(const Node& card);
  void ScrollArowSet(Vec2 position);

  Ui<ScrollView> content{this, "content", &BloodyFightRaidPannel::ScrollArowSet};
  Ui<Node> leftArrow{this, "leftArrow"}, rightArrow{this, "rightArrow"};
  Cell<UIBFRaid> raidPrefab{this, "raidPrefab"};
  Running effects;
};
extern template ClassInfo& ClassInfo::Of<BloodyFightRaidPannel>();
