#pragma once
#include "engine/templates/Links.h"
#include "render/scene_art/props/ArtGridComponent.h"
#include "render/tools/CommonAnimCurve.h"

class Material;

// Names of the field's nodes, and where its settings are.
struct GameConst {
  static constexpr auto AC_UNUSED = "UNUSED", AC_GRID = "GRID", AC_HERO = "HERO", AC_SHIP = "SHIP";
  static constexpr auto SceneConfig = "ResToBundle/AutoChess/AutoChessConfig";
};

// Where a ship model is hit and where it fires from, on either side of the field.
class AutoChessShipConfig : public Component {
 public:
  Setting<int> shipModelId{this, "shipModelId"};
  Setting<float> scale{this, "scale", 1.f};
  Ui<Node> leftHitPoint{this, "leftHitPoint"}, leftFirePoint{this, "leftFirePoint"};
  Ui<Node> rightHitPoint{this, "rightHitPoint"}, rightFirePoint{this, "rightFirePoint"};
};

// Places, curves and times of the field, from the template that every board shares. Times are seconds.
class AutoChessConfig : public Component {
 public:
  const AutoChessShipConfig* GetShipConfig(int shipModelId) const;

  Setting<std::string> backAudio{this, "backAudio"};

  Ui<Node> selfPos{this, "selfPos"}, targetPos{this, "targetPos"};  // of the two ships
  Ui<CommonAnimCurve> shipCome{this, "shipCome"}, shipLeave{this, "shipLeave"};
  Ui<CommonAnimCurve> selfHitEnemy_Curve{this, "selfHitEnemy_Curve"}, enemyHitSelf_Curve{this, "enemyHitSelf_Curve"};
  Ui<CommonAnimCurve> heroJumpCurve{this, "heroJumpCurve"}, heroInGroundJumpCurve{this, "heroInGroundJumpCurve"};

  Ui<ArtGridComponent> selfGrid{this, "selfGrid"}, enemyGrid{this, "enemyGrid"};
  Ui<ArtGridComponent> preChooseGrid{this, "preChooseGrid"}, centerGrid{this, "centerGrid"};
  Ui<ArtGridComponent> dragAreaGrid{this, "dragAreaGrid"};  // how far a piece can be dragged

  Setting<std::shared_ptr<Material>> arrowMeshMat{this, "arrowMeshMat"};
  Setting<int> defaultShipId{this, "defaultShipId", 130006}, shadowDistance{this, "shadowDistance", 42};

  Setting<float> showStarBuff{this, "showStarBuff", 0.5f}, showHeroTime{this, "showHeroTime", 1.5f};
  Setting<float> heroJumpTime{this, "heroJumpTime", 0.666f}, fightEndShowResult{this, "fightEndShowResult", 0.6f};
  Setting<float> resultPageShowTime{this, "resultPageShowTime", 3.5f};
  Setting<float> closePage2SceneResult{this, "closePage2SceneResult", 0.5f};
  Setting<float> sceneShowResultTime{this, "sceneShowResultTime", 1.5f};
  Setting<float> ganOverEffectTime{this, "ganOverEffectTime", 2.f};
  Setting<float> battleMaskDelayTime{this, "battleMaskDelayTime", 0.5f};

  Links<std::vector<Handle<AutoChessShipConfig>>> allShipConfig{this, "allShipConfig"};
};
