#include "features/heroes/UIFormationTab.h"

#include "base/Parse.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/UIFormationPage.h"

static Class<UIFormationTab> uiFormationTabEntry{"UIFormationTab"};

void UIFormationTab::CloseTab() {
  SubContentBase::CloseTab();
  node.SetActive(false);
}

std::shared_ptr<HeroData> UIFormationTab::ChosenHero() const {
  return Role().GetHeroData(text::ParseOr(Option("heroId"), 0));
}

UIFormationPage* UIFormationTab::Screen() { return PageManager::Instance().GetPage<UIFormationPage>(); }
