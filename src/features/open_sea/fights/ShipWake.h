#pragma once
#include "features/open_sea/fights/ParticlesFade.h"

class CommonEffect;
class KraShipObj;

// The water around a ship: spray while she sails, and ripples while she lies still.
class ShipWake : public Component {
 public:
  void Follow(KraShipObj& followed);  // from her new model on
  void OnFrame() override;
  void OnDestroy() override;

 private:
  struct Water {
    std::shared_ptr<CommonEffect> effect;
    Handle<ParticlesFade> fade;
  };
  void Play(Water& water, int own, int usual);
  void Throttle();

  Handle<KraShipObj> ship;
  Water spray, motionless;
  bool isSailing = false;
};
