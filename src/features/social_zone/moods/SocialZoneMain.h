/*
 * Declares the tab of a zone, whose own state is the chosen kind of list and whether the visited
 * player is followed. Presses on the two kinds meet in Choose, while pages, relations and counts
 * come in later through handlers of their own.
 */
#pragma once
#include "features/social_zone/moods/SocialZoneBlogTab.h"

// The moods of a zone. In the own one also those of friends, and what leads on from there.
class SocialZoneMain : public SocialZoneBlogTab {
 public:
  // ShowOwnZone also parses this type from a text parameter, so a change here concerns those who
  // lead to the tab with one.
  enum class ShowType : int32_t { My, Friend };
  SocialZoneTabType Type() const override { return SocialZoneTabType::Zone; }
  void OnCreate() override;

 private:
  void OnJoin() override;
  void OnShow() override;
  void OnSelected() override;
  void AskForPage(int page) override;
  void ShowOwnZone();
  void ShowOtherZone();
  void SetIsUserFollowed(bool value);
  void SetIsUserFriend(bool value);

  void OnClickMy() { Choose(ShowType::My); }
  void OnClickFriend() { Choose(ShowType::Friend); }
  void Choose(ShowType type);
  void OnClickPublish();
  void OnClickMore();
  void OnClickFollow();
  void OnClickMessage();
  void OnClickHistoryRecently();
  void OnClickAddFollow();
  void OnClickMyZone();

  void OnViewBlogs(const msg::Ref<msg::SCRecvBlogs>& page);
  void OnSendBlogs(const msg::Ref<msg::SCRecvBlogs>& page);
  void OnRelation(int64_t userId, bool isFollowed);
  void OnHistoryRecentlySize(int size);
  void OnPublished(const msg::Ref<msg::Blog>& mood);
  void OnForwarded(const msg::Ref<msg::Blog>& mood, int64_t forwardedId);
  void OnFriendsChanged(int64_t userId);

  Ui<Button> historyRecentlyButton{this, "historyRecentlyButton", &SocialZoneMain::OnClickHistoryRecently};
  Ui<Text> historyRecentlyCountText{this, "historyRecentlyCountText"};
  // The own zone starts with friends. A later choice is kept for the next visit, as nothing sets
  // it back.
  ShowType curShowType = ShowType::Friend;
  // The relation last reported; by it OnClickAddFollow chooses between following and ending it.
  bool isUserFollowed = false;
};
