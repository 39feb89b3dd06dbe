#include "data/progress/ChapterData.h"

#include "base/Find.h"
#include "base/Format.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/device/Preferences.h"
#include "protocol/raid.h"
#include "queries/TableCopyBlo.h"
#include "queries/TableRaidSweepEpisodeBlo.h"

using SectionData = ChapterSweepSectionData;

static std::string PassKey(int sweepEpisodeId) { return fmt::format("{}Sweep{}", Me().playerId, sweepEpisodeId); }
static bool IsMarked(const std::string& key) { return !ThePreferences().Text(key).empty(); }

static bool MarkOnce(const std::string& key) {
  if (IsMarked(key)) return false;
  ThePreferences().Set(key, std::string("1"));
  return true;
}

// The table names its two pictures the other way round.
ChapterData::ChapterData(const TableRaidChapter& dictData)
    : chapterId(dictData.chapterId),
      chapterType(msg::ChapterType(dictData.chapterType)),
      showIndex(dictData.showIndex),
      chapterName(dictData.name),
      chapterBgIcon(dictData.chapterIcon),
      chapterIcon(dictData.chapterBackground) {
  for (const auto* row : TableCopyBlo::GetRaidSweepEpisodeById(chapterId))
    allSweepSectionInfo.push_back(std::make_shared<SectionData>(*row, *this));
}

void ChapterData::SetInstData(const std::vector<msg::Ref<msg::Episode>>& data, int allTimes, int leftTimes,
                              int bought) {
  const auto* first = data.empty() ? nullptr : TableRaidSweepEpisodeBlo::GetRaidSweepEpisode(data[0]->sweepEpisodeId);
  if (!first || first->chapterId != chapterId) return;
  SetLeftTimes(allTimes, leftTimes, bought);
  int& lastFought = Role().passEpisodeId;
  for (const auto& episode : data) {
    const auto section = GetChapterSweepSection(episode->sweepEpisodeId);
    if (!section) continue;
    if (episode->sweepEpisodeId == lastFought && MarkOnce(PassKey(std::exchange(lastFought, 0))))
      section->isPassSection = true;
    section->SetInstData(*episode);
  }
}

bool ChapterData::MarkOpened(Difficulty diff) const {
  return MarkOnce(fmt::format("{}SweepC{}Model{}", Me().playerId, text::Of(diff), chapterId));
}

void ChapterData::SetLeftTimes(int allTimes, int leftTimes, int bought) {
  maxFightTimes = allTimes;
  SetLeftTimes(leftTimes, bought);
}

void ChapterData::SetLeftTimes(int leftTimes, int bought) {
  curTimes = leftTimes;
  SetBuyTimes(bought);
}

void ChapterData::SetBuyTimes(int bought) {
  if (bought >= 0) buyTimes = bought;
}

ChapterData::Section ChapterData::GetChapterSweepSection(int sweepEpisodeId) const {
  return Find(allSweepSectionInfo, &SectionData::sweepEpisodeId, sweepEpisodeId);
}

ChapterData::Section ChapterData::GetSweepSectionData(Difficulty type, int index) const {
  return Find(allSweepSectionInfo, &SectionData::difficuty, type, &SectionData::index, index + 1);
}

std::vector<ChapterData::Section> ChapterData::OpenSections(Difficulty diff) const {
  return All(allSweepSectionInfo, &SectionData::difficuty, diff, &SectionData::IsOpen);
}

ChapterData::Section ChapterData::GetSweepNearstOpenSectionData(Difficulty type) const {
  return Last(OpenSections(type));
}

int ChapterData::GetOpenSweepSection(Difficulty& diff) const {
  const auto section = Last(All(allSweepSectionInfo, &SectionData::IsOpen));
  diff = FieldOr(section, &SectionData::difficuty, Difficulty::EASY);
  return FieldOr(section, &SectionData::index, 1);
}

bool ChapterData::TryGetDiffSectionNotPass(Difficulty diff, int& sectionShowIndex) const {
  const auto section = Find(allSweepSectionInfo, &SectionData::difficuty, diff,
                            [](const SectionData& each) { return !IsMarked(PassKey(each.sweepEpisodeId)); });
  if (section) sectionShowIndex = section->index;
  return bool(section);
}

int ChapterData::GetChapterSectionCount() const {
  return std::ssize(All(allSweepSectionInfo, &SectionData::difficuty, Difficulty::EASY));
}
