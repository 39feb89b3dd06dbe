#pragma once
#include "engine/nodes/Component.h"

class CommonEffect;
class KraShipObj;

// The effects of the buffs that a ship carries, on her model.
class ActorABuffs : public Component {
 public:
  void Show(const KraShipObj& ship);  // all that she has now
  void AddBuffEffect(int buffId, int buffDictId);
  void RemoveBuffEffect(int buffId);
  void ClearAllBuff();
  void ResetABuffRoot(Node* root) { effectRoot = root; }
  void OnDestroy() override { ClearAllBuff(); }

 private:
  std::map<int, std::shared_ptr<CommonEffect>> buffs;  // by instance
  Handle<Node> effectRoot;
};
