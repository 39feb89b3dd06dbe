/*
 * Switches one bracket between four regions and leads on to the top race. The chosen region is
 * kept in the shared war tree as curSelectRegionIdx, so it outlasts the page; ShowRegion writes
 * it, redraws the bracket and then the page's own texts. A tree update runs only PageRefresh here,
 * because the bracket listens for the same event itself.
 */
#include "features/pvp/ladder_war/UILadderWarTreeViewPage.h"

#include "base/Find.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/ladder_war.h"
#include "ui/effects/UIEffectResId.h"

static PageClass<UILadderWarTreeViewPage> ladderWarTreeViewEntry{"UILadderWarTreeViewPage"};
static Class<LadderWarRegionTab> ladderWarRegionTabEntry{"LadderWarRegionTab"};

void UILadderWarTreeViewPage::OnCreate() {
  for (int i = 0; i < regionBtns.Count(); ++i) {
    regionBtns[i].regionName = T(fmt::format("LadderWar_RegionName{}", i + 1));
    regionBtns[i].toggle->onChange.Add([this, i](bool isOn) {
      // A toggle also reports being turned off, and acting on that would show the region just
      // left.
      if (isOn) ShowRegion(i);
    });
  }
}

void UILadderWarTreeViewPage::DoOpen() {
  LadderWarPage::DoOpen();
  On(CommonEvent::ON_LADDER_WAR_TREE_INFO_UPDATE, &UILadderWarTreeViewPage::PageRefresh);
  // The index is kept outside this page, so it is clamped to a tab that exists: 4 becomes 3 and -1
  // becomes 0.
  const int shown = std::clamp(Tree().curSelectRegionIdx, 0, regionBtns.Count() - 1);
  regionBtns[shown].toggle->SetQuiet(true);
  ShowRegion(shown);
  seasonStartEffect->Hide();
  // The exchange stands behind the &&, so opening the page outside the bet time does not use up
  // the one showing.
  if (LadderCompetitionManager::Instance().baseInfo.IsInBetTime() && !std::exchange(seasonStartEffectPlayed, true)) {
    Run(ShowSeasonStartEffect());
  }
}

void UILadderWarTreeViewPage::ShowRegion(int index) {
  Tree().curSelectRegionIdx = index;
  tree->ShowRegion(index);
  PageRefresh();
}

void UILadderWarTreeViewPage::PageRefresh() {
  const LadderWarTreeData& war = Tree();
  topRaceBtnEffect.SetActive(IsTopRace(war.raceProgressType));
  winnerBtnEffect.SetActive(war.raceProgressType == RaceType::RaceEnd);
  // myRegionId counts from 1 and the tabs from 0: region 3 marks tab 2, and an id of 0 marks none.
  for (int i = 0; i < regionBtns.Count(); ++i) regionBtns[i].myRegionIcon.SetActive(i == war.myRegionId - 1);
  const auto* region = At(war.regionData, war.curSelectRegionIdx);
  // Before region data has arrived the id is derived from the tab, so index 0 still reads
  // LadderWar_RegionName1.
  const int regionId = region ? region->regionId : war.curSelectRegionIdx + 1;
  const Date start = ServerTimerTool::Java2CSTimeLocale(war.seasonStartTime);
  const Date end = ServerTimerTool::Java2CSTimeLocale(war.seasonEndTime);
  title = T("LadderWar_RaceTreeTitle", war.seasonNum, T(fmt::format("LadderWar_RegionName{}", regionId)), start.Month(),
            start.Day(), end.Month(), end.Day());
}

Routine UILadderWarTreeViewPage::ShowSeasonStartEffect() {
  seasonStartEffect->SwitchEffect(UIEffectResId::EffectId_LadderWar_SeasonStart, true);
  seasonStartEffect->Show();
  co_await Seconds(5);
  seasonStartEffect->Hide();
}

void UILadderWarTreeViewPage::OpenTopRace() {
  // This relies on the order of RaceType: every stage up to and including Race8 gets the notice.
  if (Tree().raceProgressType <= RaceType::Race8) return Tip(T("LadderWar_NotArriveWinner"));
  OpenPage("UILadderWarTopRacePage");
}

void UILadderWarTreeViewPage::Sample() { Ask(msg::CSLadderWarInfo{}); }
