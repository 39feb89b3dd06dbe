#pragma once
#include "features/ships/yard/ShipCameraTools.h"
#include "features/ships/yard/ShipModelKit.h"
#include "features/ships/yard/ShipParticleManager.h"

struct Template;

// The shipyard around one ship: its places, its camera, and how she leaves and comes home. A `ShipBasePage` makes it.
// What pages play in the yard they run on it, so that whoever resets or skips ends it: `yard->Run(Launch())`.
class ShipSceneCtrl : public Component {
 public:
  static ShipSceneCtrl* Instance() { return instance; }  // none while no page shows the yard
  static Node* Part(std::string_view below);             // of the yard: "Models/haiou"

  void OnUIPageOn() { SetBirdsLayer(28); }
  void OnUIPageOff() { SetBirdsLayer(0); }
  void Reset();  // at rest, and without a ship

  Node* ShipModel() const { return shipModelKit->GetModel(); }
  int RunShipId() const { return runShipId; }
  void PlayShipAction(std::string_view actionName, int shipId);  // "run" leaves the wake of that ship
  void UnloadShipRunEffect();                                    // and she lies still

  // From the trade berth and back.
  void PlayShipGoOut(int shipId);
  void PlayShipRecall(int shipId);
  void SkipPlay();

  // The open sea, for a ship that is away. While it is shown, `modelTrans` is her place there.
  void ShipGoOuting();
  void StopShipGoOuting();

  Ui<ShipModelKit> shipModelKit{this, "shipModelKit"};
  Ui<ShipCameraTools> shipCameraTools{this, "shipCameraTools"};
  Handle<Node> shipFactoryModelTrans, shipCompleteModelTrans, shipWharfModelTrans, shipTradeModelTrans, modelTrans;
  Handle<Animator> shipChuanwuAnim, shipFightAnim, shipTradeAnim;  // of the building hall, the wharf and the berth

  void OnCreate() override;
  void OnFrame() override;

 private:
  static void SetBirdsLayer(int layer);
  Routine GoOut();
  Routine ComeHome();
  void PutBerthBack();

  static inline Handle<ShipSceneCtrl> instance;
  Vec3 startPos;  // of the trade berth
  Handle<Node> shipGoPerfab, effectItem;
  ShipParticleManager wakes;
  bool isShowRunEffect = false, isPlayShipRunEffect = false;
  int runShipId = 0;
};
extern template ClassInfo& ClassInfo::Of<ShipSceneCtrl>();
