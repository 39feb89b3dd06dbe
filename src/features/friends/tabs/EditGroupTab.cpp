/*
 * Lets the player rename four groups, move or remove ticked friends, and choose a receive mode.
 * The ticks live in `ticked` as player ids, apart from the rows, and belong to the group shown.
 * The buttons only send requests; when the server confirms a move or a removal, ShowGroup clears
 * the ticks and draws the group again.
 */
#include "features/friends/tabs/EditGroupTab.h"

#include "base/Text.h"
#include "features/chat/GameInterface.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/rows/GroupContacterItem.h"
#include "framework/tools/ClassExtend.h"
#include "ui/boxes/MessageBoxWindowEx.h"
#include "ui/MessageBoxManager.h"

static Class<EditGroupTab> editGroupTabEntry{"EditGroupTab"};

static const GroupInfoContainer& Groups() { return FriendData::GetFriendData().groups; }

void EditGroupTab::RegistHandler() {
  On([this](const msg::SCModifyGroupName&) { Refresh(); });
  // Showing the same group again drops the ticks, which have done their work once the reply is
  // here.
  On([this](const msg::SCEditContacterGroup&) { ShowGroup(currentContactGroup); });
  On([this](const msg::SCBatchDeleteContacter&) { ShowGroup(currentContactGroup); });
  // Unlike ShowGroup, this keeps the ticks and asks the server for nothing.
  On(CommonEvent::ON_FRIEND_GROUP_TAB_GROUP_BTN_CLICK, &EditGroupTab::ShowFriends);
}

void EditGroupTab::Init() {
  // The toggle is only set to match; the call below is what shows the group.
  GroupTabBtns[0].SetQuiet(true);
  ShowGroup(0);
}

void EditGroupTab::Refresh() {
  for (int i = 0; i < EditGropuNumber; ++i) {
    const std::string name = Groups().GetGroupName(i);
    // A toggle may hold more than one label, so all those below it get the name.
    for (Text* label : GroupTabBtns[i].node.GetAllBelow<Text>(true)) label->SetText(name);
    GroupBtns[i].SetMain(name);
  }
  ShowMode();
  ShowFriends();
}

void EditGroupTab::ShowMode() const {
  // Clamping keeps the index within the toggles: of three, a mode of 5 selects the last and -1 the
  // first.
  Toggles[std::clamp<int>(FriendData::GetFriendData().setting.mode, 0, Toggles.Count() - 1)].SetQuiet(true);
}

void EditGroupTab::ShowGroup(int group) {
  // exchange stores the new group and returns the former one: going from 0 to 2 compares 0 with 2
  // and gives true. The first showing of group 0 gives false, so the server is then asked only if
  // the group is empty.
  const bool isOther = std::exchange(currentContactGroup, group) != group;
  ticked.clear();
  // What is already known shows at once, before any answer to the request below.
  ShowFriends();
  if (isOther || Groups().GetGroupContacterNum(group) == 0) FriendData::CSGetContacterGroupRequest(group);
}

void EditGroupTab::ShowFriends() {
  auto players = FriendData::PlayersOf(currentContactGroup);
  // Filling a row dereferences the contacter, so ids without one must go first; this also keeps
  // them out of the number shown.
  std::erase_if(players, [](int64_t playerId) { return !FriendData::GetContacter(playerId); });
  GroupContacterNumber = T("Friend_People", players.size());
  emptyText.SetActive(players.empty());
  ContactParent.Show(players, [this](GroupContacterItem& row, int64_t playerId) {
    row.Init(*FriendData::GetContacter(playerId), Groups().GetGroupName(currentContactGroup));
    // The tick is looked up by player, so a row reused while scrolling shows the state of its new
    // player and not of the last one.
    row.ShowCheck(ticked.contains(playerId), [this, playerId](bool isOn) {
      if (isOn) {
        ticked.insert(playerId);
      } else {
        ticked.erase(playerId);
      }
    });
  });
}

void EditGroupTab::OnGroupSetNameBtnClick() {
  MessageBoxManager::CreateMessageBoxEx(
      {.title = T("Friend_RenameGroup"),
       .callback =
           [self = Handle(this)](int choice, const Any& typed) {
             // The box can outlast the tab, so the handle is tested before use; a choice of 0 or
             // less renames nothing.
             if (self && choice > 0) self->Rename(typed.Get<std::string>());
           },
       .destorySame = true,
       .boxType = BoxType::TwoButtom,
       .subType = BoxSubType::Input,
       .charsNumberLimit = GameInterface::GetTabConfig(FriendEnum::GROUP_NAME_LEN_MAX)});
}

void EditGroupTab::Rename(const std::string& typed) const {
  const int least = GameInterface::GetTabConfig(FriendEnum::GROUP_NAME_LEN_MIN);
  const int most = GameInterface::GetTabConfig(FriendEnum::GROUP_NAME_LEN_MAX);
  if (text::IsBlank(typed)) return Tip(T("NAME_CANNOT_EMPTY"));
  // Trimming first means that only spaces within the name are refused here.
  if (ContainSpaceChars(text::Trim(std::string_view(typed)))) return Tip(T("InputCanotContainSpaceChar"));
  // Only the lower limit is passed to this check; the upper one was given to the input box. The
  // message halves both: limits of 4 and 12 would read as 2 and 6.
  if (!IsLegalLength(typed, least, -1)) return Tip(T("NAME_LEN_MUST_IN_RANGE", least / 2, most / 2));
  // An unchanged name sends no request.
  if (typed != Groups().GetGroupName(currentContactGroup))
    Ask(msg::CSModifyGroupName{.group = currentContactGroup, .groupName = typed});
}

void EditGroupTab::MoveTo(int group) {
  if (ticked.empty()) return Tip(T("ChooseNeedGroupFriend"));
  std::vector<int64_t> moved(ticked.begin(), ticked.end());
  // Those already in the target group are left out: with 3, 5 and 8 ticked and 5 in the group, 3
  // and 8 are sent. If none remain, nothing is sent and the ticks stay.
  std::erase_if(moved, [=](int64_t playerId) { return Groups().Contains(group, playerId); });
  if (!moved.empty()) Ask(msg::CSEditContacterGroup{.playerIds = std::move(moved), .group = group});
}

void EditGroupTab::OnDelFriendsBtnClick() {
  std::vector<int64_t> removed(ticked.begin(), ticked.end());
  // The list can hold players who are not friends; ticking only those brings the same tip as
  // ticking nobody.
  std::erase_if(removed, [](int64_t playerId) { return !FriendData::IsFriend(playerId); });
  if (removed.empty()) return Tip(T("ChooseNeedRemoveFriend"));
  const std::string first = FriendData::GetContacter(removed.front())->Friend->playerName;
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"),
       .content = T("MakeSureRemoveFriends", first, removed.size()),
       .callback = IfConfirmed([removed] { Ask(msg::CSBatchDeleteContacter{.playerIds = removed}); }),
       .boxType = BoxType::TwoButtom});
}

// FriendTab hears this and turns to its Group tab, which closes this one.
void EditGroupTab::OnCloseBtnClick() { EventManager::TriggerEvent(CommonEvent::ON_FRIEND_EDIT_GROUP_TAB_SHOW, false); }

// If the server refuses, all stays as it was.
Routine EditGroupTab::ChooseMode(int mode) {
  if (mode != FriendData::GetFriendData().setting.mode) co_await Ask(msg::CSModifyGroupReceiveMode{.mode = mode});
  // The toggle is set from the stored setting and not from `mode`, so it shows what holds now.
  ShowMode();
}
