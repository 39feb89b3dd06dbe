/*
 * Shows the base score, skills and chosen entries of the selected chapter at its current
 * difficulty. It reads them once on opening and offers nothing to change.
 */
#include "features/copies/ultimate/UltimateChallengeCopyPage.h"

#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"

using enum UltimateChapter::EntryType;

static PageClass<UltimateChallengeCopyPage> ultimateChallengeCopyPageEntry{"Challenge/UltimateChallengeCopyPage",
                                                                           PopUp};

void UltimateChallengeCopyPage::DoOpen() {
  QXPage::DoOpen();
  const auto chapter = Data<UltimateChallengeData>().CurSelectedChapter();
  // Difficulties count from 1 and the rows from 0, so level 3 reads element 2.
  const auto* row =
      chapter ? At(TableUltimateChallengeBlo::GetChapterInfos(chapter->ChapterId), chapter->GetDiffEntryLevel() - 1)
              : nullptr;
  // Without a chapter or a row for its difficulty, nothing is filled.
  if (!row) return;
  baseScoreTxt = row->baseIntegral;
  SkillPanel->SetDiffLevel(chapter->GetDiffEntryLevel());
  MEGroup->SetCopyEntryData(*chapter, MutuallyExclusive);
  NonMEGroup->SetCopyEntryData(*chapter, NonMutuallyExclusive);
}

void UltimateChallengeCopyPage::Sample() {
  auto& mode = Data<UltimateChallengeData>();
  const auto chapter = First(mode.Chapters());
  if (!chapter) return;
  // The entries are set up before any is chosen below, where 0 and 2 are positions in the list,
  // not ids.
  chapter->Init();
  mode.SetSelectedChapter(chapter->ChapterId);
  for (const int entry : {0, 2}) chapter->SetEntry(NonMutuallyExclusive, entry, true);
}
