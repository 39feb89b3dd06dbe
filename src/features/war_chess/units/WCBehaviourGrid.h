#pragma once
#include "features/war_chess/board/WarChessMapManager.h"
#include "features/war_chess/units/WCBehaviourBase.h"
#include "features/war_chess/units/WCEntityGrid.h"

class WCUIGrid;
namespace msg {
struct WarChessUnit;
}

// A cell: the frames on it, its chest, and the finger that taps it.
class WCBehaviourGrid : public WCBehaviourBase {
 public:
  Handle<WCUnitGrid> gridLogic;
  Handle<WCEntityGrid> gridEntity;

  void Init(WCUnitGrid& cell);
  void Load();  // the board is there
  void SetData(const msg::WarChessUnit& unitData);
  void SetChestState(int state);  // 0 closed, 1 opens and gives its reward, 2 opened
  void UnLoadBlockModel();

  void SetUIFrameVisible(WCGridFrameType type, bool isShow);
  void SetGuideArrow();
  Node& GetWalkUIFrame();  // for the guide to point at

  void OnGridClick();
  void DragHeroIconToGrid();  // a hero of the team's list was dropped here

 private:
  bool IsHeldBack() const;
  WCUIGrid& OpenPanel();
  void LoadChest(int boxId, int unitState);
  Routine ShowChestReward();

  Handle<WCUIGrid> sceneUI;
};
extern template ClassInfo& ClassInfo::Of<WCBehaviourGrid>();
