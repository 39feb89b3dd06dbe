/*
 * Shows one boss with its name, picture and skills on the first tab and the explaining lines on
 * the second. DoOpen fills both at once, so ClickTab only has to switch the two roots.
 */
#include "features/challenges/explore/ExploreBossPage.h"

#include "queries/ExploreDataBlo.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/UGUITools.h"

static PageClass<ExploreBossPage> exploreBossPageEntry{"ExploreBossPage"};

void ExploreBossPage::OnCreate() {
  QXPage::OnCreate();
  for (const auto& tab : tabs) tab->onChange.Add({this, &ExploreBossPage::ClickTab});
}

void ExploreBossPage::DoOpen() {
  QXPage::DoOpen();
  ClickTab();
  // Opened without a parameter, the page falls back to boss 1.
  const int id = Params().Is<ExploreBossParam>() ? Param<ExploreBossParam>().exploreBossId : 1;
  const auto* boss = First(ExploreDataBlo::GetExploreBossInfos(id));
  if (!boss) return;
  bossName = std::string(boss->BossName);
  bossType = T(fmt::format("ExploreBossType_{}", id));
  ShowFace(*bossIcon, boss->BossIcon);
  skill.Show(ExploreDataBlo::GetBossSkillInfosByParam(boss->BossSkillIndex),
             [](ExploreBossSkillItem& item, const auto* row) { item.Refresh(*row); });
  // Lines from an earlier opening must go first, or AddAll would pile the same text up again.
  UGUITools::DestroyChildren(*lines);
  ExplainPageLine::AddAll(line, lines, T("ExplainType_ExploreSystem"));
}

void ExploreBossPage::ClickTab() {
  bossInfoRoot.SetActive(tabs[0].On());
  descRoot.SetActive(tabs[1].On());
}
