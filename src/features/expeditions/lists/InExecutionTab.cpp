/*
 * Lists the missions that the player has taken and remembers the state in which each was last
 * shown. SetExpedition brings a mission just given up to the front, lets finished ones go before
 * it where the expedition wants that, and fills the cards.
 */
#include "features/expeditions/lists/InExecutionTab.h"

#include "data/red_points/RedPointTips.h"
#include "features/expeditions/Events.h"
#include "features/expeditions/ExpeditionPage.h"

using enum msg::NewExpeditionState;

static Class<InExecutionTab> inExecutionTabEntry{"InExecutionTab"};

void InExecutionTab::OnEnable() {
  On(CommonEvent::ON_EXECUTION_MASK_ON, [this] { mask.SetActive(true); });
  On(CommonEvent::ON_EXECUTION_MASK_OFF, [this] { mask.SetActive(false); });
}

void InExecutionTab::CloseTab() {
  ShowList({});
  tipPanel.SetActive(false);  // not known yet, when it is shown again
  ExpeditionContent::CloseTab();
}

void InExecutionTab::SetExpedition(const Info& info) {
  const auto isFinished = [](const Mission& mission) { return mission->state == FINISH; };
  Missions missions = info.missions;
  const auto givenUp =
      std::ranges::find_if(missions, [this](const Mission& mission) { return WasJustGivenUp(*mission); });
  // Moves this one mission and keeps the order of the others: A B C with C given up becomes C A B.
  if (givenUp != missions.end()) std::rotate(missions.begin(), givenUp, givenUp + 1);
  if (ShownOn().expedition.showsFinishedFirst) std::ranges::stable_partition(missions, isFinished);
  ShowList(missions);
  // Recorded only after ShowList, whose cards ask WasJustGivenUp. With the new states already
  // stored, no card would be told that its mission was just given up.
  for (const auto& mission : missions) cacheState[mission->missionGuid] = mission->state;

  if (const auto limits = LimitsAt(info.level)) todayTimes = fmt::format("{}/{}", info.todayAcceptNum, limits->aDay);
  if (std::ranges::none_of(missions, isFinished)) ShowRedPoint(msg::RedPointType::EXPEDITION_REWARD, false);
}

bool InExecutionTab::WasJustGivenUp(const msg::NewExpeditionMission& mission) const {
  const auto before = cacheState.find(mission.missionGuid);
  // A mission that was not shown before does not count, even if it arrives as DROPED.
  return mission.state == DROPED && before != cacheState.end() && before->second != DROPED;
}

// A new list ends the count-downs of the old one, and with them what they were masked for.
void InExecutionTab::ShowList(const Missions& missions) {
  mask.SetActive(false);
  tipPanel.SetActive(missions.empty());
  InExecutionItem.Show(missions, [this](InExecutionCell& card, const Mission& mission) {
    card.SetData(mission, WasJustGivenUp(*mission));
  });
}
