#include "features/pvp/ladder/LadderBucketHeroPage.h"

#include "battle/Events.h"
#include "data/common/Qualities.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderManager.h"
#include "features/town/buttons/TownAction.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableIntegralConfuseBuff.h"

static Class<LadderBucketHeroItem> ladderBucketHeroItemEntry{"LadderBucketHeroItem"};
static Class<LadderBucketBuffItem> ladderBucketBuffItemEntry{"LadderBucketBuffItem"};
static Class<LadderBucketBuffInfoPanel> ladderBucketBuffInfoPanelEntry{"LadderBucketBuffInfoPanel"};
static PageClass<LadderBucketHeroPage> ladderBucketHeroPageEntry{"LadderBucketHeroPage"};

static Routine OpenHeroesOfSeason() {
  if (co_await LadderManager::AskForBucketSeason()) OpenPage("LadderBucketHeroPage");
}
static const TownAction ladderBucketHeroAction{
    "LadderBucketBtn", {}, [] { CoroutineManager::Instance().Run(OpenHeroesOfSeason()); }};

void LadderBucketHeroItem::RefreshUI(int heroId) {
  heroIcon = TableHeroBlo::GetHeroDefaultIcon(heroId);
  if (heroBGIcon)
    heroBGIcon->SetSpriteName(CommonMethod::GetHeroQualityFrameName(TableHeroBlo::GetHeroQuality(heroId)));
}

void LadderBucketBuffItem::RefreshUI(int id, Callback<void(int)> chosen) {
  buffId = id;
  callBack = std::move(chosen);
  btn = std::string(FieldOr(tableIntegralConfuseBuffDao.GetById(id), &TableIntegralConfuseBuff::buff1Name, ""));
}

void LadderBucketBuffInfoPanel::RefreshUI(int buffId) {
  const auto* row = tableIntegralConfuseBuffDao.GetById(buffId);
  if (!row) return;
  buffName = std::string(row->buff1Name);
  buffInfo = text::Replace(row->buff1Desc, "\\n", "\n");
}

void LadderBucketBuffInfoPanel::OnOpen() {
  On(CommonEvent::CommonMaskPanelClose, [this] { Close(); });
  EventManager::TriggerEvent(CommonEvent::SetCommonMaskPanelActive, true);
}

void LadderBucketHeroPage::OnCreate() {
  commonMaskPanel->Init();
  commonMaskPanel->Close();
  ladderBucketBuffInfoPanel->Close();
}

void LadderBucketHeroPage::DoOpen() {
  QXPage::DoOpen();
  const auto& ladder = LadderManager::Instance();
  RefreshUI(ladder.GetLadderBucketUseHeroIds());
  RefreshLimitUI(ladder.GetLadderBucketSpecialHeroIds());
  RefreshBuff(Each(tableIntegralConfuseBuffDao, &TableIntegralConfuseBuff::buffId));
}

static void FillHero(LadderBucketHeroItem& item, int heroId) { item.RefreshUI(heroId); }

void LadderBucketHeroPage::RefreshUI(const std::vector<int>& heroIds) { rightItem.Show(heroIds, FillHero); }

void LadderBucketHeroPage::RefreshLimitUI(const std::vector<int>& heroIds) {
  const bool isAlone = heroIds.size() == 1;
  limitItem.SetActive(isAlone);
  if (isAlone) limitItem->RefreshUI(heroIds.front());
  limitItems.Show(isAlone ? std::vector<int>() : heroIds, FillHero);
}

void LadderBucketHeroPage::RefreshBuff(const std::vector<int>& buffIds) {
  buffItem.Show(buffIds, [this](LadderBucketBuffItem& item, int buffId) {
    item.RefreshUI(buffId, {this, &LadderBucketHeroPage::BuffCallBack});
  });
}

void LadderBucketHeroPage::BuffCallBack(int buffId) {
  ladderBucketBuffInfoPanel->RefreshUI(buffId);
  ladderBucketBuffInfoPanel->Open();
}

void LadderBucketHeroPage::Sample() {
  constexpr int bucketLadder = 11;
  LadderManager::Instance().dictZoneInfos.Set(bucketLadder, {.areaType = bucketLadder, .season = 5});
}
