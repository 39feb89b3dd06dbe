#pragma once
#include "base/The.h"
#include "battle/BattleDisplay.h"
#include "features/auto_chess/field/PlayerEntity.h"

class GridUnit;

// Who is on the field: the player who is watched, and during a fight their opponent.
class EntityManager {
 public:
  static EntityManager& Ins() { return The<EntityManager>(); }

  std::unique_ptr<PlayerEntity> currentPlayer, enemyPlayer;

  static std::unique_ptr<PlayerEntity> CreatePlayerData(ACPlayerData& player);
  static std::unique_ptr<PlayerEntity> CreateEnemyEntityPlayer(const ACPlayerData& enemy);  // without a ship
  static std::unique_ptr<ShipUnit> CreateShipUnit(int shipId, const Vec3& shipPos, PlayerEntity& player);
  static HeroUnit& CreateHeroUnit(int chessId, PlayerEntity& entity, GridUnit& grid);

  void DelateCurrentPlayer(bool delateShip) { Delate(currentPlayer, delateShip); }
  void DelateEnemyPlayer(bool delateShip) { Delate(enemyPlayer, delateShip); }
  void Release();

  int GetChessStarNum(FightCampEnum camp, int pos) const;  // of a piece in a fight; 0 for an empty place

 private:
  static void Delate(std::unique_ptr<PlayerEntity>& player, bool delateShip);
};
