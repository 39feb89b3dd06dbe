#pragma once
#include "framework/core/Singleton_Plano.h"
#include "framework/effects/CommonEffectResId.h"

class Node;

enum class CommonEffectResLoadStatus { None, Loading, Loaded, Error };

// The loaded objects of common effects, counted by who uses them.
class CommonEffectResManager : public Singleton_Plano<CommonEffectResManager> {
 public:
  bool LoadCommonEffectRes(CommonEffectResId resId);  // to be unloaded as often, if it answers true
  void UnloadCommonEffectRes(CommonEffectResId resId);
  void ResetAll();

  CommonEffectResLoadStatus GetCommonEffectResLoadStatus(CommonEffectResId resId) const;
  Node* GetCommonEffectRes(CommonEffectResId resId, Node* parent = nullptr) const;  // a new one, or none
  static std::string GetCommonEffectResAssetPath(CommonEffectResId resId);

 private:
  std::unordered_map<CommonEffectResId, int> uses;
};
