#pragma once
#include "data/LoginDataOf.h"
#include "features/challenges/survival/BloodParty.h"
#include "protocol/challenges.h"

struct BloodState {
  using Heroes = std::vector<msg::Ref<msg::SurvivalHero>>;

  msg::SCSurvivalChallengeInfo SCSurvivalChallengeInfo0;  // as it was told, and changed by each fight since
  msg::Ref<msg::SCSurvivalChallengeFight> FightResultInfo;
  msg::Ref<msg::SCSurvivalSweep> OneKeyFightResultInfo;

  // What the pages of the mode share.
  BloodParty party;
  int selectChapterId = 1;  // that the player looks at
  bool isFighting = false;  // a fight is being shown, so nothing else can be done
  bool isAwaited = false;   // the outcome of a fight, which counts once
};

// The survival challenge: a chain of chapters in which the wounds of both sides stay until the player begins anew. The
// server tells of the fights; what they lead to is taken over once they have been shown.
class BloodNetwork : public LoginDataOf<BloodState> {
 public:
  static BloodNetwork& Instance() { return Data<BloodNetwork>(); }
  void Listen() override;

  void Fight();  // with the party as it stands
  void Sweep();
  void TakeOverFight();
  void TakeOverSweep();

  int canFightChapterId() const;  // more than there are chapters: all are won
  bool IsFinished() const;
  const Heroes& enemyHerosThisChapter() const { return SCSurvivalChallengeInfo0.defendHeros; }
  int NowResetCount() const { return SCSurvivalChallengeInfo0.resetCount; }
  int OneKeyResultChapter() const { return SCSurvivalChallengeInfo0.canSweepLevel; }  // 0: nothing to sweep
  bool DayFirstChapterUnbegin() const;
};
