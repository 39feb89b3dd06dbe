#include "data/player/PlayerData.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Parse.h"
#include "data/Events.h"
#include "data/player/OtherPlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "data/union/UnionData.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "framework/log/AppEventTracker.h"
#include "framework/storage/DataSave.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "platform/PlatformSDK.h"
#include "protocol/arena.h"
#include "protocol/common.h"
#include "protocol/titles.h"
#include "queries/TablePlayerLevelExpBlo.h"
#include "tables/TableConfig.h"

static const LoginDataEntry<PlayerData> playerDataEntry(0);  // others read it while they begin and end

PlayerData& Me() { return The<PlayerData>(); }

PlayerData::PlayerData() : role(std::make_unique<PlayerRoleData>()) {}
PlayerData::~PlayerData() = default;

void PlayerData::Listen() {
  On([this](const msg::SCSyncItemBase& message) { UpdateItemBaseData(message.data); });
  On([this](const msg::SCSyncHero& message) { role->SetData(message.data); });
  On([this](const msg::SCSyncHeroInfo& message) { role->SetData(message.heroInfos); });
  On([this](const msg::SCSyncHeroBaseProp& message) { role->SetBaseProps(message.heroBasePropInfos); });
  On([this](const msg::SCSyncHeroForeverItemInfos& message) {
    if (const auto hero = role->GetHeroDataByGuid(message.heroGuid)) hero->UpdateForeverItems(message.foreverItemInfos);
  });
  On([this](const msg::SCSyncPlayer& message) { SetData(*message.player); });
  On([this](const msg::SCFormationUpdate& message) { role->SCFormationUpdate(message); });
  On([this](const msg::SCSyncShipInfos& message) { role->SyncShips(message); });
  On([this](const msg::SCKVInfo& message) { HandSCKVInfo(message); });
  On([this](const msg::SCSetDemoHeroFormation& message) { SyncDemoFormtion(message); });
  On([this](const msg::SCPlayerInformation& message) { SetOtherPlayer(message.information); });
  On([this](const msg::SCArenaPlayerFormation& message) { SetOtherPlayer(message.information); });
  On([this](const msg::SCSwitchTitle& message) {
    playerTitleData.SetCurTitleId(message.selectTitleId);
    playerTitleData.SetShow(true);
  });
  On([this](const msg::SCChangeTitleState& message) { playerTitleData.SetShow(message.isShow == 1); });
}

void PlayerData::Reset() {
  role->Clear();
  static_cast<PlayerValues&>(*this) = {};
}

void PlayerData::SetData(const msg::Player& player) {
  auto& sdk = PlayerSDKNeedData::Instance().role;
  if (const auto server = Account().choosedServerInfo()) sdk.serverId = serverId = server->sid;
  sdk.playerId = playerId = player.playerId;
  ChangePlayerName(player.nickName);
  sdk.playerName = playerName;
  sdk.sex = sex = player.gender;
  UpdatePlayerLevel(player.level, player.exp);
  sdk.level = level;
  if (!std::exchange(PreLevelInit, true)) preLevel = level;
  extraExp = player.extraExp;
  SetPlayerFightPoint(player.fightPower);
  UpdatePlayerVipLevel(player.vipLevel, player.vipExp);
  vipkf = player.vipkf;
  coin.SetData(player);
  EventManager::TriggerEvent(CommonEvent::ChangeExperienceData, this);
  InitGameSpeed();
}

void PlayerData::ChangePlayerName(std::string name) {
  playerName = std::move(name);
  EventManager::TriggerEvent(CommonEvent::ON_PLAYER_NAME_CHANGE, playerName);
}

void PlayerData::UpdatePlayerLevel(int newLevel, int64_t newExp) {
  if (std::exchange(level, newLevel) != newLevel) role->UpdateDemoHeroLevel(level);
  exp = newExp;
  EventManager::TriggerEvent(CommonEvent::ON_PLAYER_LEVEL_CHANGE, level);
  AppEventTracker::LogLevelMilestone(playerId, level);
}

void PlayerData::UpdatePlayerVipLevel(int newLevel, int newExp) {
  vip = newLevel;
  vipExp = newExp;
  PlayerSDKNeedData::Instance().role.vip = vip;
  EventManager::TriggerEvent(CommonEvent::ON_PLAYER_VIP_LEVEL_UP);
}

void PlayerData::SetPlayerFightPoint(int64_t value) {
  const int64_t before = std::exchange(playerFightPoint, value);
  if (before != 0 && before != value) EventManager::TriggerEvent(CommonEvent::ON_FightPowerChanged, value - before);
  PlayerSDKNeedData::Instance().role.fightPower = value;
}

void PlayerData::InitGameSpeed() {
  const auto stored = DataSave::Instance().GetValue(fmt::format("{}_GameSpeed", playerId), "1");
  gameSpeed = std::clamp(text::Parse<int>(stored).value_or(1), 1, std::max(TableConfig::maxValidSpeed, 1));
}

bool PlayerData::CheckLevelUp() {
  if (preLevel == 0) preLevel = level;
  if (preLevel >= level) return false;
  preLevel = level;
  PlayerSDKNeedData::Instance().levelupRoleTime = ServerTimerTool::UnixTime();
  PlatformSDK::SDKSubmitData(SubmitDataType::ACTION_LEVEL_UP);
  EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  return true;
}

bool PlayerData::IsPlotInHistory(int id) const { return std::ranges::find(playedPlotIds, id) != playedPlotIds.end(); }
void PlayerData::AddPlotToHistory(int id) {
  if (!IsPlotInHistory(id)) playedPlotIds.push_back(id);
}

void PlayerData::UpdateItemBaseData(const std::vector<msg::Ref<msg::ItemBase>>& items) {
  for (const auto& item : items) coin.UpdateCoinValue(item->type, item->num, item->id);
  EventManager::TriggerEvent(CommonEvent::ON_CoinDataChange, &coin);
}

void PlayerData::SyncDemoFormtion(const std::vector<msg::Ref<msg::DemoHeroFormation>>& heroFormations,
                                  const std::vector<msg::Ref<msg::DemoHero>>& demoHeros) {
  role->SyncDemoFormation(heroFormations);
  role->SyncDemoHero(demoHeros);
}

void PlayerData::SyncDemoFormtion(const msg::SCSetDemoHeroFormation& message) {
  if (message.demoHeroFormation) role->SetDemoFormation(message.demoHeroFormation);
  EventManager::TriggerEvent(CommonEvent::ON_DEMO_HERO_CHANGE);
}

void PlayerData::SetOtherPlayer(const msg::Ref<msg::PlayerInformation>& information) {
  if (const auto last = std::exchange(otherPlayerData, nullptr)) last->Clear();
  if (!information) return;
  otherPlayerData = std::make_shared<OtherPlayerData>(*information);
  const bool forCard = Root().login.friendTabPageParam.tabType != FriendTabOpenType::None;
  EventManager::TriggerEvent(forCard ? CommonEvent::CHECK_OTHER_PLAYER_INFO
                                     : CommonEvent::CHECK_OTHER_PLAYER_FORMATION);
}

bool PlayerData::IsJionUnion() const { return Data<UnionData>().unionId > 0; }
bool PlayerData::IsShowPersionGM() const { return TableConfig::openGmChargeLimit < Account().login.totalMoney; }

std::shared_ptr<HeroData> PlayerData::GetHeroData(int heroId) const {
  if (!otherPlayerData || !otherPlayerData->formationData) return nullptr;
  const auto slot = otherPlayerData->formationData->GetHeroByHeroId(heroId);
  return slot ? slot->battleHero : nullptr;
}

PlayerData::LevelInfo PlayerData::GetLevelInfomation(int curLevel) {
  const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(curLevel);
  if (!row) return {};
  return {row->upGradeExp, row->needBreach == 1, row->needHeroLevel, row->needHeroNum};
}

int64_t PlayerData::GetDeltaExp(int fromLevel, int64_t curExp, int toLevel, int64_t toLevelExp) {
  if (fromLevel == toLevel) return 0;
  int64_t sum = toLevelExp - curExp;
  for (int each = fromLevel; each == fromLevel || each < toLevel; ++each) {
    const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(each);
    if (!row) return 0;
    sum += row->upGradeExp;
  }
  return sum;
}

float PlayerData::GetLevelPercent(int curLevel, int64_t curExp) {
  if (curLevel == TableConfig::playerMaxLevel) return 2;
  const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(curLevel);
  return row ? static_cast<float>(Ratio(curExp, row->upGradeExp)) : 0.6f;
}
