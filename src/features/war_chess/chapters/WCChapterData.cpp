/*
 * Keeps the chapters that the server sends and works out where the player stands. Each reply
 * replaces the lists and the map, recomputes the current normal and hard chapter and then triggers
 * the refresh event. The list getters filter by difficulty through the chapter table, and
 * OnResultWin sets the current chapter ahead of the next reply.
 */
#include "features/war_chess/chapters/WCChapterData.h"

#include "base/Log.h"
#include "features/war_chess/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableWarChessBlo.h"

static const LoginDataEntry<WCChapterData> wcChapterDataEntry;

using WCChapters = WCChapterData::Chapters;

static bool IsHardChapter(int chapterId) {
  // A chapter without a table row counts as normal.
  return FieldOr(TableWarChessBlo::GetWarChessChapter(chapterId), &TableWarChessChapter::isDifficultyChapter, 0) != 0;
}

static bool IsTraining(int chapterId) {
  return FieldOr(TableWarChessBlo::GetWarChessChapter(chapterId), &TableWarChessChapter::isTrainChapter, 0) != 0;
}

static WCChapters SortWarChessInfo(WCChapters chapters) {
  std::ranges::stable_sort(chapters, {}, [](const auto& chapter) { return chapter->chapterId; });
  return chapters;
}

static WCChapters OfDifficulty(const WCChapters& chapters, bool isHard) {
  return All(chapters, [=](const auto& chapter) { return IsHardChapter(chapter.chapterId) == isHard; });
}

void WCChapterData::Listen() { On(&WCChapterData::SCWarChessInfo); }

void WCChapterData::Reset() {
  IsHard = fighting = false;
  CurTrainCount = _curChapterId = _curHardChapterId = 0;
  _mainChapters.clear();
  _subChapters.clear();
  _allChapters.clear();
}

void WCChapterData::SCWarChessInfo(const msg::SCWarChessInfo& info) {
  _mainChapters = SortWarChessInfo(info.infos);
  _subChapters = SortWarChessInfo(info.trainInfos);
  _allChapters.clear();
  for (const auto& chapter : _mainChapters) _allChapters.emplace(chapter->chapterId, chapter);
  for (const auto& chapter : _subChapters) {
    // emplace keeps what is there, so a training chapter with the id of a main one stays in its
    // list but doesn't get into the map.
    const bool isNew = _allChapters.emplace(chapter->chapterId, chapter).second;
    if (!isNew) Log::Error("服务端数据chapterId重复，chapterId：{}", chapter->chapterId);
  }
  CurTrainCount = info.curTrainTimes;
  RefreshCurChapterId();
  // Comes last, so that listeners read the new state.
  EventManager::TriggerEvent(CommonEvent::ON_WC_CHAPTER_DATA_REFRESH);
}

void WCChapterData::RefreshCurChapterId() {
  // The last chapters stand if everything is passed; otherwise the lowest main chapter with state
  // 0 wins. With 3 and 4 at 0 the result is 3.
  _curChapterId = lastNormal;
  _curHardChapterId = lastHard;
  for (const auto& chapter : _mainChapters) {
    if (chapter->state != 0) continue;
    int& current = IsHardChapter(chapter->chapterId) ? _curHardChapterId : _curChapterId;
    current = std::min(current, chapter->chapterId);
  }
}

const msg::WarChessInfo* WCChapterData::GetChapter(int chapterId) const {
  const auto found = _allChapters.find(chapterId);
  // Not to be kept: the next reply clears the map that the pointer leads into.
  return found == _allChapters.end() ? nullptr : &*found->second;
}

WCChapters WCChapterData::GetMainChap() const { return OfDifficulty(_mainChapters, IsHard); }
WCChapters WCChapterData::GetSubChap() const { return OfDifficulty(_subChapters, IsHard); }
WCChapters WCChapterData::GetMainHardChap() const { return OfDifficulty(_mainChapters, true); }

int WCChapterData::GetCurChapterId() const {
  // With normal chapter 3 and hard chapter 27 this is min(23, 27) = 23.
  return IsHard ? std::min(_curChapterId + hardOffset, _curHardChapterId) : _curChapterId;
}

std::optional<int> WCChapterData::GetHardButtonUnlockId() const {
  const auto first = First(GetMainHardChap());
  if (!first) return {};
  // The field holds a chapter id, of which IsHardChapter only asks whether it is 0. The row needs
  // no null check, since without one the chapter would not count as hard.
  return TableWarChessBlo::GetWarChessChapter(first->chapterId)->isDifficultyChapter;
}

int WCChapterData::GetMainMinUnpassChapterId() const {
  constexpr int none = 41;
  // The map is ordered by id, so the first match is the lowest. Hard chapters count too.
  for (const auto& [id, chapter] : _allChapters) {
    if (chapter->state == 0 && !IsTraining(id)) return id;
  }
  return none;
}

// The next reply says it too; until then the walker already stands at the next chapter.
void WCChapterData::OnResultWin(int lastFinishChapterId) {
  if (IsTraining(lastFinishChapterId)) return;
  if (IsHardChapter(lastFinishChapterId)) {
    _curHardChapterId = std::min(lastFinishChapterId + 1, lastHard);
  } else {
    // Capped at the last chapter: after a win in 10 it stays 10.
    _curChapterId = std::min(lastFinishChapterId + 1, lastNormal);
  }
}
