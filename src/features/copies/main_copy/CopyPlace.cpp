/*
 * Decides which chapter, difficulty and section the main copy opens at. Choose starts from the
 * place asked for or from the remembered one, which GetTargetIndex0 moves on after a victory, and
 * falls back to the nearest open section if that place is closed. Sections count from 0 here but
 * from 1 in the chapter data, hence the subtractions.
 */
#include "features/copies/main_copy/CopyPlace.h"

#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/progress/ChapterData.h"
#include "tables/TableConfig.h"

static int LatestSection(const ChapterData& chapter, CopyPlace::Difficulty diff) {
  const auto section = chapter.GetSweepNearstOpenSectionData(diff);
  // The section with index 3 gives 2; with none open the first is taken.
  return section ? section->index - 1 : 0;
}

bool CopyPlace::IsOpen() const {
  const auto data = Role().GetChapter(chapter);
  const auto shown = data ? data->GetSweepSectionData(diff, section) : nullptr;
  return shown && shown->IsOpen();
}

CopyPlace CopyPlace::GetNearst(Difficulty diff) {
  const auto section = Role().GetNearstSection(diff);
  // Without such a section the default place is returned.
  if (!section || !section->GetOwnChapter()) return {};
  return {.chapter = section->GetOwnChapter()->chapterId, .diff = diff, .section = section->index - 1};
}

// After the victory in `place`: what is left of its chapter comes before the next one.
static CopyPlace Following(CopyPlace place, const ChapterData& chapter) {
  int unpassed = 0;
  const bool isDone = !chapter.TryGetDiffSectionNotPass(place.diff, unpassed);
  const auto next = Role().GetChapter(place.chapter + 1);
  const bool hasNext = next && place.chapter + 1 <= TableConfig::SweepOpenChapterCunt;
  // A next chapter with this mark comes first, even if sections here are still unpassed.
  if (hasNext && next->isFirstPassChapter) {
    return {.chapter = next->chapterId,
            .diff = place.diff,
            .section = LatestSection(*next, place.diff),
            .isFirstOpen = true};
  }
  if (!isDone) {
    // If chapter 4 has unpassed sections, its latest open one is chosen; if it is done and chapter
    // 5 is available, chapter 5 opens at section 0; with no next chapter the place stays.
    place.section = LatestSection(chapter, place.diff);
  } else if (hasNext) {
    place.chapter = next->chapterId;
    place.section = 0;
  }
  return place;
}

CopyPlace CopyPlace::GetTargetIndex0() {
  const auto& memory = Root().choices;
  CopyPlace place{
      .chapter = memory.chapterShowIndex, .diff = Difficulty(memory.curDifficulty), .section = memory.sectionIndex};
  // Reading the id also resets it to -1, so a chapter's opening is announced once.
  const int opened = std::exchange(Role().needPlayEffectChapterId, -1);
  if (opened >= 1) return {.chapter = opened, .diff = place.diff, .isFirstOpen = true};
  const auto chapter = Role().GetChapter(place.chapter);
  const auto section = chapter ? chapter->GetSweepSectionData(place.diff, place.section) : nullptr;
  return section && section->isPassSection ? Following(place, *chapter) : place;
}

CopyPlace CopyPlace::Choose(const CopyPageParam& param) {
  const CopyPlace asked{.chapter = param.chapterShowIndex, .diff = param.diff, .section = param.sectionIndex};
  CopyPlace place = param.isParamOpenPanel ? asked : GetTargetIndex0();
  // Kept aside, because GetNearst builds a new place without this mark.
  const bool isFirstOpen = place.isFirstOpen;
  if (!place.IsOpen()) place = GetNearst(place.diff);  // an easy one, while no hard one is open
  // The flag is cleared as it is read, so the nearest section overrides even an open place just
  // once.
  if (std::exchange(Root().choices.isFirstOpenSweep, false)) place = GetNearst(place.diff);
  place.isFirstOpen = isFirstOpen;
  return place;
}
