#pragma once
#include "base/Handle.h"

class Node;

// From where the card of another player was opened.
enum class FriendTabOpenType {
  None = 0,
  SelfIsLeader = 1,
  SelfIsMember = 2,
  OtherIsLeader = 4,
  OtherIsMember = 8,
  MainSceneClickHero = 16,
  LadderMatchClickHero = 32,
  UnionMeeetingRoomClickItem = 64,
  LeaderClickSelf = 128,
  MemberClickSelf = 256,
  ClickUnionMember = 512,
  ClickPartnerMember = 1024,
  TeamLeader2Member = SelfIsLeader | OtherIsMember,
  TeamMember2Leader = SelfIsMember | OtherIsLeader,
  TeamMember2Member = SelfIsMember | OtherIsMember,
};

enum class FriendTabPageType { normal = 1, black, normalNoMap };

struct FriendTabPageParams {
  FriendTabOpenType tabType = FriendTabOpenType::None;
  FriendTabPageType pageType = FriendTabPageType::normal;
  Handle<Node> arrow{};  // what the card belongs to; with one it opens where the finger is
  bool showMask = false;
  int heroId = 0, fashionId = 0;  // for the portrait
};
