#pragma once
#include "engine/templates/Ui.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class UFBigMapPage;
class UnionFightFortress;
class UnionFightObjBehaviourBase;
class UnionFightPlayer;

// Marks something on the map of the sea fight. Pictures of fortresses point right, those of ships left.
class UFBigMapEntityBase : public Component {
 protected:
  void Place(Vec2 place) { node.rect->SetAnchored(place); }
  static void PointAlong(Node& picture, const Vec3& direction, float pictureAngle);
};

class UFBigMapEntity_Fortress : public UFBigMapEntityBase {
 public:
  void SetData(const UFBigMapPage& map, UnionFightFortress& fortress);
  void OnFrame() override;

 private:
  void Draw();

  Ui<TextureKit> shipTextureKit{this, "shipTextureKit"};
  Handle<UnionFightFortress> _fortressObj;
  std::pair<int, int> drawn;  // its row and its camp, as the picture shows them
};

class UFBigMapEntity_Player : public UFBigMapEntityBase {
 public:
  void SetData(const UFBigMapPage& map, UnionFightPlayer& ship);
  void OnFrame() override;

 private:
  Ui<GroupSpriteKit> shipTextureKit{this, "shipTextureKit"};
  Handle<const UFBigMapPage> Owner;
  Handle<UnionFightPlayer> _playerObj;
};

// A leg of the own ship's way. The first one begins at the ship, and follows it.
class UFBigMapEntity_Route : public UFBigMapEntityBase {
 public:
  void SetLine(const UFBigMapPage& map, UnionFightObjBehaviourBase* start, UnionFightObjBehaviourBase* end);
  void OnFrame() override;

 private:
  Handle<const UFBigMapPage> Owner;
  Handle<UnionFightObjBehaviourBase> startUnit, endUnit;
};
