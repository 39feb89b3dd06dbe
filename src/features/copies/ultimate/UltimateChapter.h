#pragma once
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

class FormationData;
struct TableUltimateChapter;

// A chapter of the ultimate challenge, with what the player has chosen for it. The choices are remembered on this
// device. It is bare until the server has told of it.
class UltimateChapter {
 public:
  // Stored keys hold these names.
  enum class EntryType {
    Difficult,             // exactly one is chosen
    MutuallyExclusive,     // they come with the difficulty
    NonMutuallyExclusive,  // the player may add any
  };

  struct Entry {
    int EntryId = 0;  // of a difficulty: its level
    std::string_view Desc{}, resultDesc{};
    float Value = 0;  // what the score is multiplied with
    bool Selected = false;
    int MinimumLevel = 0, baseIntegral = 0;  // of difficulties
  };
  using Entries = std::vector<Entry>;

  explicit UltimateChapter(int chapterId) : ChapterId(chapterId) {}

  int ChapterId;
  int LastEnterNum = 0, TotalEnterNum = 0;
  int chapterScore = 0, totalScore = 0;
  int64_t settleTime = 0;

  void Init();  // once
  const std::shared_ptr<::FormationData>& FormationData() const { return _FormationData; }
  int Day() const { return 0; }

  const Entries* GetEntryList(EntryType entryType) const;  // none where it could not be built
  const Entry* GetEntry(EntryType entryType, int index) const;
  int GetDiffEntryLevel() const;
  void SetEntry(EntryType entryType, int index, bool selected);
  void SetFixAndChanllengeEntry(std::span<TableUltimateChapter* const> tableChaps, int index);

  void SaveEntry() const;
  void LoadEntry();
  void SaveEntry(EntryType entryType) const;
  void LoadEntry(EntryType entryType);
  void SaveFormatoin();  // drops the assistants that the layout has no room for
  void LoadFormation();

 private:
  Entries* List(EntryType entryType);
  void TakeDifficulty(int index);
  std::string EntryKey(EntryType entryType) const;
  std::string FormationKey(std::string_view what, std::optional<int> place = {}) const;

  std::optional<Entries> _DifficultEntry, _MutuallyExclusiveEntry, _NonMutuallyExclusiveEntry;
  std::shared_ptr<::FormationData> _FormationData;
};
