#pragma once
#include "base/OrderedMap.h"
#include "data/formations/FormationData.h"
#include "data/LoginDataOf.h"
#include "features/pvp/LadderController.h"
#include "network/Talk.h"
#include "protocol/integral_arena.h"

// The ladders that the player chooses from. The server has others, which only go by their number.
enum class LadderType { None, SSR, SR, Triple, PRACTICE, PINNACLE };

// The player's standing in one ladder.
struct LadderPlayerInfo {
  int integral = 0, rank = 0;  // points, and the place in the list; below 0 outside of it
  int weekFightCount = 0, seasonFightCount = 0;
  int64_t startMatchTime = 0;
  int state = 0;  // an IntegralState
};

struct LadderZoneInfo {
  int areaType = 0, season = 0, week = 0;
  int64_t seasonEndTime = 0;
  bool isOpen = false;
  int64_t matchWaitTime = 0;  // milliseconds after which no opponent is to be expected
  LadderPlayerInfo playerInfo = {};
};

struct LadderState {
  OrderedMap<int, LadderZoneInfo> dictZoneInfos;  // by the ladder's number, as far as they were asked for
  LadderType AreaType = LadderType::None;         // the ladder that was shown last
  LadderType ladderType = LadderType::None;       // that of the last match
  bool isNewLadder = false, IsOpenPinnacle = false;
  bool IsFistOpenPinnacle = false;  // it has just been opened, and nobody has celebrated it yet
  bool challengeIsReady = false;    // the opponent has confirmed the match
  std::map<int, std::shared_ptr<FormationData>> FormationDataDict;  // by their CommonFormationType
  std::unique_ptr<LadderController> ladderController = std::make_unique<LadderController>();
};

// The ladders: players of about the same points are matched, confirm, and fight. Every change raises
// ON_LADDER_REFRESH; pages only show what stands here.
class LadderManager : public LoginDataOf<LadderState> {
 public:
  static LadderManager& Instance() { return Data<LadderManager>(); }
  void Listen() override;
  void ResetState(bool isClear = false);  // after a match; `isClear`: the standings are no longer true either

  Reply<msg::SCPlayerIntegralArena> RequestRefresh(int type);
  const LadderZoneInfo* GetLadderZoneInfo(int areaType) const { return dictZoneInfos.Find(areaType); }
  bool IsInPinnacleArea() const { return AreaType == LadderType::PINNACLE; }
  bool IsNewVersionLadder() const { return IsNewVersionLadder(AreaType); }
  static bool IsNewVersionLadder(LadderType type) {
    return type == LadderType::PRACTICE || type == LadderType::PINNACLE;
  }

  // The search for an opponent. Who leads the player into another fight calls it off first.
  const LadderZoneInfo* GetMatchInfo() const;  // the ladder for which one is being sought
  bool IsExistenceMatchState() const { return GetMatchInfo(); }
  static Reply<msg::SCCancelIntegralMatch> MatchCancelRequest(int areaType);
  void CancelMatchInProgress() const;
  void SearchOn(int areaType) { MoveOn(areaType, msg::IntegralState::MATCH); }  // the opponent did not come

  static void SendFightReplay(int64_t fightId);

  // The heroes of the season in the ladder that has a pool: all who may fight, and those who are favoured.
  static Reply<msg::SCPlayerIntegralArena> AskForBucketSeason();
  std::vector<int> GetLadderBucketUseHeroIds() const;
  std::vector<int> GetLadderBucketSpecialHeroIds() const;

  // The practice ladder and the pinnacle ladder have a formation each.
  static void SendGetCommonFormation();
  void SetNewLadderFormationData(const msg::CommonFormationData& data);
  std::shared_ptr<FormationData> CurFormationData() const;  // none in the other ladders
  int GetCommonFormationType() const;
  void SendSetCommonFormation(const FormationData& formation) const;

 private:
  void MoveOn(int areaType, int state);
  void SCPlayerIntegralArena(const msg::SCPlayerIntegralArena& reply);
  void SCIntegralArenaMatch(const msg::SCIntegralArenaMatch& reply);
  void SCCancelIntegralMatch(const msg::SCCancelIntegralMatch& reply);
  void SCIntegralMatchSuccess(const msg::SCIntegralMatchSuccess& found);
  void SCIntegralFightReady(const msg::SCIntegralFightReady& reply);
  void SCStartIntegralFight(const msg::SCStartIntegralFight& fight);
  void SCGetCommonFormation(const msg::SCGetCommonFormation& reply);
};
