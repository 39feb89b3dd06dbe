/*
 * Shows a group's settings and members, and sends the changes the player asks for. Init takes the
 * group and clears the ticks, and Refresh fills the tab from the shared group data. The edits here
 * do not touch that data: they send requests, and the events and messages registered below bring
 * the tab up to date. Rights are checked again in each master's action, even where its button is
 * hidden.
 */
#include "features/chat/group_pages/GroupChatSet.h"

#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "features/chat/Events.h"
#include "features/chat/group_pages/GroupChatTabType.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/friends/FriendData.h"
#include "features/friends/rows/GroupContacterItem.h"
#include "framework/tools/ClassExtend.h"
#include "tables/TableConfig.h"
#include "ui/boxes/MessageBoxWindowEx.h"
#include "ui/MessageBoxManager.h"

static Class<GroupChatSet> groupChatSetEntry{"GroupChatSet"};

// Opens an input box with the present text as its tip. The callback keeps its own copy of then and
// runs it for a choice above 0, so other answers change nothing.
static void AskForText(const char* question, const std::string& now, int limit,
                       Callback<void(const std::string&)> then) {
  MessageBoxManager::CreateMessageBoxEx({.title = T(question),
                                         .tip = now,
                                         .callback =
                                             [=](int choice, const Any& typed) {
                                               if (choice > 0) then(typed.Get<std::string>());
                                             },
                                         .destorySame = true,
                                         .boxType = BoxType::TwoButtom,
                                         .subType = BoxSubType::Input,
                                         .charsNumberLimit = limit});
}

static void ShowTab(GroupChatTabType type, int64_t groupId) {
  EventManager::TriggerEvent(CommonEvent::ON_POPUP_GROUP_CHAT_TAB, type, groupId);
}

void GroupChatSet::OnCreate() {
  // The id is read when the button is clicked, so it is the one from the latest Init. The leading
  // :: picks the function above.
  AddGO->onClick.Add([this] { ::ShowTab(GroupChatTabType::InviteFriend, groupId); });
  CloseBtn->onClick.Add([] { ::ShowTab(GroupChatTabType::Chat, 0); });
}

void GroupChatSet::RegistHandler() {
  using namespace CommonEvent;
  On(ON_QUIT_GROUP_CHAT, [this](int64_t, int64_t playerId) {
    // Whoever has left must lose the tick before the redraw, or a later removal would still name
    // them.
    ticked.erase(playerId);
    Refresh();
  });
  On(ON_ADD_GROUP_CHAT_MEMBER, &GroupChatSet::Refresh);
  On(ON_MODIFY_GROUP_CHAT_NAME, [this] { Refresh(); });
  On(ON_MODIFY_GROUP_CHAT_NOTICE, [this] { Refresh(); });
  On([this](const msg::SCUpdateChatGroupMessageRemind&) { Refresh(); });
  On([this](const msg::SCPushChatGroupOnlyMasterInvite&) { Refresh(); });
}

// Null when the group is not known. RoleOf and ShowMembers use it unchecked, so their callers test
// it first; IsMaster being true also proves that it exists.
const ChatGroup* GroupChatSet::Group() const { return ChatGroupData::GetChatGroupData().GetChatGroup(groupId); }
bool GroupChatSet::IsMaster() const { return Group() && Group()->MasterPlayerId == Me().playerId; }

void GroupChatSet::Init() {
  if (!Params().empty()) groupId = Params().front().Get<int64_t>();
  ticked.clear();
}

void GroupChatSet::Refresh() {
  const ChatGroup* group = Group();
  // With no group the tab keeps what it showed before.
  if (!group) return;
  GroupChatNameText = group->Name;
  GroupChatNoticeText = group->Notice.empty() ? T("ChatGroup_NoNotice") : group->Notice;
  GroupNumberText = fmt::format("{}/{}", group->GetMemberNumber(), TableConfig::chatGroupMaxNumLimit);
  // Set quietly, as this only shows the stored state, while the toggles' handlers send requests.
  NewMsgAttentionToggle->SetQuiet(group->NewMsgAttention);
  OnlyMasterCanInviteToggle->SetQuiet(group->OnlyMasterCanInvite);
  GroupChatChangeNameBtn.SetActive(IsMaster());
  GroupChatChangeNoticeBtn.SetActive(IsMaster());
  RejectMemberBtn.SetActive(IsMaster());
  // The button goes when the group is full: with a limit of 50 it shows at 49 and is hidden at 50.
  AddGO.SetActive(group->GetMemberNumber() < TableConfig::chatGroupMaxNumLimit);
  ShowMembers();
}

// The order matters: a player who is the master reads as master and not as self. Someone who is no
// friend is a stranger, and a friend is named by the first of their friend groups.
std::string GroupChatSet::RoleOf(int64_t playerId) const {
  if (playerId == Group()->MasterPlayerId) return T("ChatGroupMaster");
  if (playerId == Me().playerId) return T("Self");
  const Contacter* member = FriendData::GetContacter(playerId);
  if (!member || !member->IsFriend()) return T("Stranger");
  return FriendData::GetFriendData().groups.GetGroupName(std::to_underlying(member->Friend->group.front()));
}

void GroupChatSet::ShowMembers() {
  std::vector<int64_t> players = Group()->MemberPlayerIds;
  // Moves the player to the front and keeps the others in order, then the master goes before them.
  // Master 7 with members 3, 9 and 4, seen by player 9, gives 7, 9, 3, 4. If the player is the
  // master, the members stay as they are.
  std::ranges::stable_partition(players, [](int64_t playerId) { return playerId == Me().playerId; });
  players.insert(players.begin(), Group()->MasterPlayerId);
  // Players without a Contacter are left out, because the row below dereferences it.
  std::erase_if(players, [](int64_t playerId) { return !FriendData::GetContacter(playerId); });
  members.Show(players, [this](GroupContacterItem& row, int64_t playerId) {
    if (!Group()) return;
    row.Init(*FriendData::GetContacter(playerId), RoleOf(playerId), false);
    // Check boxes are set up for the master alone, and not on the master's own row, so nobody can
    // tick themselves for removal.
    if (!IsMaster() || playerId == Me().playerId) return;
    row.ShowCheck(ticked.contains(playerId), [this, playerId](bool isOn) {
      if (isOn) {
        ticked.insert(playerId);
      } else {
        ticked.erase(playerId);
      }
    });
  });
}

void GroupChatSet::Rename() {
  if (!IsMaster()) return Tip(T("CanMasterChangeGroupChatName"));
  const std::string now = Group()->Name;
  // The callback captures the id and the old name but not the tab, so it does not need the tab to
  // exist when the answer comes.
  AskForText("InputChatGroupName", now, TableConfig::groupNameMaxLen, [now, id = groupId](const std::string& typed) {
    if (text::IsBlank(typed) || typed == now) return;
    // The check runs on the trimmed text, so spaces at the ends do not count against a name, while
    // "a b" is refused.
    if (ContainSpaceChars(text::Trim(std::string_view(typed)))) return Tip(T("InputCanotContainSpaceChar"));
    ChatGroupData::CSModifyChatGroupNameRequest(id, typed);
  });
}

void GroupChatSet::ChangeNotice() {
  if (!IsMaster()) return Tip(T("CanMasterChangeGroupChatNotice"));
  const std::string now = Group()->Notice;
  AskForText("ChatGroup_InputNotice", now, TableConfig::groupNoticeMaxLen,
             [now, id = groupId](const std::string& typed) {
               // An empty or unchanged notice sends nothing. Unlike a name, a notice may contain
               // spaces.
               if (!typed.empty() && typed != now) ChatGroupData::CSModifyChatGroupNoticeRequest(id, typed);
             });
}

void GroupChatSet::RejectMembers() {
  if (!IsMaster()) return Tip(T("CanMasterOperate"));
  if (ticked.empty()) return Tip(T("ChooseNeedRemoveMember"));
  // The ticks are not cleared here. They go one by one as players quit, or all together at the
  // next Init.
  ChatGroupData::CSChatGroupKickMemberRequest(groupId, {ticked.begin(), ticked.end()});
}

// The ticks change when the server has agreed.
void GroupChatSet::OnNewMsgAttention(bool isOn) {
  // The tap has already flipped the toggle, so it is put back until the reply runs Refresh. If no
  // reply comes, it goes on showing the old state.
  NewMsgAttentionToggle->SetQuiet(!isOn);
  if (Group()) ChatGroupData::CSUpdateChatGroupMessageRemindRequest(groupId, isOn);
}

void GroupChatSet::OnOnlyMasterCanInvite(bool isOn) {
  // Put back before the check of rights, so that a refused player also sees the toggle return.
  OnlyMasterCanInviteToggle->SetQuiet(!isOn);
  if (!IsMaster()) return Tip(T("CanMasterOperate"));
  ChatGroupData::CSUpdateChatGroupOnlyMasterInviteRequest(groupId, isOn);
}
