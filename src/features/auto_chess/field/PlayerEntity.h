#pragma once
#include "features/auto_chess/field/GridType.h"
#include "features/auto_chess/field/HeroUnit.h"
#include "features/auto_chess/field/ShipUnit.h"
#include "protocol/auto_chess.h"

class ACPlayerData;

// A player whose pieces and ship are on the field. What it says of them was so when they came.
class PlayerEntity : public Object {
 public:
  using Pieces = std::vector<msg::Ref<msg::AutoChessChessInfo>>;

  explicit PlayerEntity(const ACPlayerData& player);

  int64_t playerGuid;  // 0 once they have left
  std::vector<std::unique_ptr<HeroUnit>> HeroUnits;
  std::unique_ptr<ShipUnit> shipUnit;

  bool IsSelfPlayer() const;  // it is who plays here

  HeroUnit& AddHeroUnit(std::unique_ptr<HeroUnit> unit);
  void RemoveHeroUnit(const HeroUnit& unit);
  void LeaveBattleField(bool delateShip);
  void ClearAllHero();  // and the ship

  // Pieces on either side's fighting cells, by the server's slot.
  HeroUnit* GetHeroUnitByServerIndex(int serverIndex) const;
  int GetChessIdByFightGridIndex(int index) const;  // -1 for an empty one

  void RefreshHeroNumberState();  // which pieces pair up, and which can grow a star

  // Around the fight of a round.
  void OnUpStarBuff(const Pieces& star) { EachOf(star, &HeroUnit::OnUpStarBuff); }
  void OffUpStarBuff(const Pieces& star) { EachOf(star, &HeroUnit::OffUpStarBuff); }
  void ShowAllEnemy();
  void HideAllEnemy();
  void HeroDeath(const Pieces& leftHeros);  // only those who are left are still seen
  void HeroRelife();
  void HerosEnterCenter(bool isEnemy);  // they jump at their opponents, and are gone
  void HerosReturnBack(bool isEnemy);
  void GridHeroDisconnectRenderer(GridType type);  // the battle shows them; none of them stays selected
  void GridHeroReconnectRenderer(GridType type);

 private:
  void EachOf(const Pieces& star, void (HeroUnit::*change)(int chessId));
};
