#pragma once
#include <string>
#include <vector>

#include "base/Handle.h"
#include "base/maths/Vectors.h"

class AssetManager;
class Node;

// What the other half of an object knows of its place.
struct LogicObject {
  std::string objName;
  Vec3 position, direction = Vec3::forward;
};

// A copy of a model with its animations, and the hold on their resources.
class ViewObject {
 public:
  ViewObject() = default;
  ViewObject(std::string modelPath, std::string controllerPath);
  ViewObject(const ViewObject&) = delete;
  ~ViewObject();

  void Init(const LogicObject& logicObj);  // without a model: a bare node in its place

  const std::string modelPath, controllerPath;
  Handle<Node> node;  // none where the model is not to be had

 private:
  template <class T>
  auto Hold(const std::string& path);

  Handle<AssetManager> assets;
  std::vector<std::string> held;
};
