/*
 * Switches tabs on and off and loads their lists page by page. Show compares the type of a message
 * with the tab's own and calls the hooks that fit. In a tab with pages, ResetPage asks for page 1,
 * arriving pages are counted by BeginPage, and reaching the end of the list asks for the next.
 */
#include "features/social_zone/page/SocialZoneTab.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "network/NetworkDriver.h"

void SocialZoneTab::Join(SocialZonePage& page) {
  zonePage = page;
  OnJoin();
}

void SocialZoneTab::Show(const SocialZoneTabChangeMsg& message) {
  lastChangeMsg = message;
  const bool isMeant = message.type == Type();
  // OnShow and OnHide run only on a real change, and still see the old value of `showing`;
  // OnSelected runs again even if the tab is already open.
  if (isMeant != showing) {
    if (isMeant) {
      OnShow();
    } else {
      OnHide();
    }
    showing = isMeant;
  }
  node.SetActive(showing);
  if (isMeant) OnSelected();
}

void SocialZoneTab::OnDestroy() {
  // A tab that is destroyed while open still gets its OnHide, and just once.
  if (std::exchange(showing, false)) OnHide();
}

SocialZonePage& SocialZoneTab::ZonePage() const { return *zonePage; }
SocialZoneTop& SocialZoneTab::Top() const { return *ZonePage().socialZoneTop; }

void SocialZoneTab::HearScrolling(ScrollView& list) {
  scrolled = list;
  list.onChange.Add([this](Vec2) {
    constexpr float near = 0.0001f;
    // A position of y = 1 is the bottom here; 0.99995 already counts.
    if (scrolled) OnScrolled(1 - scrolled->Position().y < near);
  });
}

void SocialZoneTab::LeadTo(SocialZoneTabChangeMsg message) {
  EventManager::TriggerEvent(CommonEvent::ON_TESSALY_TAB_CHANGE, std::move(message));
}

void SocialZoneTab::ShowArrow(Node* arrow, B3LoopVerticalScrollRect& list, bool attachBottom) {
  if (arrow) arrow->SetActive(!attachBottom && !list.ContentBoundSmallThanView());
}

void SocialZonePageTab::HearPages(Callback<void(int page)> handler) {
  handleScrollBottomLoadPage = std::move(handler);
  HearScrolling(*loopVerticalScrollRect);
}

void SocialZonePageTab::ResetPage() {
  // With the count at 0, the next page to arrive replaces the list instead of extending it.
  curPage = maxPage = 0;
  known.clear();
  loopVerticalScrollRect->ClearCells();
  emptyListShow.SetActive(false);
  handleScrollBottomLoadPage(1);
}

void SocialZonePageTab::SetMaxPage(int max) {
  maxPage = max;
  ended = curPage >= max;
}

bool SocialZonePageTab::BeginPage(bool isEmpty) {
  if (curPage == 0) emptyListShow.SetActive(isEmpty);
  ++curPage;
  // With a maximum of 3, the third page ends the list. An empty page ends it too, which is what
  // `untilEmpty` relies on.
  ended = curPage >= maxPage || isEmpty;
  return curPage == 1;
}

std::string SocialZonePageTab::IdOf(const msg::HeadUserInfo& user) { return fmt::to_string(user.userId); }
std::string SocialZonePageTab::IdOf(const msg::FlowerHistory& flowers) { return IdOf(*flowers.senderInfo); }
std::string SocialZonePageTab::IdOf(const msg::HistoryMessage& deed) {
  // Has no id of its own, so five fields together make one; the spaces keep 1 and 23 apart from 12
  // and 3.
  return fmt::format("{} {} {} {} {}", deed.time, deed.type, deed.originId, deed.operatorId, deed.reply);
}

void SocialZonePageTab::OnScrolled(bool attachBottom) {
  ShowArrow(bottomArrow, *loopVerticalScrollRect, attachBottom);
  if (attachBottom) AskForNextPage();
}

void SocialZonePageTab::AskForNextPage() {
  // `curPage` grows only when a page arrives, so asking again during a request would fetch the
  // same page twice.
  if (!ended && curPage > 0 && !NetworkDriver::Instance().IsSendingJsonHttp()) handleScrollBottomLoadPage(curPage + 1);
}
