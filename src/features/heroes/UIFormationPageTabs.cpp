/*
 * Decides which growth tab is shown for the current hero, and builds tabs when they are first
 * needed. A wish goes through TabFor, which may replace or refuse it, then through a test for a
 * visible button, and then to GetTab. Only when a tab has been found is the old one closed and the
 * new one noted, so a refused click changes nothing. The guide to promotion is started from here
 * too.
 */
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/guide/GuideManagerBase.h"
#include "features/heroes/UIFormationPage.h"
#include "features/heroes/views/FormationSubBase.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableHeroBlo.h"

// Of the growth tabs, in pages/UIFormationPage/.
static constexpr std::string_view tabTemplates[] = {
    "HeroIntroduction", "LevelUpPageTab",     "EquiptPageTab",  "SkillTreeTab", "InteractionPageTab",
    "BreakPageTab",     "TrainPageTab",       "HeroSurpassTab", "ResetPageTab", "HeroPromoteTab",
    "HeroAwakeTab",     "URHeroIntensifyTab", "RoguePVETab",    "HelpPowerTab"};

std::shared_ptr<HeroData> UIFormationPage::CurHero() const {
  return formationSubPage ? formationSubPage->GetCurHeroData() : nullptr;
}

bool UIFormationPage::HasTab(FormationType type) const {
  return std::ranges::any_of(tabButtonCells, [type](const TabButtonCell* button) {
    // A hidden button counts as no tab, since buttons are switched off for heroes who lack it.
    return button->clickType == type && button->node.Active();
  });
}

// None where the player has been told why not.
std::optional<FormationType> UIFormationPage::TabFor(FormationType type) {
  using enum FormationType;
  const auto& switches = SwitchManager::Instance();
  const auto hero = CurHero();
  switch (type) {
    case Equipt:
      // The switch limits the player's own equipment, so it is not asked for another player's
      // heroes.
      if (formationStyle == FormationStyle::OTHER ||
          switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_EquipTab))
        return type;
      switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_EquipTab);
      return std::nullopt;
    case Surpass:
    case Promote:
    case URIntensify:
      // These three share one place. A UR hero gets URIntensify whichever was asked for; for the
      // others the sub page decides between Promote and Surpass. It is used unchecked here,
      // because ClickFormationType has already returned without one.
      if (hero && hero->heroQuality == msg::HeroQuality::ultrarare) return URIntensify;
      return formationSubPage->IsShowPromoteTab() ? Promote : Surpass;
    case Awake: return HasTab(Awake) ? Awake : Info;
    case HelpPower:
      if (!hero) return std::nullopt;
      if (hero->isUnLockHelpPower()) return HelpPower;
      // The page for unlocking opens on top, and Info is shown beneath it.
      OpenPage("HeroHelpPower/HelpPowerUnLockPage", hero->heroId);
      return Info;
    default: return type;
  }
}

void UIFormationPage::ClickFormationType(FormationType wanted) {
  if (!formationSubPage) return;
  auto type = TabFor(wanted);
  const bool isOpening = curSubType == FormationType::None;              // whoever opens the page is obeyed
  if (type && !isOpening && !HasTab(*type)) type = FormationType::Info;  // only the hero before had it
  UIFormationTab* tab = type ? GetTab(*type) : nullptr;
  if (!tab) return;
  // The same tab is not closed but shown again below, which is how it gets a new hero.
  if (curPageTab && curPageTab != tab) curPageTab->CloseTab();
  curPageTab = tab;
  curSubType = *type;
  for (TabButtonCell* button : tabButtonCells) {
    if (button->clickType == curSubType) {
      button->Select();
    } else {
      button->UnSelect();
    }
  }

  const auto hero = CurHero();
  tab->ShowTab(fmt::format("heroId={}", hero ? hero->heroId : 0));
  uiModelKit->SetDragable(tab->isShowModel);
  // Set back to -1 as it is read, so only the first tab shown after opening can open its own page.
  if (std::exchange(secondaryPageType, -1) == 0) tab->OpenSecondaryPage();
  Note([&](UIFormationPageParam& param) {
    param.type = curSubType;
    param.secondaryPageType = -1;  // a link opens it once
  });
}

UIFormationTab* UIFormationPage::GetTab(FormationType type) {
  const auto* name = At(tabTemplates, std::to_underlying(type));
  if (!name) return nullptr;
  // A reference into the table, so that assigning to it keeps the tab. An empty handle, at first
  // or after a failure, leads to building it again.
  Handle<UIFormationTab>& tab = tabDict[type];
  if (tab) return tab;
  // Awake has a template of its own on classic servers, HeroAwakeTabClassic.
  const bool isClassic = type == FormationType::Awake && Account().isClassicServer;
  const std::string path = fmt::format("restobundle/Pages/UIFormationPage/{}{}", *name, isClassic ? "Classic" : "");
  Node* content = MakeTabContent(*this, path, tabPageRoot);
  tab = content ? content->Get<UIFormationTab>() : nullptr;
  if (tab) {
    // Stays hidden until ClickFormationType shows it, after the former tab has been closed.
    content->SetActive(false);
  } else {
    Destroy(content);
  }
  return tab;
}

void UIFormationPage::RefreshTab() {
  if (!formationSubPage) return;
  formationSubPage->RefreshTab();
  ShowHeroBG();
  const auto hero = CurHero();
  SPBtn.SetActive(formationStyle == FormationStyle::SELF && hero && hero->heroQuality == msg::HeroQuality::sp);
}

void UIFormationPage::ReShowTab() {
  if (curPageTab) curPageTab->ReShowTab();
}

// A hero has got its last star, and can be promoted from now on.
void UIFormationPage::SurpassMaxRefresh() {
  // Comes first, because the click looks at the buttons as they are at that moment.
  RefreshTab();
  ClickFormationType(FormationType::Promote);
  CheckPromotionGuide();
}

void UIFormationPage::CheckPromotionGuide() {
  if (SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_HeroPromote) &&
      TableHeroBlo::IsOpenPromotion(lastSelectHeroId))
    Run(StartPromotionGuide(lastSelectHeroId));
}

Routine UIFormationPage::StartPromotionGuide(int heroId) {
  constexpr int promotionGuide = 42;
  // The id was passed by value, so another choice during this frame does not change whom it is
  // about. The hero's data is read only afterwards.
  co_await NextFrame();
  const auto hero = Role().GetHeroData(heroId);
  // Due only for an owned hero with all stars and no promotion yet.
  const bool isDue = hero && hero->isHave && hero->star == hero->GetMaxStarLevel() && hero->promotionLevel == 0;
  if (isDue && !GuideManagerBase::Running() && !GuideManagerBase::IsGuideComplete(promotionGuide))
    GuideManagerBase::StartGuide(promotionGuide);
}
