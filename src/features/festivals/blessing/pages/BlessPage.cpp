/*
 * Gives the blessing pages their common frame. BeginBefore opens a panel in the scene and hides
 * the minimap and the reward boxes; DoClose removes the panels and lets the manager decide which
 * boxes return. The red point on the task button follows the manager's tallies.
 */
#include "features/festivals/blessing/pages/BlessPage.h"

#include "common/MiniMap.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/Events.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/CommonPreviewPage.h"

void BlessPage::BeginBefore(BlessPanelType panel) {
  On(CommonEvent::SPRING_BLESS_TASK_REFRESH, &BlessPage::SetTaskRedPoint);
  CommonMethod::HideMiniMap();
  const auto& festival = BlessNetDataManager::Instance();
  festival.OpenScenePanel(panel);
  festival.HideRewardBox();
  // The event only reports later changes, so the first state is set here.
  SetTaskRedPoint();
}

void BlessPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  const auto& festival = BlessNetDataManager::Instance();
  festival.CloseScenePanels();
  festival.ShowBoxOnCloseBlessPages();
}

void BlessPage::SetTaskRedPoint() { taskRedPoint.SetActive(BlessNetDataManager::Instance().IsHaveReward()); }
void BlessPage::OnClickTaskButton() { OpenPage("SpringFestivalBlessingTaskPage"); }

void BlessPage::PreviewRewards(const std::string& whenNone) {
  const auto rewards = CommonMethod::ParseItemBase(TableConfig::blessPreViewRewards);
  // An empty list brings the caller's message instead of an empty preview page.
  if (rewards.empty()) {
    Tip(whenNone);
  } else {
    OpenPage("CommonPreviewPage", CommonPreviewParam{rewards});
  }
}
