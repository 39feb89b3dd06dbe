#pragma once
#include "data/LoginData.h"
#include "data/player/LifeSkillData.h"
#include "data/player/Me.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerTitleData.h"
#include "protocol/hero.h"
#include "protocol/player.h"

namespace msg {
struct SCFormationUpdate;
}

// The logged-in player. Filled by the login's replies, kept current by the server's pushes.
class PlayerData : public LoginData {
 public:
  PlayerData();
  ~PlayerData() override;

  int64_t playerId = 0;
  int serverId = 0;
  std::string playerName;
  int level = 0, preLevel = 0;  // the level last seen by the level-up check
  int exp = 0, extraExp = 0;
  int vip = 0, vipExp = 0, vipkf = 0;
  int vipLevel = -1;  // what the chat's query answered
  int sex = 0;
  bool isActiveMonthCard = false, isOpenCharge = true, submitedFlag = false, isNameRepeated = false;
  bool isNewServerHeroSkill = true;
  int gameSpeed = 0;
  float expMag = 1;  // what all experience is multiplied with until `expMagEndTime`
  int64_t expMagEndTime = 0;
  int FlagID = -1;
  int identityId = 0;
  int64_t gagState = 0;
  std::vector<int> playedPlotIds;

  std::unique_ptr<PlayerRoleData> role;  // made anew for each login
  PlayerCoinData coin;
  LifeSkillData lifeSkillData;
  PlayerTitleData playerTitleData;

  void Listen() override;
  void Reset() override;

  void SetData(const msg::Player& player);
  void ChangePlayerName(std::string name);
  void UpdatePlayerLevel(int newLevel, int newExp);
  void UpdatePlayerVipLevel(int newLevel, int newExp);
  int64_t PlayerFightPoint() const { return playerFightPoint; }
  void SetPlayerFightPoint(int64_t value);
  void InitGameSpeed();
  bool CheckLevelUp();  // true once after each rise

  void SetPlotHistoryData(std::vector<int> ids) { playedPlotIds = std::move(ids); }
  bool IsPlotInHistory(int id) const;
  void AddPlotToHistory(int id);
  void UpdateItemBaseData(const std::vector<msg::Ref<msg::ItemBase>>& items);
  void HandSCKVInfo(const msg::SCKVInfo& info);

  msg::Ref<msg::LifeSkill> GetLifeSkillByType(int type) const { return lifeSkillData.GetLifeSkillByType(type); }
  int64_t GetItemCountById(int id, int itemBaseType) const;
  int HomeLobbyLevel() const;

  // The player's own levels.
  struct LevelInfo {
    int upValue = -1;  // the experience that leads to the next one; -1: there is none
    bool needBreak = false;
    int heroLevel = 0, heroCount = 0;
  };
  static LevelInfo GetLevelInfomation(int curLevel);
  static int GetDeltaExp(int fromLevel, int curExp, int toLevel, int toLevelExp);
  static float GetLevelPercent(int curLevel, int curExp);

 private:
  int64_t playerFightPoint = 0;
  bool preLevelInit = false;
};
