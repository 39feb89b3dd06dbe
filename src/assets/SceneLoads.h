#pragma once
#include "base/Callback.h"
#include "engine/routines/Routine.h"

class AssetManager;
class SceneRequest;

using SceneCallback = Callback<void(const std::string& path, bool succeeded)>;

// Brings scenes in, one after the other. Each holds its asset for as long as it is there.
class SceneLoads : public Object {
 public:
  explicit SceneLoads(AssetManager& assets) : assets(assets) {}

  Routine Load(std::string path, bool additive, SceneCallback then);
  Routine Unload(std::string name);
  void Clear();

  bool IsLoading() const { return currentTurn != 0; }
  bool IsEngineLoading() const;

 private:
  Routine LoadInTurn(const std::string& path, const std::string& name, bool additive, bool& succeeded);
  void EndTurn(int turn);
  bool Holds(const std::string& path) const;
  void Release(const std::string& path);

  AssetManager& assets;
  std::vector<std::string> loadedSceneAssetPaths;  // each with a reference, in the order of loading
  std::string unfinished;                          // the one of them whose scene is not there yet
  int currentTurn = 0, lastTurn = 0;               // of the load that is under way
  int clears = 0;                                  // each ends the loads from before it
  std::shared_ptr<SceneRequest> request;
};
