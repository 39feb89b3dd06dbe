#pragma once
#include "network/Talk.h"
#include "protocol/scene.h"
#include "scene/states/LogicStateBase.h"

class ModelRenderKit;
struct RelifeItemInfo;

// Lies on the ground until the server says otherwise. The player is asked where to get up again.
class DeathState : public StateWith<DeathStateData> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  void OnEnd() override;
  void Clear() override;
  bool TakeOver(const StateDataBase*) override { return true; }
  std::string_view Animation() const override { return "death"; }

 private:
  void Fade();
  void OfferRevival();
  void OnTeamLeft(int reason);
  void Revive(const RelifeItemInfo* choice);

  Handle<ModelRenderKit> fading;
  std::optional<Reply<msg::SCSceneRevive>> reviving;
};
