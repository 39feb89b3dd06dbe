#pragma once
#include "features/war_chess/chapters/WCChapterData.h"

enum class WCGroupState { NotOpen, Finished, Doing };

// Chapters by their groups. A group opens once every main chapter of the one before is passed.
class WCChapterGroupData {
 public:
  using Chapters = WCChapterData::Chapters;
  explicit WCChapterGroupData(Chapters chapters) : chapters(std::move(chapters)) {}

  msg::Ref<msg::WarChessInfo> GetChapter(int chapterId) const;
  Chapters GetChapterGroup(int groupId) const;
  msg::Ref<msg::WarChessInfo> GetCurChapter() const;  // the last main one before the first that is not passed
  WCGroupState GetGroupState(int groupId) const;

 private:
  Chapters chapters;
};
