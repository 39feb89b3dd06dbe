/*
 * Lists the heroes that a PickerMode offers and hands the chosen one back to that mode. DoOpen
 * reads the parameter, ShowMode sets up the panel for a mode, and ShowList asks the mode for
 * candidates and fills the rows. The camp and the sorting rule are kept in HeroOrder, so the
 * handlers store a choice there and then list again. A click goes through OnHeroClick to Choose,
 * which closes the page if the mode accepts the hero.
 */
#include "features/formations/picker/UISwitchHeroPage.h"

#include "data/player/PlayerRoleData.h"
#include "features/formations/picker/HeroOrder.h"
#include "features/formations/picker/SwitchHeroCell.h"

using Panel = PickerMode::Panel;

static const PageClass<UISwitchHeroPage> uiSwitchHeroPageEntries[] = {{"Challenge/UltimateChallengeHeroPage", PopUp},
                                                                      {"UISwitchHeroPage", PopUp}};

void UISwitchHeroPage::OnCreate() {
  QXPage::OnCreate();
  for (int camp = 0; camp < tabArray.Count(); ++camp) {
    tabArray[camp].MainEvent().Add([this, camp](bool isOn) {
      if (isOn) ClickHeroTypeButton(camp);
    });
  }
  crawToggleDemo->MainEvent().Add({this, &UISwitchHeroPage::OnClickCrawTabIndex});
  std::vector<Dropdown::Option> rules;
  for (const char* rule : {"HeroPicker_ByQuality", "HeroPicker_ByPower", "Starlevel", "info_level"})
    rules.push_back({.text = T(rule), .sprite = nullptr});
  ruleDropdown->SetOptions(std::move(rules));
}

void UISwitchHeroPage::DoOpen() {
  QXPage::DoOpen();
  param = Param<Parameter>();
  subHeroDetailPage->Hide();
  ShowMode(param.curType);
  if (mode && mode->panel == Panel::DemoTabs) {
    const bool startsWithGuests = param.heroData && param.heroData->IsHaveDemoHero();
    (startsWithGuests ? crawToggleDemo : crawToggleHero)->SetOn(true);
  }
}

void UISwitchHeroPage::DoClose(bool immediately) {
  // Drops the heroes and callbacks held by the parameter, so the closed page keeps none of them.
  param = {};
  mode = nullptr;
  heros.clear();
  QXPage::DoClose(immediately);
}

void UISwitchHeroPage::ShowMode(SwitchType type) {
  mode = PickerMode::Of(type);
  titleText = T(mode ? mode->title : "HeroPicker_Title");
  campTabs.SetActive(mode && mode->panel == Panel::Camps);
  // Tests the type the page was opened with, not the one being shown: on the guests' tab the mode
  // is DemoHero, and the tabs must stay visible to lead back.
  crawTabItem.SetActive(PickerMode::Of(param.curType) && PickerMode::Of(param.curType)->panel == Panel::DemoTabs);
  ruleDropdown.SetActive(mode && mode->ruleKey);
  if (mode && mode->ruleKey) ruleDropdown->SetValue(HeroOrder::Choice(mode->ruleKey));
  if (mode && mode->panel == Panel::Camps) {
    const int camp = HeroOrder::Choice(HeroOrder::campKey);
    // If this fires the toggle's event, ClickHeroTypeButton sees the camp already stored and
    // returns, so the list is not built twice.
    if (camp >= 0 && camp < tabArray.Count()) tabArray[camp].SetOn(true);
  }
  ShowList();
}

void UISwitchHeroPage::ShowList() {
  heros = mode ? mode->candidates(param) : Heroes();
  emptyObj.SetActive(heros.empty());
  constexpr int columns = SwitchHeroCellCombine::ColCount;
  // Rounds up: 5 heroes in 2 columns give (5 + 1) / 2 = 3 rows. The last row covers places 4 and
  // 5, and place 5 has no hero, so its cell is hidden.
  const int rows = (static_cast<int>(heros.size()) + columns - 1) / columns;
  scroll.Show(std::views::iota(0, rows), [this](SwitchHeroCellCombine& row, int index) {
    for (int i = 0; i < row.items.Count(); ++i) {
      const auto hero = At(heros, index * columns + i);
      row.items[i].node.SetActive(hero != nullptr);
      if (!hero) continue;
      // Reading mode needs no test here, since without a mode there are no heroes and so no rows.
      const auto offer = mode->offer ? mode->offer(param, *hero) : PickerMode::Offer();
      row.items[i].SetData(hero, offer, {this, &UISwitchHeroPage::OnHeroClick});
    }
  });
}

// The tabs and the order.

void UISwitchHeroPage::ClickHeroTypeButton(int camp) {
  if (HeroOrder::Choice(HeroOrder::campKey) == camp) return;
  HeroOrder::SetChoice(HeroOrder::campKey, camp);
  ShowList();
}

void UISwitchHeroPage::OnClickCrawTabIndex(bool isDemoHeroTab) {
  // param.curType stays CrawlTower on both tabs, which is how the other tab finds its way back.
  if (param.curType == SwitchType::CrawlTower) ShowMode(isDemoHeroTab ? SwitchType::DemoHero : param.curType);
}

void UISwitchHeroPage::ChooseRule(int rule) {
  if (!mode || !mode->ruleKey) return;
  HeroOrder::SetChoice(mode->ruleKey, rule);
  ShowList();
}

// The choice.

void UISwitchHeroPage::OnHeroClick(Hero hero) {
  // Such modes show the hero's details first, and Choose runs only when that page calls back.
  if (mode && mode->tellsAssistance) return subHeroDetailPage->Show(std::move(hero), {this, &UISwitchHeroPage::Choose});
  Choose(std::move(hero));
}

void UISwitchHeroPage::Choose(Hero hero) {
  if (mode && mode->choose(param, hero)) Close();
}

UISwitchHeroPage::Parameter UISwitchHeroPage::Sample() {
  const auto formation = Role().GetCurFormationData();
  return {.curType = SwitchType::NewFormation,
          .curFormationId = formation->formationId,
          .curArrayId = formation->curArrayId,
          .heroData = formation->GetHeroBySoltIndex(1)};
}
