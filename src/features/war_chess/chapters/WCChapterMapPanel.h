#pragma once
#include "features/maps/SeaChart.h"
#include "features/war_chess/chapters/WCMapPanelController.h"
#include "features/war_chess/chapters/WCMapPanelUnit.h"

// The chapters of the difficulty that is shown, on a chart larger than the screen, and the ship between them.
class WCChapterMapPanel : public Component {
 public:
  void InitMapData();  // all, the first time
  void HardButtonRefreshMapData();
  void RefreshSubGrid();  // only the training chapters

  void OnClickMapGrid(int chapterId);  // the ship sails there
  void SetMapPos(Vec2 place);
  int CurChapterId() const { return _curChapterId; }  // where the ship lies
  bool IsSailing() const { return player->IsRunning(); }

  void OnFrame() override;

  Ui<Rect> canvasRect{this, "canvasRect"}, mapRect{this, "mapRect"};
  Maybe<Rect> maskRect{this, "maskRect"};  // a part of the map that is not to be seen
  Setting<float> dragScale{this, "dragScale", 1.f};

 private:
  void MakeGrids();
  void RefreshGrid();
  void RefreshUnit();
  void Fill(const std::vector<Handle<WCMapPanelGrid>>& grids, const std::vector<msg::Ref<msg::WarChessInfo>>& chapters);
  void ChangeSelectIcon(int chapterId);
  void OnMoveFinish(int chapterId);
  void OnMovePoint(int chapterId);
  void UpdateShipMark();

  Needs<WCMapPanelController> controller{this};
  Ui<SeaChart> chart{this, "chart"};
  Setting<std::vector<Vec2>> places{this, "places"};  // along the way: a chapter, its training, the next one ...
  Cell<WCMapPanelGrid> mainGrid{this, "mainGrid"}, subGrid{this, "subGrid"};
  Ui<WCMapPanelUnit> player{this, "player"};
  Ui<Rect> shipMark{this, "shipMark"};
  Ui<Node> arrow{this, "arrow"};

  std::vector<Handle<WCMapPanelGrid>> mainGrids, subGrids, lineGrids;
  GridPath _gridPath;
  bool _inited = false;
  int _curChapterId = 0;
};
