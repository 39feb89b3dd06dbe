/*
 * Connects MissionPage to the messages and condition tables of the older expedition. MissionPage
 * decides when heroes, conditions or the start are asked for, and the replies come back to the SC
 * methods here. ShowConditions makes one line for each condition, and later replies only change
 * the colours. A crew chosen by the server takes a shorter way: it is shown as chosen and its
 * conditions count as met without another question.
 */
#include "features/expeditions/missions/ExpeditionDetailPage.h"

#include "local_servers/state/Things.h"
#include "queries/TableExpeditionBlo.h"
#include "tables/TableHeroGroup.h"

static PageClass<ExpeditionDetailPage> expeditionDetailPageEntry{"TaskExecute_New", SleepingPopUp};

// By its place in the table, from 1 on.
static std::string GroupName(int place) {
  const auto* group = At(tableHeroGroupDao.CacheList(), place - 1);
  if (!group) return "";
  // Falls back to the name as the table has it when there is no text for it.
  const auto words = TableTextBlo::GetModuleText(group->GroupName);
  return words.empty() ? std::string(group->GroupName) : words;
}

// What a condition asks for: a number of heroes, and what they must be.
static std::string GetConditionDesc(int conditionId) {
  const auto* row = TableExpeditionBlo::GetTableExpeditionMissionConditions(conditionId);
  const auto* kind = row ? TableExpeditionBlo::GetTableExpeditionConditionType(row->conditionType) : nullptr;
  if (!kind) return "";
  const auto tell = [&](const auto& what) { return text::Format(kind->text, row->param0, what); };
  // Indexed by param1, so a condition of type 2 with param0 2 and param1 3 fills its text with 2
  // and SSR. A value outside the array leaves the word empty.
  constexpr std::array<std::string_view, 4> qualities{"", "R", "SR", "SSR"};
  switch (row->conditionType) {
    case 2: {
      const auto* quality = At(qualities, row->param1);
      return tell(quality ? *quality : "");
    }
    case 3: return tell(TableTextBlo::GetModuleText(fmt::format("Esoteric_{}", row->param1)));
    case 4: return tell(GroupName(row->param1));
    default: return tell(row->param1);
  }
}

void ExpeditionDetailPage::DoOpen() {
  // The replies are subscribed to before MissionPage::DoOpen, because that already asks for the
  // heroes.
  On(&ExpeditionDetailPage::SCGetExpeditionHerosFunc);
  On(&ExpeditionDetailPage::SCGetMissionConditionsFunc);
  On(&ExpeditionDetailPage::SCFastSendHero);
  On(&ExpeditionDetailPage::SCStartExpeditionMissionFunc);
  MissionPage::DoOpen();
  // Has to follow MissionPage::DoOpen, which decides whether fightBtn is shown; the server's
  // choice is offered under the same condition.
  autoFightBtn.SetActive(fightBtn->node.Active());
}

void ExpeditionDetailPage::ShowConditions() {
  const auto* words = TableExpeditionBlo::GetTableExpeditionMissionName(param.mission->missionId);
  taskDesc = words ? TableTextBlo::TransferText(words->description) : "";
  demandItem.Show(param.mission->conditionIds, [this](TaskDemandCell& line, int conditionId) {
    line.SetData(conditionId, GetConditionDesc(conditionId));
    // On a page that only displays, the conditions count as met; otherwise they stay unmet until a
    // reply says more.
    line.SetColor(param.displayOnly);
  });
}

void ExpeditionDetailPage::AskHeroes() { Ask(msg::CSGetExpeditionHeros{}); }

void ExpeditionDetailPage::SCGetExpeditionHerosFunc(const msg::SCGetExpeditionHeros& reply) {
  // The reply replaces the whole list. The isOnFight copied here is what MissionPage later uses to
  // leave out busy heroes.
  allHeros.clear();
  for (const auto& hero : reply.heros)
    allHeros.push_back(
        msg::NewExpeditionHero{.heroId = hero->heroId, .heroGuid = hero->heroGuid, .isOnFight = hero->isOnFight});
}

void ExpeditionDetailPage::AskConditions(const std::vector<int64_t>& heroGuids) {
  const auto& mission = *param.mission;
  Ask(msg::CSGetMissionConditions{
      .missionGuid = mission.missionGuid, .missionId = mission.missionId, .heroGuids = heroGuids});
}

void ExpeditionDetailPage::SCGetMissionConditionsFunc(const msg::SCGetMissionConditions& reply) {
  const auto lines = demandItem.Shown();
  for (size_t i = 0; i < std::min(lines.size(), reply.expeditionConditions.size()); ++i) {
    const auto& condition = *reply.expeditionConditions[i];
    // Lines and answers are paired by place, up to the end of the shorter list. The id must agree
    // as well, so an answer about another condition leaves the line's colour alone.
    if (lines[i]->ConditionId() == condition.id) lines[i]->SetColor(condition.isOk == 1);
  }
}

void ExpeditionDetailPage::OnClickAutoChooseHero() {
  Ask(msg::CSFastSendHero{.missionGuid = param.mission->missionGuid});
}

void ExpeditionDetailPage::SCFastSendHero(const msg::SCFastSendHero& reply) {
  // An empty answer keeps the crew that the player has chosen so far.
  if (reply.heroGuids.empty()) return;
  Crew chosen;
  // Keeps the order of the reply, which becomes the order of the seats. A guid that is not in
  // allHeros is left out, so the list of heroes must have arrived before.
  for (const int64_t guid : reply.heroGuids)
    if (const auto hero = Find(allHeros, &msg::NewExpeditionHero::heroGuid, guid)) chosen.push_back(hero);
  ShowHeroes(chosen);
  for (const auto& line : demandItem.Shown()) line->SetColor(true);
}

void ExpeditionDetailPage::AskStart(const std::vector<int64_t>& heroGuids) {
  const auto& mission = *param.mission;
  Ask(msg::CSStartExpeditionMission{
      .missionGuid = mission.missionGuid, .missionId = mission.missionId, .heroGuids = heroGuids});
}

void ExpeditionDetailPage::SCStartExpeditionMissionFunc(const msg::SCStartExpeditionMission&) {
  ShowStarted();
  // ShowStarted hides only the base's fightBtn, so this button has to be hidden here.
  autoFightBtn.SetActive(false);
}

ExpeditionDetailPage::Parameter ExpeditionDetailPage::Sample() {
  return {.mission = msg::NewExpeditionMission{.missionId = 101,
                                               .missionGuid = 3,
                                               .state = msg::NewExpeditionState::CANACCEPT,
                                               .conditionIds = {1, 2, 3},
                                               .rewards = sample::Rewards()},
          .level = 4};
}
