/*
 * Sets the underwater scene for either a dive or a salvage and swaps the box in the cage.
 * InitUnderSea comes first, as it loads the model in which SetSalvageBox looks for its nodes.
 */
#include "features/open_sea/windows/UnderSea.h"

static Class<UnderSea> underSeaEntry{"UnderSea"};

void UnderSea::InitUnderSea(SAWindowType type) {
  const bool isDive = type == SAWindowType::DivingW;
  diving.SetActive(isDive);
  salvage.SetActive(!isDive);
  ModelKit->SetModel(isDive ? "qianshuiyuan_body" : "qianshuiyuan_longzi", "_anim", "UI");
  bgTween->PlayForward();
}

void UnderSea::SetSalvageBox(bool isGold) {
  const Node* model = ModelKit->GetModel();
  Node* gold = model ? model->FindDeep("nm_baoxiang_01") : nullptr;
  Node* plain = model ? model->FindDeep("nm_baoxiang_02") : nullptr;
  // Both boxes must be found, or neither is switched.
  if (!gold || !plain) return;
  gold->SetActive(isGold);
  plain->SetActive(!isGold);
}
