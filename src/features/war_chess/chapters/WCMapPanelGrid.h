/*
 * Declares a chapter's grid, which keeps its table row, its widgets and the curves to its
 * neighbours. The row is set by SetData and gives the grid its id.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/effects/CommonEffect.h"
#include "framework/effects/EffectInPlace.h"
#include "protocol/war_chess.h"
#include "tables/TableWarChessChapter.h"
#include "ui/pictures/TextureKit.h"

// One chapter on the map.
class WCMapPanelGrid : public Component {
 public:
  void SetData(const msg::WarChessInfo& info);
  void SetSelectObj(int chapterId);

  // 0 until SetData has found a row.
  int ChapterId() const { return _tableChapter ? _tableChapter->chapterId : 0; }
  bool IsEndGrid() const;  // the player stands here

  // Filled by the map panel when it lays out the grids; empty at the ends of the route.
  std::vector<Vec3> prevCurve, nextCurve;  // to the neighbours on the way

  void OnDisable() override { _subGridEffect.Clear(); }

 private:
  void Select();
  void ShowTraining(const msg::WarChessInfo& info);
  void ShowMain(const msg::WarChessInfo& info);
  void PlayEnemy();

  Ui<Button> btn{this, "btn", &WCMapPanelGrid::Select};
  Ui<Text> nameText{this, "nameText"};
  Ui<TextureKit> gridIcon{this, "gridIcon"};
  // Optional, since main and training grids are copied from different templates.
  Maybe<Node> lockObj{this, "lockObj"}, selectObj{this, "selectObj"}, onFightObj{this, "onFightObj"};
  Maybe<Node> holdObj{this, "holdObj"}, subGrid{this, "subGrid"};

  // Points into the table and is not owned here.
  const TableWarChessChapter* _tableChapter = nullptr;
  EffectInPlace<CommonEffect> _subGridEffect;
};
