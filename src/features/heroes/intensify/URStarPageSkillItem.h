#pragma once
#include "data/heroes/URHeroShowData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// A skill that a star adds or strengthens. A press tells what it does.
class URStarPageSkillItem : public Component {
 public:
  void Init(std::shared_ptr<SkillData> skill, URHeroShowSkillType showSkillType);

 private:
  void OnClickBtnCB();

  Maybe<Text> skillNameText{this, "skillNameText"};
  Maybe<TextureKit> skillIcon{this, "skillIcon"};
  Maybe<GroupSpriteKit> skillSprite{this, "skillSprite"}, skillTypeSprite{this, "skillTypeSprite"};
  Ui<Button> itemBtn{this, "itemBtn", &URStarPageSkillItem::OnClickBtnCB};
  std::shared_ptr<SkillData> heroSkillData;
};
