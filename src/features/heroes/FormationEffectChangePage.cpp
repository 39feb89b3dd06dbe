/*
 * Lets the player pick one of the glows by toggles whose index is the HeroEffectType value. DoOpen
 * reads the parameter, enables what the hero has earned and marks the present glow; the toggles
 * then write the choice to curHeroEffectType. Nothing leaves the page until the save button hands
 * a changed choice to the caller's callback.
 */
#include "features/heroes/FormationEffectChangePage.h"

#include "data/player/PlayerRoleData.h"
#include "framework/switches/SwitchManager.h"

static PageClass<FormationEffectChangePage> formationEffectChangePageEntry{"FormationEffectChangePage", PopUp};

using msg::HeroEffectType;

// The best glow that the hero has earned; those before it come with it.
static int BestGlow(const HeroData& hero) {
  // Awakening is asked first, so a hero with awakeLevel 3 and 8 stars gets AWAKE_EFFECT, while one
  // with awakeLevel 2 and 8 stars gets EIGHT_STAR_EFFECT.
  constexpr int lastAwakening = 3, allStars = 8;
  return hero.awakeLevel == lastAwakening ? HeroEffectType::AWAKE_EFFECT
         : hero.star == allStars          ? HeroEffectType::EIGHT_STAR_EFFECT
                                          : HeroEffectType::HERO_EFFECT_NONE;
}

FormationEffectChangeArgs FormationEffectChangePage::Sample() { return {.heroData = Role().GetHeroData(112001)}; }

void FormationEffectChangePage::OnCreate() {
  for (int type = 0; type < ChangeToggles.Count(); ++type)
    ChangeToggles[type].onChange.Add([this, type](bool isOn) {
      // The toggle that goes off reports too, and must not overwrite the choice of the one that
      // goes on.
      if (isOn) curHeroEffectType = type;
    });
}

void FormationEffectChangePage::DoOpen() {
  QXPage::DoOpen();
  const auto args = Param<FormationEffectChangeArgs>();
  if (!args.heroData) return;
  const int best = BestGlow(*args.heroData);
  for (int type = 0; type < ChangeToggles.Count(); ++type) ChangeToggles[type].SetInteractable(type <= best);
  ChangeToggles[HeroEffectType::AWAKE_EFFECT].node.SetActive(
      SwitchManager::Instance().GetSwitchStates("ThirdAwakeningEffect"));
  // Set directly as well, so that the choice is right even if no toggle reports a change below.
  curHeroEffectType = args.HeroEffectType;
  if (Toggle* chosen = At(ChangeToggles, args.HeroEffectType)) chosen->SetOn(true);
}

void FormationEffectChangePage::OnClickSaveBtn() {
  const auto args = Param<FormationEffectChangeArgs>();
  // An unchanged choice is not reported, but the page closes either way.
  if (args.heroData && curHeroEffectType != args.HeroEffectType) args.onClickSaveBtn(curHeroEffectType);
  Close();
}
