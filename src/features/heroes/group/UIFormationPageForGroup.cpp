/*
 * Shows one owned hero with its model and a row of tabs that are made when first chosen. DoOpen
 * finds the hero, places the model and chooses the first tab through ClickFormationType, the same
 * way a button's press goes. That method closes the old tab, has GetTab find or make the new one,
 * and shows it with the hero's id. The page passes its own return, uncover and close events on to
 * the current tab.
 */
#include "features/heroes/group/UIFormationPageForGroup.h"

#include "data/player/PlayerRoleData.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"

static PageClass<UIFormationPageForGroup> uiFormationPageForGroupEntry{"UIFormationPageForGroup", {.sleeps = true}};

// Of the tabs, in pages/UIFormationPage/.
static constexpr std::string_view groupTabs[] = {"HeroInfoTab",  "LevelUpPageTab",     "EquiptPageTab",
                                                 "SkillTreeTab", "InteractionPageTab", "BreakPageTab",
                                                 "TrainPageTab", "HeroSurpassTab"};

void UIFormationPageForGroup::OnCreate() {
  for (int i = 0; i < _tabButtonCells.Count(); ++i) {
    // A button's position becomes its FormationType, and GetTab uses that number as an index into
    // groupTabs. Buttons, enum and names must therefore keep the same order.
    _tabButtonCells[i].clickType = static_cast<FormationType>(i);
    _tabButtonCells[i].onClick = {this, &UIFormationPageForGroup::ClickFormationType};
  }
}

void UIFormationPageForGroup::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<FormationPageParam>();
  _curHero = Role().GetHeroData(param.heroId);
  if (!_curHero || !_curHero->isHave) return;
  ShowModel();
  const bool growsByCards = _curHero->heroQuality != msg::HeroQuality::ultrarare;  // the others grow by steps
  _tabButtonCells[std::to_underlying(FormationType::Surpass)].node.SetActive(growsByCards);
  // A negative tabIdx opens tab 0.
  ClickFormationType(static_cast<FormationType>(std::max(param.tabIdx, 0)));
}

void UIFormationPageForGroup::DoClose(bool immediately) {
  // The tab is told and closed while the model is still there, then forgotten, so later events
  // don't reach it. _tabDict keeps it for the next opening.
  if (_curPageTab) {
    _curPageTab->OnPageClose();
    _curPageTab->CloseTab();
    _curPageTab = nullptr;
  }
  uiModelKit->ClearModel();
  QXPage::DoClose(immediately);
}

void UIFormationPageForGroup::DoReturn() {
  if (_curPageTab) _curPageTab->ReShowTab();
}

void UIFormationPageForGroup::NotifyCoverPageRemove() {
  if (_curPageTab) _curPageTab->OnRemoveCoverPage();
  QXPage::NotifyCoverPageRemove();
}

void UIFormationPageForGroup::ShowModel() {
  const int modelId = _curHero->GetModelId();
  PlaceModel(*uiModelKit, modelId, onHeroScreen);
  uiModelKit->SetModel(FieldOr(TableSailorModelBlo::GetTableSailorModel(modelId), &TableSailorModel::ModelRes, ""),
                       "_town", "UI");
}

void UIFormationPageForGroup::ClickFormationType(FormationType type) {
  UIFormationTab* tab = _curHero ? GetTab(type) : nullptr;
  // An unknown type or a tab that can't be made leaves the current tab and the buttons as they
  // are.
  if (!tab) return;
  // Choosing the current tab again doesn't close it but shows it once more.
  if (_curPageTab && _curPageTab != tab) _curPageTab->CloseTab();
  _curPageTab = tab;
  uiModelKit->SetDragable(tab->isShowModel);
  for (TabButtonCell* button : _tabButtonCells) {
    if (button->clickType == type) {
      button->Select();
    } else {
      button->UnSelect();
    }
  }
  tab->ShowTab(fmt::format("heroId={}", _curHero->heroId));
}

UIFormationTab* UIFormationPageForGroup::GetTab(FormationType type) {
  const auto* name = At(groupTabs, std::to_underlying(type));
  if (!name) return nullptr;
  // A reference into the dictionary, so the assignment below stores the new tab. After a failure
  // the entry stays null and the next press tries again.
  Handle<UIFormationTab>& tab = _tabDict[type];
  if (tab) return tab;
  Node* content = MakeTabContent(*this, fmt::format("restobundle/Pages/UIFormationPage/{}", *name), _tabPageRoot);
  tab = content ? content->Get<UIFormationTab>() : nullptr;
  // Starts hidden; ClickFormationType shows it once the old tab is closed.
  if (tab) content->SetActive(false);
  return tab;
}
