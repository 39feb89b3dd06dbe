#pragma once
#include "base/Hearing.h"
#include "base/Scope.h"
#include "framework/core/Singleton_Plano.h"
#include "network/Talk.h"
#include "protocol/auto_chess.h"

class CDNFileTool;
namespace msg {
struct SCPlayerFightRecord;
}

enum class FightRecordType {
  None = -1,
  Arena,
  Ladder_SSR,
  Ladder_SR,
  FieldPVP = 4,
  UnionSeaFight,
  Lader_3V3,
  Lader_Practice,
  Lader_Pinnacle
};

// Asks for the player's past fights and for their recordings, and starts to play those.
class FightReplayManager : public Singleton_Plano<FightReplayManager> {
 public:
  void Initialize();
  void UnInitialize();
  Scope& Lasting() { return lasting; }

  void RequestFightRecords(FightRecordType type);  // the combat log opens with them
  void RequestArenaPvpRecords() { RequestFightRecords(FightRecordType::Arena); }
  void RequestFieldPvpRecords() { RequestFightRecords(FightRecordType::FieldPVP); }
  void RequestUnionSeaFight() { RequestFightRecords(FightRecordType::UnionSeaFight); }
  void RequestLadderPvpRecords(int ladderType);
  FightRecordType GetCurFightReplayType() const { return requestRecordFightTypeCache; }  // until a battle ends
  void SetCurFightReplayType(FightRecordType type) { requestRecordFightTypeCache = type; }

  void RequestFightReplay(int64_t fightUid);
  void RequestUnionSeaFightReplay(int64_t fightUid, bool isInUF);
  bool IsWatchRecordInUnionFight() const;
  void LocalReplay(const std::string& url);  // downloads the recording first

  // A round of auto-chess that is joined late hurries through what the others have seen.
  Reply<msg::SCAutoChessGetFightReplay> RequestAutoChessFightReplay(int64_t fightUid, float playedTime);
  bool IsNeedAcceleratePlay() const { return AutoChessFightPlayedTime > 0; }
  float AutoChessFightPlayedTime = 0;

 private:
  void OnSCPlayerFightRecord(const msg::SCPlayerFightRecord& reply);
  void OnSCLookFightProcess();

  FightRecordType requestRecordFightTypeCache = FightRecordType::None;
  bool isWatchRecordInUnionFight = false;
  std::shared_ptr<CDNFileTool> fileTool;  // of the last download; an earlier one is given up
  Scope lasting;
};
