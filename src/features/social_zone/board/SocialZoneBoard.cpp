#include "features/social_zone/board/SocialZoneBoard.h"

#include "base/Find.h"
#include "features/social_zone/board/SocialZoneBoardItem.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "features/social_zone/SocialZoneManager.h"
#include "network/NetworkDriver.h"
#include "tables/TableSendFlower.h"
#include "tables/TableSocialConfig.h"

static Class<SocialZoneBoard> socialZoneBoardEntry{"SocialZoneBoard"};

using namespace CommonEvent;

static SocialZoneManager& TheBoardsZone() { return SocialZoneManager::Instance(); }

void SocialZoneBoard::OnCreate() {
  loopVerticalScrollRect->RowsAre<SocialZoneBoardItem>();
  loopVerticalScrollRect->InitScrollRect([this](Node& cell, const Any& item, int) {
    if (item.IsNone()) return;
    const auto& row = item.Get<Messages::Row>();
    auto& shown = *cell.Get<SocialZoneBoardItem>();
    if (row.data) {
      shown.RefreshData(row.data, newIds.contains(row.data->messageId));
    } else {
      shown.RefreshLoadMore(row.type == Messages::Type::LoadMore);
    }
  });
  HearScrolling(*loopVerticalScrollRect);
  On(ON_TESSALY_LIST_LOAD_MORE_CLICK, &SocialZoneBoard::OnLoadMore);
  On(ON_TESSALY_RECV_BOARD_MAIN_PAGE, &SocialZoneBoard::OnMainPage);
  On(ON_TESSALY_RECV_BOARD_GET_LEAVE_MESSAGE, &SocialZoneBoard::AddPage);
  On(ON_TESSALY_RECV_BOARDGET_RECENTLY_MESSAGE_ID, &SocialZoneBoard::OnNewIds);
  On(ON_TESSALY_RECV_BOARD_LEAVE_MESSAGE, &SocialZoneBoard::OnLeftMessage);
  On(ON_TESSALY_RECV_BOARD_DELETE_MESSAGE, &SocialZoneBoard::OnDeleted);
  On(ON_TESSALY_RECV_FOOT_PRINT_CAI, &SocialZoneBoard::OnFootPrint);
  On(ON_TESSALY_RECV_GIFT_ADD, &SocialZoneBoard::OnPresentsPut);
  On(ON_TESSALY_FLOWER_SEND_FLOWER, &SocialZoneBoard::OnFlowersSent);
}

void SocialZoneBoard::OnJoin() {
  SocialZoneTop& top = Top();
  top.topStarButton->onClick.Add({this, &SocialZoneBoard::OnStarClick});
  top.topFlowerButton->onClick.Add({this, &SocialZoneBoard::OnFlowerClick});
  top.topPresentButton->onClick.Add({this, &SocialZoneBoard::OnPresentClick});
  top.topVisitButton->onClick.Add({this, &SocialZoneBoard::OnVisitClick});
  top.topSendFlowerButton->onClick.Add([] { OpenPage("SocialZoneSendFlowerPage"); });
  top.topLeaveMessageButton->onClick.Add([] { OpenPage("SocialZoneLeaveMessagePage"); });
}

void SocialZoneBoard::OnShow() {
  ZonePage().HideAllTopItems();
  SocialZoneTop& top = Top();
  const bool isOwn = TheBoardsZone().IsVisitingSelf();
  top.topBoardItems.SetActive(true);
  top.topVisitEffect.SetActive(false);
  top.topVisitButton.SetActive(!isOwn);
  top.topSendFlowerButton.SetActive(!isOwn);
  top.topPresentButton.SetActive(isOwn);
}

void SocialZoneBoard::OnSelected() {
  if (lastChangeMsg.oriType == SocialZoneTabType::BoardDetail) return;
  messages.Clear();
  newIds.clear();
  curPage = 0;
  emptyListShow.SetActive(false);
  TheBoardsZone().SendBoardMainPage(TheBoardsZone().curVisitUserId);
  if (TheBoardsZone().IsVisitingSelf()) TheBoardsZone().SendBoardGetRecentlyMessageId();
}

void SocialZoneBoard::OnLoadMore() {
  if (showing && !NetworkDriver::Instance().IsSendingJsonHttp())
    TheBoardsZone().SendBoardGetLeaveMessage(TheBoardsZone().curVisitUserId, curPage + 1);
}

void SocialZoneBoard::OnMainPage(const msg::Ref<msg::SCBoardMainPage>& page) {
  counts = {page->popularity, page->gift, page->glamour};
  ShowCounts();
  messages.Clear();
  curPage = 0;
  const auto& first = page->messageBoardData;
  emptyListShow.SetActive(first->maxPage == 0 || first->leaveMessages.empty());
  AddPage(first);
}

void SocialZoneBoard::AddPage(const msg::Ref<msg::SCBoardGetLeaveMessage>& page) {
  if (page->maxPage == 0) return;
  const bool hasMore = ++curPage < page->maxPage;
  messages.AddPage(page->leaveMessages, hasMore ? Messages::Type::LoadMore : Messages::Type::LoadEnd);
}

void SocialZoneBoard::OnNewIds(const std::set<int64_t>& ids) {
  newIds = ids;
  loopVerticalScrollRect->RefreshCells();
}

void SocialZoneBoard::OnLeftMessage(const msg::Ref<msg::SCBoardLeaveMessage>& answer) {
  messages.Insert(0, answer->leaveMessage);
  emptyListShow.SetActive(false);
  Tip(T("TESSALY_LEAVE_MESSAGE_SUCCESS"));
}

void SocialZoneBoard::OnDeleted(int64_t messageId) {
  messages.Remove(messageId);
  const bool hasMessages = messages.IndexWhere([](const msg::BoardMessage&) { return true; }) >= 0;
  emptyListShow.SetActive(!hasMessages);
}

void SocialZoneBoard::ShowCounts() {
  Top().topStarNumText = counts->popularity;
  Top().topPresentNumText = counts->gift;
  Top().topFlowerNumText = counts->glamour;
}

void SocialZoneBoard::OnFootPrint(bool /*hasGift*/) {
  if (!counts) return;
  ++counts->popularity;
  ShowCounts();
  Run(SocialZoneTools::Celebrate(Top().topVisitEffect));
}

void SocialZoneBoard::OnPresentsPut(int count) {
  if (!counts) return;
  counts->gift += count;
  ShowCounts();
}

void SocialZoneBoard::OnFlowersSent(const msg::Ref<msg::CSFlowerSendFlower>& sent) {
  const auto* flower = Find(tableSendFlowerDao, &TableSendFlower::itemid, sent->flowerId);
  if (!counts || !flower || sent->toUserId != TheBoardsZone().curVisitUserId) return;
  counts->glamour += int64_t{sent->num} * flower->addGlamouNum;
  ShowCounts();
}

void SocialZoneBoard::OnStarClick() { LeadTo({SocialZoneTabType::Visit}); }
void SocialZoneBoard::OnFlowerClick() { LeadTo({SocialZoneTabType::Flower}); }

void SocialZoneBoard::OnPresentClick() {
  if (!counts) return;
  const int64_t most = TableSocialConfig::spacePutGiftMax;
  OpenPage("SocialZonePutPresentPage", static_cast<int>(std::clamp<int64_t>(most - counts->gift, 0, most)));
}

void SocialZoneBoard::OnVisitClick() {
  const auto& owner = TheBoardsZone().curVisitBaiscInfo;
  TheBoardsZone().SendFootPrintCai(TheBoardsZone().curVisitUserId, owner ? owner->name : "");
}
