#include "features/recruit/limited/LimitedTab.h"

#include "base/Parse.h"
#include "features/recruit/limited/LimitedExchangePage.h"
#include "features/recruit/RecruitPage.h"
#include "features/recruit/RecruitUtility.h"
#include "protocol/recruit.h"
#include "queries/TableUIEffectBlo.h"
#include "ui/effects/UIEffectResId.h"

static float ProgressOf(const msg::SpecialRecruitItem& card) {
  const bool isOffered = card.openExchange == 1 && !card.canGet.empty() && card.total > 0;
  return isOffered ? Clamp01(static_cast<float>(card.progress) / static_cast<float>(card.total)) : 0;
}

void LimitedTab::SetRecruitInfo(const RecruitPool& info) {
  pool = info;
  const auto& cards = info->itemList;
  heroesGroup.Show(cards, [](LimitedCard& view, const auto& item) {
    view.heroes.Show(item->heroIds, [](PreviewCell& cell, int hero) { cell.SetData(hero, false); });
  });
  limitPageView->onCard = {this, &LimitedTab::ChangeLimitedRecruItem};
  limitPageView->InitPageView(static_cast<int>(cards.size()));
  ChangeLimitedRecruItem(limitPageView->CurrentIndex());
  canExchangeHint.SetActive(std::ranges::any_of(
      cards, [](const auto& item) { return ProgressOf(*item) >= 1 && !RecruitUtility::HasEnded(item->endTime); }));
  RecruitTab::SetRecruitInfo(info);
}

void LimitedTab::ChangeLimitedRecruItem(int index) {
  card = At(pool->itemList, index);
  if (auto* page = RootPage()) page->ShowLimitedCard(card);
  remainTime->CountTo(card ? card->endTime : 0, &RecruitUtility::TimeLeftText);
  ShowExchange();
}

float LimitedTab::Progress() const { return card ? ProgressOf(*card) : 0; }

void LimitedTab::ShowExchange() {
  const float progress = Progress();
  exchangePart->SetActive(card && card->openExchange == 1);
  exchangeProgress = progress;
  exchangeBtn.SetActive(progress >= 1);
  cantExchangeBtn.SetActive(progress < 1);
  InitAllParticles(progress);
}

void LimitedTab::InitAllParticles(float progress) {
  using namespace UIEffectResId;
  const auto play = [](EffectLoader& loader, int effect, bool isShown) {
    loader.SwitchEffect(effect, true);
    if (isShown) {
      loader.Show();
    } else {
      loader.Hide();
    }
  };
  const auto wanted = card ? text::Parse<int>(card->description) : std::nullopt;
  const bool isKnown = wanted && TableUIEffectBlo::GetTableUIEffect(*wanted);
  if (wanted || *title->effectId == 0) play(*title, isKnown ? *wanted : EffectId_Huodong_Xianding_Zhaomu, true);
  play(*sliderMaxEfx, EffectId_XianDing_BaoDi_JinDuTiaoMan, progress >= 1);
  play(*boxEfx, EffectId_XianDing_BaoDi_BaoXiang, progress >= 1);
  play(*sliderHandleEfx, EffectId_XianDing_BaoDi_JinDuTou, progress > 0 && progress < 1);
}

// --- presses

bool LimitedTab::HasEnded() const {
  return !card || RecruitUtility::HasEnded(card->endTime) || RecruitUtility::HasEnded(pool->specialRecruitEndTime);
}

bool LimitedTab::MayRecruit() {
  if (HasEnded()) Tip(T("Activity_End"));
  return !HasEnded();
}

int64_t LimitedTab::Guid() const { return card ? card->activityAwardId : 0; }

void LimitedTab::OnPlayerClickExchang() {
  if (!MayRecruit()) return;
  LimitedExchangeParam param{.currentActivityId = card->activityAwardId,
                             .canGetHerosIds = card->canGet,
                             .limitItemEndTime = card->endTime,
                             .limitEndTime = pool->specialRecruitEndTime};
  for (const int hero : card->heroIds)
    if (std::ranges::count(card->canGet, hero) == 0) param.herosHasGot.push_back(hero);
  OpenPage<LimitedExchangePage>(param);
}

void LimitedTab::OnPlayerClickCantExchang() {
  if (!card) return;
  if (RecruitUtility::HasEnded(card->endTime)) return Tip(T("Activity_End"));
  Tip(card->canGet.empty() ? T("All_Hero_Has_Exchanged") : T("Limit_Recruit_Cant_Exchange"));
}
