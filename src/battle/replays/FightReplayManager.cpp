/*
 * Fetches fight records and recordings and starts their playback. A request goes to the server,
 * and its reply opens the record page or starts a battle with a replay as its source; a recording
 * from a url is downloaded first and played from the file. The kind of records last asked for is
 * remembered until a battle ends, and later replies are read by it.
 */
#include "battle/replays/FightReplayManager.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/replays/files/CDNFileTool.h"
#include "data/player/StaticData.h"
#include "features/player/Events.h"
#include "features/pvp/CombatLogPageParam.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/events/EventManager.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/union_sea_fight.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

namespace {
using FightSource = StaticData::FightSourceDataType;

// By the ladders' own numbers, from 1.
constexpr FightRecordType ladderRecords[] = {FightRecordType::Ladder_SSR, FightRecordType::Ladder_SR,
                                             FightRecordType::Lader_3V3, FightRecordType::Lader_Practice,
                                             FightRecordType::Lader_Pinnacle};

// The ladders share one fight type; a kind not named here, None included, counts as Challenge.
FightType FightTypeOfRecords(FightRecordType type) {
  if (std::ranges::count(ladderRecords, type)) return FightType::LadderArena;
  if (type == FightRecordType::FieldPVP) return FightType::FieldPvP;
  return type == FightRecordType::UnionSeaFight ? FightType::UnionSeaFight : FightType::Challenge;
}

void PlayRecording(FightType fightType, FightSource source) {
  // Set before the battle starts, so that it finds its source.
  Root().fight.fightSourceType = source;
  GameMain::ToBattle(fightType);
}
}

void FightReplayManager::Initialize() {
  lasting.End();
  On(&FightReplayManager::OnSCPlayerFightRecord);
  On([this](const msg::SCLookFightProcess&) { OnSCLookFightProcess(); });
  On([](const msg::SCFightBountyHuntBoss&) {
    const bool isByAction = TableConfig::bountyHuntBossNewReplaySwitch == 1;
    PlayRecording(FightType::BountyHuntBoss, isByAction ? FightSource::NetReplayByAction : FightSource::NetReplay);
  });
  On([](const msg::SCAutoChessGetFightReplay&) {
    if (BattleViewManager::enabled()) BattleManager::Instance().End();  // the player has chosen another fight
    PlayRecording(FightType::AutoChess, FightSource::NetReplay);
  });
  // This also ends the union fight case, as isWatchRecordInUnionFight counts only together with
  // this type.
  On(CommonEvent::On_EndBattle, [this] { requestRecordFightTypeCache = FightRecordType::None; });
  On(CommonEvent::ON_WildPvpInfo_Click, &FightReplayManager::RequestFieldPvpRecords);
}

void FightReplayManager::UnInitialize() {
  lasting.End();
  fileTool = nullptr;
}

void FightReplayManager::RequestFightRecords(FightRecordType type) {
  requestRecordFightTypeCache = type;
  Ask(msg::CSPlayerFightRecord{.type = std::to_underlying(type)});
}

void FightReplayManager::RequestLadderPvpRecords(int ladderType) {
  // Ladder 3 is ladderRecords[2], Lader_3V3; 0 and 6 ask for nothing.
  if (ladderType >= 1 && ladderType <= std::ssize(ladderRecords)) RequestFightRecords(ladderRecords[ladderType - 1]);
}

void FightReplayManager::OnSCPlayerFightRecord(const msg::SCPlayerFightRecord& reply) {
  if (reply.records.empty()) return Tip(T("FightRecordisEmpty"));
  // The fight type comes from the last request, not from the reply.
  OpenPage("CombatLogPage", CombatLogPageParam{reply.records, FightTypeOfRecords(requestRecordFightTypeCache)});
}

void FightReplayManager::RequestFightReplay(int64_t fightUid) { Ask(msg::CSLookFightProcess{.fightId = fightUid}); }

void FightReplayManager::RequestUnionSeaFightReplay(int64_t fightUid, bool isInUF) {
  Ask(msg::CSUSFLookFightReplay{.fightId = fightUid});
  isWatchRecordInUnionFight = isInUF;
}

bool FightReplayManager::IsWatchRecordInUnionFight() const {
  return requestRecordFightTypeCache == FightRecordType::UnionSeaFight && isWatchRecordInUnionFight;
}

void FightReplayManager::OnSCLookFightProcess() {
  if (!IsWatchRecordInUnionFight()) return PlayRecording(FightType::WatchReplay, FightSource::NetReplay);
  // In the union fight its own controller starts the replay, so PlayRecording is passed by and the
  // source has to be set here.
  Root().fight.fightSourceType = FightSource::NetReplay;
  UnionFightBattleCtrl::Instance().WatchReplay();
}

Reply<msg::SCAutoChessGetFightReplay> FightReplayManager::RequestAutoChessFightReplay(int64_t fightUid,
                                                                                      float playedTime) {
  // Scaled by the clock: 30 played at scale 2 gives 60 to catch up on. Set before the request, as
  // the replay counts it down from its first batch.
  AutoChessFightPlayedTime = TheClock().scale * playedTime;
  return Ask(msg::CSAutoChessGetFightReplay{.fightId = fightUid});
}

void FightReplayManager::LocalReplay(const std::string& url) {
  // Held as a member because the download can outlast this call; a new one takes the place of the
  // last.
  fileTool = std::make_shared<CDNFileTool>();
  fileTool->CreateDownloadTask(url, CDNFileTool::CachedPathOf(url), [](bool success, const std::string& writtenPath) {
    if (!success) return Tip(T("Replay_Unreadable"));
    // The path has to be in place before the battle starts. After a failed download there is only
    // the tip and no battle.
    Root().fight.fightSourceArgs = writtenPath;
    PlayRecording(FightType::WatchReplay, FightSource::LocalReplay);
  });
  fileTool->BeginDownloadTask(url);
}
