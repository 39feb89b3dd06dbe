#pragma once
#include "data/formations/FormationData.h"
#include "protocol/player.h"

// Another player as the player's card and the arena show one: who it is, and a formation with heroes of its own.
class OtherPlayerData {
 public:
  using HeroRecords = std::vector<msg::Ref<msg::Hero>>;
  using BaseProps = std::vector<msg::Ref<msg::HeroBasePropInfo>>;

  explicit OtherPlayerData(const msg::PlayerInformation& player);

  int serverId = 0;
  int64_t playerId = 0;
  std::string playerName;
  int playerLv = 0;
  int64_t fightPower = 0;
  std::string icon, unionName;
  std::shared_ptr<FormationData> formationData;  // none where the server told of none
  int arrayLv = 0;
  bool isSuccorRobot = false;

  void Clear();
  void InitPlayer(const msg::PlayerDisplayInformation& player);
  void InitForamtion(const msg::PlayerInformation& player);
  void SetFormation(const msg::PlayerFormation& formation, const HeroRecords& heros, const BaseProps& baseProps);

  // Put the other player's heroes into the slots that hold heroes of the same id.
  void CalculaeAttribute(const HeroRecords& heros, const BaseProps& baseProps,
                         const std::vector<msg::Ref<msg::FormationItem>>& items);
  void CalculaeSubAttribute(const HeroRecords& heros, const BaseProps& baseProps,
                            const std::vector<msg::Ref<msg::AssistFormationItem>>& items);
  static msg::Ref<msg::Hero> GetHero(const msg::FormationItem& item, const HeroRecords& heros);
  static msg::Ref<msg::Hero> GetSubHero(const msg::AssistFormationItem& item, const HeroRecords& heros);

  std::shared_ptr<FormationData> GetPlayerFormation() const { return formationData; }
  std::vector<BattleSlot> GetAllBattleHeros() const;  // the slots that hold a hero
};
