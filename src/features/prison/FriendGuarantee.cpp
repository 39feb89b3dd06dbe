#include "features/prison/FriendGuarantee.h"

#include "base/Numbers.h"
#include "features/friends/FriendData.h"
#include "features/prison/Events.h"

static PageClass<FriendGuarantee> friendGuaranteeEntry{"PrisonPage/FriendGuarantee", PopUp};

static constexpr int pageSize = 6;

void FriendGuarantee::DoOpen() {
  QXPage::DoOpen();
  On(&FriendGuarantee::SetFreindGuarantee);
  On(CommonEvent::ON_RequestGaurentee, &FriendGuarantee::SetGuraranteeData);
  requsetList.clear();
  askedPages.clear();
  GetFriendsList();
}

void FriendGuarantee::GetFriendsList() {
  friendsList.clear();
  for (const Contacter* known : FriendData::GetDoubleFriends()) friendsList.push_back(known->Friend);
  SortBy(friendsList, [](const auto& person) { return !person->onlineState; });
  nobodyTips.SetActive(friendsList.empty());
  scroll.Show(friendsList, [this](SeekHelpCell& row, const auto& person, int index) { Fill(row, *person, index); });
}

void FriendGuarantee::Fill(SeekHelpCell& row, const msg::FriendInfo& person, int index) {
  row.SetData(person, false, [](int64_t playerId) { Tell(msg::CSRequestGuarantee{.friendPlayerId = playerId}); });
  const auto told = requsetList.find(person.playerId);
  if (told != requsetList.end()) return row.SetRequestData(told->second);
  if (askedPages.insert(index / pageSize).second) SendSocketRequest(index / pageSize);
}

void FriendGuarantee::SendSocketRequest(int page) {
  msg::CSQueryRequestGuaranteeFriends request;
  for (const auto& person : friendsList | std::views::drop(page * pageSize) | std::views::take(pageSize))
    request.playerIds.push_back(person->playerId);
  Ask(std::move(request));
}

void FriendGuarantee::SetFreindGuarantee(const msg::SCQueryRequestGuaranteeFriends& reply) {
  for (const auto& told : reply.requestGuaranteeFriends) requsetList[told->playerId] = *told;
  scroll.Refresh();
}

void FriendGuarantee::SetGuraranteeData(const msg::SCRequestGuarantee& reply) {
  const auto told = requsetList.find(reply.friendPlayerId);
  if (told == requsetList.end()) return;
  told->second.isRequestGuarantee = 1;
  scroll.Refresh();
}

void FriendGuarantee::OnClickAllRequest() { Tell(msg::CSRequestAllGuarantee{}); }
