/*
 * Shows the score of both camps from two sources: lives come with the camp's message, while
 * fortresses are counted anew from the unit manager on each call.
 */
#include "features/union_fight/views/hud/UFStartVSEffect.h"

#include "engine/templates/Class.h"
#include "features/union_fight/views/hud/CampScore.h"
#include "protocol/union_sea_fight.h"

using enum msg::USFCampType;

static Class<UFStartVSEffect> startVsEffectEntry{"UFStartVSEffect"};

void UFStartVSEffect::SetCampInfo(const msg::USFClientCampInfoChange& info) {
  if (info.campType != USF_CAMP_RED && info.campType != USF_CAMP_BLUE) return;
  const bool isRed = info.campType == USF_CAMP_RED;
  (isRed ? redCount : blueCount) = info.remainLifeCount;
  // The cast keeps the fraction, so 3 of 4 lives give 0.75; a total of 0 gives an empty bar
  // instead of a division by zero.
  const float left = info.totalLifeCount > 0 ? static_cast<float>(info.remainLifeCount) / info.totalLifeCount : 0;
  (isRed ? redSlider : blueSlider)->SetProgress(Clamp01(left));
}

void UFStartVSEffect::SetFortressInfo() {
  redFortressCount = CampScore::FortressesOf(USF_CAMP_RED);
  blueFortressCount = CampScore::FortressesOf(USF_CAMP_BLUE);
}
