#pragma once
#include "engine/templates/Template.h"
#include "engine/templates/Ui.h"

class GameObjectPoolManager;

// Shows one effect at a time under its node, from a pool, for a while or until it is cleared.
//   Ui<OneShotObject> sparkle{this, "sparkle"};      sparkle->Fire(1.5f);
class OneShotObject : public Component {
 public:
  using Prefab = std::shared_ptr<const Template>;

  Setting<Prefab> prefab{this, "prefab"};
  Setting<float> duration{this, "duration"};  // without one the effect stays

  void Fire() { Fire(*prefab, duration); }
  void Fire(float seconds) { Fire(*prefab, seconds); }
  void Fire(Prefab effect) { Fire(std::move(effect), duration); }
  void Fire(Prefab effect, float seconds);
  void Clear();

  void RegistPrefab(Prefab effect);  // makes one copy ahead
  void DestroyCachedObject();        // what is shown goes back to the pool
  Node* Shown() const { return cachedObject; }

  void OnDisable() override;
  void OnDestroy() override { OnDisable(); }

 private:
  void UnregistPrefab();

  Handle<GameObjectPoolManager> pools;
  Handle<Node> cachedObject;
  Prefab curPrefabObj;  // which the pool knows of
};
extern template ClassInfo& ClassInfo::Of<OneShotObject>();
