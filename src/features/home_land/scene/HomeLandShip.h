#pragma once
#include "features/union_fight/views/entities/UFModel.h"
#include "render/tools/CommonAnimCurve.h"

// The ship of a raid: it sails in, fires twice at the war house, and sails away, while the result is shown.
class HomeLandShip : public Component {
 public:
  static constexpr const char* TemplatePath = "ResToBundle/HomeLand/HomeLandShip";
  static constexpr int spareShip = 130002;

  static HomeLandShip* CreateShipCurve(Node& parent);
  void StartMove(int shipId, bool isAttack);  // 0: some ship
  void Leave();                               // it goes, with its model

 private:
  enum class Phase { None, Approach, Fight, Departure };

  void OnFrame() override;
  Routine Load(int modelId, std::string files);
  void Begin(Phase next);
  bool Sail(const CommonAnimCurve& way, float before) const;  // false once its end is reached
  void BeginFight();
  void FireInTurn();
  void ShowResult();
  static void FireCannonball(Node& attacker, Node& target, bool shipFire);

  Ui<CommonAnimCurve> shipStartCurve{this, "shipStartCurve"}, shipEndCurve{this, "shipEndCurve"};
  Ui<Node> shipTrans{this, "shipTrans"};

  Phase phase = Phase::None;
  float eplose = 0;   // seconds of this phase
  int fightStep = 0;  // shots
  bool isAttack = true, showResult = true;
  Handle<Node> warRoomTrans;
  std::unique_ptr<UFModel> model;
};
