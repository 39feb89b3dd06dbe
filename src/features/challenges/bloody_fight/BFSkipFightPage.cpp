/*
 * Sweeps one stage of the chosen raid after another and shows the crew, the results and the drops
 * meanwhile. AutoProcess is the loop: it checks a stage, counts down before any but the first,
 * sweeps it, and has NextAfterVictory name the next. The steps talk through two members:
 * `settled`, which a listener fills and Sweep waits for, and `isStopped`, which ends the loop.
 * News of the mode's data restart the display of the heroes independently of that loop.
 */
#include "features/challenges/bloody_fight/BFSkipFightPage.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/Events.h"
#include "protocol/raid.h"
#include "queries/TableBloodyFightBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/pictures/ShowPicture.h"

static Class<BFSkipFightHeroItem> bFSkipFightHeroItemEntry{"BFSkipFightHeroItem"};
static PageClass<BFSkipFightPage> bFSkipFightPageEntry{"BFSkipFightPage", SleepingPopUp};

void BFSkipFightHeroItem::SetData(const BFHeroData* hero) {
  const auto own = hero ? Role().GetHeroData(hero->heroId) : nullptr;
  node.SetActive(bool(own));
  if (!own) return;
  ShowFace(*heroTex, own->GetHeroIcon());
  lvTxt = own->level;
  hpBar = static_cast<float>(hero->hp);
  angerBar = static_cast<float>(hero->anger);
  stateMask.SetActive(hero->state == BFHeroData::Fallen);
}

// The clone keeps the mode's formation apart from the player's own. It is saved before the data
// are asked for, because their arrival restores the formation from what was last saved.
void BFSkipFightPage::Sample() {
  BloodyFight().formation = Role().GetCurFormationData()->Clone();
  BloodyFight().SaveFormationDataToLocal();
  BloodyFightData::CSBloodyFightGetData();
}

void BFSkipFightPage::DoOpen() {
  QXPage::DoOpen();
  BloodyFight().SkipFightPageIsOpen = true;
  isStopped = allFinish = false;
  On([this](const msg::SCBloodyFightBattleSettle& result) { settled = result; });
  On(CommonEvent::ON_BF_DATA_CHANGE, &BFSkipFightPage::OnBFDataChange);
  rewardPanel.SetActive(true);
  failedPanel.SetActive(false);
  resultSuccessed.SetActive(false);
  resultFailed.SetActive(false);
  ShowButtons(false, false);
  Run(AutoProcess());
}

void BFSkipFightPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  BloodyFight().SkipFightPageIsOpen = false;
  // Closing in the middle of a sweep leaves the mode's data as they were before it, so they are
  // asked for here. The exchange keeps a second close from asking again.
  if (std::exchange(owesNews, false)) BloodyFightData::CSBloodyFightGetData();
}

void BFSkipFightPage::ShowButtons(bool canStop, bool canLeave) {
  stopBtn.SetActive(canStop);
  confirmBtn.SetActive(canLeave);
  nextCountDownTxt.SetActive(canStop);
}

// ---- The run

Routine BFSkipFightPage::AutoProcess() {
  co_await Seconds(0.3f);
  if (const auto* stage = BloodyFight().GetCurTollgateData()) resultTitleTxt = T("Chapter_Num", stage->num);
  heroAnim = Run(RefreshHeroInfos());
  int next = BloodyFight().GetCurTollgateId(false);
  // The check is repeated for each stage, since a sweep may use up what the next one needs.
  for (bool isFirst = true; next != -1 && BloodyFight().CheckCanSweep(next) == BloodyFightData::Ready;
       isFirst = false) {
    if (!isFirst) co_await CountDown(next);
    if (isStopped) break;
    co_await Sweep(next);
    if (isStopped) break;
    next = NextAfterVictory();
  }
  ShowButtons(false, true);
}

Routine BFSkipFightPage::CountDown(int tollgateId) {
  const auto* stage = BloodyFight().GetTollgate(tollgateId);
  const int num = stage ? stage->num : 0;
  ShowButtons(true, false);
  // The short steps let a press on the stop button count within 0.2 s. The number shown is cut
  // down to whole seconds: from 3 s it reads 3, then 2 at 2.8 s left, and 0 at 0.8 s.
  for (float left = static_cast<float>(TableConfig::BFSkipFightCountDown); left > 0 && !isStopped;) {
    nextCountDownTxt = T("ChapterSkip", num, static_cast<int>(left));
    const float step = std::min(left, 0.2f);
    co_await Seconds(step);
    left -= step;
  }
}

// The result comes by itself after the reply. One that is lost must not keep the player waiting for ever.
Routine BFSkipFightPage::Sweep(int tollgateId) {
  constexpr double longestWait = 15;
  ShowButtons(false, false);
  settled = nullptr;
  // Assumes failure from the start: each early return below thereby ends the loop in AutoProcess,
  // and only the last line can clear the flag.
  isStopped = true;
  auto start = BloodyFight().CSBloodyFightBattleStartSwap(tollgateId);
  if (start.check != BloodyFightData::Ready) {
    Log::Error("Sweep Stop:{}", std::to_underlying(start.check));
    co_return;
  }
  // Set before the first wait, as the page may be closed during any of them. It stays set if the
  // reply or the settlement fails to come.
  owesNews = true;
  if (!co_await start.reply) co_return;
  const double latest = TheClock().unscaledTime + longestWait;
  co_await Until([this, latest] { return settled || TheClock().unscaledTime > latest; });
  if (!settled) co_return Tip(T("SkipFightStopped"));

  rewardAnim.Stop();
  rewardAnim = Run(RefreshResultInfo(settled));
  // NextAfterVictory reads the stages, so they must be fresh. Without this answer the run ends
  // even after a victory.
  const bool isKnown = co_await BloodyFight().CSBloodyFightGetData() != nullptr;
  owesNews = !isKnown;
  rewardPanel.SetActive(settled->succ);
  failedPanel.SetActive(!settled->succ);
  isStopped = !settled->succ || !isKnown;
}

// With a `sweepCount` of 5, a victory at stage 4 leads on to stage 5, and one at stage 5 gives -1.
// `allFinish` means that the stages ran out before this limit did.
int BFSkipFightPage::NextAfterVictory() {
  const auto* swept = settled->tollgateData ? BloodyFight().GetTollgate(settled->tollgateData->tollgateId) : nullptr;
  const auto* raid = TableBloodyFightBlo::GetBloodyFightRaidById(BloodyFight().selectedRaidId);
  const bool maySweepMore = swept && raid && swept->num < raid->sweepCount;
  const int next = maySweepMore ? BloodyFight().GetNextTollgateId() : -1;
  allFinish = maySweepMore && next == -1;
  if (next == -1) Tip(T("BFSweepFinish"));
  return next;
}

void BFSkipFightPage::OnStopBtn() {
  isStopped = true;
  Tip(T("SkipFightStopped"));
}

// ---- What is shown

void BFSkipFightPage::OnBFDataChange() {
  // Two routines at once would fill the same places, so the old one is stopped first.
  heroAnim.Stop();
  heroAnim = Run(RefreshHeroInfos());
  if (allFinish) Run(DelayClose());
}

Routine BFSkipFightPage::RefreshHeroInfos() {
  for (auto& item : heroItems) item->SetData(nullptr);
  const Heroes crew = BloodyFight().formation ? BloodyFight().formation->GetAllBattleHeros() : Heroes();
  for (int i = 0; i < heroItems.Count(); ++i) {
    const auto hero = At(crew, i);
    if (!hero) break;
    co_await Seconds(0.3f);
    heroItems[i].SetData(BloodyFight().GetHero(hero->heroId));
  }
}

Routine BFSkipFightPage::RefreshResultInfo(Settlement result) {
  resultSuccessed.SetActive(false);
  resultFailed.SetActive(false);
  // Both nodes stay off for a frame, so a second victory in a row switches its node off and on
  // again.
  co_await NextFrame{};
  const auto* swept = result->tollgateData ? BloodyFight().GetTollgate(result->tollgateData->tollgateId) : nullptr;
  const int num = swept ? swept->num : 0;
  resultTitleTxt = T("Chapter_Num", num);
  resultRewardTxt = T("ChapterReward", num);
  resultSuccessed.SetActive(result->succ);
  resultFailed.SetActive(!result->succ);

  ItemList shown;
  // Shows the empty list first, which clears the drops of the stage before.
  rewardPrefab.Show(shown, [](CommonIcon&, const auto&) {});
  if (!result->succ || !result->raidSettleInfo) co_return;
  for (const auto& item : result->raidSettleInfo->dropItems) {
    co_await Seconds(0.3f);
    shown.push_back(item);
    rewardPrefab.Show(shown, [](CommonIcon& icon, const auto& drop) { icon.SetMain(*drop); });
  }
}

Routine BFSkipFightPage::DelayClose() {
  co_await Until([this] { return heroAnim.Done() && rewardAnim.Done(); });
  co_await Seconds(1.5f);
  Close();
}

template ClassInfo& ClassInfo::Of<BFSkipFightHeroItem>();
