#pragma once
#include "base/Object.h"
#include "data/progress/ChapterSweepSectionData.h"

struct TableRaidChapter;

// A chapter of the main copy: its sections, and the fights that are left today, which all chapters share.
class ChapterData : public Object {
 public:
  using Section = std::shared_ptr<ChapterSweepSectionData>;
  using Difficulty = msg::EpisodeDifficulty;

  explicit ChapterData(const TableRaidChapter& dictData);

  int chapterId;
  msg::ChapterType chapterType;
  int showIndex;
  std::string_view chapterName, chapterBgIcon, chapterIcon;
  std::vector<Section> allSweepSectionInfo;  // in the table's order
  int curTimes = 0, maxFightTimes = 0, buyTimes = 0;
  bool isFirstPassChapter = false;  // it has just opened; until that was shown

  // The records of another chapter change nothing. A count of purchases below 0 keeps the old one.
  void SetInstData(const std::vector<msg::Ref<msg::Episode>>& data, int allTimes, int leftTimes, int bought);
  void SetLeftTimes(int allTimes, int leftTimes, int bought);
  void SetLeftTimes(int leftTimes, int bought = -1);
  void SetBuyTimes(int bought);
  void AddLeftTime(int times) { curTimes += times; }
  void SetFirstPassChapter(bool isFirst) { isFirstPassChapter = isFirst; }

  const std::vector<Section>& GetAllChapterSweepSections() const { return allSweepSectionInfo; }
  Section GetChapterSweepSection(int sweepEpisodeId) const;
  Section GetSweepSectionData(Difficulty type, int index) const;  // from 0
  Section GetSweepNearstOpenSectionData(Difficulty type) const;   // the last open one
  int GetOpenSweepSection(Difficulty& diff) const;                // the index of the last open one of any difficulty
  bool GetSweepSectionChapterIsOpen(Difficulty diff) const { return !OpenSections(diff).empty(); }
  bool TryGetDiffSectionNotPass(Difficulty diff, int& sectionShowIndex) const;  // never passed on this device
  int GetChapterSectionCount(Difficulty diff) const { return std::ssize(OpenSections(diff)); }
  int GetChapterSectionCount() const;  // the easy ones, open or not

  int GetChapterId() const { return chapterId; }
  msg::ChapterType GetChapterType() const { return chapterType; }
  int GetShowIndex() const { return showIndex; }
  std::string_view GetChapterName() const { return chapterName; }
  std::string_view GetChapterBg() const { return chapterBgIcon; }
  std::string_view GetChapterIcon() const { return chapterIcon; }
  std::array<std::string_view, 2> GetChapterBgIcon() const { return {chapterBgIcon, chapterIcon}; }
  int GetChapterSectionLeftTimes() const { return curTimes; }
  int GetChapterSectionMaxTimes() const { return maxFightTimes; }
  int GetBuyTimes() const { return buyTimes; }
  bool GetIsFirstPassChapterNow() const { return isFirstPassChapter; }

  // Notes on this device that the chapter is open in that difficulty; true the first time.
  bool MarkOpened(Difficulty diff) const;

 private:
  std::vector<Section> OpenSections(Difficulty diff) const;
};
