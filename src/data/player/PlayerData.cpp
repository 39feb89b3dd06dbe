#include "data/player/PlayerData.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Parse.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"
#include "framework/log_config/AppEventTracker.h"
#include "framework/log_config/DataSave.h"
#include "framework/log_config/PlayerSDKNeedData.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "protocol/titles.h"
#include "queries/TablePlayerLevelExpBlo.h"
#include "tables/TableConfig.h"

static const LoginDataEntry<PlayerData> entry(0);  // others read it while they begin and end

PlayerData& Me() { return The<PlayerData>(); }

PlayerData::PlayerData() : role(std::make_unique<PlayerRoleData>()) {}
PlayerData::~PlayerData() = default;

void PlayerData::Listen() {
  On([this](const msg::SCSyncItemBase& message) { UpdateItemBaseData(message.data); });
  On([this](const msg::SCSyncHero& message) { role->SetData(message.data); });
  On([this](const msg::SCSyncHeroInfo& message) { role->SetData(message.heroInfos); });
  On([this](const msg::SCSyncHeroBaseProp& message) { role->SetBaseProps(message.heroBasePropInfos); });
  On([this](const msg::SCSyncPlayer& message) { SetData(*message.player); });
  On([this](const msg::SCFormationUpdate& message) { role->SCFormationUpdate(message); });
  On([this](const msg::SCSyncShipInfos& message) { role->SyncShips(message); });
  On([this](const msg::SCKVInfo& message) { HandSCKVInfo(message); });
  On([this](const msg::SCSwitchTitle& message) {
    playerTitleData.SetCurTitleId(message.selectTitleId);
    playerTitleData.SetShow(true);
  });
  On([this](const msg::SCChangeTitleState& message) { playerTitleData.SetShow(message.isShow == 1); });
}

void PlayerData::Reset() {
  role = std::make_unique<PlayerRoleData>();
  coin.Clear();
  playerFightPoint = 0;
  preLevelInit = submitedFlag = isActiveMonthCard = isNameRepeated = false;
  isOpenCharge = isNewServerHeroSkill = true;
  vipLevel = FlagID = -1;
  expMag = 1;
  expMagEndTime = 0;
  playedPlotIds.clear();
  playerTitleData = {};
  lifeSkillData = {};
}

void PlayerData::SetData(const msg::Player& player) {
  auto& sdk = PlayerSDKNeedData::Instance().role;
  sdk.playerId = playerId = player.playerId;
  ChangePlayerName(player.nickName);
  sdk.playerName = playerName;
  sdk.sex = sex = player.gender;
  UpdatePlayerLevel(player.level, static_cast<int>(player.exp));
  sdk.level = level;
  if (!std::exchange(preLevelInit, true)) preLevel = level;
  extraExp = static_cast<int>(player.extraExp);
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

void PlayerData::UpdatePlayerLevel(int newLevel, int newExp) {
  level = newLevel;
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
  NOT_BUILT("the channel is told of the new level");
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

int64_t PlayerData::GetItemCountById(int id, int itemBaseType) const {
  return Root().GetItemCountById(id, itemBaseType);
}

int PlayerData::HomeLobbyLevel() const {
  NOT_BUILT("the player's home land");
  return 0;
}

PlayerData::LevelInfo PlayerData::GetLevelInfomation(int curLevel) {
  const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(curLevel);
  if (!row) return {};
  return {row->upGradeExp, row->needBreach == 1, row->needHeroLevel, row->needHeroNum};
}

int PlayerData::GetDeltaExp(int fromLevel, int curExp, int toLevel, int toLevelExp) {
  if (fromLevel == toLevel) return 0;
  int64_t sum = static_cast<int64_t>(toLevelExp) - curExp;
  for (int each = fromLevel; each < toLevel; ++each) {
    const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(each);
    if (!row) return 0;
    sum += row->upGradeExp;
  }
  return ToInt(static_cast<double>(sum));
}

float PlayerData::GetLevelPercent(int curLevel, int curExp) {
  if (curLevel == TableConfig::playerMaxLevel) return 2;
  const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(curLevel);
  return row ? static_cast<float>(Ratio(curExp, row->upGradeExp)) : 0.6f;
}
