#include "features/recruit/RecruitPreviewPage.h"

#include "data/common/Qualities.h"
#include "protocol/common.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<RecruitPreviewPage> recruitPreviewPageEntry{"RecruitPreviewPage", PopUp};

void PreviewCell::SetData(int heroId, bool isChanceUp) {
  const auto* row = TableHeroBlo::GetTableHero(heroId);
  ShowFace(*heroIcon, FieldOr(row, &TableHero::heroPaint, ""));
  heroName = TableTextBlo::TransferText(FieldOr(row, &TableHero::heroName, ""));
  quality = row ? std::string(CommonMethod::HeroQualityToString(row->quality)) : "";
  tip->SetActive(isChanceUp);
}

RecruitPreviewInfo RecruitPreviewPage::Sample() {
  RecruitPreviewInfo info{.chanceUpHeroIds = {112003, 114004}};
  for (const auto* hero : tableHeroDao)
    if (hero->isHero > 0 && hero->quality <= 4) info.previews.push_back(msg::ItemBase{.id = hero->heroId});
  return info;
}

void RecruitPreviewPage::DoOpen() {
  QXPage::DoOpen();
  const auto info = Param<RecruitPreviewInfo>();
  if (info.previews.empty()) return Close();
  const auto isUp = [&](const auto& hero) { return std::ranges::count(info.chanceUpHeroIds, hero->id) > 0; };
  auto heroes = info.previews;
  std::ranges::stable_partition(heroes, isUp);
  preview.Show(heroes, [&](PreviewCell& cell, const auto& hero) { cell.SetData(hero->id, isUp(hero)); });
}
