/*
 * Runs the main page of the ultimate challenge, where the player picks a chapter, a difficulty and
 * further entries, and goes on to the formation, ranking or shop. Opening it asks the server for
 * the current chapter; the page is filled when OnChapterSelected comes back from the shared data.
 * Presses on entries return by way of OnEntryChanged, which redraws the parts that depend on the
 * changed type.
 */
#include "features/copies/ultimate/UltimateChallengeMainPage.h"

#include "common/PageShortcuts.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "features/formations/frame/FormationOperatePageBase.h"
#include "features/shops/NpcShopPageParam.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/scrolling/DailyActivityEntrance.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/tweens/UGUITweens.h"

using enum UltimateChapter::EntryType;

static PageClass<UltimateChallengeMainPage> ultimateChallengeMainPageEntry{"Challenge/UltimateChallenge"};
static const DailyActivityEntrance ultimateChallengeEntrance{msg::DailyActivityModuleType::ULTIMATE_CHALLENGE,
                                                             UltimateChallengeData::OpenUltimateChallengePage};

static auto& Mode() { return Data<UltimateChallengeData>(); }

void UltimateChallengeMainPage::DoOpen() {
  QXPage::DoOpen();
  // On the first fill after opening there is no earlier chapter to slide out.
  firstIn = true;
  // Both callbacks are in place before SelectChapter sends its request below, and DoClose removes
  // the same two.
  Mode().OnChapterSelected.Add({this, &UltimateChallengeMainPage::OnChapterSelected});
  Mode().OnEntryChanged.Add({this, &UltimateChallengeMainPage::OnEntryChanged});
  ShopObj.SetActive(TableConfig::UltimateChallengeOpenShop == 1);
  Tab->Init();
  // This sends the request and returns; the texts and entries follow in OnChapterSelected.
  Tab->SelectChapter(Mode().CurSelectedChapterId());
}

void UltimateChallengeMainPage::DoClose(bool immediately) {
  Mode().OnChapterSelected.Remove({this, &UltimateChallengeMainPage::OnChapterSelected});
  Mode().OnEntryChanged.Remove({this, &UltimateChallengeMainPage::OnEntryChanged});
  QXPage::DoClose(immediately);
}

void UltimateChallengeMainPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  // Rewards may have been taken on the page that lay on top, so the red point is worked out again.
  RefreshRewardRedPoint();
}

void UltimateChallengeMainPage::OnChapterSelected() {
  // Has to run before anything below is refilled, as it copies the entries still on show.
  if (!std::exchange(firstIn, false)) LetOldEntriesGo();
  const auto chapter = Mode().CurSelectedChapter();
  const auto* row = chapter ? TableUltimateChallengeBlo::GetChapterInfo(chapter->ChapterId) : nullptr;
  // A row exists only if there is a chapter, so this one check covers both for the lines that
  // follow.
  if (!row) return;
  TitleTxt = fmt::format("{} {}", row->chapterNumTitle, row->chapterTitle);
  DescTxt = std::string(row->chapterDesc);
  ShowPicture(*ChapIconTex, TextureType::BG_PICTURE, row->chapterIcon);
  DiffGroup->SetEntryData(*chapter, Difficult);
  ShowEntries(*chapter);
  RefreshDiffEntrySelectTxt(*chapter);
  SkillPanel->Init();
  HighestScoreTxt = chapter->chapterScore;
  EnterLimitTxt = T("UltimateChallengeEnterTime", chapter->LastEnterNum, chapter->TotalEnterNum);
  EnterBtnObj.SetActive(Mode().isActivatyOpen);
  RefreshRewardRedPoint();
}

// What was shown slides out while its place is filled anew.
void UltimateChallengeMainPage::LetOldEntriesGo() {
  constexpr float seconds = 0.35f;
  // When chapters are switched faster than the 0.35 seconds, the copy from the switch before is
  // removed first, so that two don't slide over each other.
  if (leaving) Destroy(leaving);
  // A copy is moved instead of the panel itself, because the panel is filled with the new chapter
  // right away.
  Node& old = Copy(*CopyPanel, CopyPanel->Parent());
  leaving = old;
  UGUITweenAlpha::Begin(old, seconds, 0);
  UGUITweenPosition::Begin(old, seconds, Vec3{160, 0, 0});
  // The same time as both tweens, so the copy goes when it has faded out.
  DestroyAfter(&old, seconds);
}

void UltimateChallengeMainPage::ShowEntries(const UltimateChapter& chapter) {
  MEGroup->SetEntryData(chapter, MutuallyExclusive);
  NonMEGroup->SetEntryData(chapter, NonMutuallyExclusive);
  RefreshNMEEntrySelectTxt(chapter);
}

void UltimateChallengeMainPage::RefreshDiffEntrySelectTxt(const UltimateChapter& chapter) {
  // Levels count from 1: level 1 reads the first row of the chapter. Without a matching row the
  // old texts stay.
  const auto* row = At(TableUltimateChallengeBlo::GetChapterInfos(chapter.ChapterId), chapter.GetDiffEntryLevel() - 1);
  if (!row) return;
  BaseScoreTxt = row->baseIntegral;
  RecomndFightTxt = row->recommendFight;
}

void UltimateChallengeMainPage::RefreshNMEEntrySelectTxt(const UltimateChapter& chapter) {
  const auto* entries = chapter.GetEntryList(NonMutuallyExclusive);
  const auto chosen = entries ? std::ranges::count(*entries, true, &UltimateChapter::Entry::Selected) : 0;
  // Two chosen of five reads "(2/5)"; a missing list reads "(0/0)".
  EntrySelectTxt = fmt::format("({}/{})", chosen, entries ? entries->size() : 0);
}

// A change of the entries of one group is handled by refreshing that group, plus the count for
// NonMutuallyExclusive. What gets past both checks is treated as a change of difficulty, which
// touches the skills, the base score and both other groups.
void UltimateChallengeMainPage::OnEntryChanged(EntryType entryType) {
  const auto chapter = Mode().CurSelectedChapter();
  if (!chapter) return;
  if (entryType == MutuallyExclusive) return MEGroup->RefreshEntry(*chapter);
  if (entryType == NonMutuallyExclusive) {
    NonMEGroup->RefreshEntry(*chapter);
    return RefreshNMEEntrySelectTxt(*chapter);
  }
  DiffGroup->RefreshEntry(*chapter);
  SkillPanel->SetDiffLevel(chapter->GetDiffEntryLevel());
  RefreshDiffEntrySelectTxt(*chapter);
  // Fills both groups anew, because RefreshEntry would update just the selection and leave the
  // descriptions, values and level limits of the old entries.
  ShowEntries(*chapter);
}

void UltimateChallengeMainPage::RefreshRewardRedPoint() {
  // The same code as ready in the ScoreRewards of the reward page; the two have to change
  // together.
  constexpr int canBeTaken = 2;
  RewardRedTipObj.SetActive(Find(Mode().RewardStates(), &msg::UltimateRewardState::state, canBeTaken) != nullptr);
}

void UltimateChallengeMainPage::OnClickFormation() {
  const auto chapter = Mode().CurSelectedChapter();
  if (!chapter) return;
  // Loaded before FormationData is read for the page's parameters below.
  chapter->LoadFormation();
  OpenPage("FormationUltimateChallengeOperatePage",
           FormationOperatePageParams{.formationData = chapter->FormationData()});
}

void UltimateChallengeMainPage::OnRankPageBtn() {
  const auto chapter = Mode().CurSelectedChapter();
  if (!chapter) return;
  // Without any score there is no ranking to look at yet, so a message takes the place of the
  // page.
  if (chapter->totalScore < 1) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("UltimateChallengeClickRank_DontHaveRank");
  }
  OpenPage("Challenge/UltimateChallengeRankPage");
}

void UltimateChallengeMainPage::OnShopBtn() {
  constexpr int ultimateShop = 40;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {ultimateShop}, .pageNames = {T("UltimateChallengeShop")}});
}

void UltimateChallengeMainPage::OnTipBtn() { CommonMethod::OpenExplainPage(ExplainType::UltimateChallenge); }
