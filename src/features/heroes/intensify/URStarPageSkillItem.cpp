/*
 * Shows one skill and keeps it for the press that opens its description. The display widgets are
 * optional, so a layout may leave some out.
 */
#include "features/heroes/intensify/URStarPageSkillItem.h"

#include "features/heroes/intensify/URUIGeneralTips.h"
#include "features/heroes/skills/SkillMarks.h"

static Class<URStarPageSkillItem> urStarPageSkillItemEntry{"URStarPageSkillItem"};

void URStarPageSkillItem::Init(std::shared_ptr<SkillData> skill, URHeroShowSkillType showSkillType) {
  heroSkillData = std::move(skill);
  // A null skill is stored too, and a press then does nothing; the widgets are left untouched.
  if (!heroSkillData) return;
  if (skillNameText) skillNameText->SetText(std::string(heroSkillData->skillName));
  if (skillIcon) skillIcon->SetMain(heroSkillData->skillIcon);
  if (skillSprite) skillSprite->SetSpriteName(SkillMarkOf(*heroSkillData));
  const bool isNew = showSkillType == URHeroShowSkillType::NewAdd;
  // Anything other than NewAdd gets the second picture.
  if (skillTypeSprite) skillTypeSprite->SetSpriteName(isNew ? "UI_jineng_icon_xinzeng" : "UI_jineng_icon_qianghua");
}

void URStarPageSkillItem::OnClickBtnCB() {
  if (heroSkillData) OpenPage<URUIGeneralTips>({std::string(heroSkillData->skillName), heroSkillData->GetSkillDesc()});
}
