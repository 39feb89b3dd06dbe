#pragma once
#include "data/formations/ArrayData.h"
#include "data/formations/FormationSlots.h"
#include "protocol/hero.h"

namespace msg {
struct HomeLandFormationItem;
}

// Who is meant by an entry of a formation on the wire.
using HeroOf = std::function<std::shared_ptr<HeroData>(int64_t heroGuid, int heroId)>;
std::shared_ptr<HeroData> OwnHero(int64_t heroGuid, int heroId);  // the player's: by its GUID, else by its id

// Who fights and who assists, in the order of the line-up, on the positions of a layout (an "array").
// Mind that messages mean the layout by `formationId`, and call the formation's own number `formationInfoIndex`.
class FormationData {
 public:
  static constexpr int DEFAULT_ARRAY_ID = 1;

  FormationData() = default;  // without slots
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

  // From and to the wire; see also `Seat` and `ToWire`.
  void InitBattleHero(const msg::PlayerFormation& formation);
  void InitOtherBattleHero(const msg::PlayerFormation& formation) { InitBattleHero(formation); }
  void SetHeroData(const std::vector<msg::Ref<msg::FormationItem>>& items, const HeroOf& heroOf = OwnHero);
  void SetHeroData(const std::vector<msg::Ref<msg::HomeLandFormationItem>>& items);
  void SetSubHeroData(const std::vector<msg::Ref<msg::AssistFormationItem>>& items, const HeroOf& heroOf = OwnHero);
  std::vector<BattleSlot> UpdateFormtionDemoHero(const std::vector<msg::Ref<msg::DemoHeroPos>>& heros);
  // Under its own `formationId`. Positions in `npcPos` are filled by the mode itself.
  msg::PlayerFormation GetPlayerFormationData(const std::vector<int>& npcPos = {}) const;

  // Slots.
  std::vector<BattleSlot>& GetBattleHeros() { return battleHeros; }
  std::vector<SubBattleSlot>& GetSubBattleHeros() { return subBattleHeros; }
  BattleSlot GetHeroByBattlePos(int battlePos) const;
  BattleSlot GetHeroBySoltIndex(int index) const { return At(battleHeros, index); }
  BattleSlot GetHeroByHeroId(int heroId) const;
  SubBattleSlot GetSubHeroByPos(int position) const;  // else a free one, if there is any
  SubBattleSlot GetSubHeroBySoltIndex(int index) const { return At(subBattleHeros, index); }

  // Heroes.
  Heroes GetAllBattleHeros() const;
  Heroes GetAllSubBattleHeros() const;
  std::shared_ptr<HeroData> GetCaptainHeroData() const;
  int GetBattleHeroCount() const { return static_cast<int>(GetAllBattleHeros().size()); }
  int GetSubBattleHeroCount() const { return static_cast<int>(GetAllSubBattleHeros().size()); }
  bool IsHaveDemoHero() const;
  double GetTotalPower() const;
  int64_t GetTotalHp() const;

  bool IsUnlock() const { return isUnlcok; }
  void Unlock() { isUnlcok = true; }
  bool IsSelected() const { return isSelected; }
  void SetSelect(bool isSelect) { isSelected = isSelect; }
  int GetAutoCombatFightType() const { return autoSkillType; }
  void UpdateAutoCombatFightType(int type) { autoSkillType = type; }

  std::shared_ptr<FormationData> Clone() const;         // without the auto-skill type and lent heroes
  void UpdateCurFormation(const FormationData& other);  // takes over the very slots of the other one

 private:
  template <class Item, class Place>
  void LineUp(const std::vector<msg::Ref<Item>>& items, Place place);
};
