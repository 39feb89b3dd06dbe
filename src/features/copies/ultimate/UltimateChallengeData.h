#pragma once
#include "base/Callbacks.h"
#include "data/LoginDataOf.h"
#include "features/copies/ultimate/UltimateChapter.h"
#include "network/Talk.h"
#include "protocol/challenges.h"

struct UltimateChallengeState {
  bool isActivatyOpen = false;
  int MyRank = 0, RankId = 0;  // the place, and the grade that it earns
  std::vector<msg::Ref<msg::UltimateRankPlayer>> players;
  msg::Ref<msg::UltimateRankPlayer> myInfo;
  std::vector<msg::Ref<msg::UltimateRewardState>> _rewardStates;

  std::optional<std::vector<std::shared_ptr<UltimateChapter>>> _Chapters;  // built at first use
  std::shared_ptr<UltimateChapter> _CurSelectedChapter;
  int _CurSelectedChapterId = 0;
};

// A scored fight for one player, made harder chapter by chapter with the entries that the player chooses.
class UltimateChallengeData : public LoginDataOf<UltimateChallengeState> {
 public:
  using ChapterData = UltimateChapter;
  using EntryType = UltimateChapter::EntryType;
  using Entry = UltimateChapter::Entry;
  using Chapter = std::shared_ptr<ChapterData>;

  Callbacks<EntryType> OnEntryChanged;
  Callbacks<int> OnChapterSelected;
  Callbacks<> OnSCRewardInfo;

  void Listen() override;
  void InitData();
  void UnInitData();

  const std::vector<Chapter>& Chapters();
  Chapter GetChapter(int chapterId);
  void SetSelectedChapter(int chapterId);  // remembers the choices of the one before
  Chapter CurSelectedChapter() const { return _CurSelectedChapter; }
  Chapter GetCurSelectedChapter() const { return _CurSelectedChapter; }
  int CurSelectedChapterId() const { return _CurSelectedChapterId; }
  const auto& RewardStates() const { return _rewardStates; }

  static Reply<msg::SCUltimateActivityInfo> CSUltimateActivityInfo(int chapterId);
  static void CSUltimateRankInfo();
  static void CSUltimateReceiveReward();
  bool CSUltimateChallenge() const;  // whether it was sent

  static void OpenUltimateChallengePage();
  static void OpenActivityUltimateChallenge();  // by way of its NPC

 private:
  void SCUltimateActivityInfo(const msg::SCUltimateActivityInfo& reply);
  void SCUltimateRankInfo(const msg::SCUltimateRankInfo& reply);
  void SCUltimateReceiveReward(const msg::SCUltimateReceiveReward& reply);
};
