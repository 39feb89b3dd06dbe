#pragma once
#include "data/formations/ArrayData.h"
#include "data/formations/FormationSlots.h"
#include "protocol/hero.h"

namespace msg {
struct HomeLandFormationItem;
}

using BattleSlot = std::shared_ptr<BattleHeroData>;
using SubBattleSlot = std::shared_ptr<SubBattleHeroData>;

// Who fights and who assists, in the order of the line-up, on the positions of a layout.
class FormationData {
 public:
  static constexpr int DEFAULT_ARRAY_ID = 1;

  FormationData() = default;
  FormationData(int formationId, int arrayId);

  int formationId = 0;  // its index among the player's five; other owners number theirs
  int curArrayId = -1;
  std::vector<BattleSlot> battleHeros;
  std::vector<SubBattleSlot> subBattleHeros;
  bool isSelected = false, isUnlcok = false;
  int autoSkillType = 0;

  int CurArrayLv() const;
  void OnArrayIdChange(int arrayId);  // the line-up stays, each moves to the position of its rank
  void ChangeArrayData(const ArrayData& array);

  void InitBattleHero(const msg::PlayerFormation& formation);
  void InitOtherBattleHero(const msg::PlayerFormation& formation) { InitBattleHero(formation); }
  void SetHeroData(const std::vector<msg::Ref<msg::FormationItem>>& items);
  void SetHeroData(const std::vector<msg::Ref<msg::HomeLandFormationItem>>& items);
  void SetSubHeroData(const std::vector<msg::Ref<msg::AssistFormationItem>>& items);
  std::vector<BattleSlot> UpdateFormtionDemoHero(const std::vector<msg::Ref<msg::DemoHeroPos>>& heros);
  // Positions in `npcPos` are filled by the mode itself.
  msg::PlayerFormation GetPlayerFormationData(const std::vector<int>& npcPos = {}) const;

  BattleSlot GetHeroByBattlePos(int battlePos) const {
    return Find(battleHeros, &BattleHeroData::battlePos, battlePos);
  }
  BattleSlot GetHeroBySoltIndex(int index) const { return At(battleHeros, index); }
  BattleSlot GetHeroByHeroId(int heroId) const;
  SubBattleSlot GetSubHeroByPos(int position) const;  // else a free one, if there is any
  SubBattleSlot GetSubHeroBySoltIndex(int index) const { return At(subBattleHeros, index); }
  std::vector<std::shared_ptr<HeroData>> GetAllBattleHeros() const;
  std::vector<std::shared_ptr<HeroData>> GetAllSubBattleHeros() const;
  std::shared_ptr<HeroData> GetCaptainHeroData() const;
  int GetBattleHeroCount() const { return static_cast<int>(GetAllBattleHeros().size()); }
  int GetSubBattleHeroCount() const { return static_cast<int>(GetAllSubBattleHeros().size()); }
  bool IsHaveDemoHero() const;
  double GetTotalPower() const;
  int64_t GetTotalHp() const;

  std::shared_ptr<FormationData> Clone() const;
  void UpdateCurFormation(const FormationData& other);  // takes over the very slots of the other one

 private:
  void SortByLineUp();
};
