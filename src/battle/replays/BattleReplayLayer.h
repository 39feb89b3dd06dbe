#pragma once
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/replays/ReplayStep.h"

namespace msg {
struct FightRoom;
struct SCFightResult;
struct SCReplayData;
}

// A battle that the server sends as a whole. It answers from the record what a live battle would ask the server.
class BattleReplayLayer : public IBattleMessageLayer {
 public:
  using IBattleMessageLayer::IBattleMessageLayer;

  void Initialize() override;
  bool IsHaveNextPacket() const override { return !stepQueue.empty(); }
  bool IsReplay() const override { return true; }
  void CSFightLoadStatus(int64_t playerUid, double progress, bool isFinish) override;
  void CSNextActionReady() override;
  void CSFightAutoSetting(int autoState) override;
  void CSFightSkipRequest() override;
  void CSFightExitRequest() override { CSFightSkipRequest(); }

 protected:
  void SCReplayDataCallback(const msg::SCReplayData& part);
  void TakeRoom(const msg::Ref<msg::FightRoom>& room) const;
  void TakeRecords(std::vector<msg::Ref<msg::ReplayData>> recorded);
  void TellComplete() const;
  static void Refuse();  // what cannot be played: the player is told, and led back
  static void TakeResult(const msg::SCFightResult& result);
  bool PlayReplayStep();  // the next batch; false where none is left

  std::deque<ReplayStep> stepQueue;
  bool isComplete = false;

 private:
  bool EndsBatch(const ReplayStep& step) const;
  void MakeUpResult() const;

  std::vector<msg::Ref<msg::ReplayData>> records;  // until the last part has come
  bool isReadQueue = false;                        // a batch has been played
};
