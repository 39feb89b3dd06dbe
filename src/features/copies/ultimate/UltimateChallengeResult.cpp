/*
 * Fills the result screen from the server's fight result. ShowResult either skips the screen or
 * starts the effect and hands the message to SetData, which writes the scores and rewards. SetData
 * then takes the chapter selected at that moment and lets ShowEntries and ShowCrew do the rest.
 * Labels, difficulty and heroes therefore come from the chapter, while points and rewards come
 * from the message, so the selection must still be the chapter that was fought.
 */
#include "features/copies/ultimate/UltimateChallengeResult.h"

#include "common/Sounds.h"
#include "data/formations/FormationData.h"
#include "data/heroes/HeroData.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/texts/LabelNumRoll.h"

using enum UltimateChapter::EntryType;

static Class<UCResultConditionItem> uCResultConditionItemEntry{"UCResultConditionItem"};
static Class<UltimateChallengeResult> ultimateChallengeResultEntry{"UltimateChallengeResult"};

void UCResultConditionItem::SetTxt(std::string_view condition, double score) {
  conditionTxt = std::string(condition);
  scoreTxt = fmt::format("{}", score);
}

void UltimateChallengeResult::ShowResult(bool isWin) {
  // The base class holds this, and it is set before the early return so that it is known even when
  // the screen is skipped.
  win = isWin;
  const auto result = ResultAs<msg::SCUltimateFightResult>();
  if (!result || result->isWin == 1) return NextClick();  // a fight that has no score
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Explore_Settle_Effect, settleEffect);
  SetData(*result);
}

void UltimateChallengeResult::SetData(const msg::SCUltimateFightResult& data) {
  topScoreTxt = int{data.highIntegral};
  newImg.SetActive(data.isNew);
  if (data.isNew) CommonMethod::PlayUIAudio("ui_newRecord");
  CommonMethod::PlayUIAudio("ui_scoreChange");
  constexpr float timeRoll = 0.5f;
  // The last argument is the share of the score for one frame: with a frame of 0.02 s and a score
  // of 1000 it is 0.02 * 1000 / 0.5 = 40, and 25 such frames make half a second. It is worked out
  // once, from the current frame.
  LabelNumRoll::Of(*currentScoreTxt).SetRoll1(0, data.integral, TheClock().delta * data.integral / timeRoll);
  getedEntryScoreTxt = int{data.entrySumScore};
  rewardItemGOFirst.Show(data.firstWinItemBases, [](CommonIcon& icon, const auto& item) { icon.SetMain(*item); });
  rewardItemGONormal.Show(data.itemBases, [](CommonIcon& icon, const auto& item) { icon.SetMain(*item); });
  const auto chapter = Data<UltimateChallengeData>().CurSelectedChapter();
  // Without a chapter the scores and rewards above still stand; just the entries and the crew are
  // left out.
  if (!chapter) return;
  ShowEntries(*chapter, data);
  ShowCrew(*chapter);
}

void UltimateChallengeResult::ShowEntries(const UltimateChapter& chapter, const msg::SCUltimateFightResult& data) {
  // A list that was not built counts as an empty one, so the code below needs no null checks.
  const auto entriesOf = [&](UltimateChapter::EntryType type) {
    const auto* entries = chapter.GetEntryList(type);
    return entries ? *entries : UltimateChapter::Entries();
  };
  // The views point at text that the entries do not own, so they outlive the copied lists they are
  // taken from.
  std::vector<std::pair<std::string_view, double>> scores;
  for (const auto& reached : data.reachEntry) {
    // The message has just an id and a score; the label comes from the chapter's fixed entries. An
    // id that is not among them adds no row.
    for (const auto& entry : All(entriesOf(MutuallyExclusive), &UltimateChapter::Entry::EntryId, int{reached->entryId}))
      scores.emplace_back(entry.resultDesc, reached->score);
  }
  const auto chosen = All(entriesOf(NonMutuallyExclusive), &UltimateChapter::Entry::Selected);
  // Optional entries have no resultDesc, so they show Desc, and their number is the entry's own
  // Value, not one from the message.
  for (const auto& entry : chosen) scores.emplace_back(entry.Desc, entry.Value);
  conditionItemGO.Show(scores,
                       [](UCResultConditionItem& row, const auto& score) { row.SetTxt(score.first, score.second); });
  emptyTips.SetActive(chosen.empty() && data.reachEntry.empty());

  // At most one difficulty is selected, so the first match is enough.
  const auto difficulty = All(entriesOf(Difficult), &UltimateChapter::Entry::Selected);
  baseScoreTxt = difficulty.empty() ? 0 : difficulty[0].baseIntegral;
  DownTxt = difficulty.empty() ? "" : std::string(difficulty[0].Desc);
}

void UltimateChallengeResult::ShowCrew(const UltimateChapter& chapter) {
  if (const auto* row = TableUltimateChallengeBlo::GetChapterInfo(chapter.ChapterId)) {
    UpTxt = std::string(row->chapterTitle);
    ShowPicture(*kit, TextureType::BG_PICTURE, row->chapterIcon);
  }
  // The formation is null until the chapter's Init has run; then no heroes are shown.
  const auto heroes = chapter.FormationData() ? chapter.FormationData()->GetAllBattleHeros() : Heroes();
  heroFormationGO.Show(heroes, [](CommonIcon& icon, const auto& hero) {
    icon.InitItem(hero->heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, false);
  });
}

// The one instantiation that the extern template in the header refers to; without it the program
// would not link.
template ClassInfo& ClassInfo::Of<UCResultConditionItem>();
