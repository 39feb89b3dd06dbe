#include "features/expeditions/missions/UIShowTheirDepartments.h"

#include "data/items/ItemLooks.h"
#include "local_servers/state/Things.h"

static PageClass<UIShowTheirDepartments> uiShowTheirDepartmentsEntry{"UIShowTheirDepartments", PopUp};

void DepartmentHero::SetHero(int heroId) {
  icon->InitItem(heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, true);
  heroName = CommonMethod::GetCommonName(heroId, msg::ItemBaseType::HERO);
}

void UIShowTheirDepartments::DoOpen() {
  QXPage::DoOpen();
  const auto division = Param<Parameter>();
  title = division.Title;
  hero.Show(division.Heros, [](DepartmentHero& cell, int heroId) { cell.SetHero(heroId); });
}

UIShowTheirDepartments::Parameter UIShowTheirDepartments::Sample() {
  return {.Title = "Harbour crew", .Heros = {std::begin(sample::crew), std::end(sample::crew)}};
}
