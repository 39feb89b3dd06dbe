/*
 * Turns the option "heroId" into a hero for the growth tabs and gives them a common way to close
 * and to celebrate. Whose hero is meant depends on the screen's formationStyle.
 */
#include "features/heroes/UIFormationTab.h"

#include "base/Parse.h"
#include "common/Sounds.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/UIFormationPage.h"
#include "render/cameras/effects/CameraShake.h"

static Class<UIFormationTab> uiFormationTabEntry{"UIFormationTab"};

void UIFormationTab::CloseTab() {
  SubContentBase::CloseTab();
  node.SetActive(false);
}

std::shared_ptr<HeroData> UIFormationTab::ChosenHero() const {
  return Role().GetHeroData(text::ParseOr(Option("heroId"), 0));
}

std::shared_ptr<HeroData> UIFormationTab::ShownHero() const {
  const auto* screen = Screen();
  const bool isOther = screen && screen->formationStyle == FormationStyle::OTHER;
  // The same id is looked up in Me() for OTHER and in Role() otherwise. A missing or unreadable
  // option counts as 0.
  return isOther ? Me().GetHeroData(text::ParseOr(Option("heroId"), 0)) : ChosenHero();
}

UIFormationPage* UIFormationTab::Screen() { return PageManager::Instance().GetPage<UIFormationPage>(); }

void UIFormationTab::PlayHeroEffect(bool isLevelUp) {
  CommonMethod::PlayUIAudio("HeroLevelUp");
  auto* screen = Screen();
  // The sound has started by now. Without a screen, the model effect and the shaking are left out.
  if (!screen) return;
  screen->PlayRendermodel(isLevelUp);
  Node* contents = screen->leftTabs->Parent();  // the background rests, or the town would show beside it
  node.GetOrAdd<CameraShake>().StartShake(contents, {});
}
