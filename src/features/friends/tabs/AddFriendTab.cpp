/*
 * Runs two lists, of those who ask to be friends and of those a search has found. Both are drawn
 * from the relations held by FriendData: requests go out to the server, and its replies, heard
 * through the handlers, cause the lists to be drawn again. Pressing a row's button in either list
 * ends in AskToBeFriends.
 */
#include "features/friends/tabs/AddFriendTab.h"

#include "base/Text.h"
#include "features/chat/GameInterface.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/rows/ContacterItem.h"
#include "features/friends/SocialUtility.h"
#include "framework/tools/ClassExtend.h"

static Class<AddFriendTab> addFriendTabEntry{"AddFriendTab"};

// Serves both lists: an applicant is accepted by applying to them in return.
static void AskToBeFriends(int serverId, int64_t playerId) {
  if (SocialUtility::CheckCanAddToFriend(serverId, playerId)) FriendData::CSApplyContacterRequest(serverId, playerId);
}

// What an earlier search has found goes here, as its answer may have come after the tab was left.
void AddFriendTab::RegistHandler() {
  FriendData::GetFriendData().relations.searchApplyInfos.clear();
  On(CommonEvent::ON_FRIEND_NEW_FRIEND_APPLY, &AddFriendTab::RefreshApplyContacts);
  On(CommonEvent::ON_FRIEND_NETWORK_APPLY_CONTACTER, [this] {
    RefreshApplyContacts();
    // No keyword is at hand here, so an empty list of finds brings back the hint and not "no
    // result".
    RefreshSerachContacts("");
  });
  On([this](const msg::SCGetApplyContacters&) { RefreshApplyContacts(); });
  On([this](const msg::SCClearContacterApply&) { RefreshApplyContacts(); });
  On([this](const msg::SCGetContactersByKeyWord& reply) { RefreshSerachContacts(reply.keyWord); });
}

void AddFriendTab::Init() {
  SearchBtnCD->Init();
  // The answer comes as SCGetApplyContacters, whose handler draws the applicants again.
  Ask(msg::CSGetApplyContacters{});
}

void AddFriendTab::Refresh() {
  ShowApplicants();  // as they were the last time: the server is being asked
  RefreshSerachContacts("");
}

void AddFriendTab::Release() { SearchTextInput = ""; }

void AddFriendTab::OnEmptyApplyBtnClick() {
  if (!FriendData::GetFriendData().relations.receiveApplyInfos.empty()) Ask(msg::CSClearContacterApply{});
}

void AddFriendTab::OnSearchBtnClick() {
  // Spaces around the word neither count towards the least length nor reach the server.
  const std::string typed(text::Trim(SearchTextInput->GetText()));
  if (!IsLegalLength(typed, GameInterface::GetTabConfig(FriendEnum::SEARCH_CHAR_LEN_MIN), -1))
    return Tip(T("KEYWORD_LEN_TOO_MIN"));
  Ask(msg::CSGetContactersByKeyWord{.keyWord = typed});
  // The field can be emptied at once, since the reply brings its own keyword for showing the
  // finds.
  SearchTextInput = "";
  SearchBtnCD->StartCD();
}

void AddFriendTab::RefreshApplyContacts() {
  // The stored list decides here, not the filtered one that is shown, so the point stays while any
  // application is left to clear.
  if (FriendData::GetFriendData().relations.receiveApplyInfos.empty())
    ShowRedPoint(msg::RedPointType::FRIEND_APPLY, false);
  ShowApplicants();
}

void AddFriendTab::ShowApplicants() {
  const auto& all = FriendData::GetFriendData().relations.receiveApplyInfos;
  auto shown = all;
  // Works on a copy, so the stored applications stay. If the only applicant is already a friend,
  // NoApply shows, yet EmptyApplyBtn stays too, as there is still an application to clear.
  std::erase_if(shown, [](const auto& applicant) { return FriendData::IsFriend(applicant->playerId); });
  NoApply.SetActive(shown.empty());
  EmptyApplyBtn.SetActive(!all.empty());
  ApplyParent.Show(shown,
                   [](ContacterItem& row, const auto& applicant) { row.InitApply(*applicant, &AskToBeFriends); });
}

void AddFriendTab::RefreshSerachContacts(std::string_view keyWord) {
  const auto& found = FriendData::GetFriendData().relations.searchApplyInfos;
  // With nothing found, "abc" shows NoSearchResult and "" shows SearchHint; with finds, neither
  // shows.
  NoSearchResult.SetActive(found.empty() && !keyWord.empty());
  SearchHint.SetActive(found.empty() && keyWord.empty());
  // The keyword is copied into the closure because the list can fill rows after the text behind
  // the view is gone.
  SearchParent.Show(found, [keyWord = std::string(keyWord)](ContacterItem& row, const auto& player) {
    row.InitSearch(*player, keyWord, &AskToBeFriends);
  });
}
