/*
 * Answers questions about chapter groups by filtering its list through the chapter table on each
 * call, so no result is kept between calls.
 */
#include "features/war_chess/chapters/WCChapterGroupData.h"

#include "queries/TableWarChessBlo.h"

static int GroupOf(const msg::WarChessInfo& chapter) {
  return FieldOr(TableWarChessBlo::GetWarChessChapter(chapter.chapterId), &TableWarChessChapter::groupId, 0);
}

static bool IsMain(const msg::WarChessInfo& chapter) {
  const auto* row = TableWarChessBlo::GetWarChessChapter(chapter.chapterId);
  return row && !row->isTrainChapter;
}

msg::Ref<msg::WarChessInfo> WCChapterGroupData::GetChapter(int chapterId) const {
  return Find(chapters, &msg::WarChessInfo::chapterId, chapterId);
}

WCChapterGroupData::Chapters WCChapterGroupData::GetChapterGroup(int groupId) const {
  return All(chapters, [=](const auto& chapter) { return GroupOf(chapter) == groupId; });
}

msg::Ref<msg::WarChessInfo> WCChapterGroupData::GetCurChapter() const {
  msg::Ref<msg::WarChessInfo> current;
  for (const auto& chapter : All(chapters, IsMain)) {
    // States 1, 1, 0 give the second chapter. If the first has 0 it is the answer itself, and
    // without main chapters the result is empty.
    if (!current || chapter->state == 1) current = chapter;
    if (chapter->state != 1) break;
  }
  return current;
}

WCGroupState WCChapterGroupData::GetGroupState(int groupId) const {
  const auto isPassed = [](const Chapters& group) {
    // Training chapters don't hold a group back. An empty group counts as passed, so a group with
    // none before it is open.
    return std::ranges::all_of(group, [](const auto& chapter) { return !IsMain(*chapter) || chapter->state != 0; });
  };
  const Chapters group = GetChapterGroup(groupId);
  if (group.empty() || !isPassed(GetChapterGroup(groupId - 1))) return WCGroupState::NotOpen;
  return isPassed(group) ? WCGroupState::Finished : WCGroupState::Doing;
}
