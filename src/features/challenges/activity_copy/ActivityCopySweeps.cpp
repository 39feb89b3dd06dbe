/*
 * Sweeps activity copies, which wins their rewards without a fight. Kinds with attempts go through
 * SweepChapter, which sweeps the chosen chapter once; timed kinds go through SweepTimed and
 * SweepChallenge, which name no chapter. Both check the cost and ask the player before QuickFight
 * sends the request and opens the result page.
 */
#include "data/items/ItemAmounts.h"
#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "features/bag/JumpToResource.h"
#include "features/challenges/activity_copy/ActivityCopyPage.h"
#include "features/challenges/activity_copy/ActivityCopySweepPage.h"
#include "features/challenges/activity_copy/ActivityCopyType.h"
#include "tables/TableActivityRaid.h"
#include "tables/TableConfig.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/GlobalLazyMessageManager.h"

static bool IsHeld(const msg::ItemBase& cost) { return CommonMethod::GetItemNumByItemBase(cost) >= cost.num; }

void ActivityCopyPage::ClickCopySweepBtn() {
  if (!kind) return;
  // Timed kinds leave here, before the attempts are looked at, since they are not limited by
  // attempts.
  if (kind->isTimed) return SweepTimed();
  if (Current()->leftTimes > 0) return void(Run(SweepChapter()));
  Tip(T("ActivityCopy_No_Count"));
  AddFightCountBtn();
}

Routine ActivityCopyPage::SweepChapter() {
  const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::activityRaidQuickFightCost2);
  // The cost is checked before the question, so nobody is asked to confirm what they can't pay.
  if (!IsHeld(cost)) co_return Tip(T("SweepActivityItemNoMoreTip", cost.num));
  const std::string question = T("SweepActivityCopyTip", cost.num);
  if (!co_await ConfirmOnce(Root().choices.isMarkedCopySweptTips, T("Tip"), question, "SweptTipsMark")) co_return;
  co_await QuickFight({.raidType = kind->type, .chapterId = challangeChapterId, .times = 1});
}

void ActivityCopyPage::SweepTimed() {
  // A next chapter below 1 means that none is left to climb to.
  if (Current()->nextChapterId < 1) return Tip(T("PassAll"));
  const auto key = CommonMethod::ParseItemBaseOne(FieldOr(dictRaid, &TableActivityRaid::costItems, ""));
  // A challenge that is already running needs no further key; a new one does.
  if (IsRunning() || IsHeld(key)) return void(Run(SweepChallenge()));
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(fmt::format("ItemNoMoreTips{}", kind->type));
  if (Account().isClassicServer) Run(OfferKeys());
}

// The server decides which chapters it passes.
Routine ActivityCopyPage::SweepChallenge() {
  const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::activityRaidQuickFightCost);
  if (!IsHeld(cost)) {
    CommonMethod::OpenItemGetWay({.id = cost.id});
    co_return Tip(T("SweepActivityItemNoMoreTip", cost.num));
  }
  // This reference is last used while the question is put together, before the wait for the
  // answer, so it is not relied on afterwards.
  const auto& passed = Current()->passedChapterIds;
  // While a challenge runs, the chapter that comes next must have been passed before. Otherwise
  // one passed chapter of any number is enough.
  if (IsRunning() ? !HasPassed(Current()->nextChapterId) : passed.empty()) co_return Tip(T("NotSweptActivityCopyTip"));
  const std::string question = IsRunning()
                                   ? T("SweepActivityCopyTip", cost.num)
                                   : T(fmt::format("SweepActivityCopyTip{}", kind->type), cost.num, passed.size());
  if (co_await Confirm(question)) co_await QuickFight({.raidType = kind->type});
}

Routine ActivityCopyPage::QuickFight(msg::CSActivityRaidQuickFight request) {
  // Read before the request is moved away, as the result page needs the type later.
  const int type = request.raidType;
  const auto reply = co_await Ask(std::move(request));
  // Without a reply neither the keys nor the result page are touched.
  if (!reply) co_return;
  ShowKeys();
  OpenPage<ActivityCopySweepPage>({type, reply->raidSettleInfo, reply->results});
}
