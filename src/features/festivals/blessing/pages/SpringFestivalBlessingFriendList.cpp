/*
 * Splits the people the server has told of into three lists, one for each tab, and shows the
 * chosen one. Open rebuilds them from the message kept in BlessNetDataManager, and InviteSuccess
 * later marks a person in place. The tabs, the values of FriendTabBarType, the array people and
 * the type in an invitation share one order, so a new kind of person has to be added to all of
 * them alike.
 */
#include "features/festivals/blessing/pages/SpringFestivalBlessingFriendList.h"

#include "common/Sounds.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/town/SlideAway.h"

using enum FriendTabBarType;

static Class<SpringFestivalBlessingFriendList> springFestivalBlessingFriendListEntry{
    "SpringFestivalBlessingFriendList"};

void SpringFestivalBlessingFriendList::OnCreate() {
  friendListRoot->SetEnabled(false);
  friendListRoot.SetActive(false);
  for (int i = 0; i < tabs.Count(); ++i) {
    tabs[i].onChange.Add([this, i](bool isOn) {
      // The toggle that goes off reports too, but only the one that goes on chooses a list.
      if (!isOn) return;
      friendTabBarType = static_cast<FriendTabBarType>(i);
      RefreshFriendList();
    });
  }
}

void SpringFestivalBlessingFriendList::Open() {
  frientListVisible = false;
  friendListRoot->Sample(1, true);
  friendListRoot.SetActive(false);
  friendTabBarType = friend_;
  tabs[std::to_underlying(friend_)].SetQuiet(true);
  InitFriendList();
}

void SpringFestivalBlessingFriendList::InitFriendList() {
  const auto& told = BlessNetDataManager::Instance()._SCBlessInfo;
  // Without a message yet, the lists stay as they were.
  if (!told) return;
  const auto list = [](FriendTabBarType type, const auto& infos, const auto& askedMe,
                       const std::vector<int64_t>& asked) {
    People found;
    for (const auto& info : infos) {
      const int64_t id = info->playerId;
      found.push_back({info, type, std::ranges::count(asked, id) > 0, std::ranges::count(askedMe, id) > 0});
    }
    Sort(found);
    return found;
  };
  // The invited lists name those who asked the player, the invite lists those the player has
  // asked. For strangers the latter is empty, so their MeInvite starts as false at each rebuild.
  people = {list(friend_, told->friends, told->invitedFriends, told->inviteFriends),
            list(guildMember, told->members, told->invitedMembers, told->inviteMembers),
            list(stranger, told->strangers, told->invitedStrangers, {})};
  RefreshFriendList();
}

void SpringFestivalBlessingFriendList::Sort(People& people) {
  // Brings the next one who asks to place i and stops when none is left. With B and D asking, a B
  // c D becomes B a c D and then B D c a: those who ask keep their order, the others may not.
  for (size_t i = 0; i < people.size(); ++i) {
    const auto asks =
        std::ranges::find_if(people.begin() + static_cast<long>(i), people.end(), &ItemViewData::inviteMe);
    if (asks == people.end()) return;
    std::swap(people[i], *asks);
  }
}

void SpringFestivalBlessingFriendList::RefreshFriendList() {
  const auto& shown = people[std::to_underlying(friendTabBarType)];
  firstItem.Show(shown, [this](SpringFestivalBlessingFriendItem& item, const ItemViewData& person) {
    item.onVisit = onVisit;
    item.RefreshView(person);
  });
  nobody.SetActive(shown.empty());
}

void SpringFestivalBlessingFriendList::OnClickFriendButton() {
  frientListVisible = !frientListVisible;
  Run(SlideAway(*friendListRoot, !frientListVisible));
}

void SpringFestivalBlessingFriendList::InviteSuccess(const msg::SCBlessInvite& invited) {
  // The type is about to serve as an index, so anything but 0 to 2 is dropped.
  if (invited.type < 0 || invited.type >= std::ssize(people)) return;
  for (ItemViewData& person : people[static_cast<size_t>(invited.type)]) {
    if (person.info->playerId == invited.targetId) person.MeInvite = true;
  }
  // The data is marked by now in any case. Rows of another tab are not on show and get their mark
  // from RefreshView once that tab is chosen.
  if (invited.type != std::to_underlying(friendTabBarType)) return;
  for (const auto& item : firstItem.Shown()) {
    if (item->PlayerId() != invited.targetId) continue;
    item->SetInviteSheState(true);
    item->TweenAlreadyInviteSheImageScaleToSmall();
    Run(PlayStamp());
  }
}

Routine SpringFestivalBlessingFriendList::PlayStamp() {
  static const std::string stamp = "xuezhan_Gaizhang";
  co_await Seconds(0.5f);
  // Stopped first, so that a second invitation soon after starts the sound anew.
  CommonMethod::StopUIAudio(stamp);
  CommonMethod::PlayUIAudio(stamp);
}
