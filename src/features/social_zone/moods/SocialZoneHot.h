/*
 * Declares the tab of the most liked moods, where both server buttons go through Choose and the
 * pages of the two kinds arrive at handlers of their own.
 */
#pragma once
#include "features/social_zone/moods/SocialZoneBlogTab.h"

// The moods that most players like: those of this server, or of all.
class SocialZoneHot : public SocialZoneBlogTab {
 public:
  enum class ShowType : int32_t { GS, World };
  SocialZoneTabType Type() const override { return SocialZoneTabType::Hot; }
  void OnCreate() override;

 private:
  void OnJoin() override;
  void OnShow() override;
  void OnHide() override;
  void OnSelected() override;
  void AskForPage(int page) override;
  void OnClickAllServerButton() { Choose(ShowType::World); }
  void OnClickLocalServerButton() { Choose(ShowType::GS); }
  void Choose(ShowType type);
  void OnGsBlogs(const msg::Ref<msg::SCRecvBlogs>& page);
  void OnWorldBlogs(const msg::Ref<msg::SCRecvBlogs>& page);

  // World is the kind in force until Choose is called with another.
  ShowType curShowType = ShowType::World;
};
