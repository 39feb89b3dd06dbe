/*
 * Fills one row of the episode list and passes its clicks on to the page. SetData draws everything
 * from the episode's data: state, stars and the fights left today. Two things may then play on:
 * the unlocking of a newly opened episode, and the stars won since the player last looked. After a
 * sweep an event lowers the row's own count, without a new SetData. OnFight makes the checks that
 * belong to the row before it calls `m_callback`.
 */
#include "features/biography/CharacterBiographyEpisodeInfo.h"

#include "battle/results/PopIn.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/RaidSailLogChapterData.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Theme.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/biography/Events.h"
#include "features/pvp/LadderManager.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<CharacterBiographyEpisodeInfo> characterBiographyEpisodeInfoEntry{"CharacterBiographyEpisodeInfo"};

void CharacterBiographyEpisodeInfo::OnEnable() {
  On(CommonEvent::CBEpsiode_ReduceTimes, &CharacterBiographyEpisodeInfo::ReduceRemainTimes);
}

void CharacterBiographyEpisodeInfo::SetData(const Episode& EpisodeInfo, int heroId, int chapterId,
                                            const ChapterPageParam::Stars& starIsPass, bool isGetPicture) {
  // A row can be filled again while effects of its former episode still run, so its routines and
  // delayed calls end first.
  StopAll();
  CancelCalls();
  episodeInfo = EpisodeInfo;
  node.SetName(fmt::to_string(episodeInfo->sailLogEpisodeId));
  episode = std::string(episodeInfo->sailLogEpisodeName);
  icon = episodeInfo->sailLogEpisodeImage;
  // Power equal to the difficulty is enough; only less turns the number red and shows the button.
  const bool isWeak = Role().GetFightPower() < episodeInfo->GetDifficulty();
  fightPointText = episodeInfo->GetDifficulty();
  fightPointText->SetColor(isWeak ? theme::Bad : theme::Ink);
  fightPointBtn.SetActive(isWeak);
  ShowState(heroId, chapterId);
  ShowStars(starIsPass, isGetPicture);
  remainTimes = TableConfig::raidSailLogDailyFightCount - episodeInfo->fightCount;
  ShowRemainTimes();
}

void CharacterBiographyEpisodeInfo::ShowState(int heroId, int chapterId) {
  using enum SailLogEpisodeData::OpenState;
  const bool isOpen = episodeInfo->openState == Open;
  const auto chapter = Role().GetRaidSailLogChapterData(chapterId);
  // The level of intimacy can be named only if the chapter is known; otherwise the general tip
  // stands.
  tips = episodeInfo->openState == WaitsForIntimacy && chapter ? T("CharBioIntimacyTips", chapter->openIntimacyLevel)
                                                               : T("CharacterBioTips");
  thumbnailViewMask.SetActive(!isOpen);
  effectMask.SetActive(false);
  effect.SetActive(episodeInfo->isPass);
  onFightBtn->SetInteractable(isOpen);
  // IsUnlockedFirst has to come last: it marks the episode as played, so asking it for one that is
  // closed or already won would use up the effect.
  if (isOpen && !episodeInfo->isPass && IsUnlockedFirst(heroId)) PlayUnlocking();
}

// Once on a device for each player.
bool CharacterBiographyEpisodeInfo::IsUnlockedFirst(int heroId) const {
  const auto key = fmt::format("{}{}{}", Me().playerId, heroId, episodeInfo->sailLogEpisodeId);
  if (DataSave::Instance().GetValue(key, "NotPlay") != "NotPlay") return false;
  DataSave::Instance().SetValue(key, "Played");
  return true;
}

void CharacterBiographyEpisodeInfo::PlayUnlocking() {
  constexpr int queue = 109;
  if (auto* chapterScroll = node.GetAbove<ScrollView>()) chapterScroll->SetVertical(false);
  onFightBtn->SetInteractable(false);
  effectMask.SetActive(true);
  UIEffectManager::PlayEffectQueue(UIEffectResId::EffectId_RoleBiographyMask, &icon->node, {}, queue);
  // The row cannot be fought and the list cannot scroll for 1.5 s, until OpenFightButton undoes
  // both.
  CallLater(1.5f, {this, &CharacterBiographyEpisodeInfo::OpenFightButton});
}

void CharacterBiographyEpisodeInfo::OpenFightButton() {
  if (auto* chapterScroll = node.GetAbove<ScrollView>()) chapterScroll->SetVertical(true);
  onFightBtn->SetInteractable(true);
  effectMask.SetActive(false);
}

void CharacterBiographyEpisodeInfo::ShowStars(const ChapterPageParam::Stars& starIsPass, bool isGetPicture) {
  const auto& finished = episodeInfo->GetFinishedList();
  const auto isReached = [](int star) { return star == 1; };
  for (int i = 0; i < stars.Count(); ++i) {
    // Null when the list has fewer entries than there are stars; such a star stays dark.
    const int* star = At(finished, i);
    stars[i].SetData(episodeInfo->GetFullDescString(i));
    // Without `isGetPicture` the stars start dark, and PlayEffectStar deals with the reached ones
    // afterwards.
    stars[i].SetLit(isGetPicture && star && isReached(*star));
  }
  // An empty list would pass `all_of`, so an episode without results is ruled out first.
  const bool fullOfStars = !finished.empty() && std::ranges::all_of(finished, isReached);
  starRoot.SetActive(!fullOfStars);
  fullStarEffect.SetActive(fullOfStars);
  onFightBtn.SetActive(!fullOfStars);
  quickBattle.SetActive(fullOfStars);
  if (isGetPicture) return;
  // The routine keeps a pointer to the map, not a copy, so the map must live as long as the
  // effects; the page passes its own member.
  if (!fullOfStars) return void(Run(PlayEffectStar(&starIsPass)));
  const auto seen = starIsPass.find(episodeInfo->sailLogEpisodeId);
  // The full mark is stamped in only if a remembered star was still 0: {1, 1, 0} gives the stamp,
  // {1, 1, 1} does not.
  if (seen != starIsPass.end() && std::ranges::count(seen->second, 0)) StampIn(*fullStarEffect);
}

Routine CharacterBiographyEpisodeInfo::PlayEffectStar(const ChapterPageParam::Stars* starIsPass) {
  const auto finished = episodeInfo->GetFinishedList();
  // Reached stars start 0.1 s apart; those not reached are skipped without a pause.
  for (int i = 0; i < std::min<int>(stars.Count(), std::ssize(finished)); ++i) {
    if (finished[i] != 1) continue;
    stars[i].PlayEffectStar(episodeInfo->sailLogEpisodeId, *starIsPass, i);
    co_await Seconds(0.1f);
  }
}

void CharacterBiographyEpisodeInfo::OnClickToLiftFightPointBtn() {
  CommonMethod::OnClickToLiftFightPointBtn(episodeInfo->GetDifficulty());
}

void CharacterBiographyEpisodeInfo::ShowRemainTimes() {
  remainText = fmt::format("{}/{}", std::max(remainTimes, 0), TableConfig::raidSailLogDailyFightCount);
}

void CharacterBiographyEpisodeInfo::ReduceRemainTimes(int episodeId) {
  // Each row hears the event, and only the one with this episode counts down.
  if (!episodeInfo || episodeInfo->sailLogEpisodeId != episodeId) return;
  remainTimes = std::max(remainTimes - 1, 0);
  ShowRemainTimes();
}

Routine CharacterBiographyEpisodeInfo::OnFight(bool isQuickBattle) {
  const auto refuse = [](const char* tip) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(tip); };
  // The tries left for this episode are checked here, those shared by all biographies later in the
  // page's OnFight. Waiting for a match in either of the two other modes also refuses the fight.
  if (remainTimes < 1) co_return refuse("ContChallengeBioChapter");
  if (LadderManager::Instance().IsExistenceMatchState()) co_return refuse("NotCanFight");
  if (AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH)
    co_return refuse("AutoChessMatchingCantFightHint");
  // Only a real fight waits; a sweep goes to the page at once.
  if (!isQuickBattle) co_await Seconds(0.5f);
  m_callback(episodeInfo->sailLogEpisodeId, isQuickBattle);
}
