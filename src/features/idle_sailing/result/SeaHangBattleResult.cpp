/*
 * Presents the outcome of a fight and leads on to whatever follows it. ShowResult fetches the
 * settlement, sets the title and picks a path: a victory plays its effect and then shows the
 * rewards, a defeat plays the fail panel first. The panel goes on to the rewards if there are
 * some, or else waits for its button. Both paths end in NextClick.
 */
#include "features/idle_sailing/result/SeaHangBattleResult.h"

#include "common/Sounds.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "queries/KraPlaceHangUpBlo.h"
#include "tables/TableTextBlo.h"

static const Class<SeaHangBattleResult> seaHangBattleResultEntry{"SeaHangBattleResult"};
static const Class<KraBattleFailPanel> kraBattleFailPanelEntry{"KraBattleFailPanel"};

void KraBattleFailPanel::Show(Callback<void()> next, Callback<void()> after) {
  nextClick = std::move(next);
  node.SetActive(true);
  // Stays locked until the tween has ended, so nobody can click past the animation.
  btn->SetInteractable(false);
  gameOverBottom.SetActive(false);
  Run(Play(std::move(after)));
}

Routine KraBattleFailPanel::Play(Callback<void()> after) {
  tweener->ResetToBeginning();
  tweener->PlayForward();
  co_await tweener->Ended();
  // With `after` the button and the bottom part stay off, because the rewards take over and lead
  // on themselves.
  if (after) co_return after();
  btn->SetInteractable(true);
  gameOverBottom.SetActive(true);
}

void SeaHangBattleResult::ShowResult(bool isWin) {
  win = isWin;
  // May be null, which a defeat survives without rewards and a victory answers by moving on at
  // once.
  settle = ResultAs<msg::SCKraPlaceBattleSettle>();
  node.SetActive(true);
  failPanel.SetActive(!isWin);
  effectRoot.SetActive(false);
  shineEffect.SetActive(false);
  const bool hasRewards = settle && !settle->awards.empty();
  titleArea.SetActive(isWin || hasRewards);
  ShowTitle();
  if (!isWin) {
    return failPanel->Show({this, &SeaHangBattleResult::NextClick},
                           hasRewards ? Callback<void()>(this, &SeaHangBattleResult::ShowRewards) : nullptr);
  }
  if (!settle) {
    Log::Error("结算数据异常：KRAHangUp");
    return NextClick();
  }
  Run(ShowVictory());
}

void SeaHangBattleResult::ShowTitle() {
  if (!win || (settle && settle->easyPass)) {
    title = T("SeaHangLandslideAcc");
    return;
  }
  const auto* chapter = KraPlaceHangUpBlo::GetTableKraPlaceChapterById(KRAHangUpDataManager::Instance().chapterId);
  const auto* tollgate = settle ? KraPlaceHangUpBlo::GetTableKraPlaceTollgateById(settle->tollgateId) : nullptr;
  // If either row is missing, the title keeps the text it had.
  if (chapter && tollgate) title = T("SeaSettlementTitle", chapter->chapterName, tollgate->tollgateName);
}

Routine SeaHangBattleResult::ShowVictory() {
  CommonMethod::PlayUIAudio("Scroll_detals");
  effectRoot.SetActive(true);
  co_await Seconds(0.8f);
  ShowRewards();
}

void SeaHangBattleResult::ShowRewards() {
  // A victory can come here with no awards. An empty panel is skipped.
  if (!settle || settle->awards.empty()) return NextClick();
  rewardPanel.SetActive(true);
  rewardPanel->SetData(settle->awards, true, {this, &SeaHangBattleResult::NextClick});
  shineEffect.SetActive(true);
}
