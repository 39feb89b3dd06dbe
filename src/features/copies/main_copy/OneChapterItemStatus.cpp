/*
 * Describes a chapter for the wheel, turning chapter 1 into place 0; an unknown chapter gets 0
 * sections, and the movement flags stay false.
 */
#include "features/copies/main_copy/OneChapterItemStatus.h"

#include "data/player/PlayerRoleData.h"
#include "data/progress/ChapterData.h"

OneChapterItemStatus OneChapterItemStatus::Of(int chapterId, Difficulty diff, int section) {
  const auto chapter = Role().GetChapter(chapterId);
  return {.initPageNumbe = chapterId - 1,
          .hardMode = diff,
          .section = section,
          .sectionBtnCount = chapter ? chapter->GetChapterSectionCount(diff) : 0};
}
