#pragma once
#include "features/social_zone/page/SocialZoneTab.h"

// What others did with the player's moods and messages: all of it, or what is new.
class SocialZoneMessage : public SocialZonePageTab {
 public:
  enum class ShowType { Recent, Get };
  SocialZoneTabType Type() const override { return SocialZoneTabType::Message; }
  void OnCreate() override;

 private:
  void OnShow() override;
  void OnSelected() override;
  void LoadPage(int page);
  void OnRecent(const std::vector<msg::Ref<msg::HistoryMessage>>& all);
  void OnPage(const msg::Ref<msg::SCGetHistorys>& page);

  ShowType curShowType = ShowType::Recent;
};
