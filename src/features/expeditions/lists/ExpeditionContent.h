#pragma once
#include "features/expeditions/Expedition.h"
#include "ui/pages/SubContentBase.h"

class ExpeditionPage;

// What a tab of an expedition shows. Both expeditions share it.
class ExpeditionContent : public SubContentBase {
 public:
  using Mission = Expedition::Mission;
  using Missions = Expedition::Missions;
  using Info = msg::SCGetNewExpeditionInfo;

  virtual void SetExpedition(const Info& info) = 0;
  virtual void SetOffers(const Missions& /*missions*/, int /*refreshCount*/) {}  // others than before

  void OnShowTab() override { node.SetActive(true); }
  void CloseTab() override;

 protected:
  ExpeditionPage& ShownOn() const;
  std::optional<Expedition::Limits> LimitsAt(int level) const;
};
