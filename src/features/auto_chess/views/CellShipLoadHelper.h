#pragma once
#include "assets/load_events/LoadEventManager.h"
#include "base/maths/Vectors.h"

class ModelLoadEvent;
class SailorAnimation;

// Puts a ship's model into a cell of a list, and takes it out again:
//   CellShipLoadHelper ship{*modelTransform, loadEvents, "town", {this, &X::OnLoaded}};
//   ship.SetData(shipId);  ship.LoadModel();        ... in each frame: ship.Update();
class CellShipLoadHelper {
 public:
  CellShipLoadHelper(Node& modelTransform, LoadEventManager& loadEventManager, std::string loadEventName,
                     Callback<void()> onModelLoadComplete = {});

  void SetData(int shipId) { _shipId = shipId; }
  void LoadModel();  // the ship that is wanted now; the model stays if it is the same
  void UnloadModel();
  void Update();
  void UpdateModel(int modelId, Node* modelObj);

  void SetModelOffset(const Vec3& localPosition, const Vec3& localScale, const Vec3& localAngle);
  void ResetModelLayer(std::string_view layerName);
  void PlayAnim(std::string_view animName);

 private:
  ModelLoadEvent* Event() const;
  void OnModelLoadComplete();
  void Place();

  Handle<Node> _modelTransform, _modelObj;
  Handle<LoadEventManager> _loadEventManager;
  Handle<SailorAnimation> _anim;
  std::string _loadEventName;
  Callback<void()> _onModelLoadComplete;
  int _shipId = 0, _curShipModelId = 0, _defaltLayer = 0;
  Vec3 _localPositionOffset, _localScale = Vec3::one, _localEulerAngles{0, 45, 0};
};
