#pragma once
#include "base/Callback.h"
#include "base/maths/Vectors.h"
#include "features/auto_chess/field/BaseUnit.h"

class GridUnit;
class HeroUnitRenderer;
class PlayerEntity;
enum class HeroEffectType;
enum class JumpType;
struct TableAutoChessHero;
struct TableAutoChessHeroChess;

// A piece on the board. Its player owns it.
class HeroUnit : public BaseUnit {
 public:
  HeroUnit(int chessId, PlayerEntity& owner);

  int ChessId;
  const TableAutoChessHeroChess* const ChessTable;  // none for a piece that no table knows
  const int heroId;
  const TableAutoChessHero* const HeroTable;
  const Handle<PlayerEntity> playerEntity;
  Handle<GridUnit> mapGrid;  // where it stands
  Handle<HeroUnitRenderer> heroUnitRenderer;

  HeroEffectType heroEffectType{};  // what it would make with others of its kind
  bool isShowUpStar = false;        // it can grow a star
  bool isDeathHide = false;         // it fell, and is not seen

  void EnterGrid(GridUnit* grid);  // whoever stands there is not moved
  void LeaveGrid();
  void LeaveBattleField();  // and is gone

  void ConnectRenderer(HeroUnitRenderer* renderer);
  void DisconnectRenderer() override;
  std::string ToString() const override;

  // What its renderer is told, if there is one.
  using End = Callback<void()>;
  void JumpToPosition(const Vec3& target, JumpType type, End jumpEnd);
  void ShowUp(End end = {});
  void Show(const std::string& animName, End end = {});
  void RefrehRenderer();
  void Relife() { SetDeath(false); }
  void Vanish() { SetDeath(true); }
  void SetDeath(bool isHidden);
  void OnUpStarBuff(int chessId);   // a star more, for the fight
  void OffUpStarBuff(int chessId);  // as before the fight
};
