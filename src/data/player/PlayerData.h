#pragma once
#include "data/LoginData.h"
#include "data/player/LifeSkillData.h"
#include "data/player/Me.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerTitleData.h"
#include "protocol/hero.h"
#include "protocol/player.h"

class HeroData;
class OtherPlayerData;

// All that the server tells of the player, as it is before a login: the next account begins with a new one of these.
struct PlayerValues {
  int64_t playerId = 0;
  int serverId = 0;
  std::string playerName{};
  int sex = 0;
  int level = 0;
  int preLevel = 0;  // as the level-up check saw it last
  bool PreLevelInit = false;
  int64_t exp = 0, extraExp = 0;
  int64_t playerFightPoint = 0;  // see `SetPlayerFightPoint`
  int vip = 0, vipExp = 0;
  int vipkf = 0;      // above 0: has a customer service of its own
  int vipLevel = -1;  // what the chat's query answered
  bool isActiveMonthCard = false, isOpenCharge = true, submitedFlag = false, isNameRepeated = false;
  bool isNewServerHeroSkill = true;
  int gameSpeed = 0;
  float expMag = 1;  // what all experience is multiplied with until `expMagEndTime`
  int64_t expMagEndTime = 0;
  int FlagID = -1;
  int identityId = 0;
  int64_t gagState = 0;
  std::vector<int> playedPlotIds{};

  PlayerCoinData coin{};
  LifeSkillData lifeSkillData{};
  PlayerTitleData playerTitleData{};
  std::shared_ptr<OtherPlayerData> otherPlayerData{};  // the last one that was asked for
};

// The logged-in player. Filled by the login's replies, kept current by the server's pushes.
// What features keep of the player is not listed here; it is found by its type: Data<UnionData>().
class PlayerData : public LoginData, public PlayerValues {
 public:
  PlayerData();
  ~PlayerData() override;

  const std::unique_ptr<PlayerRoleData> role;

  void Listen() override;
  void Reset() override;

  void SetData(const msg::Player& player);
  void ChangePlayerName(std::string name);
  void UpdatePlayerLevel(int newLevel, int64_t newExp);
  void UpdatePlayerVipLevel(int newLevel, int newExp);
  int64_t PlayerFightPoint() const { return playerFightPoint; }
  void SetPlayerFightPoint(int64_t value);  // tells of the difference
  void InitGameSpeed();
  bool CheckLevelUp();  // true once after each rise

  void SetPlotHistoryData(std::vector<int> ids) { playedPlotIds = std::move(ids); }
  bool IsPlotInHistory(int id) const;
  void AddPlotToHistory(int id);
  void UpdateItemBaseData(const std::vector<msg::Ref<msg::ItemBase>>& items);
  void HandSCKVInfo(const msg::SCKVInfo& info);
  void SyncDemoFormtion(const std::vector<msg::Ref<msg::DemoHeroFormation>>& heroFormations,
                        const std::vector<msg::Ref<msg::DemoHero>>& demoHeros);
  void SyncDemoFormtion(const msg::SCSetDemoHeroFormation& message);

  bool IsJionUnion() const;
  bool IsShowPersionGM() const;  // has paid enough for a helper of its own
  msg::Ref<msg::LifeSkill> GetLifeSkillByType(int type) const { return lifeSkillData.GetLifeSkillByType(type); }
  std::shared_ptr<HeroData> GetHeroData(int heroId) const;  // in the line-up of `otherPlayerData`

  // The player's own levels.
  struct LevelInfo {
    int upValue = -1;  // the experience that leads to the next one; -1: there is none
    bool bNeedBreak = false;
    int heroLevel = 0, heroCount = 0;
  };
  static LevelInfo GetLevelInfomation(int curLevel);
  static int GetLevelUpNeedExp(int /*from*/, int /*to*/) { return 0; }
  static int64_t GetDeltaExp(int fromLevel, int64_t curExp, int toLevel, int64_t toLevelExp);
  static float GetLevelPercent(int curLevel, int64_t curExp);  // 2 at the top level

 private:
  void SetOtherPlayer(const msg::Ref<msg::PlayerInformation>& information);
};
