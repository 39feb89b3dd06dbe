#pragma once
#include "data/progress/SailLogEpisodeData.h"

struct TableRaidSailLogChapter;

namespace msg {
struct SailLogChaterInfo;
}

// A chapter of a hero's biography.
class RaidSailLogChapterData {
 public:
  using Episode = std::shared_ptr<SailLogEpisodeData>;

  explicit RaidSailLogChapterData(const TableRaidSailLogChapter& dict);

  int sailLogChapterId, heroId, openIntimacyLevel;
  std::string_view sailLogChapterName;
  std::vector<Episode> allEpisodeInfo;
  bool isOpen = false;
  bool needShowedEffect = false;  // its opening is shown once on a device; the page clears this

  void SetData(const msg::SailLogChaterInfo& chaterInfo);
  void SetNeedShowedEffect(bool isNeed) { needShowedEffect = isNeed; }

  Episode GetSailLogEpisodeData(int sailLogEpisodeId) const;
  const std::vector<Episode>& GetallEpisodeInfos() const { return allEpisodeInfo; }
  int GetSailLogChapterId() const { return sailLogChapterId; }
  int GetHeroId() const { return heroId; }
  int GetopenIntimacyLevel() const { return openIntimacyLevel; }
  std::string_view GetSailLogChapterName() const { return sailLogChapterName; }
  bool GetSailLogChapterIsOpen() const { return isOpen; }
  bool GetNeedShowedEffect() const { return needShowedEffect; }
};
