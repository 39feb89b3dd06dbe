/*
 * Draws a skill's picture with its marks for kind, lock and highest level. A locked skill is
 * greyed.
 */
#include "features/heroes/skills/SkillDetailIcon.h"

#include "features/heroes/skills/SkillMarks.h"
#include "ui/pictures/ShowPicture.h"

static Class<SkillDetailIcon> skillDetailIconEntry{"SkillDetailIcon"};

void SkillDetailIcon::Init(const SkillData& skill) {
  ShowPicture(*picture, TextureType::SKILL, skill.skillIcon);
  mark = SkillMarkOf(skill);
  lockSingal.SetActive(!skill.IsUnlock());
  maxSingal.SetActive(skill.IsLevelMax());
  // Sets the colour either way, so a picture that was dark for the last skill turns bright again
  // for an unlocked one.
  SetDark(!skill.IsUnlock());
}

void SkillDetailIcon::SetDark(bool isDark) {
  if (RawImage* image = picture->Picture()) image->SetColor(isDark ? Color{0.6f, 0.6f, 0.6f} : Color::white);
}
