#pragma once
#include <string>
#include <vector>

// The parts of models that effects are hung on, which must keep their names when a model's tree is flattened.
struct OptimizeGameObjectPathsBlo {
  static std::vector<std::string> GetGlobalExtraExposedTransformPaths();  // of skills, models and buffs, each once
  static std::vector<std::string> GetParticlePath();
  static std::vector<std::string> GetAllPath();  // the one list, then the other
};
