/*
 * Runs the page of the catalogue: tabs of categories, the list of entries, the bar of values and
 * the pop-up of gains. The state lives in QXDexData, and s_CurContentType there says what is on
 * show. The page sends requests and redraws itself when replies come, so it relies on QXDexData
 * having taken in a reply before its own handler reads the result. The value on the bar is the
 * exception: the page remembers the number last shown, to move on from it.
 */
#include "features/collections/catalogue/QXDexOverviewPage.h"

#include "common/PageShortcuts.h"
#include "data/settings/GameUserData.h"
#include "features/collections/catalogue/Gains.h"
#include "features/collections/catalogue/QXDexGenericItem.h"
#include "features/collections/Events.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableQxDexActiveValueRewardBlo.h"
#include "queries/TableQXDexBlo.h"
#include "startup/loading/Curtain.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/kit/Dress.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<QXDexOverviewPage> qxDexOverviewPageEntry{"QXDexOverviewPage"};
constexpr int catalogueNode = 9006;  // of the tree of red points
static const TownAction catalogueAction{"QXDex", {}, "QXDexOverviewPage"};
static const TownButton catalogueButton{
    TownPlace::Menu, "QXDex", "telescope", "Catalogue", {.redPoint = catalogueNode}};

using Ladder = TableQxDexActiveValueRewardBlo;
static QXDexData& Catalogue() { return QXDexData::Instance(); }

void QXDexOverviewPage::DoOpen() {
  QXPage::DoOpen();
  m_RewardPage.SetActive(false);
  InitLeftTab();
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  finishBtn.SetActive(!Account().isClassicServer);
  gatherRewardsBtn.SetActive(Account().isClassicServer);
  On(&QXDexOverviewPage::OnGetAllUnitAchievementInfos);
  On(&QXDexOverviewPage::OnGetUnitAchievementReward);
  On(&QXDexOverviewPage::OnGetAllUnitAchievementRewards);
  On(&QXDexOverviewPage::OnGetActiveValueReward);
  On(CommonEvent::ON_POKEDEX_PREVIEW_DATA_UPDATE, &QXDexOverviewPage::EnableGlobalBtnEffect);
  // Asked once the handlers are in place; the reply draws the list again with fresh data.
  Ask(msg::CSGetAllUnitAchievementInfos{});
}

void QXDexOverviewPage::InitLeftTab() {
  // The set drops repeated categories and sorts them by number, which fixes the order of the tabs.
  std::set<ContentType> visible;
  for (const auto* row : TableQXDexBlo::GetAllVisible()) visible.insert(ContentType{row->Type});
  std::vector<std::string> captions;
  for (const ContentType type : visible) {
    // Sets of heroes get no tab, nor does FightScene or what is numbered after it.
    if (IsSetOfHeroes(type) || type >= ContentType::FightScene) continue;
    types.push_back(type);
    captions.push_back(T(fmt::format("QXDexTab{}", static_cast<int>(type))));
  }
  tabs->InitTab(captions, {this, &QXDexOverviewPage::SwitchContent});
  // Tabs count from 1 and types from 0, so tab 1 is types[0].
  if (!types.empty()) tabs->SwitchTab(1);
}

void QXDexOverviewPage::SwitchContent(int tab) {
  const auto* type = At(types, tab - 1);
  if (!type) return;
  // An animation left from the former category would write its numbers into the new bar, and
  // EnableGlobalBtnEffect leaves the value alone while one runs.
  m_SliderAnim.Stop();
  // Must come before the calls below, which read the current category from QXDexData.
  Catalogue().SwitchContent(*type);
  RefreshItems(false);
  SetActiveValueName();
  EnableGlobalBtnEffect();
  // The flag is cleared only when the overview is opened, so activations made under other tabs
  // lead to one request at the next visit.
  if (*type == ContentType::ALL && std::exchange(isOverviewOld, false)) Ask(msg::CSGetAllUnitAchievementInfos{});
}

// A category without a tab is passed over; one found at index 2 opens tab 3.
void QXDexOverviewPage::Lead(ContentType type) {
  const auto found = std::ranges::find(types, type);
  if (found != types.end()) tabs->SwitchTab(static_cast<int>(found - types.begin()) + 1);
}

// Updates keep the place in the list, while a change of category starts from the top.
void QXDexOverviewPage::RefreshItems(bool keepsPlace) {
  const auto* items = Catalogue().entries.ItemsOf(Catalogue().s_CurContentType);
  const auto all = items ? *items : CatalogueEntries::Items();
  nothing->SetActive(all.empty());
  alienationBtn.SetActive(Catalogue().s_CurContentType == ContentType::EQUIPMENT &&
                          SwitchManager::Instance().GetShowSwitchStates("EquipResonance"));
  m_Items->Show(
      all,
      [this](QXDexGenericItem& row, const ItemDataPtr& item) {
        row.switchContent = {this, &QXDexOverviewPage::Lead};
        row.Refresh(item);
      },
      keepsPlace ? m_Items->ItemTypeStart() : 0);
}

void QXDexOverviewPage::OnGetAllUnitAchievementInfos(const msg::SCGetAllUnitAchievementInfos&) {
  RefreshItems(true);
  SetActiveValueName();
  EnableGlobalBtnEffect();
}

void QXDexOverviewPage::SetActiveValueName() {
  const int type = static_cast<int>(Catalogue().s_CurContentType);
  m_ActiveValueText = Account().isClassicServer
                          ? dress::Caption("完成度")
                          : fmt::format("{}{}", Ladder::GetActiveValueName(type), T("PokedexValue"));
}

void QXDexOverviewPage::EnableGlobalBtnEffect() {
  const auto& data = Catalogue();
  m_TotalValueText = std::to_string(data.TotalActiveValue(data.s_CurContentType));
  globalBtnEffect->SetActive(data.CanGetActiveValueReward(data.s_CurContentType));
  // A running animation is left to finish, as it ends on the exact value itself.
  if (m_SliderAnim.Done()) ShowValue(data.ActiveValue(data.s_CurContentType));
  SetTabRedPoint();
}

void QXDexOverviewPage::ShowValue(int value) {
  const int total = Catalogue().TotalActiveValue(Catalogue().s_CurContentType);
  // Remembered as the start of the next animation.
  m_CurActiveValue = value;
  m_CurValueText = std::to_string(value);
  // 30 of 120 fills a quarter; a total of 0 leaves the bar empty and avoids a division by zero.
  m_Slider = total > 0 ? static_cast<float>(value) / static_cast<float>(total) : 0;
}

// Raises the shown value in equal steps. With a duration of 1, an interval of 0.25 and a way from
// 100 to 140 there are 4 steps of 10: it shows 110, 120 and 130, then 140 after the loop.
Routine QXDexOverviewPage::OnSliderAnim(int now, int next) {
  const float steps = sliderAnimDuration / std::max<float>(sliderAnimInterval, 0.01f);
  // At least 1, or a small gain over many steps would round to 0 and the loop would never end.
  const int step = std::max(1, static_cast<int>((static_cast<float>(next) - static_cast<float>(now)) / steps));
  // Counted in 64 bits, so that a step beyond the largest int can't overflow.
  for (int64_t shown = int64_t{now} + step; shown < next; shown += step) {
    ShowValue(static_cast<int>(shown));
    co_await Seconds(sliderAnimInterval);
  }
  // Lands on the exact value when the steps don't fit evenly, and at once when the value hasn't
  // risen.
  ShowValue(next);
  SetTabRedPoint();
}

void QXDexOverviewPage::SetTabRedPoint() {
  for (int i = 0; i < std::ssize(types); ++i) tabs->SetHint(i + 1, Catalogue().HasRedPoint(types[i]));
}

void QXDexOverviewPage::OnGetUnitAchievementReward(const msg::SCGetUnitAchievementReward& reply) {
  const auto* row = TableQXDexBlo::GetData(reply.id);
  if (!row) return;
  // The overview is asked for again when its tab is next opened, not after each activation.
  isOverviewOld = true;
  Gains gains;
  gains.AddBonuses(*row);
  gains.AddValue(*row, T("PokedexValue"));
  ShowRewardPage(gains.Lines(), gains.items);
}

void QXDexOverviewPage::OnGetAllUnitAchievementRewards(const msg::SCGetAllUnitAchievementRewards& reply) {
  Gains gains;
  for (const int id : reply.ids) {
    const auto* row = TableQXDexBlo::GetData(id);
    // Sets of heroes have no tab on this page, and their gains are left out of the pop-up too.
    if (!row || IsSetOfHeroes(ContentType{row->Type})) continue;
    gains.AddBonuses(*row);
    // Gains adds up values by name, so naming the category keeps the values of different
    // categories on separate lines.
    gains.AddValue(*row, fmt::format("{}{}", Ladder::GetActiveValueName(row->Type), T("PokedexValue")));
  }
  ShowRewardPage(gains.Lines(), gains.items);
  // QXDexData takes only the values from this reply; the new states of the entries come with the
  // full one.
  Ask(msg::CSGetAllUnitAchievementInfos{});
}

void QXDexOverviewPage::OnGetActiveValueReward(const msg::SCGetActiveValueReward&) { OpenPage("PokedexPrizePage"); }

void QXDexOverviewPage::ShowRewardPage(const QXDexRewardPage::Lines& lines, const ItemList& items) {
  const auto type = Catalogue().s_CurContentType;
  // Sorted before the list is drawn, since RefreshItems shows the entries in the order it finds
  // them.
  Catalogue().entries.SortItemData(type);
  RefreshItems(true);
  m_SliderAnim.Stop();
  // Started before EnableGlobalBtnEffect, which would jump straight to the new value if no
  // animation were running.
  m_SliderAnim = Run(OnSliderAnim(m_CurActiveValue, Catalogue().ActiveValue(type)));
  EnableGlobalBtnEffect();
  // By now the page itself is up to date; only the message is skipped when there is nothing to
  // tell.
  if (lines.empty() && items.empty()) return;
  if (Account().isClassicServer) return Tip(T("ActivateSuccesfully"));
  m_RewardPage.SetActive(true);
  m_RewardPage->Init(T("ActivateSuccesfully"), lines, items);
}

void QXDexOverviewPage::ActivateAll() {
  // Answers without asking the server when no target is ready.
  if (!Catalogue().entries.HasRedTarget()) return Tip(T("NoActiveItem"));
  Ask(msg::CSGetAllUnitAchievementRewards{});
}

void QXDexOverviewPage::OnClickBuff() {
  // QXDexData applies the reply to the category that is current when it arrives.
  Ask(msg::CSGetActiveValueReward{.dexType = static_cast<int>(Catalogue().s_CurContentType)});
}

void QXDexOverviewPage::GatherRewardsBtn() {
  OpenPage("PokedexReviewNostalgiaRewardPage", static_cast<int>(Catalogue().s_CurContentType));
}

// Those suits that have a second form.
void QXDexOverviewPage::OpenEquipAlienationPage() {
  // If the category has no entries, the page is opened with an empty list.
  const auto* suits = Catalogue().entries.ItemsOf(ContentType::EQUIPMENT);
  OpenPage("EquipAlienationPage",  // yet to come
           suits ? All(*suits, &ItemData::alienation) : CatalogueEntries::Items());
}

void QXDexOverviewPage::OnClickInfo() { CommonMethod::OpenExplainPage(ExplainType::PokedexReviewExplain); }
void QXDexOverviewPage::ClosePage() { Run(BehindCurtain(0.5f, {this, &QXDexOverviewPage::Close})); }
