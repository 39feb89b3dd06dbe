/*
 * Runs the page on which the union's fights, its members and its fortress promotions are shown and
 * changed. Opening it draws the rounds and both member lists from the page's argument; later lists
 * come from server messages. Drags, the one-key button and the fortress tab only send requests,
 * and the page is redrawn when answers arrive. Promotion replies are passed on to the items as an
 * event before the selected ones are counted.
 */
#include "features/union_fight/pages/dispose/UFDisposePage.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "features/union_fight/Events.h"
#include "local_servers/state/UnionFight.h"
#include "tables/TableConfig.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<UFDisposePage> ufDisposePageEntry{"UFDisposePage", {.sleeps = true}};

UFDisposeArgs UFDisposePage::Sample() { return {sample::FightRounds()}; }

// Every identity other than plain member counts as leading. This decides both the hint and whether
// rows can be dragged.
static bool LeadsUnion() { return Data<UnionData>().identity != msg::UnionPlayerType::UNION_MEMBER; }

void UFDisposePage::OnCreate() {
  parts[0].onChange.Add([this](bool isOn) {
    // A toggle also reports being switched off, and only the one that goes on may change the part
    // shown.
    if (isOn) OnClickFightPlayer();
  });
  parts[1].onChange.Add([this](bool isOn) {
    if (isOn) OnClickSetFortress();
  });
}

void UFDisposePage::DoOpen() {
  QXPage::DoOpen();
  On(&UFDisposePage::SCUSFFightListRefresh);
  On(&UFDisposePage::SCUSFGetPromotionsReply);
  On(&UFDisposePage::SCUSFSetPromotionsReply);
  LetGo();
  leadersHint.SetActive(LeadsUnion());
  ShowPart(true);
  ShowRounds(Param<UFDisposeArgs>().msg);
}

void UFDisposePage::ShowPart(bool isPlayers) {
  parts[isPlayers ? 0 : 1].SetQuiet(true);
  setPlayerPart.SetActive(isPlayers);
  setFortressPart.SetActive(!isPlayers);
}

// The union's fights, and who sails.

void UFDisposePage::ShowRounds(const msg::SCUSFBattleRoundInfo& msg) {
  std::vector<msg::Ref<msg::USFBattleRound>> rounds{msg.firstRound, msg.secondRound};
  rounds.insert(rounds.end(), msg.otherRounds.begin(), msg.otherRounds.end());
  // The first and second round may be null, and the sort below reads through each entry, so nulls
  // have to go first.
  std::erase(rounds, nullptr);
  // The sort is stable: rounds with the same fightTimeId keep the order first, second, others.
  std::ranges::stable_sort(rounds, {}, [](const auto& round) { return int{round->fightTimeId}; });
  tabInstance.Show(rounds, [scheduled = 0](UFDisposeTab& tab, const auto& round) mutable {
    // Counts the scheduled fights up to this tab. For the types scheduled, declared, scheduled the
    // tabs get 1, 1, 2; the declared one ignores its number. The count is right only if the tabs
    // are filled in list order.
    scheduled += round->fightType == msg::UnionSeaFightType::UNION_SEA_FIGHT;
    tab.SetDisposeTab(*round, scheduled);
  });
  ShowPeople(msg.onPlayerList, msg.offPlayerList);
  peopleNum = fmt::format("{}/{}", msg.onPlayerList.size(), int{msg.maxNum});
}

void UFDisposePage::SCUSFFightListRefresh(const msg::SCUSFFightList& lists) {
  ShowPeople(lists.onPlayerList, lists.offPlayerList);
}

void UFDisposePage::ShowPeople(const Members& onPlayerList, const Members& offPlayerList) {
  const auto show = [isMovable = LeadsUnion()](InfiniteList& list, Members members, bool isFight) {
    std::ranges::sort(members, {}, [](const auto& member) {
      // Strongest first, and equal power by the lower id, so the order does not jump between
      // refreshes. Power 900 with id 7, 1200 with id 9 and 900 with id 3 come out as ids 9, 3, 7.
      return std::pair(-int64_t{member->fightPower}, int64_t{member->playerId});
    });
    list.Show(members, [=](DisposeItem& row, const auto& member) { row.SetData(member, isFight, isMovable); });
  };
  show(*fightList, onPlayerList, true);
  show(*unfightList, offPlayerList, false);
}

void UFDisposePage::OnClickOneKeyFight() { Tell(msg::CSUSFOneKeySetFightList{}); }

// A dragged row stays where it is until the server has exchanged the two.

void UFDisposePage::PickUp(const msg::USFPlayerFightInfo& member, const PointerEvent& event) {
  ShowFace(*dragIcon, member.icon);
  dragName = ChatMarkup::OfName(member.nickName);
  dragEffect.SetActive(true);
  // Places the picture under the pointer at once, instead of where the last drag ended.
  MoveDragged(event);
}

void UFDisposePage::MoveDragged(const PointerEvent& event) {
  const auto point = ScreenToLocal(*DragRoot->rect, event.position, event.pressCamera);
  // Without a point on DragRoot the picture stays where it was. The local z of 0 keeps it in
  // DragRoot's plane.
  if (point) dragEffect->SetPosition(DragRoot->ToWorld({point->x, point->y, 0}));
}

void UFDisposePage::Exchange(const DisposeItem& row, const DisposeItem& target) {
  // The direction of the drag does not matter. Sailing member 5 dropped on waiting member 8, or 8
  // on 5, both send onPlayerId 8 and offPlayerId 5. The rows must come from different lists for
  // this to hold.
  const DisposeItem &joins = row.IsFight() ? target : row, &leaves = row.IsFight() ? row : target;
  Tell(msg::CSUSFSetFightPlayer{.onPlayerId = joins.GetPlayerId(), .offPlayerId = leaves.GetPlayerId()});
}

// What fortresses can become.

void UFDisposePage::OnClickSetFortress() {
  parts[1].SetQuiet(true);
  // The fortress part is not shown yet; the reply does that, once there is something to fill it
  // with.
  Tell(msg::CSUSFGetPromotionTechInfos{});
}

void UFDisposePage::SCUSFGetPromotionsReply(const msg::SCUSFGetPromotionTechInfos& reply) {
  ShowPart(false);
  fortressItem.Show(reply.infos, [](SetFortressItem& item, const auto& info) { item.SetFortressData(*info); });
  ShowPromotionCount();
}

void UFDisposePage::SCUSFSetPromotionsReply(const msg::SCUSFSetPromotions& reply) {
  // The items change their selection in answer to this event, so it must come before the count,
  // which reads IsSelect from them.
  EventManager::TriggerEvent(CommonEvent::UF_Dispose_SelectFortress, reply);
  ShowPromotionCount();
}

void UFDisposePage::ShowPromotionCount() {
  const auto count = std::ranges::count_if(fortressItem.Shown(), [](const auto& item) { return item->IsSelect(); });
  fortressCount = fmt::format("{}/{}", count, TableConfig::unionSeaFightSelectPromotionMaxCount);
}
