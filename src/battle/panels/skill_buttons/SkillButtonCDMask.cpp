/*
 * Empties a filled image from full to nothing within the set duration, then hides its node.
 */
#include "battle/panels/skill_buttons/SkillButtonCDMask.h"

#include "base/Clock.h"

void SkillButtonCDMask::Play() {
  process = 0;
  mask->SetType(Image::Type::Filled);
  mask->SetFill(1);
  node.SetActive(true);
}

void SkillButtonCDMask::OnFrame() {
  // Hiding comes before the division, so a duration of 0 never divides. After 0.06 of 0.3 the fill
  // is 0.8.
  if ((process += TheClock().delta) >= duration) return Hide();
  mask->SetFill(1 - process / duration);
}
