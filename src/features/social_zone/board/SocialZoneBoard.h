#pragma once
#include "features/social_zone/page/SocialZoneRows.h"
#include "features/social_zone/page/SocialZoneTab.h"

// What visitors have left in a zone: messages, and how often they praised it or brought flowers.
class SocialZoneBoard : public SocialZoneTab {
 public:
  SocialZoneTabType Type() const override { return SocialZoneTabType::Board; }
  void OnCreate() override;

 private:
  void OnJoin() override;
  void OnShow() override;
  void OnSelected() override;
  void OnScrolled(bool attachBottom) override { ShowArrow(bottomArrow, *loopVerticalScrollRect, attachBottom); }

  void OnStarClick();
  void OnFlowerClick();
  void OnPresentClick();
  void OnVisitClick();

  void OnLoadMore();
  void OnMainPage(const msg::Ref<msg::SCBoardMainPage>& page);
  void AddPage(const msg::Ref<msg::SCBoardGetLeaveMessage>& page);
  void OnNewIds(const std::set<int64_t>& ids);
  void OnLeftMessage(const msg::Ref<msg::SCBoardLeaveMessage>& answer);
  void OnDeleted(int64_t messageId);
  void OnFootPrint(bool hasGift);
  void OnPresentsPut(int count);
  void OnFlowersSent(const msg::Ref<msg::CSFlowerSendFlower>& sent);
  void ShowCounts();

  using Messages = SocialZoneRows<msg::BoardMessage, &msg::BoardMessage::messageId>;
  Ui<B3LoopVerticalScrollRect> loopVerticalScrollRect{this, "LoopVerticalScrollRect"};
  Ui<Node> bottomArrow{this, "bottomArrow"}, emptyListShow{this, "EmptyListShow"};
  Messages messages{loopVerticalScrollRect};
  std::set<int64_t> newIds;  // of messages that the owner has not seen yet
  int curPage = 0;
  struct Counts {
    int64_t popularity = 0, gift = 0, glamour = 0;
  };
  std::optional<Counts> counts;  // none before the zone has told
};
