/*
 * Loads models by path and swaps one set for another. Show requests the paths that are not held
 * yet, OnFrame spawns each asset once it has loaded, and DropUnwanted gives back the rest, but
 * only when every wanted path is settled.
 */
#include "features/home_land/scene/HeldModels.h"

#include "assets/pools/GameObjectPoolManager.h"
#include "common/Nodes.h"

static Class<HeldModels> heldModelsEntry{"HeldModels"};

void HeldModels::Show(std::vector<std::string> paths) {
  wanted = std::move(paths);
  for (const std::string& path : wanted) {
    if (!held.contains(path)) held[path].asset.Request(path);
  }
  DropUnwanted();
}

void HeldModels::OnFrame() {
  std::vector<Node*> come;
  for (auto& [path, model] : held) {
    if (model.isOver || !model.asset.IsLoaded()) continue;
    // Set before the spawn, so that a path whose spawn yields nothing is not tried again every
    // frame.
    model.isOver = true;
    Node* made = model.asset.Spawn();
    if (!made) continue;
    model.node = made;
    CommonMethod::AttachToTransform(*made, &node);
    made->SetActive(true);
    come.push_back(made);
  }
  if (come.empty()) return;
  DropUnwanted();
  for (Node* model : come) {
    // The drop above may have taken back a model that was no longer wanted, so only those still
    // below this node are announced.
    if (model->IsBelow(node)) onLoaded(*model);
  }
}

void HeldModels::DropUnwanted() {
  // An empty list counts as complete, which is how Clear drops everything at once.
  const bool isComplete = std::ranges::all_of(wanted, [this](const auto& path) { return held[path].isOver; });
  if (!isComplete) return;
  for (auto next = held.begin(); next != held.end();) {
    auto& [path, model] = *next;
    if (std::ranges::count(wanted, path)) {
      ++next;
      continue;
    }
    if (model.node) GameObjectPoolManager::Instance().Unspawn(model.node);
    model.asset.Release();
    next = held.erase(next);
  }
}

Node* HeldModels::ModelOf(const std::string& path) const {
  const auto found = held.find(path);
  return found == held.end() ? nullptr : found->second.node.Get();
}

std::vector<Node*> HeldModels::Models() const {
  std::vector<Node*> all;
  for (const auto& [path, model] : held) {
    if (model.node) all.push_back(model.node);
  }
  return all;
}
