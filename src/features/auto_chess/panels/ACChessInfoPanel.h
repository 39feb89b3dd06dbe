#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/text/Text.h"
#include "features/auto_chess/panels/groups/ACGroupBuffDetailPanel.h"
#include "features/heroes/skills/SkillIntroductionItem.h"

// All about one piece: the hero, their skills and attributes at these stars, and what their groups give.
class ACChessInfoPanel : public Component {
 public:
  void SetData(int chessId);  // stays as it was for a hero that the player has no record of
  void Close();
  void OnSelectGroup(int index);

 private:
  void OnCreate() override;
  void OnScrollValueChanged(Vec2);
  void ShowGroups(const std::vector<int>& ids);
  void HideDetails();

  Maybe<TextureKit> heroIcon{this, "heroIcon"};
  Maybe<GroupSpriteKit> RareSprite{this, "RareSprite"};
  UiList<Node> heroStars{this, "heroStars"};
  Ui<Text> heroName{this, "heroName"}, heroTargetType{this, "heroTargetType"};
  Maybe<Text> heroType{this, "heroType"}, costText{this, "costText"};
  UiList<GroupSpriteKit> GroupSprites{this, "GroupSprites", 4};  // each on a button
  UiList<Text> topPropValues{this, "topPropValues", 4}, propValues{this, "propValues", 12};
  Cell<SkillIntroductionItem> skill1{this, "skill1"};
  Ui<ScrollView> scroll{this, "scroll", &ACChessInfoPanel::OnScrollValueChanged};
  Ui<Node> upArrow{this, "upArrow"}, downArrow{this, "downArrow"};
  UiList<ACGroupBuffDetailPanel> detailPanels{this, "detailPanels", 4};
  int chessId = 0;
};
