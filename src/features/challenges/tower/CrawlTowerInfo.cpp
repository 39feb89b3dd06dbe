/*
 * Fills the panel of one tower chapter with its level limit, rewards, power, name and description.
 * SetData reads these from the chapter's table row and keeps the description and the id of the
 * best clearance for the two buttons that may be pressed later. ShowDescription belongs to no
 * class; the tower page hands it a description too.
 */
#include "features/challenges/tower/CrawlTowerInfo.h"

#include "data/player/PlayerData.h"
#include "features/challenges/BestClearanceTools.h"
#include "queries/TableCrawlTowerBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/shared_pages/ExplainPage.h"

static Class<CrawlTowerReward> crawlTowerRewardEntry{"CrawlTowerReward"};
static Class<CrawlTowerInfo> crawlTowerInfoEntry{"CrawlTowerInfo"};

void crawl_tower::ShowDescription(std::string_view description) {
  if (!description.empty()) OpenPage<ExplainPage>({.explainText = TableTextBlo::TransferText(description)});
}

void CrawlTowerReward::Show(const msg::ItemBase& item, bool isForFirst) {
  icon = item;
  shouTongObj.SetActive(isForFirst);
}

void CrawlTowerInfo::SetData(int chapterId, bool isFirstPass) {
  const auto* chapter = TableCrawlTowerBlo::GetTowerChapter(chapterId);
  // An unknown chapter leaves the panel, the kept description and the kept clearance id as they
  // were.
  if (!chapter) return;
  LvLimitAnchor.SetActive(Me().level < chapter->playerLevLimit &&
                          TableConfig::CrawlTowerChapterLimitPlayerLevelOpen == 1);
  LvLimitText = chapter->playerLevLimit;

  ItemList rewards = isFirstPass ? CommonMethod::ParseItemBase(chapter->firstReward) : ItemList();
  // First-victory rewards go in front, so their count is the border: 2 of them before 3 ordinary
  // ones mark indexes 0 and 1 but not 2 to 4.
  const int forFirst = static_cast<int>(rewards.size());
  for (const auto& reward : CommonMethod::ParseItemBase(chapter->reward)) rewards.push_back(reward);
  content.Show(rewards,
               [=](CrawlTowerReward& icon, const auto& item, int index) { icon.Show(*item, index < forFirst); });

  recFightPowerLable = chapter->recFightPower;
  chapterNameLable = T("CrawTowerCurrentChapter", chapterId);
  // Only a view is kept, so the text it points to must outlive it.
  chapterDesc = chapter->chapterDesc;
  gamePlayId = BestClearanceTools::CheckBestClearance(BestClearanceTools::CrawlTower, chapterId);
  RefreshClearanceObjState(gamePlayId != 0);
}

void CrawlTowerInfo::OnClickMagnifyingGlass() { crawl_tower::ShowDescription(chapterDesc); }

void CrawlTowerInfo::OnClickOpenBestClearance() {
  if (gamePlayId != 0) BestClearanceTools::OpenPage(gamePlayId);
}

template ClassInfo& ClassInfo::Of<CrawlTowerReward>();
template ClassInfo& ClassInfo::Of<CrawlTowerInfo>();
