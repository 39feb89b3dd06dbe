#pragma once
#include "engine/widgets/Image.h"
#include "features/sea_treasure/STMapUIEntityBase.h"
#include "ui/pages/QXPage.h"

// A ship on the map of the treasure hunt, which turns as she does.
class STShipUIEntity : public STMapUIEntityBase {
 public:
  void SetData(STUnitBase* unit) override;
  void OnFrame() override;

 protected:
  virtual std::string_view SpriteName() const = 0;
};

class STMonsterUIEntity : public STShipUIEntity {
  std::string_view SpriteName() const override;
};

class STPlayerUIEntity : public STShipUIEntity {
  std::string_view SpriteName() const override { return "UI_map_icon_npc_me_b"; }
};

// Where a hunt begins.
class STStartPointUIEntity : public STMapUIEntityBase {
 public:
  void SetupUI();
};

// The whole map of the treasure hunt, with all ships but the patrols.
class STBigMapPage : public QXPage {
 public:
  Setting<float> mapSizeX{this, "mapSizeX", 122.3f};  // of the scene, both ways
  Setting<float> bigmapScaleX{this, "bigmapScaleX", 5}, bigmapScaleY{this, "bigmapScaleY", 5};  // added to each place

  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Ui<RawImage> entityRoot{this, "entityRoot"};
  Cell<STMonsterUIEntity> mosnterPrefab{this, "mosnterPrefab"};
  Cell<STPlayerUIEntity> playerPrefab{this, "playerPrefab"};
  Cell<STStartPointUIEntity> startPointPrefab{this, "startPointPrefab"};
  std::string picture;  // the path of what lies under the ships
};
