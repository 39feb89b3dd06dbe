#pragma once
#include <string>
#include <vector>

#include "base/Handle.h"

class AssetManager;
class Node;

// A copy of a model with its animations, and the hold on their resources.
class ViewObject {
 public:
  ViewObject(std::string modelPath, std::string controllerPath);
  ViewObject(const ViewObject&) = delete;
  ~ViewObject();

  const std::string modelPath, controllerPath;
  Handle<Node> node;  // none where the model is not to be had

 private:
  template <class T>
  auto Hold(const std::string& path);

  Handle<AssetManager> assets;
  std::vector<std::string> held;
};
