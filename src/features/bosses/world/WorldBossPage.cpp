/*
 * Shows the world bosses with a countdown and switches between a picture tab and a ranking tab.
 * DoOpen hides both and asks the server; the reply updates BossRankingData, sets the countdown and
 * opens the first tab. When the countdown runs out, the page asks again.
 */
#include "features/bosses/world/WorldBossPage.h"

#include "features/bosses/world/BossMsg.h"
#include "protocol/boss.h"

static PageClass<WorldBossPage> worldBossPageEntry{"WorldBossPage"};

void WorldBossPage::DoOpen() {
  On(&WorldBossPage::UpdateInfo);
  ranking->onBoss = {this, &WorldBossPage::UpdateSelect};
  picture.SetActive(false);
  ranking.SetActive(false);
  targetTime.reset();
  timeText = "";
  timeDescText = "";
  BossMsg::CSPersonBossInfo();
}

void WorldBossPage::UpdateInfo(const msg::SCPersonBossInfo& info) {
  auto& data = Data<BossRankingData>();
  data.Update(info);
  targetTime = data.EndOfCountdown();
  timeDescText = targetTime ? T(data.CurTimeType != 0 ? "WorldBossLast" : "WorldBossNext") : "";
  timeText = "";
  if (targetTime) ShowTimeLeft();
  // Each reply leads back to the first tab, also one that the countdown asked for while the
  // ranking was open.
  LeftTabs[0].SetQuiet(true);
  OnClickTab(0);
}

void WorldBossPage::OnClickTab(int tabIdx) {
  picture.SetActive(tabIdx == 0);
  ranking.SetActive(tabIdx == 1);
  if (tabIdx == 1) return ranking->Refresh();
  picture->ShowAll();
  picture->UpdateSelect();
}

void WorldBossPage::UpdateSelect(int heroId) {
  LeftTabs[0].SetQuiet(true);
  OnClickTab(0);
  picture->UpdateSelect(heroId);
}

void WorldBossPage::OnFrame() {
  if (!targetTime || (timer += TheClock().unscaledDelta) < 1) return;
  // Takes off one second instead of setting zero, so the rest still counts: from 1.25 the next
  // tick is 0.75 seconds away.
  timer -= 1;
  ShowTimeLeft();
  if (*targetTime > BossRankingData::Now()) return;
  targetTime.reset();  // until the server has told of the new hour
  BossMsg::CSPersonBossInfo();
}

void WorldBossPage::ShowTimeLeft() {
  const TimeSpan left = std::max(*targetTime - BossRankingData::Now(), TimeSpan());
  timeText = fmt::format("{:02}:{:02}:{:02}", left.Hours(), left.Minutes(), left.Seconds());
}

void WorldBossPage::CallBoss() { OpenPage("ChallengeOtherBoss"); }
void WorldBossPage::OpenTeamBoss() { OpenPage("TeamBossPage"); }
