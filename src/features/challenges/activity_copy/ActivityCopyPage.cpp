/*
 * Runs the page of the activity copies, from choosing a kind and a chapter to entering or giving
 * up a fight. DoOpen asks for the infos, ShowKinds stores them by type, and ShowType makes one the
 * present kind and draws its centre and chapters. The chosen chapter is kept in
 * challangeChapterId, which Fight sends. Timed kinds run on keys and a countdown, the others on
 * shared attempts. Most helpers read the kind and its info unchecked, so ShowType has to come
 * first.
 */
#include "features/challenges/activity_copy/ActivityCopyPage.h"

#include "battle/FightType.h"
#include "common/PageShortcuts.h"
#include "common/Prompts.h"
#include "common/UICommonMethod.h"
#include "data/common/Times.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/challenges/activity_copy/ActivityCopyType.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableRaidActivityCopyBlo.h"
#include "startup/GameMain.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<RewardShow> rewardShowEntry{"RewardShow"};
static PageClass<ActivityCopyPage> activityCopyPageEntry{"NewActivityCopyPage"};

using enum msg::ActivityRaidType;

// The kinds.

void ActivityCopyPage::DoOpen() {
  QXPage::DoOpen();
  // The handlers are set before the request at the end, so its answer finds them in place.
  On(&ActivityCopyPage::ShowKinds);
  On([](const msg::SCActivityRaidEnterFight&) { GameMain::ToBattle(FightType::ActivityCopy); });
  rewardsShowPanel->Close();
  giveUpBtn.SetActive(false);
  Ask(msg::CSGetActivityRaidInfo{});
}

void ActivityCopyPage::ShowKinds(const msg::SCGetActivityRaidInfo& reply) {
  std::map<int, Info> known;
  for (const auto& info : reply.infos) {
    // Kinds that the client does not know are dropped here, which is why later code uses the
    // result of Of without a check. Of two infos with the same type, the first is kept.
    if (ActivityCopyType::Of(info->raidType)) known.try_emplace(info->raidType, info);
  }
  // The old infos are replaced only by a list with something in it; FirstType relies on that when
  // it takes the first entry.
  if (known.empty()) return Close();
  allRaidInfos = std::move(known);
  ShowTabs(FirstType());
}

void ActivityCopyPage::ShowTabs(int chosen) {
  leftBtnItem.Show(allRaidInfos, [&](ActivityCopyTabCell& tab, const auto& entry) {
    tab.SetAction(*entry.second, {this, &ActivityCopyPage::ClickLeftBtn});
    if (entry.first == chosen) tab.Select();
  });
  ShowType(chosen);
}

// The player was sent to another kind.
void ActivityCopyPage::DoReopen() {
  const int wanted = Params().GetOr(0);
  if (allRaidInfos.contains(wanted)) ShowTabs(wanted);
}

// News of the copies leave the player where they are.
int ActivityCopyPage::FirstType() const {
  // The present kind wins over the page's parameter, which only counts on the first showing. If
  // neither is among the infos, the lowest type is taken.
  const int wanted = kind ? kind->type : Params().GetOr(0);
  return allRaidInfos.contains(wanted) ? wanted : allRaidInfos.begin()->first;
}

void ActivityCopyPage::ClickLeftBtn(int type) {
  // A click on the tab already shown is ignored, so the chosen chapter is not lost.
  if (!kind || kind->type != type) ShowType(type);
}

void ActivityCopyPage::ShowType(int type) {
  // The kind is set first because all the steps after it read it.
  kind = ActivityCopyType::Of(type);
  RefershCenter();
  // Between two challenges the effects of the later chapters are forgotten, before CreateRight
  // builds the cells.
  if (kind->isTimed && !IsRunning()) ForgetEffects();
  CreateRight();
}

// An end time of 0 means that no challenge has been started.
bool ActivityCopyPage::IsRunning() const { return kind->isTimed && Current()->endChallengeTime > 0; }

void ActivityCopyPage::RefershCenter() {
  const auto& info = *Current();
  const int weekday = ServerTimerTool::CurrentTime().Weekday();
  // The row may be missing, so its fields are read with fallbacks.
  dictRaid = TableRaidActivityCopyBlo::GetTableActivityRaid(info.raidId);
  const std::string_view gain = FieldOr(dictRaid, &TableActivityRaid::buffName, "");
  ShowPicture(*bgImage, TextureType::BG_PICTURE, FieldOr(dictRaid, &TableActivityRaid::bgName, ""));
  title = T(kind->name);
  titlePanel.SetActive(!gain.empty());
  buff = std::string(gain);

  // Days 2, 4 and 6 have a training text of their own. It shows only for the TRAIN kind, and on
  // other days it is hidden.
  const std::map<int, const char*> ofDay{{2, "activityRaidHP"}, {4, "activityRaidDefense"}, {6, "activityRaidAttack"}};
  const auto trained = ofDay.find(weekday);
  trainText.SetActive(kind->type == TRAIN && trained != ofDay.end());
  if (trained != ofDay.end()) trainText = T(trained->second);
  breachText.SetActive(kind->type == BREAK);
  breachText = TableTextBlo::GetModuleText(fmt::format("Breach_material_{}", weekday));

  countdownPanel.SetActive(IsRunning());
  timeText.SetActive(!IsRunning());
  timeText = kind->isTimed ? T("ActivityCopy_ChallengeMinutes")
                           : T("ActivityOpenTime", FieldOr(dictRaid, &TableActivityRaid::openTime, ""));
  if (IsRunning()) {
    countdown->CountTo(
        info.endChallengeTime, [](TimeSpan left) { return T("Fight_Time", CommonMethod::GetTimeString(left)); },
        [this] { countdownPanel.SetActive(false); });
  }
  stateText = T(info.openState == 2 ? "TodayRemaining_Num" : "CopyNotOpen");
  // The order matters: for a timed kind, ShowKeys replaces the state text set just above and fills
  // in the count that ShowAttempts leaves alone.
  ShowAttempts();
  ShowKeys();
  ShowFestivalDrop();
}

void ActivityCopyPage::ShowAttempts() {
  // Add also calls this after waiting for the server. If the player has moved to a timed kind by
  // then, the test keeps the key count from being overwritten.
  if (!kind->isTimed) countText = fmt::format("{}/{}", int{Current()->leftTimes}, int{Current()->totalTimes});
}

void ActivityCopyPage::ShowKeys() {
  const auto key = CommonMethod::ParseItemBaseOne(FieldOr(dictRaid, &TableActivityRaid::costItems, ""));
  // An id of 0 means that the row names no cost, so there is no key to count.
  if (!kind->isTimed || key.id == 0) return;
  countText = fmt::format("x{}", CommonMethod::GetItemNumByItemBase(key));
  stateText = T("ActivityCopy_HaveItem", CommonMethod::GetCommonName(key.id, key.type));
}

void ActivityCopyPage::ShowFestivalDrop() {
  const auto drop = First(Data<FestivalDropData>().GetDropItem(kind->festivalDrop));
  festivalDrop.SetActive(bool(drop));
  if (drop) dropItem->Refresh(*drop, CommonIcon::NoCount, true);
}

// Chapters.

void ActivityCopyPage::CreateRight() {
  const auto chapters = TableRaidActivityCopyBlo::GetTableActivityRaidChapterList(Current()->raidId);
  // The choice is cleared first, since ClickRaidChapter ignores the chapter that is already chosen
  // and would not select it in the new cells.
  challangeChapterId = 0;
  fightPointText = "";
  rightItem.Show(chapters, [&](ActivityRaidChapterCell& cell, const Chapter* chapter) {
    const bool canBegin = kind->isTimed && chapter == chapters.front();  // a challenge always starts there
    cell.onClick = {this, &ActivityCopyPage::Click};
    cell.onRewards = {this, &ActivityCopyPage::ShowRewards};
    cell.SetData(*kind, *chapter, canBegin || IsUnlocked(*chapter));
  });
  // The buttons are set even if no chapter gets selected below, as when a challenge is finished.
  RefreshBtnState();
  if (const auto* chapter = ChapterToSelect(chapters)) ClickRaidChapter(*chapter, true);
}

bool ActivityCopyPage::IsUnlocked(const Chapter& chapter) const {
  const int next = Current()->nextChapterId;
  // In a timed kind, chapters up to the next one are open: with next at 12, chapter 12 is open and
  // 13 is locked. A negative next means that all are passed and opens every chapter. Other kinds
  // go by the player's level.
  return kind->isTimed ? next < 0 || next >= chapter.chapterId : Me().level >= chapter.limitLevel;
}

// A challenge that has come to its end is told of, and can only be given up.
const TableActivityRaidChapter* ActivityCopyPage::ChapterToSelect(const std::vector<Chapter*>& chapters) {
  if (!kind->isTimed) return GetNextChapter(chapters);
  if (!IsRunning()) return First(chapters);
  if (Current()->nextChapterId >= 0) return Find(chapters, &Chapter::chapterId, int{Current()->nextChapterId});
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("PassAll"),
                                       .callback = IfConfirmed([page = Handle(this)] {
                                         // The message box can outlive the page, so the handle is
                                         // tested before the give-up button gets its reset label.
                                         if (page) page->RefreshBtnState(true);
                                       }),
                                       .destorySame = true});
  return nullptr;
}

// Picks the chapter that follows the last one passed, if the player's level allows it. With 5
// passed last and 6 following it at level 30, a player of level 30 gets 6 and one of level 29 gets
// 5 again. The first chapter serves where nothing is passed or the last one is no longer in the
// list.
const TableActivityRaidChapter* ActivityCopyPage::GetNextChapter(const std::vector<Chapter*>& chapters) const {
  const auto& passed = Current()->passedChapterIds;
  if (passed.empty()) return First(chapters);
  const int last = passed.back();
  const auto* next = Find(chapters, [&](const Chapter& chapter) {
    return chapter.preChapterId == last && Me().level >= chapter.limitLevel;
  });
  const auto* same = next ? next : Find(chapters, &Chapter::chapterId, last);
  return same ? same : First(chapters);
}

ActivityRaidChapterCell* ActivityCopyPage::CellOf(int chapterId) const {
  for (const auto& cell : rightItem.Shown()) {
    if (cell->ChapterId() == chapterId) return cell;
  }
  return nullptr;
}

void ActivityCopyPage::ClickRaidChapter(const Chapter& chapter, bool isPlayEffect) {
  auto* cell = CellOf(chapter.chapterId);
  // A chapter without a cell cannot be selected, and a second click on the chosen one changes
  // nothing.
  if (!cell || chapter.chapterId == challangeChapterId) return;
  if (!cell->IsUnlock()) return cell->PlayUIEffect(isPlayEffect);  // only says so
  challangeChapterId = chapter.chapterId;
  for (const auto& other : rightItem.Shown()) other->Select(false);
  tempFightPoint = chapter.fightPoint;
  const bool isStrong = CommonMethod::CheckFightPower(tempFightPoint);
  fightPointText = fmt::format("<color={}>{}</color>", isStrong ? "#359B15" : "red", tempFightPoint);
  // Whether the sweep button shows depends on the chosen chapter, so this has to follow the new
  // choice.
  RefreshBtnState();
  Run(ScrollTo(*cell, isPlayEffect));
}

Routine ActivityCopyPage::ScrollTo(Handle<ActivityRaidChapterCell> cell, bool isPlayEffect) {
  // The scroll waits a frame for the new cells to be laid out. In that time the cell may have gone
  // or another chapter may have been chosen, which the next line tests.
  co_await NextFrame();
  if (!cell || cell->ChapterId() != challangeChapterId) co_return;
  UICommonMethod::ScrollToItem(*scrollView, &cell->node);
  cell->PlayUIEffect(isPlayEffect);
}

void ActivityCopyPage::ForgetEffects() const {
  const auto chapters = TableRaidActivityCopyBlo::GetTableActivityRaidChapterList(Current()->raidId);
  // The first chapter is left out because a challenge starts there and it is open from the
  // beginning.
  for (const auto* chapter : chapters | std::views::drop(1)) ActivityRaidChapterCell::ForgetEffect(chapter->chapterId);
}

void ActivityCopyPage::ShowRewards(const Chapter& chapter) { rewardsShowPanel->ShowRewards(kind->RewardsOf(chapter)); }

bool ActivityCopyPage::HasPassed(int chapterId) const {
  return std::ranges::count(Current()->passedChapterIds, chapterId) > 0;
}

// Sweeping needs a passed chapter, except in timed kinds, where the button always shows. An
// openState of 0 leaves the buttons visible but disabled, and timed kinds ignore it.
void ActivityCopyPage::RefreshBtnState(bool showsReset) {
  const bool isOpen = kind->isTimed || Current()->openState != 0;
  sweepBtn.SetActive(kind->isTimed || HasPassed(challangeChapterId));
  for (const auto* button : {&sweepBtn, &switchBtn}) (*button)->SetInteractable(isOpen);
  giveUpBtn.SetActive(IsRunning());
  giveUpBtn = T(showsReset ? "Resetting_Btn" : "Give_UpFight");
}

// Fights.

void ActivityCopyPage::ChallangeBtn() {
  // A chapter id of 0 means that none is chosen.
  if (!kind || challangeChapterId <= 0) return;
  if (!kind->isTimed && Current()->leftTimes <= 0) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("ActivityCopy_No_Count");
    if (Account().isClassicServer) AddFightCountBtn();
    return;
  }
  const auto key = CommonMethod::ParseItemBaseOne(FieldOr(dictRaid, &TableActivityRaid::costItems, ""));
  // A key is needed only to start a challenge; while one is running, its further fights ask for
  // none.
  const bool needsKey = kind->isTimed && !IsRunning() && CommonMethod::GetItemNumByItemBase(key) < 1;
  if (needsKey && Account().isClassicServer) return void(Run(OfferKeys()));
  // Both callbacks are Fight, so whichever of them the power check calls, the same request is
  // sent.
  CommonMethod::CheckFightPowerByTips(static_cast<double>(tempFightPoint), {this, &ActivityCopyPage::Fight},
                                      {this, &ActivityCopyPage::Fight});
}

// Only sends the request; the handler set in DoOpen enters the battle once the server answers.
void ActivityCopyPage::Fight() { Ask(msg::CSActivityRaidEnterFight{.chapterId = challangeChapterId}); }

Routine ActivityCopyPage::GiveUp() {
  const auto reply = co_await Ask(msg::CSActivityRaidGiveUp{.raidId = Current()->raidId});
  // A reply without an info, or for a type that is not in the map, changes nothing, so the map
  // gains no new kinds here.
  if (!reply || !reply->info || !allRaidInfos.contains(reply->info->raidType)) co_return;
  const int type = reply->info->raidType;
  allRaidInfos[type] = reply->info;
  // The attempts are shared, so the new number has to reach the other untimed copies too.
  if (!ActivityCopyType::Of(type)->isTimed) SetPool(reply->info->leftTimes);
  // Draws the kind that is open now, which may differ from the one given up if the player changed
  // tabs during the wait.
  ShowType(kind->type);
}

void ActivityCopyPage::ExplainBtn() {
  if (kind) OpenPage("ActiveCopyExplainPage", kind->type);
}
void ActivityCopyPage::OnClickToLiftFightPointBtn() { CommonMethod::OnClickToLiftFightPointBtn(tempFightPoint); }

template ClassInfo& ClassInfo::Of<RewardShow>();
