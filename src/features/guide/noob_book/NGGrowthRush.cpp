#include "features/guide/noob_book/NGGrowthRush.h"

#include "base/Cells.h"
#include "common/Purchase.h"
#include "features/guide/Events.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "queries/TableNewbieGuideBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"

using enum msg::NewbieGuideStateType;

static Class<NGGrowthRush> nGGrowthRushEntry{"GrowthRush"};

// What experience costs: "4,0,1;1:10", a coin and how much of it brings how much.
struct ExperiencePrice {
  msg::ItemBase coin;
  int paid = 0, brings = 0;
};

static ExperiencePrice PriceOfExperience() {
  const auto parts = text::Split(TableConfig::NewbieGuideSprinyBuyExperience, ";");
  if (parts.size() < 2) return {};
  const auto rate = Numbers(parts[1], ":");
  if (rate.size() < 2) return {};
  return {CommonMethod::ParseItemBaseOne(parts[0]), rate[0], rate[1]};
}

static float Way(int level, int exp) {
  const auto* row = TableNewbieGuideBlo::GetExpByLevel(level);
  return row && row->experience > 0 ? Clamp01(static_cast<float>(exp) / static_cast<float>(row->experience)) : 1;
}

void NGGrowthRush::SetParam(const msg::SCNewbieGuide& told, int group) {
  Keep(told, group);
  std::ranges::stable_sort(m_param.info, {}, [](const auto& level) { return int{level->taskId}; });
  Leave();
  currLv = told.stage;
  sprintImage = HasPass() ? "c_gaojie" : "c_chujie";
  flashSlider->SetSliderValue(Way(currLv, told.experience));
  ShowLevel(currLv, told.experience);
}

void NGGrowthRush::ShowLevel(int level, int exp) {
  levelText = level;
  const auto* row = TableNewbieGuideBlo::GetExpByLevel(level);
  if (row) levelExp = exp < row->experience ? fmt::format("{}/{}", exp, row->experience) : T("UnionTradingSliderMax");
}

RewardState NGGrowthRush::StateOf(const msg::NewbieGuideInfo& level, Lane lane) const {
  const bool isReached = level.taskId <= m_param.stage && level.state != NEWBIEGUIDE_LOCK;
  if (level.state == NEWBIEGUIDE_HIGH_FINISH) return RewardState::Taken;
  if (lane == Normal && level.state == NEWBIEGUIDE_FINISH) return RewardState::Taken;
  return isReached && (lane == Normal || HasPass()) ? RewardState::Ready : RewardState::Locked;
}

void NGGrowthRush::RefreshData() {
  std::vector<TrackLevel> levels;
  for (const auto& info : m_param.info) {
    const auto* row = TableNewbieGuideBlo::GetExpByLevel(info->taskId);
    TrackLevel level{.level = info->taskId, .title = fmt::format("Lv.{}", int{info->taskId})};
    if (row) {
      level.isImportant = row->isImportant == 1;
      level.lanes = {{CommonMethod::ParseItemBase(row->reward), StateOf(*info, Normal)},
                     {CommonMethod::ParseItemBase(row->highReward), StateOf(*info, High)}};
    }
    level.reached = info->taskId < m_param.stage    ? 1
                    : info->taskId == m_param.stage ? Way(m_param.stage, m_param.experience)
                                                    : 0;
    levels.push_back(std::move(level));
  }
  track->Show(std::move(levels), m_param.stage);
  buyPassBtn.SetActive(!HasPass());
  buyTips.SetActive(!HasPass());
  buyText = T("UISeaPassBuyBook", int{TableConfig::NewbieGuideSprinyBuyPrise});
  if (receiveButton) receiveButton->node.SetActive(track->CanClaim());
}

void NGGrowthRush::Leave() {
  running.Stop();
  flashSlider->StopTween();
  textRefresh = false;
  buyWindow->Hide();
}

void NGGrowthRush::PlayExpAni(const msg::SCNewbieGuideExperienceUp& gained) {
  running.Stop();
  running = Run(RunBar(gained.level, gained.experience));
}

// Once through the bar for each level, but not for ever. Then the book fetches the new state.
Routine NGGrowthRush::RunBar(int level, int exp) {
  constexpr int mostRuns = 4;
  auto& effects = CommonEffectManager::Instance();
  co_await Seconds(1);
  effects.PlayEffectImmediate(CommonEffectResId::BP_TIAO, &levelSlider->node);
  textRefresh = true;
  const auto finished = [this] {
    textRefresh = false;
    EventManager::TriggerEvent(CommonEvent::On_NewbieGuideRequestNetInfo, int{msg::NewbieGuideGroup::GROWSPRINT});
  };
  const auto levelUp = [this, &effects] {
    ++currLv;
    effects.PlayEffectImmediate(CommonEffectResId::BP_LEVEL_UP, effectH);
  };
  flashSlider->SetToPercent(flashSlider->GetFrom(), Way(level, exp), std::clamp(level - currLv + 1, 1, mostRuns),
                            finished, levelUp);
}

void NGGrowthRush::OnFrame() {
  if (!textRefresh) return;
  const auto* row = TableNewbieGuideBlo::GetExpByLevel(currLv);
  if (!row || row->experience <= 0) return;
  levelText = currLv;
  levelExp = fmt::format("{}/{}", static_cast<int>(levelSlider->Value() * static_cast<float>(row->experience)),
                         row->experience);
}

void NGGrowthRush::OnReceive(int level, int lane) {
  if (lane == High && !HasPass()) return OnClickBuyHigh();
  EventManager::TriggerEvent(CommonEvent::On_NewbieGuideGetAward, level);
}

void NGGrowthRush::OnClickBuyHigh() { EventManager::TriggerEvent(CommonEvent::On_NewbieGuideBuyPass); }

int NGGrowthRush::ExpTo(int level) const {
  int needed = 0;
  for (int i = m_param.stage; i < level; ++i) {
    const auto* row = TableNewbieGuideBlo::GetExpByLevel(i);
    if (!row || row->experience < 0) break;
    needed += row->experience - (i == m_param.stage ? int{m_param.experience} : 0);
  }
  return std::max(needed, 0);
}

void NGGrowthRush::OnClickBuyExp() {
  const int most = TableConfig::NewbieGuideSprinyBuyMaxLevel;
  if (m_param.stage >= most) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("BP_Reach_Full_Buy_Lv");
  const auto [coin, paid, brings] = PriceOfExperience();
  const int rate = paid > 0 ? brings / paid : 0;
  const auto price = [this, rate](int level) { return rate > 0 ? ExpTo(level) / rate : 0; };
  buyWindow->Show({.curLevel = m_param.stage,
                   .maxLevel = most,
                   .price = price,
                   .note = T("NewbieGuidePassBuy2", most) + "\n" + T("NewbieGuidePassBuy3", paid, brings),
                   .priceType = coin.type,
                   .priceId = coin.id,
                   .buy = [this, price, coin](int level) {
                     const auto send = [exp = ExpTo(level)] {
                       EventManager::TriggerEvent(CommonEvent::On_NewbieGuideExpBuy, exp);
                     };
                     CommonMethod::BuySomething(coin.type, price(level), send, {}, coin.id);
                   }});
}
