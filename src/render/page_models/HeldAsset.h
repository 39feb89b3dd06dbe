#pragma once
#include <optional>
#include <string>

#include "assets/AssetReference.h"

class Node;

// One reference to an asset, and to the pool of its copies: it gives back exactly what it took.
class HeldAsset {
 public:
  bool Request(const std::string& assetPath);  // in place of the one before; false when refused
  bool IsLoaded() const;                       // or known to be missing
  Node* Spawn();                               // none unless it is a template that has loaded
  void Release();

 private:
  std::string path;
  std::optional<AssetReference> reference;
  bool hasPool = false;
};
