#pragma once
#include "base/maths/Vectors.h"
#include "render/page_models/HeldAsset.h"

enum class ShipParticleLoadStatus { None, Loading, Loaded, Error };

// The wakes of ships under way, which are loaded when a ship first needs hers.
class ShipParticleManager {
 public:
  void LoadShipParticleRes(int shipId);  // once
  ShipParticleLoadStatus GetShipParticleLoadStatus(int shipId) const;
  Node* GetShipParticeRes(int shipId);  // a new one; none until it has loaded
  void UnloadShipParticleRes(int shipId) { resDict.erase(shipId); }
  void Reset() { resDict.clear(); }

  static Vec3 GetParticeOffect(int shipId);
  static std::string GetParticeAssetPath(int shipId);  // empty for a ship without one

 private:
  struct Wake {
    HeldAsset asset;
    std::string path;
    bool isRefused = false;
    ~Wake() { asset.Release(); }
  };
  std::map<int, Wake> resDict;
};
