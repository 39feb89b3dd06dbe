#pragma once
#include "base/maths/Vectors.h"
#include "engine/routines/Routine.h"
#include "features/war_chess/board/AStarFindPath.h"

class Mesh;
class WCUnitGrid;
class WCUnitHero;
using WCGrids = std::vector<WCUnitGrid*>;
using WCHeroes = std::vector<WCUnitHero*>;

enum class WCGridFrameType { Walk, Attack, Skill, Select, Born };
enum class WCSkillSelectHeroType { Enermy, Hero, All };  // whom a marked area may hit

struct WCGridType {
  WCUnitGrid* grid;
  WCGridFrameType type;
};

// The board of one copy: where its cells lie, the ways over them, and the areas that are marked on them. A cell's id
// is its row + its column * `mapRow` + 1.
class WarChessMapManager : public Object {
 public:
  Vec3 beginPos;  // of the cell in column 0 and row 0
  float gridWidth = 0, gridHeight = 0;
  int mapRow = 0, mapCol = 0;
  std::unique_ptr<AStarMAP> aStarMap;  // none without a chapter
  std::unique_ptr<AStarFindPath> aStarPath;
  WCGrids lastAreaGrids;  // those that are marked now

  void InitMapGrid();

  WCUnitGrid* GetGrid(int indexX, int indexZ) const;
  WCUnitGrid* GetGrid(int gridId) const;
  WCUnitGrid* GetGrid(const AStarNode& node) const;
  int GetGridId(int indexX, int indexZ) const { return indexZ + indexX * mapRow + 1; }

  // Ways under a hero's rules, from the first step to the destination.
  AStarNodes GetWalkPath(const WCUnitGrid& startGrid, const WCUnitGrid& endGrid, const WCUnitHero& hero);
  AStarNodes GetLocalWalkPath(const WCUnitGrid& originalGrid, const WCUnitGrid& endGrid, const WCUnitHero& hero);
  WCGrids GetStepGridsWithoutObstacle(const WCUnitGrid& starGrid, int maxStep, bool isIgnoreMarsh);
  WCGrids GetAroundGrids(const WCUnitGrid& grid, int maxStep) const;
  void GetOffsetGrids(const WCUnitGrid& currGrid, std::string_view offsetStr, WCGrids& list) const;

  // What `search` finds while only some cells can be walked on. The map is as before afterwards, whatever happens.
  template <class F>
  auto WithMapNotWalkState(const WCGrids& canNotWalkList, F search) {
    const Restore restore(*aStarMap);
    SetMapNotWalkState(canNotWalkList);
    return search();
  }
  template <class F>
  auto WithMapCanWalkState(const WCGrids& canWalkList, F search) {
    const Restore restore(*aStarMap);
    SetMapCanWalkState(canWalkList);
    return search();
  }

  void DrawWalkAndAttackArea(WCUnitGrid* heroGrid);
  void DrawSkillRangeArea(const WCGrids& gridList, const WCUnitGrid& curr);
  void DrawSkillEffectArea(const WCGrids& gridList, const WCUnitGrid& curr);
  void DrawSingleSkillEffectArea(WCUnitGrid& selectGrid, WCGridFrameType frameType);
  void HideLastArea();
  void DrawDangerousArea();
  std::shared_ptr<Mesh> DrawMesh(const WCGrids& list) const;

 private:
  struct Restore {
    explicit Restore(AStarMAP& map) : map(map), state(map.GetMapState()) {}
    ~Restore() { map.ResetMapState(state); }
    AStarMAP& map;
    const AStarMAP::MapState state;
  };
  void SetMapNotWalkState(const WCGrids& canNotWalkList);
  void SetMapCanWalkState(const WCGrids& canWalkList);
  WCGrids CellsOf(const AStarNodes& nodes) const;
  static std::vector<WCGridType> GetDrawList(WCGridFrameType type, const WCGrids& gridList);
  void ShowGridsArea(std::vector<WCGridType> gridList, const WCUnitGrid& curr);

  Running areaReveal;
};
