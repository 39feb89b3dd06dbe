/*
 * Holds the state of the ultimate challenge and does all its talking with the server. Chapters are
 * built from the table at first use; replies then fill in scores, ranking and reward states. Pages
 * do not get the replies themselves: they listen to OnChapterSelected, OnSCRewardInfo or the rank
 * event and read the state from here. Values are therefore stored before the matching callback is
 * raised.
 */
#include "features/copies/ultimate/UltimateChallengeData.h"

#include "battle/FightType.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/formations/FormationWire.h"
#include "features/copies/Events.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "startup/GameMain.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<UltimateChallengeData> ultimateChallengeDataEntry;

static constexpr int hostNpcId = 8881;

static std::vector<int> SelectedIds(const UltimateChapter::Entries& entries) {
  return Each(All(entries, &UltimateChapter::Entry::Selected), &UltimateChapter::Entry::EntryId);
}

// Besides answering, this tells the player why the feature is closed, so callers need no message
// of their own.
static bool IsOpenElseTell() {
  constexpr auto feature = "UltimateChallenge";
  const bool isOpen = SwitchManager::Instance().GetSwitchStates(feature);
  if (!isOpen) Tip(CommonMethod::SwitchTipsCreate(feature));
  return isOpen;
}

void UltimateChallengeData::Listen() {
  On(&UltimateChallengeData::SCUltimateActivityInfo);
  On(&UltimateChallengeData::SCUltimateRankInfo);
  // The server's answer to CSUltimateChallenge is what starts the battle, not the sending.
  On([](const msg::SCUltimateChallenge&) { GameMain::ToBattle(FightType::UltimateChallenge); });
  On(&UltimateChallengeData::SCUltimateReceiveReward);
}

// The table has a row for each difficulty, those of a chapter side by side.
void UltimateChallengeData::InitData() {
  // Later calls end here, so Chapters can call this each time.
  if (_Chapters) return;
  auto& chapters = _Chapters.emplace();
  int last = 0;
  for (const auto* row : TableUltimateChallengeBlo::GetAllShowedChapters()) {
    // Compares each row with the one before it: rows of chapters 1, 1, 2, 2 give two chapters.
    // Rows of one chapter that stood apart would give it twice, and a first chapter numbered 0
    // would be skipped, as last starts at 0.
    if (std::exchange(last, row->chapter) != row->chapter)
      chapters.push_back(std::make_shared<ChapterData>(row->chapter));
  }
  // Sets the id alone. CurSelectedChapter stays null until SetSelectedChapter has run.
  if (!chapters.empty()) _CurSelectedChapterId = chapters.front()->ChapterId;
}

void UltimateChallengeData::UnInitData() {
  // Ends the list that Chapters returns by reference, so don't keep that reference beyond this
  // call.
  _Chapters.reset();
  _CurSelectedChapter = nullptr;
}

const std::vector<UltimateChallengeData::Chapter>& UltimateChallengeData::Chapters() {
  InitData();
  return *_Chapters;
}

UltimateChallengeData::Chapter UltimateChallengeData::GetChapter(int chapterId) {
  return Find(Chapters(), &ChapterData::ChapterId, chapterId);
}

void UltimateChallengeData::SetSelectedChapter(int chapterId) {
  // The choices of the chapter being left are saved before the pointer moves on. This also runs
  // when the same chapter is selected again.
  if (_CurSelectedChapter) _CurSelectedChapter->SaveEntry();
  _CurSelectedChapter = GetChapter(chapterId);
  _CurSelectedChapterId = chapterId;
  // An id that no chapter has leaves nothing selected, and the listeners are not told.
  if (!_CurSelectedChapter) return;
  _CurSelectedChapter->LoadEntry();
  // Comes last, since listeners read the selected chapter and its loaded entries.
  OnChapterSelected(chapterId);
}

Reply<msg::SCUltimateActivityInfo> UltimateChallengeData::CSUltimateActivityInfo(int chapterId) {
  return Ask(msg::CSUltimateActivityInfo{.chapter = chapterId});
}
void UltimateChallengeData::CSUltimateRankInfo() { Ask(msg::CSUltimateRankInfo{}); }
void UltimateChallengeData::CSUltimateReceiveReward() { Ask(msg::CSUltimateReceiveReward{}); }

// Answers false, with nothing sent, when the chapter, one of its entry lists or the formation is
// missing. A formation without heroes also ends here, but with a message to the player.
bool UltimateChallengeData::CSUltimateChallenge() const {
  const auto& chapter = _CurSelectedChapter;
  if (!chapter) return false;
  const auto* fixed = chapter->GetEntryList(EntryType::MutuallyExclusive);
  const auto* added = chapter->GetEntryList(EntryType::NonMutuallyExclusive);
  const auto& formation = chapter->FormationData();
  if (!fixed || !added || !formation) return false;
  if (formation->GetBattleHeroCount() == 0) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("UltimateChallengeBattleHeroEmpty");
    return false;
  }
  const WireOptions whole{.assists = WireOptions::All, .withFashions = true, .withAutoSkill = true};
  return Ask(msg::CSUltimateChallenge{.chapter = chapter->ChapterId,
                                      .difficulty = chapter->GetDiffEntryLevel(),
                                      .fixedEntry = SelectedIds(*fixed),
                                      .challengeEntrys = SelectedIds(*added),
                                      .formation = ToWire(*formation, whole)})
      .IsSent();
}

void UltimateChallengeData::SCUltimateActivityInfo(const msg::SCUltimateActivityInfo& reply) {
  const auto chapter = GetChapter(reply.chapter);
  // A reply about an unknown chapter is dropped whole, including its rank and reward states.
  if (!chapter) return;
  chapter->Init();
  chapter->LastEnterNum = reply.lastEnterNum;
  chapter->TotalEnterNum = reply.totalEnterNum;
  chapter->chapterScore = reply.chapterScore;
  chapter->totalScore = reply.totalScore;
  chapter->settleTime = reply.settleTime;
  MyRank = reply.myRank;
  RankId = reply.rankId;
  isActivatyOpen = reply.isOpen == 1;
  _rewardStates = reply.rewardStates;
  // Listeners already see the new reward states here, but the selected chapter is still the
  // earlier one.
  OnSCRewardInfo();
  // Has to follow the assignments above: the main page redraws from this call and reads the
  // scores, the entry counts and isActivatyOpen.
  SetSelectedChapter(reply.chapter);
}

void UltimateChallengeData::SCUltimateRankInfo(const msg::SCUltimateRankInfo& reply) {
  MyRank = reply.myRank;
  RankId = reply.rankId;
  players = reply.players;
  myInfo = reply.mine;
  // Raised after the fields are stored, because the ranking page reads them from here and gets
  // nothing with the event.
  EventManager::TriggerEvent(CommonEvent::On_UCRankUpdate);
}

void UltimateChallengeData::SCUltimateReceiveReward(const msg::SCUltimateReceiveReward& reply) {
  // The reply's list replaces the old one instead of being merged into it, and it is in place
  // before the listeners run.
  _rewardStates = reply.rewardStates;
  ShowReceived(reply.itemBases);
  OnSCRewardInfo();
}

void UltimateChallengeData::OpenUltimateChallengePage() {
  if (IsOpenElseTell()) OpenPage("Challenge/UltimateChallenge");
}

void UltimateChallengeData::OpenActivityUltimateChallenge() {
  if (IsOpenElseTell()) CommonMethod::AutoGoToNpcAndClick(hostNpcId);
}
