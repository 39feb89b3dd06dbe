/*
 * Lists hot moods either of all servers or of the player's own, one kind at a time. curShowType
 * decides which request AskForPage sends, which button looks selected and which answers are let
 * in. Choose sets it and starts the list again from page 1; the paging itself is the base class's
 * work.
 */
#include "features/social_zone/moods/SocialZoneHot.h"

#include "base/Parse.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "features/social_zone/SocialZoneManager.h"

static Class<SocialZoneHot> socialZoneHotEntry{"SocialZoneHot"};

void SocialZoneHot::OnCreate() {
  // The base sets up the scroll view and the events for paging, which this tab relies on.
  SocialZoneBlogTab::OnCreate();
  On(CommonEvent::ON_TESSALY_RECV_BLOG_GS_HOT_BLOG, &SocialZoneHot::OnGsBlogs);
  On(CommonEvent::ON_TESSALY_RECV_BLOG_WORLD_HOT_BLOG, &SocialZoneHot::OnWorldBlogs);
}

void SocialZoneHot::OnJoin() {
  Top().topAllServerButton->onClick.Add({this, &SocialZoneHot::OnClickAllServerButton});
  Top().topLocalServerButton->onClick.Add({this, &SocialZoneHot::OnClickLocalServerButton});
}

void SocialZoneHot::OnShow() {
  // Hiding comes first, or it would take away the two buttons shown next.
  ZonePage().HideAllTopItems();
  Top().topAllServerButton.SetActive(true);
  Top().topLocalServerButton.SetActive(true);
  SocialZoneManager::Instance().isShowingHot = true;
}
void SocialZoneHot::OnHide() { SocialZoneManager::Instance().isShowingHot = false; }

void SocialZoneHot::OnSelected() {
  // Coming back from a mood's details keeps the list as it was instead of loading it anew.
  if (lastChangeMsg.oriType == SocialZoneTabType::BlogDetail) return;
  // The parameter may name the kind to show; text that does not parse keeps the current one.
  if (lastChangeMsg.param.Is<std::string>())
    curShowType = text::Parse<ShowType>(lastChangeMsg.param.Get<std::string>()).value_or(curShowType);
  Choose(curShowType);
}

void SocialZoneHot::Choose(ShowType type) {
  curShowType = type;
  Top().topAllServerSelectedImage.SetActive(type == ShowType::World);
  Top().topLocalServerSelectedImage.SetActive(type == ShowType::GS);
  BeginAnew();
}

void SocialZoneHot::AskForPage(int page) {
  auto& zone = SocialZoneManager::Instance();
  if (curShowType == ShowType::World) {
    zone.SendWorldHotBlogs(page);
  } else {
    zone.SendGsHotBlogs(page);
  }
}

void SocialZoneHot::OnGsBlogs(const msg::Ref<msg::SCRecvBlogs>& page) {
  // An answer may arrive after the player has switched kinds; it must not mix into the other list
  // or advance its page count.
  if (curShowType == ShowType::GS) AddPage(page);
}
void SocialZoneHot::OnWorldBlogs(const msg::Ref<msg::SCRecvBlogs>& page) {
  if (curShowType == ShowType::World) AddPage(page);
}
