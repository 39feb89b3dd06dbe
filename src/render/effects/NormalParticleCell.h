#pragma once
#include "assets/AssetReference.h"
#include "render/effects/ParticleObj.h"

// The usual cell: it loads its effect by path, and keeps it while it waits in a pool.
class NormalParticleCell : public ParticleObj {
 public:
  bool SupportsPooling() const override { return true; }
  void OnRecycle() override;

 protected:
  void LoadParticle() override;
  bool IsParticleLoaded() const override;
  Node* SpawnParticle() override;
  bool CheckResource() override { return !HasFailed() && ParticleObj::CheckResource(); }

 private:
  bool HasFailed() const { return res && res->IsRefused(); }

  std::optional<AssetReference> res;
};
extern template ClassInfo& ClassInfo::Of<NormalParticleCell>();

class UIFormationParticleCell : public NormalParticleCell {};
