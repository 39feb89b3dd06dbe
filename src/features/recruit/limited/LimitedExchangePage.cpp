#include "features/recruit/limited/LimitedExchangePage.h"

#include "data/common/Qualities.h"
#include "features/recruit/RecruitManager.h"
#include "features/recruit/RecruitUtility.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHeroBlo.h"

static PageClass<LimitedExchangePage> limitedExchangePageEntry{"RecruiteExchangePage", PopUp};

void LimitedExchangeItem::SetData(int id, bool hasGot, Callback<void(int)> onSelect) {
  heroId = id;
  OnSelectHeroCallBack = std::move(onSelect);
  const auto* row = TableHeroBlo::GetTableHero(id);
  heroNameText = std::string(TableHeroBlo::GetHeroName(id));
  heroIcon->SetData(std::string(FieldOr(row, &TableHero::heroPaint, "")), TextureType::HERO2D,
                    std::string(CommonMethod::GetHeroQualityFrameName(TableHeroBlo::GetHeroQuality(id))), "");
  toggle->SetQuiet(false);
  toggle->SetInteractable(!hasGot);
  hasGotObj->SetActive(hasGot);
}

LimitedExchangeParam LimitedExchangePage::Sample() {
  const int64_t end = ServerTimerTool::CurrentUTCJavaTime() + 86'400'000;
  return {.currentActivityId = 501,
          .canGetHerosIds = {114004, 112005},
          .herosHasGot = {112003},
          .limitItemEndTime = end,
          .limitEndTime = end};
}

void LimitedExchangePage::DoOpen() {
  QXPage::DoOpen();
  targetExchangeHeroId = 0;
  const auto param = Param<LimitedExchangeParam>();
  auto heroes = param.canGetHerosIds;
  heroes.insert(heroes.end(), param.herosHasGot.begin(), param.herosHasGot.end());
  heroItem.Show(heroes, [&](LimitedExchangeItem& item, int hero, int index) {
    item.SetData(hero, index >= std::ssize(param.canGetHerosIds), {this, &LimitedExchangePage::OnSelectHero});
  });
}

void LimitedExchangePage::OnClickConfirm() {
  const auto param = Param<LimitedExchangeParam>();
  if (RecruitUtility::HasEnded(param.limitEndTime)) return Tip(T("Activity_End"));
  if (RecruitUtility::HasEnded(param.limitItemEndTime)) return Tip(T("LimitedRecruitItemEndTip"));
  if (targetExchangeHeroId == 0) return Tip(T("Limited_Recuit_No_Hero_Select"));
  if (param.currentActivityId == 0 || std::ranges::count(param.canGetHerosIds, targetExchangeHeroId) == 0) return;
  RecruitManager::SendGetSpecialRecruitExchangeReward(param.currentActivityId,
                                                      targetExchangeHeroId);  // closes the page
}
