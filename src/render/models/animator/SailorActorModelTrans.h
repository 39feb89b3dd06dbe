#pragma once
#include <string>
#include <vector>

enum class ModelTransProcessType { None, Scale };

// One step of a skill in which a hero turns from one model into another.
struct SailorActorModelTrans {
  int fromModelId = 0;
  std::string fromAniName{};
  int toModelId = 0;
  std::string conactAniName{};  // what the new model goes on with
  float transTimer = 0;         // seconds into the skill
  float transDuration = 0;
  ModelTransProcessType transType = ModelTransProcessType::None;
  std::string transProcessArgs{};

  static std::vector<SailorActorModelTrans> GetTransTasks(int mtsId);  // in their order
};
