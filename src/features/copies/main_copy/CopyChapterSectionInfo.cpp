/*
 * Shows one section of a chapter with its stars, drops and fights left, and starts a fight or a
 * sweep of it. Refresh sets curSection, which the other methods read. Both buttons first pass the
 * checks for a busy page and for the player's other activities; then a fight is asked for directly
 * or through the team check, while a sweep goes through a confirmation and a ticket check before
 * its request.
 */
#include "features/copies/main_copy/CopyChapterSectionInfo.h"

#include "common/SceneChecks.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/progress/ChapterData.h"
#include "features/bag/ExtraAttempts.h"
#include "features/team/TeamTools.h"
#include "network/Talk.h"
#include "protocol/raid.h"
#include "queries/TableTeamTargetBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

static Class<CopyChapterSectionStarItem> copyChapterSectionStarItemEntry{"CopyChapterSectionStarItem"};
static Class<CopyChapterSectionInfo> copyChapterSectionInfoEntry{"CopyChapterSectionInfo"};

void CopyChapterSectionStarItem::Init(bool isComplete, const std::string& condition) {
  starOn.SetActive(isComplete);
  starOff.SetActive(!isComplete);
  descLabel = condition;
}

void CopyChapterSectionInfo::Refresh(std::shared_ptr<ChapterSweepSectionData> ucs) {
  curSection = std::move(ucs);
  const bool isOpen = curSection && curSection->IsOpen();
  // isOpen is false without a section, so the tests after it don't touch a null one. A player in a
  // team gets no sweep button.
  sweepBtn.SetActive(isOpen && curSection->IsCanSweep() && !TeamTools::PlayerIsInTeam());
  fightBtn.SetActive(isOpen);
  episeDes.SetActive(!isOpen);
  if (!curSection) return;

  const auto& stars = curSection->starConditions;
  for (int i = 0; i < starItems.Count(); ++i)
    starItems[i].Init(stars.IsComplete(i), stars.GetChapterSectionStarGetCondition(i));
  RefreshTimes();
  ShowDrops();

  const ChapterData* chapter = curSection->GetOwnChapter();
  const bool isNear = chapter && Role().FinishChapterId >= chapter->chapterId;
  // The section's own text appears once FinishChapterId has reached this chapter; before that, a
  // general hint stands there.
  episeDes = isNear ? std::string(curSection->episedDes) : T("ChapterOpenTips");
}

void CopyChapterSectionInfo::ShowDrops() {
  int festivalStart = 0;
  const auto& drops = curSection->GetChapterSweepSectionShowRewardItems(festivalStart);
  items.Show(drops, [&](CommonIcon& icon, const auto& drop, int index) {
    // festivalStart splits the list: at 3, drops 0 to 2 carry no count and those from 3 on are
    // marked as limited.
    icon.SetData(drop->id, drop->type, index < festivalStart ? CommonIcon::NoCount : CommonIcon::LimitedDrop, {});
  });
}

void CopyChapterSectionInfo::RefreshTimes() {
  const ChapterData* chapter = curSection ? curSection->GetOwnChapter() : nullptr;
  // Without a chapter the label keeps its old text.
  if (chapter) leftTimeLabel = fmt::format("{}/{}", chapter->curTimes, chapter->maxFightTimes);
}

int CopyChapterSectionInfo::TimesLeft() const {
  const ChapterData* chapter = curSection ? curSection->GetOwnChapter() : nullptr;
  // No section or no chapter counts as no fights left, so the callers refuse.
  return chapter ? chapter->curTimes : 0;
}

void CopyChapterSectionInfo::OnFightBtnClick() {
  using namespace CommonMethod;
  if (isBusy()) return;
  if (IsSeekingRival() || IsSeekingChessPlayers() || IsInFieldAndCanFight_or_IsInTeamFollowing()) return;
  // Takes a copy of the id, because the team check receives this function and curSection may
  // change before it is called.
  const auto fight = [id = curSection->sweepEpisodeId] { Ask(msg::CSRaidEnterFight{.sweepEpisode = id}); };
  // Only a player who doesn't lead a team has the fights left checked here; a leader goes on to
  // the team check with the target and the place's title.
  if (!TeamTools::PlayerIsTeamLeader()) return TimesLeft() < 1 ? Tip(T("sweepCopyChangleTimes")) : fight();

  constexpr int target = msg::TeamTargetType::TEAM_TARGET_SWEEP;
  const ChapterData* chapter = curSection->GetOwnChapter();
  const std::string place = std::string(TableTeamTargetBlo::GetTargetTitleByTargetType(target)) +
                            T("Num_Chapter", chapter ? chapter->chapterId : 0) +
                            T("copySectionWorld", curSection->index);
  TeamTools::CheckTargetTypeBeforeEnterFight(target, place, fight);
}

void CopyChapterSectionInfo::OnSweepBtnClick() {
  if (isBusy()) return;
  if (CommonMethod::IsInTeamFollowing() || CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) return;
  if (TimesLeft() < 1) {
    // CheckCopyAddCount is handed addTimes, and true from it ends the press here; otherwise a tip
    // says that no fights are left.
    if (CommonMethod::CheckCopyAddCount(msg::TimesType::SWEEP_RAID_TIMES, addTimes)) return;
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("sweepCopyChangleTimes");
  }
  Run(Sweep());
}

// What it brings shows the crew's new power only when the page of its result has closed.
static Routine SweepWithoutPowerEffect(int sweepEpisodeId) {
  auto& effects = FightPowerEffectManager::Instance();
  // Turned off before the request, so that no effect can play ahead of the result. After a success
  // it stays off until RapidBattleResultPage closes; after a failure it is turned on again here.
  effects.SetEnablePlay(false);
  if (!co_await Ask(msg::CSSweepRaidFastFight{.sweepEpisode = sweepEpisodeId})) effects.SetEnablePlay(true);
}

Routine CopyChapterSectionInfo::Sweep() {
  // A reference to the stored choice, so that ConfirmOnce works on the setting itself and not on a
  // copy.
  auto& isSilenced = Root().choices.isMarkedSweptTips;
  if (!co_await ConfirmOnce(isSilenced, T("SweptTipsTitle"), T("SweptTipsContent"), "SweptTipsMark")) co_return;
  const auto ticket = First(CommonMethod::ParseItemBase(TableConfig::SweepRaidQuickFightCost));
  // Only the first entry of the configured cost counts, and one of it is enough. A cost that
  // yields no entry is treated like an empty bag.
  if (!ticket || Root().GetItemCountById(ticket->id, ticket->type) < 1) {
    co_return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("SweepPaperNotEnough");
  }
  // Run by PageManager and not by this component, so the wait isn't tied to it: after a failure
  // the effect must come back even if this page has gone.
  PageManager::Instance().Run(SweepWithoutPowerEffect(curSection->sweepEpisodeId));
}

template ClassInfo& ClassInfo::Of<CopyChapterSectionStarItem>();
template ClassInfo& ClassInfo::Of<CopyChapterSectionInfo>();
